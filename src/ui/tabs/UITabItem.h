#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/tabs/HeightLightItem.h"
#include "ui/tweens/UGUITweens.h"

// One tab of a `UITab`. Its `HeightLightItem` switches between its looks.
class UITabItem : public Component {
 public:
  using Clicked = Callback<void(int index)>;
  using Condition = Callback<bool(int index)>;  // whether a click counts

  void Init();  // finds its parts, also while it is hidden
  void InitCreate(int value) { effectId = value; }
  void Open() { node.SetActive(true); }
  void Close() { node.SetActive(false); }
  void SetIndex(int value) { indexValue = value; }
  void AddListener(Clicked callBack, int index, Condition conditionCallBack = {});
  void BtnInvoke();
  void SetBgHeightLight();

  void SetHint(bool isShow);
  void SetIcon(const std::string& strIcon);  // "unselected,selected"
  void SetBtnInteractable(bool state);
  void SetEffectId(int value);
  void SetEffectObjActive(bool result);
  void SetDisCountObjActive(bool active);
  virtual void RefreshTabName(const std::string& tabName);
  virtual void RefreshTabNameEn(const std::string& tabNameEn);
  virtual void RefreshTabProgress(const std::string& progress);

  void OnCreate() override { FindOwnParts(); }
  static void Blank(Node& node);

  int indexValue = 0, effectId = 0;
  // Where the template names none, the first three are those of the same node.
  Maybe<Button> uibtn{this, "uibtn"};
  Maybe<HeightLightItem> heightLightItem{this, "heightLightItem"};
  Maybe<UGUITweenScale> tweenScale{this, "tweenScale"};
  Maybe<Node> unSelect{this, "unSelect"}, select{this, "select"};
  Maybe<Text> selectText{this, "selectText"}, unSelectText{this, "unSelectText"};
  Maybe<Text> selectTextEn{this, "selectTextEn"}, unSelectTextEn{this, "unSelectTextEn"};
  Maybe<Text> progressText{this, "progressText"}, selectProgressText{this, "selectProgressText"};
  Maybe<GroupSpriteKit> iconSelect{this, "iconSelect"}, iconUnSelect{this, "iconUnSelect"};
  Maybe<Node> hint{this, "hint"}, hintUnSelect{this, "hintUnSelect"};
  Maybe<Node> effectParent{this, "effectParent"}, disCount{this, "disCount"};

 private:
  void FindOwnParts();
  void Click(const Clicked& callBack, const Condition& condition);
};
extern template ClassInfo& ClassInfo::Of<UITabItem>();
