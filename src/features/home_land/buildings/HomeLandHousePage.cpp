/*
 * Runs the view of one built plot. RefreshState copies the plot's type and level and tells first
 * construction from upgrade; ShowBuilding then derives times, buttons and title from these copies.
 * An update of this plot takes the same two steps, and OnFrame moves the slider in between. An
 * empty plot hands over to the build page, so the callers stop when RefreshState returns false.
 * The detail buttons start a camera move and a short wait, after which the building's type picks
 * the page.
 */
#include "features/home_land/buildings/HomeLandHousePage.h"

#include "base/Random.h"
#include "data/common/Times.h"
#include "features/home_land/buildings/HomeLandCommonArgs.h"
#include "features/home_land/cream/HomeLandCreamDetailPageParam.h"
#include "features/home_land/dormitory/HomeLandDormitoryHeroPageParam.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "features/home_land/production/HomeLandProductionArgs.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/audio/AudioTool.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/objects/Npc.h"
#include "tables/ItemStrings.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

using enum msg::HomeBuildingType;

static PageClass<HomeLandHousePage> homeLandHousePageEntry{"HomeLandHousePage", {.showScene = true}};

HomeLandHousePage::Parameter HomeLandHousePage::Sample() {
  sample::ShowHome();
  return {.gridId = 1};
}

void HomeLandHousePage::DoOpen() {
  HomePageBase::DoOpen();
  On(CommonEvent::HOME_LAND_REMOVE_BUILDING, &HomeLandHousePage::OnBuildingRemoved);
  On(CommonEvent::HOME_LAND_HOUSE_UPDATE, &HomeLandHousePage::UpdatePageData);
  On(CommonEvent::HOME_LAND_TRIGGER_MASK, &HomeLandHousePage::ShowMask);
  On(CommonEvent::HOME_LAND_BUILD_COMPLETE_ANIM, &HomeLandHousePage::OnBuildComplete);
  ShowMask(false);
  if (!RefreshState()) return;
  // Given to the manager with a handle and the type by value, so the greeting uses nothing of the
  // page once it has begun.
  CoroutineManager::Instance().Run(PlayNpcChat(Handle(GetBuildingNPC()), buildingType));
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_HIDE_BUILDING_UI);
  ShowBuilding();
  CheckCanGetProduce();
  PlayAudio();
}

void HomeLandHousePage::DoClose(bool immediately) {
  HomePageBase::DoClose(immediately);
  // The exchange empties the name as it is handed on, so closing again finds nothing to unload.
  if (!playedAudio.empty()) AudioTool::Instance().UnloadAudio(std::exchange(playedAudio, {}));
}

int HomeLandHousePage::GetNpcId() const {
  return FieldOr(TableHomeLandBlo::GetHomeGrid(gridId), &TableHomeGridArea::npcId, 0);
}

// What stands there.

bool HomeLandHousePage::RefreshState() {
  const auto plot = HomeLandData::Instance().GetGridInfo(gridId);
  const bool isBuilt = plot && plot->buildingType > 0;
  if (isBuilt) {
    buildingType = plot->buildingType;
    buildingLevel = plot->buildingLevel;
  }
  const bool isAtWork = isBuilt && plot->unlockTime > 0;
  // The level tells the two kinds of work apart: at 0 the building is first being built, at 2 it
  // is growing to 3.
  isBuilding = isAtWork && buildingLevel == 0;
  isUpGrading = isAtWork && buildingLevel > 0;
  buildingAudio.SetActive(isAtWork);
  if (!isBuilt) HandOver("HomeLandBuildPage");
  return isBuilt;
}

void HomeLandHousePage::ShowBuilding() {
  // Goes first, since the countdown and the slider read the times it sets.
  UpdateTimeData();
  SetBtnState();
  SetTimeUI();
  SetTimeSliderValue();
  SetTitle();
}

void HomeLandHousePage::UpdateTimeData() {
  const auto plot = HomeLandData::Instance().GetGridInfo(gridId);
  // At the highest level there is no further work to time, so both values become 0.
  const bool canGrow = plot && buildingLevel != TableHomeLandBlo::GetHomeBuildingMaxLevel(buildingType);
  // The work is timed by the row of the level it leads to: a building at level 0 takes the time of
  // row 1.
  upgradeCostTime = canGrow ? FieldOr(NextLevel(), &TableHomeBuildingLev::upgradeTime, 0) : 0;
  unlockTime = canGrow ? int64_t{plot->unlockTime} : 0;
}

