/*
 * Runs the page that shows a home land from above, for the player's own home, a friend's or an
 * enemy's. Init reads the camp from HomeLandData and shows the matching parts, and events lead
 * back to it when the home changes. Answers about enemies and wanted notices edit the stored
 * detectInfo and redraw from it, so data and buttons stay in step. Leaving depends on how the
 * player came: a visit ends, an enemy's home gives way to the own one, or the home land is quit.
 * The file also registers the town actions that enter and leave the home.
 */
#include "features/home_land/hud/UIHomeLand.h"

#include "common/PageShortcuts.h"
#include "common/Walks.h"
#include "data/common/ChatMarkup.h"
#include "data/Events.h"
#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomePageBaseParam.h"
#include "features/home_land/HomeSample.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/tasks/UIHomeTaskPart.h"
#include "features/town/buttons/TownAction.h"
#include "render/cameras/CameraTools.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

static PageClass<UIHomeLand> uiHomeLandEntry{"UIHomeLandMainPage", {.showScene = true}};

static void GoHome() {
  // Automatic tasks stop first, even if the gate then turns the player away.
  CommonMethod::StopTaskAutomation();
  const TownGate gate{.feature = "HomeLand", .tellWhyClosed = &TownGate::TellCondition};
  if (!gate.Lets()) return;
  auto& home = HomeLandData::Instance();
  const bool isThere = SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND;
  // The scene alone does not tell whose home it is: in a friend's home the trip must still go on.
  if (isThere && home.Camp == HomelandCamp::MySelf) return Tip(T("inTargetScene"));
  home.OnPreEnterHomeLand(Me().playerId);
}

static void LeaveHome() {
  CommonMethod::StopTaskAutomation();
  HomeLandData::Instance().OnQuitHome(Me().playerId);
}

static void BlessHome() {
  // The tree can be reached only after the building guide has been finished.
  if (!QxGuideFlagManager::Instance().GetFlagValue("homeLandBuildEnd")) {
    return Tip("Please go to the Home area first and review the beginner's guide");
  }
  GoHome();
  // This also runs when GoHome found the player already at home and just showed its tip.
  HomeLandData::Instance().GoToBlessingTree();
}

static const TownAction homeActions[] = {
    {"HomeLand", {}, [] { GoHome(); }},
    {"ExitHomeLand", {}, [] { LeaveHome(); }},
    {"SpringFestivalBlessing", {}, [] { BlessHome(); }},
};

// Pictures for the owner's plate and the camp; a null background or icon means that the present
// one stays.
struct UIHomeLand::Badge {
  const char *plate, *background = nullptr, *icon = nullptr;
};

namespace {
constexpr int stone = 511267, iron = 511266;
// Both are delays for CallLater: the first before the own home is drawn again, the second the
// longest that the mask may block taps.
constexpr float untilHomeIsBack = 0.5f, longestRaid = 30;

void QueueTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }
HomeLandData& Home() { return HomeLandData::Instance(); }
}

void UIHomeLand::Sample() { sample::ShowHome(); }

void UIHomeLand::DoOpen() {
  HomeHud::DoOpen();
  // The overview is set up before Init fills the page.
  SeeFromAbove();
  On(CommonEvent::HOME_LAND_ENTER_ENEMY, &UIHomeLand::Init);
  On(CommonEvent::HOME_LAND_FIGHT_ANIM, &UIHomeLand::PlayPlunderFightAnim);
  On(CommonEvent::HOME_LAND_BUILD_COMPLETE_ANIM,
     [](const HomeLand::Plot& plot) { EventManager::TriggerEvent(CommonEvent::HOME_BUILD_END_ANIMATION, plot); });
  On(CommonEvent::HOME_LAND_HOUSE_UPDATE, &UIHomeLand::RefreshMyHome);
  On(CommonEvent::HOME_LAND_UPDATE_NEWUSER_TASK, &UIHomeLand::SetNewUserTaskInfo);
  // Stone and iron are counted in the bag and cream is a coin, so both events must refresh the
  // figures.
  On(CommonEvent::BagUpdateContainer, &UIHomeLand::SetCoinValue);
  On(CommonEvent::ON_CoinDataChange, &UIHomeLand::SetCoinValue);
  On(&UIHomeLand::SCAddHomeLandEnemy);
  On(&UIHomeLand::SCDeleteHomeLandEnemy);
  On(&UIHomeLand::SCPublishWantedMessage);
  On(&UIHomeLand::SCCancelWantedMessage);
  On(&UIHomeLand::SCQuitHomeLand);
  // Pop-ups left open last time, and a mask whose raid is over, must not show up again.
  for (const auto* hidden : {&buildQueueContent, &creamContent, &warPunishTips, &clickMask}) hidden->SetActive(false);
  Init();
}

