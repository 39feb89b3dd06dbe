/*
 * Fills one row of the building list and the hero seats inside it. The list calls Reload with an
 * index; the row finds its page among the nodes above, takes the plot from there and draws it. A
 * click goes back up to the page's Select, which changes the selection and refreshes the list. The
 * row stores no plot, so the page stays the one source of both data and selection.
 */
#include "features/home_land/overview/HomeBuildingOverviewItem.h"

#include "common/Formations.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/overview/HomeBuildingOverviewPage.h"
#include "queries/TableHomeLandBlo.h"

static Class<HomeBuildingOverviewItem> homeBuildingOverviewItemEntry{"HomeBuildingOverviewItem"};
static Class<HomeBuildingOverviewHeroItem> homeBuildingOverviewHeroItemEntry{"HomeBuildingOverviewHeroItem"};

void HomeBuildingOverviewHeroItem::SetUI(int heroId, double energy) {
  face.SetActive(true);
  face->Show(heroId, CommonMethod::GetFashionIdByHeroId(heroId), energy);
  // Tired means less than 1 energy: a hero at 0.9 gets the background, one at exactly 1 does not.
  tiredBg.SetActive(energy < 1);
}
void HomeBuildingOverviewHeroItem::SetEmpty() {
  face.SetActive(false);
  // Switched off along with the face, or a seat that held a tired hero before would keep the mark
  // while empty.
  tiredBg.SetActive(false);
}

void HomeBuildingOverviewItem::Reload(InfinityScrollView& view, int index) {
  InfinityBaseItem::Reload(view, index);
  const auto* page = node.GetAbove<HomeBuildingOverviewPage>();
  const auto plot = page ? page->GetBuildingData(index) : nullptr;
  // Without a page above or a plot at this index nothing is drawn, and the row keeps its former
  // contents.
  if (plot) RefreshUI(plot);
}

void HomeBuildingOverviewItem::RefreshUI(const HomeLand::Plot& plot) {
  buildingNameText = T("HomeLandBuildingOverviewTitle", TableHomeLandBlo::GetHomeBuildingName(plot->buildingType),
                       plot->buildingLevel);
  // Both conditions are needed: a plot at level 0 with an unlockTime is not yet a building, so it
  // is not called upgrading.
  buildingStateText.SetActive(plot->unlockTime > 0 && plot->buildingLevel > 0);
  buildingStateText = T("HomeBuildingOverviewBuildingUpgrading");
  ShowHeroes(plot);
  // The page is used without a test because Reload, the only caller, gets a plot only after it has
  // found one.
  selectedObject.SetActive(node.GetAbove<HomeBuildingOverviewPage>()->SelectedIndex() == Index());
}

void HomeBuildingOverviewItem::ShowHeroes(const HomeLand::Plot& plot) {
  const auto& home = HomeLandData::Instance();
  const auto own = home.GetOwnHeroInfosInOneGridBuilding(plot->id);
  const auto rented = home.GetRentHeroInfosInOneGridBuilding(plot->id);
  const int places = TableHomeLandBlo::GetBuildingHeroCount(plot->buildingLevel, plot->buildingType);
  const int count = static_cast<int>(own.size());
  buildingCapacity.SetActive(places > 0);
  // The label counts own heroes only, capped at the places: 4 heroes in 3 places read as 3 of 3,
  // and a rented hero adds nothing.
  buildingCapacity = T("HomeBuildingOverviewBuildingCapacity", std::min(count, places), places);
  // Seats fill in order: own heroes, then the rented one, then empty. With 4 places, 2 own heroes
  // and a rented one, seats 0 and 1 are own, 2 is rented and 3 is empty. If own heroes take all
  // places, the rented one is not shown. A negative number of places is raised to 0, as the range
  // must not end before it starts.
  heroItem.Show(std::views::iota(0, std::max(places, 0)), [&](HomeBuildingOverviewHeroItem& seat, int place) {
    if (place < count) return seat.SetUI(own[place]->heroId, own[place]->energy);
    if (place == count && rented) {
      seat.SetUI(rented->heroId, rented->energy);
    } else {
      seat.SetEmpty();
    }
  });
}

void HomeBuildingOverviewItem::OnBuildingItemClicked() {
  if (auto* page = node.GetAbove<HomeBuildingOverviewPage>()) page->Select(Index());
}
