/*
 * Fills one condition row, and lets the coin pop in either after a short delay or at once.
 */
#include "battle/results/settlement/StarConditonItem.h"

#include "battle/results/PopIn.h"
#include "data/common/Currencies.h"

void StarConditonItem::SetData(bool finish, const std::string& words) {
  PopIn(node);
  star.SetActive(finish);
  desc = words;
}

void StarConditonItem::SetFirstRewardShow(bool finish, bool isFirst, const msg::Ref<msg::ItemBase>& coin) {
  // A met condition shows the coin or the met mark, not both: met earlier, or without a coin, it
  // gets the mark.
  const bool earnsCoin = coin && finish && isFirst;
  missedMark.SetActive(!finish);
  metMark.SetActive(finish && !earnsCoin);
  if (!earnsCoin) return;
  SetCoinData(coin);
  CallLater(0.3f, {this, &StarConditonItem::SetFirstReward});
}

void StarConditonItem::Set3StarPassData(const msg::Ref<msg::ItemBase>& coin) {
  node.SetActive(true);
  SetCoinData(coin);
  SetFirstReward();
}

void StarConditonItem::SetCoinData(const msg::Ref<msg::ItemBase>& coin) {
  // Without a coin the icon and number keep what they showed before.
  if (!coin) return;
  groupSprite = CommonMethod::GetCoinUIIcon(coin->type);
  coinNum = fmt::format("+{}", coin->num);
}

void StarConditonItem::SetFirstReward() { PopIn(*coinObj); }
