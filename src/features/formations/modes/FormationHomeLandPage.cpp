/*
 * Edits the formation that guards the home land, where heroes are chosen all together on another
 * page. A click gathers those who stand now, own and rented, and hands them over with a callback;
 * the callback refills the places and redraws the page if it still shows that formation. The
 * result is uploaded when the player clicks to close.
 */
#include "features/formations/modes/FormationHomeLandPage.h"

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandFormationData.h"
#include "features/home_land/HomeLandRoleArgs.h"

static PageClass<FormationHomeLandPage> formationHomeLandPageEntry{"FormationHomeLandPage"};

void FormationHomeLandPage::ShowPlaces() {
  adjustPanel->ShowAddPopupBtn(curFormation->GetBattleHeroCount() < HomeLandFormationData::Instance().maxHeroNum);
  InPlaceFormationPage::ShowPlaces();
}

void FormationHomeLandPage::ChooseHero(const BattleSlot&) {
  const auto& home = HomeLandData::Instance();
  constexpr int building = msg::HomeBuildingType::WarHouse;
  const auto house = home.GetFixBuilding(building);
  // The callback holds the formation by shared pointer, not the page, so the choice can still be
  // written if this page has gone. A missing building gives grid 0.
  HomeLandRoleArgs args{.gridId = house ? int{house->id} : 0,
                        .type = building,
                        .maxNumber = HomeLandFormationData::Instance().maxHeroNum,
                        .action = [formation = curFormation](const auto& heroIds, const auto& rentHero) {
                          OnChoseHero(*formation, heroIds, rentHero);
                        }};
  for (const auto& slot : curFormation->battleHeros) {
    if (!slot->battleHero) continue;
    // A hero belongs to the player if the place carries no player id or the player's own; any
    // other id marks a rented one. There is one field for a rented hero, so a later one would
    // replace an earlier.
    if (slot->playerId == 0 || slot->playerId == Me().playerId) {
      if (auto own = home.GetSelfHomeLandHeroInfoByHeroId(slot->GetHeroId())) args.choseHeros.push_back(std::move(own));
    } else {
      args.choseRentHero = home.GetRentHomeLandHeroInfoByHeroId(slot->playerId, slot->GetHeroId());
    }
  }
  OpenPage("HomeLandRolePage", std::move(args));
}

void FormationHomeLandPage::OnChoseHero(FormationData& formation, const std::vector<int>& heroIds,
                                        const msg::Ref<msg::RentHero>& rentHero) {
  auto& slots = formation.battleHeros;
  // Puts the places in order of index, then of position, so that the chosen heroes fill them from
  // the front. This reorders the formation's own list.
  std::ranges::sort(slots, {}, [](const BattleSlot& slot) { return std::pair(slot->soltIndex, slot->battlePos); });
  for (size_t i = 0; i < slots.size(); ++i) {
    // Each place is emptied first, then filled by its turn. With two own heroes and a rented one,
    // places 0 and 1 take the own, 2 the rented, and the rest stay empty. Own heroes go in with
    // player id 0, as ChooseHero expects.
    slots[i]->CleanHero();
    if (i < heroIds.size()) {
      slots[i]->SetBattleHero(Role().GetHeroData(heroIds[i]), 0);
    } else if (i == heroIds.size() && rentHero) {
      slots[i]->SetBattleHero(HeroData::FromTable(rentHero->heroId), rentHero->playerId);
    }
    if (slots[i]->battleHero) slots[i]->soltIndex = static_cast<int>(i);
  }
  auto* page = PageManager::Instance().GetPage<FormationHomeLandPage>();
  // Another formation may be on show by now, so the page is redrawn only if it holds this very
  // one.
  if (page && page->curFormation.get() == &formation) page->OnFormationAdjustUpdate(page->curFormation);
}

void FormationHomeLandPage::OnClickClose() {
  // First, as the war room asks who is on watch when it comes back.
  if (curFormation) HomeLandFormationData::Instance().UploadCurrentFormaiton(*curFormation);
  Close();
}

FormationHomeLandPage::Parameter FormationHomeLandPage::Sample() {
  auto& data = HomeLandFormationData::Instance();
  data.maxHeroNum = 5;
  data.CurrentFormation()->UpdateCurFormation(*InPlaceFormationPage::Sample().formationData);
  return {.formationData = data.CurrentFormation()};
}
