#include "ui/tabs/UITabItem.h"

#include "base/Text.h"
#include "framework/tools/UExtensions.h"
#include "ui/tabs/TabLooks.h"

static Class<UITabItem> uITabItemEntry{"UITabItem"};

void UITabItem::Init() { FindOwnParts(); }

void UITabItem::FindOwnParts() {
  if (!uibtn) uibtn = node.Get<Button>();
  if (!heightLightItem) heightLightItem = node.Get<HeightLightItem>();
  if (!tweenScale) tweenScale = node.Get<UGUITweenScale>();
  if (heightLightItem) heightLightItem->JoinGroup();
}

void UITabItem::AddListener(Clicked callBack, int index, Condition conditionCallBack) {
  indexValue = index;
  if (!uibtn) return;
  uibtn->onClick.Add([=, self = Handle(this)] { self->Click(callBack, conditionCallBack); });
}

void UITabItem::Click(const Clicked& callBack, const Condition& condition) {
  if (condition && !condition(indexValue)) return;
  SetBgHeightLight();
  callBack(indexValue);
  if (!tweenScale) return;
  tweenScale->ResetToBeginning();
  tweenScale->PlayForward();
}

void UITabItem::BtnInvoke() {
  if (uibtn) uibtn->Click();
  SetBgHeightLight();
}

void UITabItem::SetBgHeightLight() {
  if (heightLightItem) heightLightItem->SetBgHeightLight();
}

void UITabItem::SetHint(bool isShow) {
  SetActiveEx(hint, isShow);
  SetActiveEx(hintUnSelect, isShow);
}

void UITabItem::SetIcon(const std::string& strIcon) {
  const auto names = text::Split(strIcon, ",");
  if (names.size() != 2) return;
  if (iconUnSelect) iconUnSelect->SetSpriteName(names[0]);
  if (iconSelect) iconSelect->SetSpriteName(names[1]);
}

void UITabItem::SetBtnInteractable(bool state) {
  if (uibtn) uibtn->SetInteractable(state);
}
void UITabItem::SetEffectId(int value) {
  if (heightLightItem) heightLightItem->SetEffectId(value);
}
void UITabItem::SetEffectObjActive(bool result) { SetActiveEx(effectParent, result); }
void UITabItem::SetDisCountObjActive(bool active) { SetActiveEx(disCount, active); }

void UITabItem::RefreshTabName(const std::string& tabName) {
  TabLooks::SetCaption({selectText, unSelectText}, tabName);
}
void UITabItem::RefreshTabNameEn(const std::string& tabNameEn) {
  if (selectTextEn && unSelectTextEn) TabLooks::SetCaption({selectTextEn, unSelectTextEn}, tabNameEn);
}
void UITabItem::RefreshTabProgress(const std::string& progress) {
  TabLooks::SetCaption({progressText, selectProgressText}, progress);
}

void UITabItem::Blank(Node& node) {
  using namespace TabLooks;
  BlankButton(node);
  Node& plain = BlankFace(node, Look::Plain, "unSelect", "unSelectText");
  Node& selected = BlankFace(node, Look::Selected, "select", "selectText");
  BlankDot(plain, "hintUnSelect");
  BlankDot(selected, "hint");
  auto& highlight = node.Add<HeightLightItem>();
  highlight.activeObjList.Set({selected});
  highlight.unActiveObjList.Set({plain});
}

template ClassInfo& ClassInfo::Of<UITabItem>();
