/*
 * Shows what surrounds a piece in a shop slot: name, price, group icons and two effects. Refresh
 * does it all from the HeroUnit, and hides the content when there is none. The effects are kept
 * between calls, so Play can leave a running one alone, and OnDestroy clears them.
 */
#include "features/auto_chess/panels/shop/ShopHeroItem.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/field/HeroUnit.h"
#include "queries/AutoChessBlo.h"
#include "queries/TableHeroBlo.h"

static Class<ShopHeroItem> shopHeroItemEntry{"ShopHeroItem"};

void ShopHeroItem::Refresh(const HeroUnit* hero) {
  content.SetActive(hero);
  if (!hero) return;
  Play(quanlityEffect, UtilityHelper::GetEffectIdByHeroRare(FieldOr(hero->HeroTable, &TableAutoChessHero::rare, 0)));
  Play(heroTipEffect, UtilityHelper::GetEffectIdByHeroRare(hero->heroEffectType));

  const auto* chess = AutoChessBlo::GetChessTable(hero->ChessId);
  // A piece can be in this slot's data while its grid is not the shop's. Then it has no name or
  // price here, but its groups are still shown.
  const bool isForSale = chess && hero->mapGrid && hero->mapGrid->gridType == GridType::ShopGrid;
  heroName = std::string(isForSale ? TableHeroBlo::GetHeroName(chess->heroId) : "");
  if (isForSale) {
    ShowPrice(chess->buyPrice);
  } else {
    goldNum.SetActive(true);
    goldNum = "";
    goldNumRed.SetActive(false);
  }
  // A missing chess row gives hero id 0, so this call needs no check of its own.
  ShowGroups(FieldOr(chess, &TableAutoChessHeroChess::heroId, 0));
}

// One that plays already goes on.
void ShopHeroItem::Play(Effect& playing, CommonEffectResId wanted) {
  // Refresh runs often, and starting the same effect again each time would make it jump back to
  // its beginning.
  if (playing && playing->GetResId() == wanted && !playing->IsOver()) return;
  if (playing) std::exchange(playing, nullptr)->Clear();
  // The default id stands for no effect: the old one is cleared and the handle stays empty.
  if (wanted != CommonEffectResId{}) playing = UtilityHelper::PlayEffect(wanted, effectRoot);
}

void ShopHeroItem::ShowPrice(int buyPrice) {
  const auto& buyer = AutoChessManager::Ins().cacheData.curPlayerData;
  // The buyer is the watched player. Without one, the price shows in red, as it does for too
  // little gold.
  const bool isEnough = buyer && buyer->gold >= buyPrice;
  goldNum.SetActive(isEnough);
  goldNumRed.SetActive(!isEnough);
  (isEnough ? goldNum : goldNumRed) = fmt::format("x {}", buyPrice);
}

void ShopHeroItem::ShowGroups(int heroId) {
  const auto* row = AutoChessBlo::GetChessHero(heroId);
  buffObj.Show(AutoChessBlo::ParseGroups(FieldOr(row, &TableAutoChessHero::acHeroGroups, "")),
               [](GroupSpriteKit& icon, int id) {
                 const auto* group = AutoChessBlo::GetGroup(id);
                 // Only this icon is given up; the others are still filled.
                 if (!group) return Log::Error("Group表数据错误 不存在：{}", id);
                 icon.SetSpriteName(group->altasName);
               });
}

void ShopHeroItem::OnDestroy() {
  for (Effect* effect : {&quanlityEffect, &heroTipEffect}) {
    if (*effect) (*effect)->Clear();
  }
}
