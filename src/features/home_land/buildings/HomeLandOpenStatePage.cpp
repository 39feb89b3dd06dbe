/*
 * Runs the view of a plot that is still to be opened, with a button either to begin or to speed
 * up. Both events renew grid and go through SetState. When a refresh shows that the opening has
 * ended, the page hands over to the build page instead.
 */
#include "features/home_land/buildings/HomeLandOpenStatePage.h"

#include "common/PageShortcuts.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<HomeLandOpenStatePage> homeLandOpenStatePageEntry{"HomeLandOpenStatePage", {.showScene = true}};

HomeLandOpenStatePage::Parameter HomeLandOpenStatePage::Sample() {
  sample::ShowHome();
  return {.gridId = 5};
}

void HomeLandOpenStatePage::DoOpen() {
  HomePageBase::DoOpen();
  On(CommonEvent::HOME_LAND_BEGIN_OPEN_GRID, &HomeLandOpenStatePage::OnBeginOpenGrid);
  On(CommonEvent::HOME_LAND_BUILDING_REFRESH, &HomeLandOpenStatePage::RefreshBuilding);
  grid = HomeLandData::Instance().GetGridInfo(gridId);
  SetState();
}

int HomeLandOpenStatePage::GetNpcId() const {
  return FieldOr(TableHomeLandBlo::GetHomeGrid(gridId), &TableHomeGridArea::notOpenNpcId, 0);
}

void HomeLandOpenStatePage::SetState() {
  const bool isOpening = grid && grid->unlockTime > 0 && grid->gridAreaState == 0;
  // With no plot at hand both buttons stay hidden.
  openBtn.SetActive(grid && !isOpening);
  speedBtn.SetActive(isOpening);
}

void HomeLandOpenStatePage::OnBeginOpenGrid(const msg::Ref<msg::HomeBuildingGridArea>& area) {
  if (area->id != gridId) return;
  // The event brings the plot itself, so it needn't be fetched.
  grid = area;
  SetState();
}

void HomeLandOpenStatePage::RefreshBuilding(int id) {
  if (id != gridId) return;
  // Read before grid is replaced: the end shows only as unlockTime falling from above 0 to 0 or
  // less.
  const bool wasOpening = grid && grid->unlockTime > 0;
  grid = HomeLandData::Instance().GetGridInfo(gridId);
  if (wasOpening && grid && grid->unlockTime <= 0) return HandOver("HomeLandBuildPage");
  SetState();
}

void HomeLandOpenStatePage::OnClickOpenBtn() { OpenPage("HomeAssartPage", gridId); }
void HomeLandOpenStatePage::OnClickSpeed() { OpenPage("HomeSpeedBuildingPage", gridId); }
void HomeLandOpenStatePage::OnClickDesc() { CommonMethod::OpenExplainPage(ExplainType::HomeLandOpenGrid); }
