/*
 * Fills one reward slot with an item's icon, and with its amount and name where the layout has
 * those texts.
 */
#include "battle/results/RewardItemInfo.h"

#include "data/items/ItemLooks.h"
#include "engine/templates/Class.h"
#include "ui/tweens/Tweener.h"

static Class<RewardItemInfo> rewardItemInfoEntry{"RewardItemInfo"};

void RewardItemInfo::Init(const msg::ItemBase& info) {
  icon = info;
  if (num) num->SetMain(text::Of(info.num));
  if (nameTxt) nameTxt->SetMain(CommonMethod::GetCommonName(info.id, info.type));
}

// Experience is no item, so a made-up one of type HEROEXP carries the amount to the icon.
void RewardItemInfo::SetExp(int amount) { icon = msg::ItemBase{.type = msg::ItemBaseType::HEROEXP, .num = amount}; }

void RewardItemInfo::SetAniDelay(float seconds) {
  // A slot without a tween simply ignores the delay.
  if (auto* ani = node.GetBelow<Tweener>(true)) ani->delay = seconds;
}