void HomeLandHousePage::SetBtnState() {
  // Work in progress outweighs the lock: a locked plot that is busy keeps its buttons.
  const bool isClosed = IsLocked() && !IsBusy();
  btnRoot.SetActive(!isClosed);
  unlockBtn.SetActive(isClosed && buildingType == AdvanceCreamHouse);  // another one only waits for its builders
  // A range over the enum's values, so where a type stands in the enum decides whether it gets
  // this button.
  const bool hasOwnPage = buildingType >= OriginalCreamHouse && buildingType <= AdvanceCreamHouse;
  detailBtn.SetActive(hasOwnPage && !IsBusy());
  lobbyShopBtn.SetActive(buildingType == HomeLobby);
  helpBtn.SetActive(buildingType == HomeLobby && !IsBusy());
  formationBtn.SetActive(buildingType == WarHouse && !IsBusy());
  plunderBtn.SetActive(buildingType == WarHouse && !IsBusy());
  dormitoryBtn.SetActive(buildingType == Dorm && !IsBusy());
}

void HomeLandHousePage::SetTitle() {
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(buildingType);
  if (!type) return;
  titleImage = type->nameImage;
  buildingName = std::string(type->buildingName);
  SetWareHouse();
}

void HomeLandHousePage::SetWareHouse() {
  const auto* level = TableHomeLandBlo::GetHomeBuildingByLevel(buildingType, buildingLevel);
  resProtectText.SetActive(level && buildingType == WareHouse);
  // Filled for each type that has a row, but the line above shows it for the warehouse alone.
  if (level) resProtectText = T("UIHomeLandResProtect", level->param);
}

bool HomeLandHousePage::IsLocked() const {
  const auto& home = HomeLandData::Instance();
  const auto plot = home.GetGridInfo(gridId);
  return plot && home.IsBuildingGridLocked(*plot);
}

const TableHomeBuildingLev* HomeLandHousePage::NextLevel() const {
  return TableHomeLandBlo::GetHomeBuildingByLevel(buildingType, buildingLevel + 1);
}

// The construction that goes on.

void HomeLandHousePage::SetTimeUI() {
  countDown.SetActive(IsBusy());
  // Stops the counter, or an earlier count could run on after the work has ended or been
  // cancelled.
  if (!IsBusy()) return timeText->Stop();
  timeText->CountTo(unlockTime, &CommonMethod::HourClock, [this] { countDown.SetActive(false); });
}

void HomeLandHousePage::SetTimeSliderValue() {
  // Without a duration there is nothing to divide by, and the slider keeps its place.
  if (upgradeCostTime <= 0) return;
  // The times are in milliseconds, the duration in seconds. With 30000 ms left of 120 s, left is
  // 30 and the slider stands at 1 - 30 / 120 = 0.75. The clamp holds it within 0 and 1 when the
  // clocks disagree or the end has passed.
  const auto left = static_cast<float>(unlockTime - ServerTimerTool::CurrentUTCJavaTime()) / 1000;
  timeSlider = Clamp01(1 - left / static_cast<float>(upgradeCostTime));
}

void HomeLandHousePage::OnFrame() {
  if (IsBusy()) SetTimeSliderValue();
}

void HomeLandHousePage::CancleBuilding() {
  const auto* next = NextLevel();
  if (!next) return;
  // Takes the plot's number alone, so the answer to the box doesn't depend on the page.
  const auto cancel = [plot = gridId] { HomeLandData::Instance().OnCancelBuild(plot); };
  MessageBoxManager::CreateMessageBoxCostManager(T("cancleBuildingTips"),
                                                 CommonMethod::ParseItemBase(next->upgradeCost), IfConfirmed(cancel));
}

void HomeLandHousePage::SpeedUpBuilding() { OpenPage("HomeSpeedBuildingPage", gridId); }

// What the server tells of it meanwhile.

void HomeLandHousePage::OnBuildingRemoved() { HandOver("HomeLandBuildPage"); }

void HomeLandHousePage::UpdatePageData(int changedGrid) {
  // The plot is compared first, because RefreshState changes the page and may even hand it over.
  if (changedGrid != gridId || !RefreshState()) return;
  ShowBuilding();
  // A building at level 0 has the camera set again; an upgrade leaves the view as it is.
  if (buildingLevel == 0) SetCamera();
}

