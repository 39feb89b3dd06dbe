/*
 * Enters by name what a press on the town page's own buttons does: open a page, or run a function
 * where something has to be chosen or prepared first. TownAction::Press finds the entry and asks
 * its gate before anything here runs. Sharing goes on after the press: Share hides the way back
 * and OnShared shows it again.
 */
#include "common/PageShortcuts.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/activities/NewFirstRechargeState.h"
#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/hud/TownZoom.h"
#include "network/Talk.h"
#include "platform/SDKChannels.h"
#include "protocol/summer.h"
#include "queries/TableSwitchConditionBlo.h"
#include "render/cameras/CameraGuster.h"
#include "render/capture/ScreenShotTool.h"
#include "startup/loading/Curtain.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

// What the buttons do that stand on the town page itself.
namespace {
constexpr std::string_view onlyInSafety = "FieldFreedAreaTips";

void Recharge() {
  using enum ChargeBtnState;
  const auto& offer = Data<NewFirstRechargeState>();
  const ChargeBtnState state = offer.GetBtnState(offer.GetStateID(offer.GetRewardIndex()));
  const bool isClassic = Account().isClassicServer;
  // The page of the first charge needs all three: no classic server, an offer still to be shown,
  // and a reward that is either waiting for a recharge or ready to be taken. Everything else leads
  // to the ordinary recharge page.
  if (isClassic || !offer.NeedShow() || (state != ToRecharge && state != CanReceive)) {
    return CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge);
  }
  OpenPage("FirstChargePage");
}

void OnShared(const ShareResultInfo& info) {
  // Comes before the early return, so that the way back also reappears after a failed share.
  TownZoom::ShowWayBack(true);
  // Compares by order: each result up to and including ShareFrientSuccess counts as shared, so a
  // new enum value must go on the right side of it.
  const bool isShared = info.shareResult <= ShareResult::ShareFrientSuccess;
  if (!isShared || !Root().GetActivityOpenState(msg::KeyValueEnum::SummerActivity)) return;
  Tell(msg::CSSummerTaskScreenshot{});
}

void Share() {
  TownZoom::ShowWayBack(false);
  ScreenShotTool::Instance().ShareIamge({.callBack = &OnShared, .shareType = ShareType::POSE_SCREENSHOT});
}

void OpenMonthCard() {
  // On the official iOS channel a press does nothing, though Press still reports the name as
  // known.
  if (!SDKChannels::IsIOSOffical()) CommonMethod::OpenMonthCardPage(msg::MonthCardType::TRADE);
}

void GoToShipyard() {
  CommonMethod::StopTaskAutomation();
  CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::SHIPDOCK_ADMIN, false, AutoPathRule::DefaultRule);
}

void OpenLimitedRecruit() {
  CoroutineManager::Instance().Run(BehindCurtain(0.2f, [] { OpenPage("URRecruit/URRecruitPage"); }));
}

// What opens it is written for players.
void TellTask(std::string_view feature) {
  // Without a row for the feature no tip appears, but the gate stays closed all the same.
  if (const auto* row = TableSwitchConditionBlo::GetTableSwitchCondition(feature)) Tip(std::string(row->clienTaskName));
}

// With asksForSafetyFirst, a player held back by both checks is told about safety; without it, as
// for SVPassBtn, about the closed feature.
const TownAction pageActions[] = {
    {"LifeSkill", {}, "OutDoorLifeSkillPage"},
    {"worldMapButton", {}, "WorldMapPage"},
    {"rechargeBtn", {}, [] { Recharge(); }},
    {"revertScale",
     {},
     [] {
       // There may be no camera guster at the moment; then the press has no effect.
       if (auto* camera = CameraGuster::Instacne()) camera->ResetGuster(true);
     }},
    {"LadderPage", {}, &CommonMethod::OpenLadderPage},
    {"shareBtn", {}, [] { Share(); }},
    {"MonthCard", {}, [] { OpenMonthCard(); }},
    {"drugsBtn", {}, "UseDrugsPage"},
    {"VideoRecruitBtn",
     {.feature = "VideoRecruit", .needsSafety = onlyInSafety, .asksForSafetyFirst = true},
     [] { OpenPage("RecruitPage", int(msg::RecruitType::VIDEORECRUIT)); }},
    {"EnterAutoChess",
     {.feature = "EnterAutoChess", .needsSafety = onlyInSafety, .asksForSafetyFirst = true},
     "EnterAutoChessPage"},
    {"OpenCarnivalBtn", {}, "OpenCanival/OpeCarnivalEnterPage"},
    {"PersonCarnivalBtn", {}, "PersonCanival/PersonCarnivalEnterPage"},
    {"TradeFinsh", {.feature = "ShipSystem"}, [] { GoToShipyard(); }},
    {"TimeTreasureBtn",
     {},
     [] {
       if (Root().login.isTimeTreasureTips) OpenPage("TimeTreasureChooseThreePage");
     }},
    {"URRecruitBtn",
     {.feature = "URRecruit", .needsSafety = onlyInSafety, .asksForSafetyFirst = true},
     &OpenLimitedRecruit},
    {"ActivityEntranceBtn", {}, "ActivityEntrancePage/ActivityEntrancePage"},
    {"SVPassBtn",
     {.feature = "FestivalBattlePass", .tellWhyClosed = &TellTask, .needsSafety = onlyInSafety},
     "SVPass/SVPassPage"},
    {"ExpMagBtn", {}, "ExpMagPage"},
    {"SummerRecruitBtn",
     {.feature = "SummerRecruit", .tellWhyClosed = &TellTask, .needsSafety = onlyInSafety},
     "SummerTreasure/SummerTreasurePage"},
    {"FindItemBtn", {}, "FindItem/FindItemMainPage"},
    {"SummerActivityBtn", {}, "SummerActivity/SummerActivityMainPage"},
    {"Morale", {}, "UIMorale"},
    {"piaoliupingButton", {}, "DriftBottleStockPage"},
};
}
