#include "ui/tabs/HeightLightGroup.h"

#include "ui/tabs/HeightLightItem.h"

static Class<HeightLightGroup> heightLightGroupEntry{"HeightLightGroup"};

void HeightLightGroup::Register(HeightLightItem& item) {
  item.SetId(++index);
  allItems.try_emplace(index, item);
}

void HeightLightGroup::OnItemClick(int id) {
  lastClickId = id;
  for (const auto& [other, item] : allItems) {
    if (other == id || !item) continue;
    item->SetBtnActive(!IsActive());  // a hidden group has no time in which to unlock them
    item->OnBtnStateChanged(false);
  }
  if (IsActive()) Run(UnlockLater());
}

Routine HeightLightGroup::UnlockLater() {
  co_await Seconds(clickIntervalTimes);
  UnlockOthers();
}

void HeightLightGroup::UnlockOthers() {
  if (lastClickId == -1) return;
  for (const auto& [id, item] : allItems) {
    if (id != lastClickId && item) item->SetBtnActive(true);
  }
}
