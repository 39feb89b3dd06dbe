/*
 * Fills the card of one activity and handles its two clicks: the card itself asks its owner to
 * explain the activity, and the skip button takes the player there. For the second, the entrances
 * table maps the module to a function, and modules without an entry go to DailyActivityEntrance.
 */
#include "features/tasks/pages/daily/DailyActivityItem.h"

#include "base/Parse.h"
#include "common/PageShortcuts.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "features/copies/CopyPageParam.h"
#include "features/tasks/DailyTaskPageParam.h"
#include "features/tasks/pages/BigInitial.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

static Class<DailyActivityItem> dailyActivityItemEntry{"DailyActivityItem"};

namespace {
using Module = msg::DailyActivityModuleType;

void OpenCopies(const msg::DailyActivityInfo&) {
  // While the check holds, the click opens nothing.
  if (!CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) OpenPage("CopyPage", CopyPageParam{});
}

// Some are entered at an NPC, whose id stands in place of a page.
void OpenOrWalk(const msg::DailyActivityInfo& info, const char* pageName) {
  // An empty modulePage opens the given page, "3012" walks to the NPC with that id, and text that
  // is no number is only logged.
  if (info.modulePage.empty()) return OpenPage(pageName);
  if (const auto npcId = text::Parse<int>(info.modulePage)) return CommonMethod::AutoGoToNpcAndClick(*npcId);
  Log::Info("<color=red> 每日活动表填的NpcID 有问题:{} </color>", info.modulePage);
}

// Lambdas without captures fit the plain function pointer, which lets the table be constexpr. A
// module listed here never reaches DailyActivityEntrance.
constexpr struct {
  Module module;
  void (*enter)(const msg::DailyActivityInfo& info);
} entrances[] = {
    {Module::DAILY_PERSON_TASK, [](const auto&) { OpenPage("DailyTaskPage", DailyTaskPageParam{.type = "Single"}); }},
    {Module::DAILY_TEAM_TASK, [](const auto&) { OpenPage("DailyTaskPage", DailyTaskPageParam{.type = "Team"}); }},
    {Module::SOLO_SWEEP_TYPE, OpenCopies},
    {Module::SAIL_LOG_TYPE, OpenCopies},
    {Module::ARENA_TYPE,
     [](const auto& info) {
       if (!CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) OpenOrWalk(info, "ArenaPage");
     }},
    {Module::ACTIVITY_RAID_TYPE,
     [](const auto&) {
       // Opens its page directly and does not look at modulePage, unlike the entries that use
       // OpenOrWalk.
       if (!CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) OpenPage("NewActivityCopyPage");
     }},
    {Module::EXPEDITION_TYPE, [](const auto& info) { OpenOrWalk(info, "NauticaPage"); }},
    {Module::INTEGRAL_TYPE,
     [](const auto&) {
       if (!CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) CommonMethod::OpenLadderPage();
     }},
    {Module::MSEA_TYPE, [](const auto& info) { OpenOrWalk(info, "SeaTraderPage"); }},
};
}

void DailyActivityItem::SetData(const msg::Ref<msg::DailyActivityInfo>& shown, bool isUnlocked) {
  info = shown;
  const bool isOpen = info->isOpen != 0;
  node.SetName(fmt::format("DailyActivityItem_{}", info->moduleIndex));
  // A locked card is still filled but not shown.
  node.SetActive(isUnlocked);
  icon = info->moduleIcon;
  title = BigInitial(info->moduleTitle);
  openText = info->description;
  // The opening time is of use only while the activity is closed.
  openTime->SetActive(!isOpen);
  leftTimes = fmt::format("{}/{}", info->leftTimes, info->totalTimes);
  // A total of 0 hides the count, which would read 0/0.
  leftObject->SetActive(info->totalTimes != 0);
  goText = T(isOpen ? "GoTo" : "Open");
}

void DailyActivityItem::ItemClickEvent() {
  if (info) explain(*info);
}

void DailyActivityItem::OpenPage() {
  // The search runs only if there is info; otherwise entrance is set to the end and info is not
  // dereferenced.
  const auto* entrance = info ? std::ranges::find(entrances, info->moduleIndex,
                                                  [](const auto& each) { return static_cast<int>(each.module); })
                              : std::end(entrances);
  if (!info) return;
  if (entrance != std::end(entrances)) return entrance->enter(*info);
  // Gets the reference itself, while the functions in the table get the activity behind it.
  DailyActivityEntrance::Open(info);  // as the cards of the day do
}
