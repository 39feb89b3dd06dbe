/*
 * Shows the state of one plot: whether it can be opened, what stands there, what is ready to
 * collect and how long work still takes. Refresh hides the optional parts and cancels the timers,
 * then turns on what the plot's state and the viewed home call for. Two calls repeated every
 * second keep it current, one for production and one for the opening or upgrade. End times are
 * compared with CurrentUTCJavaTime, in milliseconds.
 */
#include "features/home_land/buildings/HomeBuildingUI.h"

#include "data/common/Times.h"
#include "data/player/PlayerData.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/home_land/Events.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHomeLandBlo.h"
#include "render/cameras/CameraTools.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<HomeBuildingUI> homeBuildingUiEntry{"HomeBuildingUI"};

static constexpr int guideGridId = 5;  // the plot that the tutorial opens

void HomeBuildingUI::DoOpen(const Any& args) {
  gridId = args.GetOr(0);
  isGuided = gridId == guideGridId && !QxGuideFlagManager::Instance().GetFlagValue("homeLandOpenEnd");
  On(CommonEvent::HOME_LAND_SHOW_BUILDING_UI, &HomeBuildingUI::Show);
  On(CommonEvent::HOME_LAND_HIDE_BUILDING_UI, &HomeBuildingUI::Hide);
  root.SetActive(CameraTools::Instance().CurrentCameraType() == CameraTools::CameraType::HomelandOverviewCamera);
}

void HomeBuildingUI::DoClose() {
  untilClosed.End();
  CancelCalls();
  // The exchange leaves the pointer empty, so that a later SetTimeContentVisible starts a new
  // effect rather than taking the cleared one for a running one.
  if (timeEffect) std::exchange(timeEffect, nullptr)->Clear();
}

void HomeBuildingUI::Refresh() {
  gridInfo = homeData.GetGridInfo(gridId);
  SetRewardContentVisible(false);
  SetHelpContentVisible(false);
  // SetRewardState and SetTimeContentVisible start their calls anew below. Calls from the last
  // refresh must not outlive it, above all since gridInfo may now be empty and SetLevelUpTime
  // needs it.
  CancelCalls();
  guideItem.SetActive(isGuided && homeData.Camp == HomelandCamp::MySelf && gridInfo && gridInfo->gridAreaState == 0);
  if (!gridInfo) return;
  SetBuildingRewardIcon();
  if (gridInfo->gridAreaState != 0) {
    SetBuildState(false);
    ShowBuilding();
  } else {
    const auto* row = TableHomeLandBlo::GetHomeGrid(gridId);
    SetBuildState(row && homeData.HomeLobbyLevel() >= row->unLockLevel);
  }
  // This comes last because a running timer hides the build offer that SetBuildState may just have
  // shown.
  SetTimeContentVisible(gridInfo->unlockTime > 0);
}

void HomeBuildingUI::SetBuildState(bool isCanBuild) {
  buildingContent.SetActive(gridInfo->buildingType > 0);
  canBuildContent.SetActive(isCanBuild && homeData.Camp == HomelandCamp::MySelf);
  canBuildText = T("homeGridCanUnLock");
}

void HomeBuildingUI::ShowBuilding() {
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(gridInfo->buildingType);
  if (!type) return;
  if (HomeLandData::IsProduceBuilding(gridInfo->buildingType)) SetRewardState();
  // Only a fixed building can be locked here; a locked one gets the muted colours and shows no
  // level.
  const bool isLocked = type->isFixed == 1 && homeData.IsBuildingGridLocked(*gridInfo);
  const bool isOwn = homeData.Camp == HomelandCamp::MySelf;
  nameImage = isLocked ? theme::Paint::LockedTab : isOwn ? theme::Paint::Ribbon : theme::Paint::Secondary;
  const bool isBright = isOwn && !isLocked;
  buildingName->SetColor(isBright ? theme::Ink : theme::Cream);
  level->SetColor(isBright ? theme::Brass : theme::Gold);
  buildingName = std::string(type->buildingName);
  lockIcon.SetActive(isLocked);
  level = isLocked ? "" : fmt::format("{}", gridInfo->buildingLevel);
}

// What is made there.

