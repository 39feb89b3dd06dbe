/*
 * Shows the player's heroes lent out from the lobby and lets them be added or removed. The lent
 * heroes are read afresh from HomeLandData at each use, so the page keeps no copy. Both changes
 * send the complete list of heroes to the server, and the cards are redrawn when its answer or an
 * update event comes.
 */
#include "features/home_land/hire/HomeHeroHirePage.h"

#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandRoleArgs.h"
#include "features/home_land/HomeSample.h"
#include "tables/TableConfig.h"
#include "ui/pages/OpenPageFor.h"

static PageClass<HomeHeroHirePage> homeHeroHirePageEntry{"HomeHeroHirePage"};

void HomeHeroHirePage::Sample() { sample::ShowHome(); }

void HomeHeroHirePage::DoOpen() {
  HomeLandBuildingDetailPage::DoOpen();
  buildingType = msg::HomeBuildingType::HomeLobby;
  const auto lobby = HomeLandData::Instance().GetFixBuilding(buildingType);
  // Without a lobby the id is 0, and the page still opens.
  lobbyGridId = lobby ? int{lobby->id} : 0;
  On(&HomeHeroHirePage::ShowSupport);
  On(&HomeHeroHirePage::OnRented);
  On(CommonEvent::HOME_LAND_HERO_INFO_UPDATE, &HomeHeroHirePage::RefreshPage);
  reward = TableConfig::homelandRentHeroAddFValue;
  RefreshPage();
  Ask(msg::CSEnterHomeLobby{.id = lobbyGridId});
}

void HomeHeroHirePage::ShowSupport(const msg::SCEnterHomeLobby& lobby) {
  // With 5 allowed and 3 used it shows 2; more used than allowed shows 0.
  helpCount = std::max(lobby.maxSupportTimes - lobby.currSupportTimes, 0);
}

std::vector<msg::Ref<msg::HomeLandHeroInfo>> HomeHeroHirePage::GetMyRentHeros() const {
  return HomeLandData::Instance().GetOwnHeroInfosInOneGridBuilding(lobbyGridId);
}

void HomeHeroHirePage::RefreshPage() {
  const auto lent = GetMyRentHeros();
  // There is a card for every place, not for every hero: with two lent, cards 0 and 1 show them
  // and 2 and 3 are empty.
  pref.Show(std::views::iota(0, places), [&](HomeHeroCard& card, int place) {
    card.onAdd = {this, &HomeHeroHirePage::OnClickSelectHeros};
    card.onRemove = {this, &HomeHeroHirePage::RemoveHero};
    const auto hero = At(lent, place);
    if (hero) {
      card.SetItem(*hero);
    } else {
      card.SetEmpty();
    }
  });
}

void HomeHeroHirePage::OnClickSelectHeros() {
  OpenPageFor(*this, "HomeLandRolePage",
              HomeLandRoleArgs{.gridId = lobbyGridId,
                               .type = buildingType,
                               .maxNumber = places,
                               .choseHeros = GetMyRentHeros(),
                               .action = {this, &HomeHeroHirePage::OnRentMyHero}});
}

// heroIds are all the heroes to be lent from now on, not just the new ones.
void HomeHeroHirePage::OnRentMyHero(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>&) {
  Ask(msg::CSRentOutMyHero{.id = lobbyGridId, .heroIds = heroIds});
}

void HomeHeroHirePage::RemoveHero(int heroId) {
  auto staying = Each(GetMyRentHeros(), &msg::HomeLandHeroInfo::heroId);
  // A hero no longer among those lent needs no request.
  if (std::erase(staying, heroId) == 0) return;
  std::ranges::reverse(staying);  // the order in which servers know this request
  // With 11, 12 and 13 lent, removing 12 sends 13, 11.
  OnRentMyHero(staying, nullptr);
}
