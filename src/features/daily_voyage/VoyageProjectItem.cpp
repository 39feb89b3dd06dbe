/*
 * Shows one activity and leads the player to it. SetItem fills the widgets and remembers the
 * module and whether it can be played; a click goes through GoToActivity to OpenPage. OpenPage is
 * static, so other code can use it without an item, but then the check for remaining tries is
 * skipped. Where each module leads is decided by the voyageWays table, so a new activity needs a
 * row there.
 */
#include "features/daily_voyage/VoyageProjectItem.h"

#include "common/Journeys.h"
#include "common/PageShortcuts.h"
#include "features/biography/BiographyPageParam.h"
#include "features/copies/CopyPageParam.h"
#include "features/prison/PrisonManager.h"
#include "protocol/raid.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

static Class<VoyageProjectItem> voyageProjectItemEntry{"VoyageProjectItem"};

namespace {
void CloseVoyagePage() {
  if (Page* page = PageManager::Instance().CurrentPage()) page->Close();
}

void GoToErrands() {
  // Closes whichever page is current, so it has to come before the journey, which may open
  // another.
  CloseVoyagePage();
  CommonMethod::GoToPersonTasks();
}

void GoToTeamErrands() {
  CloseVoyagePage();
  CommonMethod::GoToCrusadeFight();
}

void GoHunting() {
  CloseVoyagePage();
  ::OpenPage("SelectTargetPage");
}

void OpenWorldBosses() { ::OpenPage("WorldBossPage"); }

// A function for each raid type, since the table holds plain function pointers that cannot carry a
// value along.
template <int raidType>
void OpenActivityCopy() {
  ::OpenPage("NewActivityCopyPage", raidType);
}

struct VoyageWay {
  int module;
  void (*go)();
  bool needsFreePlayer = true;  // neither about to fight in the field, nor following a team
};
// Fills the needsFreePlayer column, so a row marked with it skips the check for a free player.
constexpr bool always = false;

using enum msg::DailyActivityModuleType;
using Raid = msg::ActivityRaidType;
// A row without a third value needs a free player. The lambdas capture nothing, which lets them
// turn into function pointers.
constexpr VoyageWay voyageWays[] = {
    {DAILY_PERSON_TASK, GoToErrands},
    {DAILY_TEAM_TASK, GoToTeamErrands},
    {SOLO_SWEEP_TYPE, [] { ::OpenPage("CopyPage", CopyPageParam()); }},
    {SAIL_LOG_TYPE, [] { ::OpenPage("CharacterBiographyPage", BiographyPageParam()); }},
    {ARENA_TYPE, [] { ::OpenPage("ArenaPage"); }},
    {EXPEDITION_TYPE, [] { ::OpenPage("NauticaPage"); }, always},
    {INTEGRAL_TYPE, CommonMethod::OpenLadderPage},
    {BLOOD_BATTLE_TYPE, [] { ::OpenPage("BloodyFightPage"); }},
    {WORLD_PERSON_BOSS_TYPE, OpenWorldBosses},
    {ACTIVITY_RAID_TYPE_TRAIN, [] { ::OpenPage("NewActivityCopyPage"); }},
    {ACTIVITY_RAID_TYPE_SECRET, OpenActivityCopy<Raid::SECRET>},
    {ACTIVITY_RAID_TYPE_BREACH, OpenActivityCopy<Raid::BREAK>},
    {UNION_TASK, OpenWorldBosses},
    {ACTIVITY_RAID_TYPE_COIN, OpenActivityCopy<Raid::COIN>},
    {ACTIVITY_RAID_TYPE_EXP, OpenActivityCopy<Raid::EXP>},
    {WILD_BOT, GoHunting, always},
    {BOUNTY_HUNT_BOSS, [] { ::OpenPage("BountyHuntPage"); }, always},
    {COLLECTION, OpenWorldBosses, always},
};
}

void VoyageProjectItem::SetItem(const ActiveInfo& info) {
  constexpr size_t shownRewards = 3;
  moduleType = info.dailyActivityModuleType;
  // Kept for the click. An activity without a total can be played even when no tries are left: 0
  // left of 0 is playable, 0 left of 5 is not.
  canBePlayed = info.CanBePlayed();
  button.SetActive(!info.isActivityFinished());
  done.SetActive(info.isActivityFinished());
  background = info.bgRawImage;
  titleSpriteKit = info.titleImage;
  // The image name doubles as the text key: "abc" is looked up as "VoyageTitle_abc".
  titleText = info.titleImage.empty() ? "" : T(fmt::format("VoyageTitle_{}", info.titleImage));
  // The smaller number keeps the range within the list when there are fewer than three rewards.
  iconLayout = ItemList(info.rewards.begin(), info.rewards.begin() + std::min(info.rewards.size(), shownRewards));
  // The counters below exist only in the layout of the first tab.
  if (!info.isFirst) return;

  const auto write = [](Text* label, const std::string& words) {
    // The labels are optional, so a layout may lack some of them.
    if (label) label->SetText(words);
  };
  write(leftTimes, fmt::to_string(info.leftTimes));
  write(totalTimes, fmt::format("/{}", info.totalTimes));
  write(activeVal, fmt::to_string(info.activeVal));
  write(maxActive, fmt::format("/{}", info.maxActive));
  timeLimited.SetActive(info.totalTimes == 0);
  timeRemain.SetActive(info.totalTimes != 0);
}

void VoyageProjectItem::GoToActivity() {
  if (canBePlayed) OpenPage(moduleType);
}

void VoyageProjectItem::OpenPage(int moduleType) {
  // Comes before the table, so prison also bars the ways that do not need a free player.
  if (PrisonManager::Instance().State() == PrisonState::InPrison) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("InPrison_Ban");
  }
  const auto* way = std::ranges::find(voyageWays, moduleType, &VoyageWay::module);
  // A module without a row does nothing. The end is tested first, as there is no row to read
  // there.
  if (way != std::end(voyageWays) && (!way->needsFreePlayer || DailyActivityEntrance::IsPlayerFree())) way->go();
}
