/*
 * Tells how healthy a hero is in the copy being played, and runs the dialogue that offers a full
 * heal. The routine checks health, then the heals already bought, then the price, and asks the
 * player only when all three allow it. It takes no coins itself: a yes just raises
 * ON_WC_HEALING_HERO with the hero id.
 */
#include "features/war_chess/pages/heroes/WCHeroHeal.h"

#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "features/bag/JumpToResource.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/events/EventManager.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"

float war_chess::HpPercentOf(int heroId) {
  const auto& copy = WarChess().warChessData;
  if (!copy) return 1;
  const auto hurt = copy->heroHps.find(heroId);
  // A hero without an entry counts as unhurt, as does everyone when there is no copy.
  return hurt == copy->heroHps.end() ? 1 : static_cast<float>(hurt->second->per);
}

Routine war_chess::HealHero(int heroId) {
  const auto& copy = WarChess().warChessData;
  if (!copy) co_return;
  auto& tips = GlobalLazyMessageManager::Instance();
  if (HpPercentOf(heroId) >= 1) co_return tips.CreateGlobalPopTip("Hero_HP_Full");
  if (copy->curBuyHpTimes >= TableWarChessBlo::GetMaxHealTimesPerCycle()) {
    co_return tips.CreateGlobalPopTip("Heal_Times_Limited");
  }
  // The price is that of the next heal: with 2 bought, the third is looked up.
  const auto price = TableWarChessBlo::GetHealCostByTimes(copy->curBuyHpTimes + 1);
  if (!price) co_return;
  const std::string currency = CommonMethod::GetCommonName(price->id, price->type);
  if (Coins().GetCoin(price->type) < price->num) {
    if (co_await Confirm(T("War_Chess_Heal_Coin_Not_Enough", currency))) CommonMethod::JumpToResource("mallshop|24");
  } else if (co_await Confirm(T("War_Chess_Heal_Consume_Hint", price->num, currency))) {
    EventManager::TriggerEvent(CommonEvent::ON_WC_HEALING_HERO, heroId);
  }
}
