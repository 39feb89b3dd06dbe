#include "ui/scrolling/DailyActivityEntrance.h"

#include "base/Parse.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "features/prison/PrisonManager.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

using Activity = DailyActivityEntrance::Activity;
using Module = msg::DailyActivityModuleType;

namespace {
// Those that lead straight to a page.
struct Way {
  int module;
  const char* page;
  bool needsFreePlayer = false;
  const char* switchName = nullptr;
  bool mayBeAtNpc = false;  // the server may name one to walk to instead
};
constexpr bool ifFree = true, orNpc = true;

constexpr Way ways[] = {
    {Module::SOLO_SWEEP_TYPE, "CopyPage", ifFree},
    {Module::SAIL_LOG_TYPE, "CharacterBiographyPage", ifFree},
    {Module::ARENA_TYPE, "ArenaPage", ifFree, nullptr, orNpc},
    {Module::ACTIVITY_RAID_TYPE, "NewActivityCopyPage", ifFree},
    {Module::MSEA_TYPE, "SeaTraderPage", ifFree, nullptr, orNpc},
    {Module::BLOOD_BATTLE_TYPE, "BloodyFightPage", ifFree},
    {Module::WORLD_PERSON_BOSS_TYPE, "WorldBossPage"},
    {Module::WORLD_TEAM_BOSS_TYPE, "ChallengeBoss"},
    {Module::FIELD_SCENE, "FieldPreviewPage"},
    {Module::BOUNTY_HUNT, "BountyHuntPage"},
    {.module = Module::WARCHESS_TYPE, .page = "WarChessChapterPage", .switchName = "WarChess"},
    {.module = Module::CRAWL_TOWER_TYPE, .page = "CrawlTowerPage", .switchName = "CrawlTower"},
    {.module = Module::NEW_EXPEDITION_TYPE, .page = "NauticaPage", .switchName = "NEW_Expedition"},
    {Module::SURVIVAL_CHALLENGE, "BloodPage", ifFree},

    {.module = Module::PROMOTION_TRAIL,
     .page = "PromotionTrialActivityPage",  // yet to come
     .needsFreePlayer = true,
     .switchName = "PromotionTrailRaid"},
    {.module = Module::HOPELESS_CHALLENGE,
     .page = "HopelessChallenge/HopelessChallengeMainPage",  // yet to come
     .switchName = "Hopeless"},
    {.module = Module::ISLAND_TRIALS, .page = "IslandTrainingMapPage", .needsFreePlayer = true},  // yet to come
    {.module = Module::DRIFT_BOT, .page = "DriftBotPage", .switchName = "DriftBot"},              // yet to come
    {.module = Module::EXERCISE, .page = "ExerciseBigChaptersPage", .switchName = "Exercise"},    // yet to come
    {.module = Module::NEW_WP_BOSS, .page = "NewWPBossPage"},                                     // yet to come
};

void Take(const Way& way, const Activity& activity) {
  if (way.needsFreePlayer && !DailyActivityEntrance::IsPlayerFree()) return;
  if (way.switchName && !DailyActivityEntrance::IsSwitchedOn(way.switchName)) return;
  if (!way.mayBeAtNpc || activity->modulePage.empty()) return OpenPage(way.page);
  if (const auto npcId = text::Parse<int>(activity->modulePage)) return CommonMethod::AutoGoToNpcAndClick(*npcId);
  Log::Info("<color=red> 每日活动表填的NpcID 有问题:{0} </color>", activity->modulePage);
}

auto& Entrances() {
  static std::map<int, Callback<void(const Activity&)>> entrances;
  return entrances;
}

// These two lead nowhere.
void EnterMaze() {
  if (DailyActivityEntrance::IsPlayerFree()) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Activity_notImp");
}

void EnterVote() {
  if (DailyActivityEntrance::IsSwitchedOn("IdolVote")) DailyActivityEntrance::IsPlayerFree();  // for its tip
}

const DailyActivityEntrance maze{Module::MAZE_TYPE, EnterMaze}, vote{Module::IDOL_VOTE, EnterVote};
}

DailyActivityEntrance::DailyActivityEntrance(int module, Callback<void(const Activity&)> enter) {
  Entrances()[module] = std::move(enter);
}

void DailyActivityEntrance::Open(const Activity& activity) {
  if (PrisonManager::Instance().State() == PrisonState::InPrison) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("InPrison_Ban");
  }
  const int module = activity->moduleIndex;
  if (const auto stated = Entrances().find(module); stated != Entrances().end()) return stated->second(activity);
  if (const Way* way = std::ranges::find(ways, module, &Way::module); way != std::end(ways)) Take(*way, activity);
}

bool DailyActivityEntrance::IsPlayerFree() { return !CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing(); }

bool DailyActivityEntrance::IsSwitchedOn(std::string_view switchName) {
  const bool on = SwitchManager::Instance().GetSwitchStates(switchName);
  if (!on) Tip(CommonMethod::SwitchTipsCreate(switchName));
  return on;
}
