/*
 * Lets the player leaf through the building types for one plot, preview one there and order it.
 * Opening sorts the list once and starts with the panel closed; showing the panel chooses the
 * first entry, and Step moves selectIndex and buildType together before SwapTB exchanges the two
 * cards. While a card moves or a preview loads, IsBusy holds back stepping, hiding and a further
 * preview. Closing ends the preview.
 */
#include "features/home_land/buildings/HomeBuildPage.h"

#include "common/PageShortcuts.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"

using enum msg::HomeBuildingType;

static PageClass<HomeBuildPage> homeBuildPageEntry{"HomeLandBuildPage", {.showScene = true}};

HomeBuildPage::Parameter HomeBuildPage::Sample() {
  sample::ShowHome();
  return {.gridId = 11};
}

static bool IsGuided() { return !QxGuideFlagManager::Instance().GetFlagValue("homeLandBuildEnd"); }

void HomeBuildPage::DoOpen() {
  HomePageBase::DoOpen();
  On(CommonEvent::HOME_LAND_BEGIN_BUILD, &HomeBuildPage::OnBeginBuild);
  preview.Begin(gridId);
  Init();
  buildType = 0;
  isPlaying = false;
  ShowList(false);
}

void HomeBuildPage::DoClose(bool immediately) {
  HomePageBase::DoClose(immediately);
  preview.End();
}

int HomeBuildPage::GetNpcId() const {
  return FieldOr(TableHomeLandBlo::GetHomeGrid(gridId), &TableHomeGridArea::openedNpcId, 0);
}

// What may be built.

void HomeBuildPage::Init() {
  buildingList = All(tableHomeBuildingTypeDao, &TableHomeBuildingType::isFixed, 0);
  // Greater on the tuple puts what is not locked first, then what is recommended, then the higher
  // id: an open, recommended type 3 comes before an open type 9 that is not, and both before a
  // locked one.
  std::ranges::sort(buildingList, std::greater(), [](const TableHomeBuildingType* type) {
    return std::tuple(!IsLock(type->id), IsRecommend(type->id), type->id);
  });
  // While the guide runs, the taught building is swapped to the front, where OnClickShowBuildList
  // chooses it.
  if (!GuideManagerBase::Running() || !IsGuided()) return;
  const auto taught = std::ranges::find(buildingList, int{OriginalCreamHouse}, &TableHomeBuildingType::id);
  if (taught != buildingList.end()) std::iter_swap(taught, buildingList.begin());
}

bool HomeBuildPage::IsLock(int type) {
  const int allowed = TableHomeLandBlo::GetConditionCount(type);
  return allowed == 0 || HomeLandData::Instance().GetBuildingCount(type) == allowed;
}

bool HomeBuildPage::IsRecommend(int buildType) {
  const auto& home = HomeLandData::Instance();
  const int lobby = home.HomeLobbyLevel(), built = home.GetBuildingCount(buildType);
  const auto* first = TableHomeLandBlo::GetHomeBuildingByLevel(buildType, 1);
  if (!first || lobby < first->unLockLevel) return false;
  switch (buildType) {
    case WareHouse: return lobby > 2 && built == 0;
    case Dorm: return built < 2 || lobby == 1;
    case OriginalCreamHouse: return lobby == 1 && built == 0;
  }
  // A workshop is recommended only when none before it in this array is. With the first built and
  // the others unbuilt and unlocked, the second is recommended and the third is not. The recursion
  // ends because each call looks only at earlier entries.
  static constexpr int workshops[] = {SoulFactory, RefineryFactory, GemFactory, Library, RefineFactory};
  const auto own = std::ranges::find(workshops, buildType);
  return own != std::end(workshops) && built == 0 && std::none_of(std::begin(workshops), own, &IsRecommend);
}

// The list comes in from the side, and the view makes room for it.

void HomeBuildPage::ShowList(bool shown) {
  buildPanelMask.SetActive(shown);
  buildPanel.SetActive(shown);
  buildBtn.SetActive(!shown && !buildingList.empty());
}

void HomeBuildPage::OnClickShowBuildList() {
  auto& home = HomeLandData::Instance();
  if (home.IsHomeLandOverviewCameraMoving() || buildingList.empty()) return;
  ShowList(true);
  buildPanel->ResetToBeginning();
  buildPanel->PlayForward();
  home.MoveHomeLandOverviewCamera(-4.9f, 0, 0);
  selectIndex = 0;
  buildType = buildingList.front()->id;
  topItem->Init(*buildingList.front());
  bottomItem.SetActive(false);
}

void HomeBuildPage::OnClickHideBuildList() {
  auto& home = HomeLandData::Instance();
  if (IsBusy()) return;
  preview.Hide();
  if (home.IsHomeLandOverviewCameraMoving()) return;
  ShowList(false);
  // Undoes the shift of -4.9 made on showing the list. Both handlers refuse while the camera
  // moves, so the two shifts stay paired.
  home.MoveHomeLandOverviewCamera(4.9f, 0, 0);
}

void HomeBuildPage::Step(int entries) {
  if (IsBusy() || buildingList.empty()) return;
  const int count = static_cast<int>(buildingList.size());
  // Adding count keeps the sum from going below zero: of 5 entries, a step of -1 from 0 gives (0 -
  // 1 + 5) % 5 = 4.
  selectIndex = (selectIndex + entries + count) % count;
  buildType = buildingList[selectIndex]->id;
  Run(SwapTB());
}

Routine HomeBuildPage::SwapTB() {
  isPlaying = true;
  bottomItem.SetActive(true);
  bottomItem->Init(*buildingList[selectIndex]);
  co_await topItem->PlayAni();
  isPlaying = false;
  // The card that was uncovered becomes topItem, and the one that left is hidden, ready to take
  // the next entry.
  std::swap(topItem.target, bottomItem.target);
  bottomItem.SetActive(false);
  topItem->node.SetIndex(-1);
}

void HomeBuildPage::OnClickPreview() {
  if (!IsBusy() && buildType > 0) Run(preview.DelayShowModel(buildType));
}

void HomeBuildPage::OnClickConfirm() {
  if (buildType < 1) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("pleaseSelectBuilding");
  if (!IsBusy() || IsGuided()) HomeLandData::Instance().OnBuildUpgrade(gridId, buildType);
}

void HomeBuildPage::OnClickDesc() { CommonMethod::OpenExplainPage(ExplainType::HomeLandBuild); }

void HomeBuildPage::OnClickClose() {
  if (!HomeLandData::Instance().IsHomeLandOverviewCameraMoving()) HomePageBase::OnClickClose();
}
