/*
 * Runs the decorating page, which is either in the overview, with dressGridId 0, or at one plot
 * with a row of decorations. A camera move puts the mask up, and the event at its end brings the
 * plot to ShowGrid, which fills the row. An icon switched on there leads to OnChangeDress, which
 * requests the change or only shows the model.
 */
#include "features/home_land/decorations/UIHomeLandDressPage.h"

#include "common/PageShortcuts.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/tweens/UGUITweener.h"

using namespace CommonEvent;

static PageClass<UIHomeLandDressPage> homeLandDressPageEntry{"UIHomeLandDressPage", {.showScene = true}};

static void ShowAllPlots(bool isOn) {
  const SceneHomeLand* scene = SceneHomeLand::Current();
  if (!scene) return;
  if (isOn) return scene->ShowDressEffect();
  scene->HideDressEffect();
}

void UIHomeLandDressPage::DoOpen() {
  QXPage::DoOpen();
  HomeLandData::Instance().ShowAllFromAbove(false);
  rightPanel->Init();
  On(HOME_BUY_DRESS_SUCCESSFUL, [this](int) {
    // Only the looks are redrawn; the order of the row stays as it was before the purchase.
    for (const auto& icon : pref.Shown()) icon->SetDressState();
  });
  On(HOME_LAND_CAM_END_MOVE_DRESS, &UIHomeLandDressPage::ShowGrid);
  On(HOME_LAND_CAM_BEGIN_MOVE, [this](int, int) { Run(WaitForCamera()); });
  ShowGrid(0, 0);
}

void UIHomeLandDressPage::ShowGrid(int gridId, int chosenId) {
  const bool isChosen = gridId > 0;
  dressGridId = gridId;
  mask.SetActive(false);
  ShowAllPlots(false);
  rightPanel->SelectTab(gridId);
  dressContent.SetActive(isChosen);
  if (!isChosen) return ShowAllPlots(true);
  if (slide) slide->PlayForward();
  ShowDresses(chosenId);
}

// It may be on its way back still, and then does not go where the player wants it.
Routine UIHomeLandDressPage::WaitForCamera() {
  mask.SetActive(true);
  co_await Until{[] { return !HomeLandData::Instance().IsHomeLandOverviewCameraMoving(); }};
  mask.SetActive(false);
  // Sets the tab to the plot that is shown, as dressGridId changes in ShowGrid alone.
  rightPanel->SelectTab(dressGridId);
}

void UIHomeLandDressPage::ShowDresses(int chosenId) {
  const auto& home = HomeLandData::Instance();
  auto dresses = All(tableHomeLandDressDao, &TableHomeLandDress::dressGridId, dressGridId);
  // False sorts before true, so owned ones come first, then the lower id: with 5 and 8 owned and 3
  // not, the row is 5, 8, 3.
  std::ranges::sort(dresses, {},
                    [&](const auto* row) { return std::pair(!home.IsHaveDress(row->dressId), row->dressId); });
  const auto placed = home.GetGridDressInfo(dressGridId);
  // A decoration asked for by the caller goes before the one standing on the plot; 0 matches
  // neither.
  const int preselected = chosenId > 0 ? chosenId : placed ? int{placed->dressId} : 0;
  pref.Show(dresses, [&](UIHomeLandDressIcon& icon, const TableHomeLandDress* row) {
    icon.SetItem(*row, {this, &UIHomeLandDressPage::OnChangeDress});
  });
  // With three decorations the first three fillers are hidden and the fourth is shown; from four
  // on there are none.
  for (size_t i = 0; i < lockPref.size(); ++i) lockPref[i].SetActive(i >= dresses.size());
  for (const auto& icon : pref.Shown()) {
    // Choose goes on to OnChangeDress, as a click would. Select only marks the icon, since that
    // decoration already stands there.
    if (icon->DressId() == preselected) return chosenId > 0 ? icon->Choose() : icon->Select();
  }
  // Without a match the first is chosen, which is an owned one if there is any, and so is
  // requested for the plot.
  if (!dresses.empty()) pref.Shown()[0]->Choose();
}

void UIHomeLandDressPage::OnChangeDress(int dressId) {
  auto& home = HomeLandData::Instance();
  const auto placed = home.GetGridDressInfo(dressGridId);
  // Nothing is requested for a decoration that is not owned or already stands there. The model
  // event below is still sent, which is how one can look before buying.
  if (home.IsHaveDress(dressId) && !(placed && placed->dressId == dressId)) home.OnChangeDress(dressId, dressGridId);
  const auto* plot = TableHomeLandBlo::GetDressGridInfo(dressGridId);
  const bool isWholeScene = plot && plot->dressType == msg::HomeLandDressType::Scene;
  if (!isWholeScene) EventManager::TriggerEvent(HOME_CHNAGE_DRESS_MODEL, dressGridId, dressId);
}

void UIHomeLandDressPage::BackToOverview() {
  // Puts dressGridId back to 0, so the next press on the close button leaves the page.
  ShowGrid(0, 0);
  EventManager::TriggerEvent(HOME_LAND_DRESS_SHOW_DEFAULT_MODEL, true);
  HomeLandData::Instance().ResetHomelandOverviewCameraToStartPosition(true);
}

void UIHomeLandDressPage::OnClickClose() {
  if (dressGridId > 0) return BackToOverview();
  Close();
}
void UIHomeLandDressPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::HomeDress); }

void UIHomeLandDressPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  ShowAllPlots(false);
  if (const SceneHomeLand* scene = SceneHomeLand::Current()) scene->RefreshAllDressGrids();
  // After the close button this id is not above 0, because from a plot that button only leads back
  // to the overview.
  EventManager::TriggerEvent(HOME_LAND_CHANGE_DRESS, dressGridId);
}
