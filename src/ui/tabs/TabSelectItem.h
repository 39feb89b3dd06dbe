#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// One tab of a `TabSelectGroup`. Features derive their own.
class TabSelectItem : public Component {
 public:
  void ChangeStage(bool isSelect);
  void SetTabTxt(std::string_view tabName);
  void SetRedPoint(bool isShow);
  virtual bool EqualsSelectItem(const TabSelectItem& otherSelect) const { return &otherSelect == this; }
  void OnClickChangeBack() { callBack(*this); }

  void OnEnable() override { Regist(); }
  static void Blank(Node& node);

  Callback<void(TabSelectItem&)> callBack;
  Maybe<Button> selectButton{this, "selectButton"};  // else that of the same node
  Maybe<Node> selectObj{this, "selectObj"}, unSelectObj{this, "unSelectObj"}, redPoint{this, "redPoint"};
  Maybe<Text> selectTxt{this, "selectTxt"}, unSelectTxt{this, "unSelectTxt"};

 protected:
  virtual void RegistOnClick() {}  // listeners that are added here hear a click after the group

 private:
  friend class TabSelectGroup;
  void Regist();

  bool isRegist = false;
};
extern template ClassInfo& ClassInfo::Of<TabSelectItem>();