// Another page may have brought the modules back, so the overview is set up again; the content
// stays as it is.
void UIHomeLand::DoReopen() { SeeFromAbove(); }

// Walking is possible again however the page closes, since HomeLandRunMainPage took away the
// character and the joystick before the overview.
void UIHomeLand::DoClose(bool immediately) {
  Home().SetCharacterVisible(true);
  Home().SetJoystickEnable(true);
  HomeHud::DoClose(immediately);
}

void UIHomeLand::SeeFromAbove() {
  Home().ShowAllFromAbove(true);
  PageManager::Instance().HideAllModules();
}

// Can be called at any time, as it reads all it shows from HomeLandData. It runs on opening, on
// entering an enemy's home, after updates of the own home and on the return to it.
void UIHomeLand::Init() {
  const auto& home = Home();
  ShowOwner();
  if (const auto& player = home.Viewed().PlayerInfo) otherName = ChatMarkup::OfName(player->nickName);
  switch (home.Camp) {
    case HomelandCamp::Enemy:
      // Without the scouting data there is nothing to fill the enemy's side with, so its parts
      // stay as they are.
      if (home.detectInfo) InitEnemyHome(*home.detectInfo);
      break;
    case HomelandCamp::Friend: InitFriendHome(); break;
    case HomelandCamp::MySelf: InitMyHome(); break;
  }
  // Called for each camp, because the task must also disappear when another's home is shown.
  SetNewUserTaskInfo();
}

// Sets every group on each call, so nothing of the former camp remains, whatever the order of
// visits.
void UIHomeLand::ShowOnly(HomelandCamp camp) {
  const bool isMine = camp == HomelandCamp::MySelf, isEnemy = camp == HomelandCamp::Enemy;
  myContents.SetActive(isMine);
  myButtons.SetActive(isMine);
  friendContents.SetActive(camp == HomelandCamp::Friend);
  enemyContents.SetActive(isEnemy);
  enemyButtons.SetActive(isEnemy);
  otherMarks.SetActive(!isMine);
}

void UIHomeLand::InitMyHome() {
  ShowOnly(HomelandCamp::MySelf);
  SetHomeSprite({.plate = "Ui_touxiang"});
  SetCoinValue();
  SetBuildQueue();
  exitBtnName = T("Exit");
}

// News of the own houses can arrive while another home is on view, and must not redraw that one.
void UIHomeLand::RefreshMyHome() {
  if (Home().Camp == HomelandCamp::MySelf) Init();
}

void UIHomeLand::InitFriendHome() {
  ShowOnly(HomelandCamp::Friend);
  SetHomeSprite({"JY_ui_duifangjiayuan_touxiang", "JY_ui_tips_haoyou", "JY_ui_tmoshengtrn"});
  ShowWayOut();
}

// With hostId 0 the text is backHome whatever the flag says; with another hostId it is so only if
// isEnteredMyHome is set.
void UIHomeLand::ShowWayOut() { exitBtnName = T(Home().hostId == 0 || Home().isEnteredMyHome ? "backHome" : "Exit"); }

void UIHomeLand::InitEnemyHome(const msg::HomeLandDetectInfo& target) {
  ShowOnly(HomelandCamp::Enemy);
  SetHomeSprite({"JY_ui_duifangjiayuan_touxiang", target.isEnemy ? "JY_ui_tips" : "JY_ui_tips_moshengren",
                 "JY_ui_duifangjiayuan_tops_diren2"});
  robCream = fmt::format("x{}", target.canGet);
  ShowWayOut();
  btnTips.SetActive(target.isHaveWarPunish);
  warPunishTips.SetActive(false);
  // The four buttons follow three flags. A stranger who can be added gets just the add button; an
  // enemy gets remove and publish, or remove and cancel once wanted; a stranger who cannot be
  // added gets none.
  btnRemoveEnemy.SetActive(target.isEnemy);
  btnAddEnemy.SetActive(!target.isEnemy && target.canAddEnemy);
  btnPublishOffer.SetActive(target.isEnemy && !target.isWanted);
  btnRemoveOffer.SetActive(target.isEnemy && target.isWanted);
}

// Applies a change to the scouted home and redraws it at once. Answers may come after the player
// has left, so it does nothing unless an enemy's home is on view and its data is there.
void UIHomeLand::ChangeTarget(const std::function<void(msg::HomeLandDetectInfo&)>& change) {
  if (Home().Camp != HomelandCamp::Enemy || !Home().detectInfo) return;
  change(*Home().detectInfo);
  InitEnemyHome(*Home().detectInfo);
}

