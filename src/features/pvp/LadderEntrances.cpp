#include "common/PageShortcuts.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/LadderWarPageFacade.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "framework/config/GameConfig.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/scrolling/DailyActivityEntrance.h"

namespace {
void EnterLadder() {
  if (DailyActivityEntrance::IsPlayerFree()) CommonMethod::OpenLadderPage();
}

void EnterLadderWar() {
  const bool on = SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_LadderTopWar);
  if (on) {
    LadderWarPageFacade::Open();
  } else {
    Tip(T("LadderWar_SeasonTimeNotArrived"));
  }
}

const ModuleEntrance ladderPage{"LadderMatchPage", [](const ModuleArguments&) { EnterLadder(); }};
const TownButton ladderButton{
    TownPlace::Events,
    "LadderPage",
    "trophy",
    "Ladder",
    {.feature = "IntegralArena", .redPoint = msg::RedPointType::LADDER_MATCH_DAILY_TASK_REWARD}};
const TownAction topWarAction{
    "LadderTopWar",
    {.feature = "LadderTopWar", .tellWhyClosed = [](std::string_view) { Tip(T("LadderWar_SeasonTimeNotArrived")); }},
    [] { LadderWarPageFacade::Open(); }};
const LadderWarBaseInfo& TopWar() { return LadderCompetitionManager::Instance().baseInfo; }
const TownButton topWarButton{
    TownPlace::Events,
    "ladderTopWarBtn",
    "crown",
    "Top war",
    {.leads = "LadderTopWar",
     .when =
         [] {
           const bool isOpen = SwitchManager::Instance().GetSwitchStates("LadderTopWar");
           return GameConfig::AuditTag == 0 && isOpen && TopWar().IsInSeasonTime();
         },
     .words = [] { return T(TopWar().IsInRaceTime() ? "LadderWar_TownRace" : "LadderWar_Town"); },
     .before = "turnBtn"}};
const DailyActivityEntrance ladder{msg::DailyActivityModuleType::INTEGRAL_TYPE, EnterLadder};
const DailyActivityEntrance war{msg::DailyActivityModuleType::LADDER_WAR_TYPE, EnterLadderWar};
}