void HomeLandHousePage::OnBuildComplete(const msg::Ref<msg::HomeBuildingGridArea>& plot) {
  // This page's own plot is passed on to the end animation, while other plots are refreshed at
  // once.
  if (plot->id == gridId) return EventManager::TriggerEvent(CommonEvent::HOME_BUILD_END_ANIMATION, plot);
  HomeLandData::Instance().Refresh(plot);
}

// Greetings.

void HomeLandHousePage::CheckCanGetProduce() {
  auto& home = HomeLandData::Instance();
  const auto work = home.GetProduceState(gridId);
  // An endTime of 0 doesn't count as done, though it lies before the present time.
  const bool isDone = work && work->endTime > 0 && work->endTime <= ServerTimerTool::CurrentUTCJavaTime();
  if (isDone) home.OnFinishWork(gridId, work->formulaId);
}

void HomeLandHousePage::PlayAudio() {
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(buildingType);
  if (IsBusy() || buildingLevel <= 0 || !type || type->audio.empty()) return;
  playedAudio = std::string(type->audio);
  AudioTool::Instance().LoadAndPlayAudioUI(playedAudio);
}

// One of the type's sentences but the last. The NPC may still have to come into view, while the page is closed again.
Routine HomeLandHousePage::PlayNpcChat(Handle<Npc> npc, int buildingType) {
  // The wait also ends when the NPC is gone, which is why the handle is tested again below.
  co_await Until{[npc] { return !npc || npc->visible(); }};
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(buildingType);
  if (!npc || !type || type->npcChat.empty()) co_return;
  const auto sentences = text::Split(type->npcChat, ";");
  // Three parts give 2 choices, and a lone part still gives 1 rather than 0.
  const int choices = std::max(static_cast<int>(sentences.size()) - 1, 1);
  npc->PlayBubble(std::string(sentences[Random::Int(0, choices)]));
}

// The ways on.

void HomeLandHousePage::OnClickEnterDetailPage(int index) {
  HomeLandData::Instance().MoveHomeLandOverviewCameraFoward(7, 0.58f);
  Run(EnterDetailPage(index));
}

Routine HomeLandHousePage::EnterDetailPage(int index) {
  // Leaves time for the camera move that OnClickEnterDetailPage has just started.
  co_await Seconds{0.6f};
  switch (buildingType) {
    case HomeLobby: OpenPage("HomeHeroHirePage"); break;
    // The war house has two pages: the formation button comes with 0, the plunder button with 1.
    case WarHouse: OpenPage(index == 0 ? "HomeLandWarRoomPage" : "HomePlunderPage"); break;
    case Dorm: OpenPage("HomeLandDormitoryHeroPage", HomeLandDormitoryHeroPageParam{gridId}); break;
    case OriginalCreamHouse:
    case AdvanceCreamHouse:
      OpenPage("HomeLandCreamDetailPage", HomeLandCreamDetailPageParam{gridId, buildingType});
      break;
    default:
      // A type that neither has a case above nor produces anything opens no page.
      if (!HomeLandData::IsProduceBuilding(buildingType)) break;
      OpenPage("HomeLandProductionPage", HomeLandProductionArgs{gridId, buildingType});
  }
}

void HomeLandHousePage::OnClickPlunder() {
  // A value of 0 means no protection; otherwise plunder is refused up to and including that
  // moment.
  const int64_t protectedUntil = HomeLandData::Instance().protectEndTime;
  if (protectedUntil != 0 && protectedUntil >= ServerTimerTool::CurrentUTCJavaTime())
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Home_InProtectedTime");
  OnClickEnterDetailPage(1);
}

void HomeLandHousePage::OnClickLobbyShop() {
  OpenPage("HomeShopPage", NpcShopPageParam{.shopTypes = {msg::ShopType::HOMELAND_SHOP}, .pageNames = {T("homeShop")}});
}

void HomeLandHousePage::OnClickUnlock() {
  // Tests the button's conditions again, as they may have changed since it was shown.
  if (buildingType == AdvanceCreamHouse && IsLocked() && !IsBusy()) OpenPage("HomeBuyAdvanceCreamPage");
}

void HomeLandHousePage::OnClickBuildingInfo() { OpenPage("HomeLandCommonPage", HomeLandCommonArgs{gridId}); }
void HomeLandHousePage::OnClickExplain() { OpenPage("HomeDescriptionPage", buildingType); }
