/*
 * Lists the home's buildings, describes the selected one and leads the player to it. DoOpen
 * fetches the buildings and selects the first; the rows then ask back for their plot by index.
 * Select keeps the list and the panel in step.
 */
#include "features/home_land/overview/HomeBuildingOverviewPage.h"

#include "common/Walks.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "queries/TableHomeLandBlo.h"
#include "render/cameras/CameraTools.h"

// The name registered here is longer than that of the class, and it is the one to use when opening
// the page by name.
static PageClass<HomeBuildingOverviewPage> homeLandBuildingOverviewPageEntry{"HomeLandBuildingOverviewPage",
                                                                             SleepingPopUp};

void HomeBuildingOverviewPage::Sample() { sample::ShowHome(); }

void HomeBuildingOverviewPage::DoOpen() {
  QXPage::DoOpen();
  buildings = HomeLandData::Instance().GetAllBuildings(false, true);
  selectedIndex = 0;
  // Comes after the buildings and the selection are set, since the rows read both from the page as
  // they load.
  scrollView->Setup(static_cast<int>(buildings.size()));
  RefreshBuildingInfoPanel();
}

void HomeBuildingOverviewPage::Select(int index) {
  selectedIndex = index;
  // The list is refreshed as a whole, because the row selected before must lose its mark as the
  // new one gains it.
  scrollView->RefreshCurrentPanel();
  RefreshBuildingInfoPanel();
}

void HomeBuildingOverviewPage::RefreshBuildingInfoPanel() {
  const auto plot = GetBuildingData(selectedIndex);
  const auto* type = plot ? TableHomeLandBlo::GetHomeBuildingDetail(plot->buildingType) : nullptr;
  // With an empty list or a type the table does not know, there is nowhere to go: the button is
  // hidden and the texts stay unset.
  goBtn.SetActive(type);
  if (!type) return;
  selectedBuildingName = T("HomeLandBuildingOverviewLPTitle", type->buildingName, plot->buildingLevel);
  selectedBuildingDesc = std::string(type->buildingDesc);
  selectedBuildingIcon = type->icon;
}

// On foot to the one who stands before it, or by the camera from above.
void HomeBuildingOverviewPage::OnClickGoToCheck() {
  // Fetched before Close, so that nothing below depends on the page's own fields.
  const auto plot = GetBuildingData(selectedIndex);
  Close();
  if (!plot) return;
  if (CameraTools::Instance().CurrentCameraType() == CameraTools::CameraType::HomelandOverviewCamera) {
    auto& camera = HomeLandData::Instance().homeLandCameraController();
    // While the camera is busy with a building it gets no new target, and the click only closes
    // the page.
    if (!camera.isFoucusingBuilding) camera.MoveToBuildingGrid(plot->id);
    return;
  }
  const auto* row = TableHomeLandBlo::GetHomeGrid(plot->id);
  // A plot with no npcId above 0 offers nobody to walk to, so here too the page just closes.
  if (row && row->npcId > 0) CommonMethod::AutoGoToNpcAndClick(row->npcId);
}
