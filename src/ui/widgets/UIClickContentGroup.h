#pragma once
#include "engine/widgets/Button.h"
#include "framework/core/CommonMonoBase.h"

class UIClickContentItem;

// Items of which one is marked as the chosen one.
class UIClickContentGroup : public CommonMonoBase {
 public:
  void RegisterItem(int64_t itemGuid, UIClickContentItem& item);  // the first one under a GUID stays
  void ClickItem(int64_t itemGuid);
  void ResetGroup();  // none is

 private:
  std::map<int64_t, Handle<UIClickContentItem>> items;
};
extern template ClassInfo& ClassInfo::Of<UIClickContentGroup>();

class UIClickContentItem : public CommonMonoBase {
 public:
  using ClickCallback = Callback<void(int64_t itemGuid)>;

  // With `allowSwitchOff`, a click on the chosen item chooses none.
  void InitUIClickContentItem(int64_t itemGuid, ClickCallback callBack, bool allowSwitchOff = false);
  void SetSelectObj(bool isShow);
  bool GetIsSelect() const { return selectObj->Active(); }
  void SetIsCloseItem(bool value) { isCloseItem = value; }  // clicks count for nothing
  void BtnInovke() { btn->Click(); }

  void OnCreate() override;

  Handle<UIClickContentGroup> group;  // else the one of the parent

 private:
  void OnBtn();

  Ui<Node> selectObj{this, "selectObj"};
  Ui<Button> btn{this, "btn", &UIClickContentItem::OnBtn};
  int64_t itemGuid = 0;
  ClickCallback callBack;
  bool allowSwitchOff = false, isCloseItem = false;
};
extern template ClassInfo& ClassInfo::Of<UIClickContentItem>();
