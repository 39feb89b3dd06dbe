/*
 * Keeps a hero's four slots and the buttons around them in step with the hero's data. SetHero is
 * the way in for a new hero, and RefreshAll redraws after a change, including the list if it is
 * open. The one-key routines ask the server, write the outcome into the hero, recheck the red
 * points and only then redraw. For another player's hero the tab hides its bottom buttons and
 * opens no list.
 */
#include "features/equipment/EquiptTab.h"

#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/Events.h"
#include "features/equipment/refine/RefinePageParam.h"
#include "features/heroes/UIFormationPage.h"
#include "ui/red_points/RedPointCheckMethod.h"
#include "ui/red_points/RedPointComponent.h"

static Class<EquiptTab> equiptTabEntry{"EquiptTab"};

void EquiptTab::OnCreate() {
  // Kinds count from 1, so slot 0 opens kind 1; kind 0 stands for the whole bag.
  for (int i = 0; i < equippedItems.Count(); ++i)
    equippedItems[i].slotClicked = [this, kind = i + 1] { OpenEquipBag(kind); };
}

void EquiptTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  On(CommonEvent::On_EquipTabRefresh, &EquiptTab::RefreshAll);
  auto* screen = Screen();
  // Must be settled before CloseEquipBag, which shows the bottom buttons by it, and before
  // SetHero, which picks the slots' look and the red point by it.
  isOtherInfo = screen && screen->formationStyle == FormationStyle::OTHER;
  if (screen) screen->onClickEmpty = {this, &EquiptTab::CloseEquipBag};
  CloseEquipBag();
  SetHero(isOtherInfo ? Me().GetHeroData(text::ParseOr(Option("heroId"), 0)) : ChosenHero());
}

void EquiptTab::CloseTab() {
  CloseEquipBag();
  if (auto* screen = Screen()) screen->onClickEmpty = {};
  // Filters and order end with the tab, so the next showing starts unfiltered and by score.
  propCategory = holeCategory = suitList = {};
  orderProp = 0;
  UIFormationTab::CloseTab();
}

void EquiptTab::SwitchHero(const std::shared_ptr<HeroData>& hero) {
  SetHero(hero);
  OnClickCategoryReset();
}

void EquiptTab::SetHero(std::shared_ptr<HeroData> hero) {
  curHero = std::move(hero);
  RefreshHeroEquip();
  ShowRedPoint();
}

void EquiptTab::RefreshAll() {
  RefreshHeroEquip();
  if (equipBag->Active()) CreateEquipItems();
}

void EquiptTab::RefreshHeroEquip() {
  if (!curHero) return;
  // Just one of the two buttons shows: putting on while any slot is empty, taking off once all are
  // filled.
  oneKeyEquip->node.SetActive(curHero->IsHaveEmptyEquip());
  oneKeyUnEquip->node.SetActive(!curHero->IsHaveEmptyEquip());
  for (int i = 0; i < equippedItems.Count(); ++i)
    equippedItems[i].SetEquipItem(curHero->GetEquipByType(i + 1), isOtherInfo);
}

void EquiptTab::ShowRedPoint() {
  // Stays -1 without a hero or for another player's. A slot in the formation is added to the first
  // red point type, so slot 2 uses that type plus 2.
  const int slot = curHero && !isOtherInfo ? Role().GetSoltIndexByHeroId(curHero->heroId) : -1;
  const bool isInFormation = slot >= 0 && slot < PlayerRoleData::formationSlotNum;
  if (isInFormation) PinRedPoint(oneKeyEquip->node, msg::RedPointType::HERO_ONE_CAN_EQUIP + slot);
  if (auto* dot = oneKeyEquip->node.GetBelow<RedPointComponent>(true)) dot->node.SetActive(isInFormation);
}

// The server chooses what fits best; here it is only seen whether anything does.
void EquiptTab::OnOneKeyEquip() {
  const auto fits = [&](const EquipData& piece) {
    return piece.IsIdentify && piece.useLevel <= curHero->level && !curHero->GetEquipByType(piece.equipType);
  };
  // The hero is tested first because fits dereferences it. A piece counts only if it is
  // identified, within the hero's level and meant for an empty slot.
  if (!curHero || All(BagExtraFunction::GetAllBagEquipData(true, false), fits).empty())
    return Tip(T("noEquipCanEquip"));
  Run(OneKeyEquip());
}

Routine EquiptTab::OneKeyEquip() {
  // Held for the whole wait: the player may switch heroes meanwhile, and the reply belongs to the
  // one that was asked for.
  const auto hero = curHero;
  const auto reply = co_await Ask(msg::CSOneKeyEquip{.heroGuid = hero->heroGuid});
  if (!reply) co_return;
  hero->UpdateEquips(reply->equips);
  RedPointCheckMethod::CheckHeroEquip();
  RefreshAll();
}

Routine EquiptTab::OneKeyUnEquip() {
  const auto hero = curHero;
  if (!hero || !co_await Ask(msg::CSOneKeyOffEquip{.heroGuid = hero->heroGuid})) co_return;
  hero->ResetEquips();
  RedPointCheckMethod::CheckHeroEquip();
  RefreshAll();
}

void EquiptTab::OpenRefinePage() { OpenPage("RefinePage", RefinePageParam{.isOpenFromFormation = true}); }
void EquiptTab::RefineMaster() {
  if (curHero) OpenPage("RefineMasterPage", curHero->heroGuid);
}