void HomeBuildingUI::SetBuildingRewardIcon() {
  const auto work = homeData.GetProduceState(gridId);
  if (!work || !HomeLandData::IsProduceBuilding(gridInfo->buildingType)) return;
  const auto* formula = TableHomeLandBlo::GetHomeBuildingProduceFormula(work->formulaId);
  const auto* kind = formula ? tableHomeBuildingProduceFormulaTypeDao.GetById(formula->formulaType) : nullptr;
  if (kind) rewardIcon = kind->rewardIcon;
}

void HomeBuildingUI::SetRewardState() {
  const auto work = homeData.GetProduceState(gridId);
  if (!work || work->endTime <= 0) return;
  const bool isDone = work->endTime <= ServerTimerTool::CurrentUTCJavaTime();
  if (homeData.Camp == HomelandCamp::MySelf) {
    SetRewardContentVisible(isDone);
    if (!isDone) CallEvery(1, 1, {this, &HomeBuildingUI::CheckProduceComplete});
  } else if (homeData.Camp == HomelandCamp::Friend) {
    // Help is offered on a friend's work while it still runs, and not to a player who is already
    // in playerIds.
    const bool hasHelped = std::ranges::count(work->playerIds, Me().playerId) > 0;
    SetHelpContentVisible(!isDone && !hasHelped);
  }
}

void HomeBuildingUI::CheckProduceComplete() {
  const auto work = homeData.GetProduceState(gridId);
  if (homeData.Camp != HomelandCamp::MySelf || !work || work->endTime <= 0) return;
  if (work->endTime > ServerTimerTool::CurrentUTCJavaTime()) return;
  CancelCall({this, &HomeBuildingUI::CheckProduceComplete});
  SetRewardContentVisible(true);
}

void HomeBuildingUI::OnClickReward() {
  if (const auto work = homeData.GetProduceState(gridId)) homeData.OnFinishWork(gridId, work->formulaId);
}
void HomeBuildingUI::OnClickHelpFriendProduce() { homeData.OnHelpFriendProduce(gridId); }

// What is opened or built there.

void HomeBuildingUI::SetTimeContentVisible(bool isShow) {
  const bool isShown = isShow && homeData.Camp == HomelandCamp::MySelf;
  buildTimeContent.SetActive(isShown);
  CancelCall({this, &HomeBuildingUI::SetLevelUpTime});
  if (!isShown) {
    if (timeEffect) std::exchange(timeEffect, nullptr)->Clear();
    return;
  }
  SetBuildState(false);
  if (!timeEffect)
    timeEffect = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_HomeLand_Time_ChuiZi, timeEffectParent);
  CallEvery(1, 1, {this, &HomeBuildingUI::SetLevelUpTime});
  SetLevelUpTime();
}

void HomeBuildingUI::SetLevelUpTime() {
  const int64_t left = gridInfo->unlockTime - ServerTimerTool::CurrentUTCJavaTime();
  // The end goes through SetTimeContentVisible(false), which cancels this repeating call and
  // clears the effect. It returns before calling back here, so the two don't call each other
  // endlessly.
  if (left < 1) return SetTimeContentVisible(false);
  buildTime = CommonMethod::DayClock(TimeSpan::FromMilliseconds(left));
  const int64_t total = TotalSeconds();
  // left is in milliseconds and total in seconds: with 30000 left of 120, the bar stands at 1 - 30
  // / 120 = 0.75. A total of 0 leaves the bar alone, as nothing can be divided by it.
  if (total > 0) timeSlider->SetFill(Clamp01(1 - static_cast<float>(left / 1000) / static_cast<float>(total)));
}

int64_t HomeBuildingUI::TotalSeconds() const {
  // State 0 is a plot still being opened; otherwise the time belongs to the building's next level.
  if (gridInfo->gridAreaState == 0) {
    const auto* row = TableHomeLandBlo::GetHomeGrid(gridId);
    return static_cast<int64_t>(FieldOr(row, &TableHomeGridArea::openGridAreaTime, 0));
  }
  const auto* next = TableHomeLandBlo::GetHomeBuildingByLevel(gridInfo->buildingType, gridInfo->buildingLevel + 1);
  return FieldOr(next, &TableHomeBuildingLev::upgradeTime, 0);
}

void HomeBuildingUI::OnClickGuideGrid() {
  homeData.homeLandCameraController().MoveToBuildingGrid(gridId);
  // Cleared so that the next Refresh doesn't bring the mark back; DoOpen works it out again from
  // the flag.
  isGuided = false;
  guideItem.SetActive(false);
}
