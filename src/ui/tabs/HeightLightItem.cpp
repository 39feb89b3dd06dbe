#include "ui/tabs/HeightLightItem.h"

#include "framework/tools/UExtensions.h"

static Class<HeightLightItem> heightLightItemEntry{"HeightLightItem"};

void HeightLightItem::JoinGroup() {
  if (std::exchange(hasJoined, true)) return;
  if (!button) button = node.Get<Button>();
  if (!group && node.Parent()) group = node.Parent()->GetAbove<HeightLightGroup>();
  if (group) group->Register(*this);
}

void HeightLightItem::SetBgHeightLight() {
  if (group) group->OnItemClick(index);
  SetBtnActive(false);
  OnBtnStateChanged(true);
}

void HeightLightItem::HideBg() {
  SetBtnActive(true);
  OnBtnStateChanged(false);
}

void HeightLightItem::SetBtnActive(bool active) { SetEnabledEx(button, active); }

void HeightLightItem::OnBtnStateChanged(bool on) {
  const size_t clip = on ? 0 : 1;
  if (on != isOn && clip < activeAnimation->size()) PlayAnimation((*activeAnimation)[clip]);
  isOn = on;
  for (Node* look : activeObjList) SetActiveEx(look, on);
  for (Node* look : unActiveObjList) SetActiveEx(look, !on);
  (on ? selectEvent : unSelectEvent)();
}

void HeightLightItem::PlayAnimation(const std::string& name) {
  if (animationObj && !name.empty()) animationObj->Play(name);
}