void UIHomeLand::SetHomeSprite(const Badge& badge) {
  namePlate = badge.plate;
  // The own home passes a plate alone, so these two keep their pictures.
  if (badge.background) campImg = badge.background;
  if (badge.icon) campIcon = badge.icon;
}

void UIHomeLand::SetNewUserTaskInfo() {
  const auto& task = Home().newUserTaskInfo;
  const bool isShown = Home().Camp == HomelandCamp::MySelf && task;
  taskInfo.SetActive(isShown);
  // Data is passed on only when there is a task, since newUserTaskInfo may be empty.
  if (isShown) taskInfo->SetTaskData(task);
}

void UIHomeLand::SetCoinValue() {
  creamValue = GetCurrCream(Home().GetAllCreamBuildingMaxTotalStorage());
  stoneValue = Root().GetItemCountById(stone, msg::ItemBaseType::ITEM);
  ironValue = Root().GetItemCountById(iron, msg::ItemBaseType::ITEM);
}

// Its colour warns when the houses are nearly full.
std::string UIHomeLand::GetCurrCream(int max) const {
  constexpr double nearlyFull = 0.8;
  // Without storage there is no share to work out, and this also keeps the division below from
  // dividing by zero.
  if (max < 1) return "0";
  const int64_t cream = Coins().GetCoinValue(msg::ItemBaseType::HOMELAND_CREAM);
  if (cream >= max) return fmt::format("<color=#e96d25ff>{}</color>", cream);
  // With max 1000, 800 is still plain, 801 takes this colour and 1000 the one above. The cast
  // matters: whole-number division would give 0 for anything below max.
  if (static_cast<double>(cream) / max > nearlyFull) return fmt::format("<color=#f9cf45ff>{}</color>", cream);
  return fmt::to_string(cream);
}

void UIHomeLand::SetBuildQueue() {
  // The month card changes the number of slots, so it is looked up at each count.
  const int slots =
      Home().IsMonthCardActive() ? TableConfig::homelandQueueNumWithMonthCard : TableConfig::homelandQueueNum;
  const auto busy =
      std::ranges::count_if(Home().GridInfo(), [](const auto& entry) { return entry.second->unlockTime > 0; });
  // Shows free slots out of all: 3 slots with 1 busy give 2/3. The lower bound matters when more
  // plots are busy than there are slots, for instance after the month card has run out.
  buildQueueValue = fmt::format("<color=#E16728FF>{}</color>/{}", std::max<int64_t>(slots - busy, 0), slots);
}

void UIHomeLand::ShowBuildQueueContent() { buildQueueContent.SetActive(true); }

void UIHomeLand::ShowCreamContent() {
  // Worked out on opening the panel; later coin events renew creamValue but not this text.
  const int max = Home().GetAllCreamBuildingMaxTotalStorage();
  creamFullValue = fmt::format("{}/{}", GetCurrCream(max), max);
  creamContent.SetActive(true);
}

// Blocks taps from the arrival of a raid's result until its page is closed. Stages other than
// these two, 0 and 1, are ignored.
void UIHomeLand::PlayPlunderFightAnim(int stage) {
  enum { SettleArrived, ResultClosed };
  if (stage != SettleArrived && stage != ResultClosed) return;
  const Callback<void()> hide{this, &UIHomeLand::HideClickMask};
  // A timer from an earlier raid would otherwise lift the mask in the middle of this one.
  CancelCall(hide);
  clickMask.SetActive(stage == SettleArrived);
  if (stage == SettleArrived) {
    // Lifts the mask even if ResultClosed never comes, so that the page cannot stay blocked.
    CallLater(longestRaid, hide);
  } else {
    RefreshMyHome();
  }
}

void UIHomeLand::OnClickInfo() { OpenPage("HomeLogInfoPage"); }
void UIHomeLand::OnClickChat() { OpenPage("UIChannelPage"); }
void UIHomeLand::OnClickDress() { OpenPage("UIHomeLandDressPage"); }
void UIHomeLand::OnAddBuildQueue() { CommonMethod::OpenMonthCardPage(msg::MonthCardType::HOMELAND); }
void UIHomeLand::OnViewFormation() { OpenPage("HomeLandWarRoomPage"); }
void UIHomeLand::OnPublishOffer() { OpenPage("HomePublishOfferPage"); }
void UIHomeLand::OnCancleOffer() { Home().OnCancelOffer(); }
void UIHomeLand::OnClickFightTips() { warPunishTips.SetActive(!warPunishTips->Active()); }

