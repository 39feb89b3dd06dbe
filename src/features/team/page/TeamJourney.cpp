/*
 * Takes the player to what the team has chosen to do. The target's type picks a way from a table,
 * and its autoGetTarget text, split at semicolons, tells that way where to go. One kind opens a
 * page in place of the team page, while the others close the open pages and let the character
 * walk.
 */
#include "features/team/page/TeamJourney.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "common/Walks.h"
#include "features/copies/CopyPageParam.h"
#include "features/tasks/TaskLogic.h"
#include "protocol/team.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "tables/TableTeamTarget.h"
#include "ui/pages/PageManager.h"

namespace {
using Parts = std::vector<std::string_view>;

// "CopyPage;101;1;2": the page, the chapter, how hard, and the section
void OpenCopy(const Parts& parts) {
  ClosePage("TeamPage");
  // A number that is absent or can't be read counts as 1. Sections are written from 1 but indexed
  // from 0, so "CopyPage;101;1;2" opens index 1 and "CopyPage;101" index 0.
  const auto number = [&](size_t i) { return i < parts.size() ? text::ParseOr(parts[i], 1) : 1; };
  OpenPage(std::string(parts[0]), CopyPageParam{.isParamOpenPanel = true,
                                                .chapterShowIndex = number(1),
                                                .diff = msg::EpisodeDifficulty(number(2)),
                                                .sectionIndex = number(3) - 1});
}

// The way is to be seen, also where other pages lay below the team's.
void ShowTheWay() { PageManager::Instance().CloseNormalUIs(); }

void GoToErrands(const Parts&) {
  ShowTheWay();
  CommonMethod::StopTaskAutomation();
  TaskLogic::Instance().SetShowDailyTaskTeamTaskHint(true);
  CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::DAILY_TASK_TEAM_NPC, true,
                                                 AutoPathRule::DailyTaskNpcDefaultRule);
}

void GoToArea(const Parts& parts) {
  ShowTheWay();
  // Only the first part counts here, as the number of the area; unreadable text becomes 0.
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromSceneArea(text::ParseOr(parts[0], 0)));
}

// Both public functions look here, so a new kind of target needs just one more entry to be offered
// and followed.
constexpr std::pair<int, void (*)(const Parts&)> ways[] = {
    {msg::TeamTargetType::TEAM_TARGET_SWEEP, &OpenCopy},
    {msg::TeamTargetType::TEAM_TARGET_TASK, &GoToErrands},
    {msg::TeamTargetType::TEAM_TARGET_WILD_HOOK, &GoToArea},
};

const auto* WayTo(const TableTeamTarget& target) {
  return Find(ways, [&](const auto& way) { return way.first == target.targetType; });
}
}

bool CanGoToTarget(const TableTeamTarget& target) { return WayTo(target); }

void GoToTarget(const TableTeamTarget& target) {
  // The parts are views into the target's text, so a way must copy what it wants to keep, as
  // OpenCopy does with the page's name.
  if (const auto* way = WayTo(target)) way->second(text::Split(target.autoGetTarget, ";"));
}