void UIHomeLand::OnClickLeaveHomelandOverview() {
  const Node* camera = CameraTools::Instance().GetCurrentCameraObj();
  auto* controller = camera ? camera->Get<HomeLandCameraController>() : nullptr;
  // A tap during the flight is ignored, as is one while another kind of camera is in use.
  if (!controller || controller->isAutoMoving) return;
  // The view changes back only when the camera has arrived, by which time this page has been
  // closed; the callback therefore captures nothing of it.
  controller->ResetToSceneCameraLocation([] { Home().OnChangeHomelandView(true); });
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_HIDE_BUILDING_UI);
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_SET_SCENEVIEW);
  Close();
}

void UIHomeLand::OnClickExit() {
  LeaveByHand();
  auto& home = Home();
  // A visit with a host is ended first of all, whatever the camp is.
  if (home.hostId != 0) return home.LeaveVisit();
  if (home.Camp == HomelandCamp::Enemy) {
    LeaveEnemyHome();
  } else {
    home.OnQuitHome(home.OwnerId());
  }
}

// It was only looked at, from the own home.
void UIHomeLand::LeaveEnemyHome() {
  auto& home = Home();
  // The camp changes before the event, so that listeners who ask for it already find the own home.
  home.SetCamp(HomelandCamp::MySelf);
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_REFRESH_ALL);
  home.otherHomeData.reset();
  // The page stays open and is filled again after half a second.
  CallLater(untilHomeIsBack, {this, &UIHomeLand::DelayEnter});
}

void UIHomeLand::DelayEnter() {
  Init();
  auto& home = Home();
  // The flag is cleared as it is read, so the way back to the plunder page is taken once. Without
  // it the player just stays in the own home.
  if (!std::exchange(home.FromPlunderPage, false)) return;
  // The war house's page opens before the plunder page, which restores the path the player came
  // by; with no war house only the latter opens.
  if (const auto warHouse = home.GetFixBuilding(msg::HomeBuildingType::WarHouse)) {
    OpenPage("HomeLandHousePage", HomePageBaseParam{.gridId = warHouse->id});
  }
  OpenPage("HomePlunderPage");
}

void UIHomeLand::OnClickRob() {
  MessageBoxManager::CreateMessageBox({.title = T("homePlunderTitle"),
                                       .content = T("homePlunderContent", Home().CanFightTimes),
                                       .callback = IfConfirmed([] { Home().OnStartFight(); }),
                                       .boxType = BoxType::TwoButtom});
}

void UIHomeLand::OnAddEnemy() {
  // Adding needs the server as well as the player, so nothing is sent while the owner's data is
  // missing.
  if (const auto& owner = Home().Viewed().PlayerInfo) Home().OnAddEnemy(owner->playerId, owner->serverId);
}

void UIHomeLand::OnDeleteEnemy() { Home().OnRemoveEnemy(Home().Viewed().OwnerId()); }

void UIHomeLand::SCAddHomeLandEnemy(const msg::SCAddHomeLandEnemy&) {
  QueueTip("addSuccessful");
  // The redraw replaces the add button with those for removing the enemy and publishing an offer.
  ChangeTarget([](msg::HomeLandDetectInfo& target) { target.isEnemy = true; });
}

void UIHomeLand::SCDeleteHomeLandEnemy(const msg::SCDeleteHomeLandEnemy&) {
  ChangeTarget([](msg::HomeLandDetectInfo& target) {
    // The wanted mark goes with the enemy, and canAddEnemy is set so that the add button comes
    // back.
    target.isEnemy = target.isWanted = false;
    target.canAddEnemy = true;
  });
}

void UIHomeLand::SCPublishWantedMessage(const msg::SCPublishWantedMessage& published) {
  // Checked here as well as in ChangeTarget, because the count and the tip must also be left out
  // when no enemy's home is on view.
  if (Home().Camp != HomelandCamp::Enemy) return;
  // The number left comes from the server and is not counted down here.
  Home().LeftPublishCount = published.leftWantTimes;
  ChangeTarget([](msg::HomeLandDetectInfo& target) { target.isWanted = true; });
  QueueTip("TESSALY_PUBLISH_SUCCESS");
}

void UIHomeLand::SCCancelWantedMessage(const msg::SCCancelWantedMessage&) {
  ChangeTarget([](msg::HomeLandDetectInfo& target) { target.isWanted = false; });
}

void UIHomeLand::SCQuitHomeLand(const msg::SCQuitHomeLand&) {
  // The home's data is dropped before the page closes, and the flag is reset so that the next
  // visit does not inherit it.
  Home().Clear();
  Home().isEnteredMyHome = false;
  Close();
}
