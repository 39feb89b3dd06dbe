/*
 * Turns rows of the target table into the targets that the team pages show. ParseTeamTarget builds
 * a list of heads with their groups, one per target type, and the searches by id and name walk
 * through it. Other lookups read the table directly and return a new object on each call, so
 * changing their result does not touch the list. They differ in which rows they accept, so they
 * are not interchangeable.
 */
#include "base/Log.h"
#include "base/Numbers.h"
#include "data/activities/RoadToStrongData.h"
#include "features/team/TeamData.h"
#include "queries/TableTeamTargetBlo.h"
#include "tables/CellFaults.h"
#include "tables/TableConfig.h"

static TeamData::Target TargetOf(const TableTeamTarget* row) {
  if (!row) return nullptr;
  constexpr int noLimit = -1;
  // The names are those of the row alone; a name carried over from an earlier row is added by
  // ParseTeamTarget. A levelHigh of -1 becomes the highest player level.
  return std::make_shared<TargetTabData>(
      TargetTabData{.targetId = row->targetId,
                    .targetType = row->targetType,
                    .showOrder = row->showOrder,
                    .targetName = std::string(row->targetNameIndex),
                    .subTargetName = std::string(row->targetSubNameIndex),
                    .lowLevel = HowMany(row->levelLow),
                    .highLevel = HowMany(row->levelHigh == noLimit ? TableConfig::playerMaxLevel : row->levelHigh)});
}

static bool IsOffered(const TableTeamTarget& row) {
  if (row.isShow == 0) return false;
  // This one type is offered during its activity, every other type whenever its row is shown.
  return TeamTargetType(row.targetType) != TeamTargetType::RoadToStrong ||
         Data<RoadToStrongData>().isDuringRoad2StrongActivity();
}

void TeamData::ParseTeamTarget() {
  targetTabList.clear();
  std::string_view name;  // a row without one goes by that of the row before
  for (const TableTeamTarget* row : All(tableTeamTargetDao, IsOffered)) {
    if (!row->targetNameIndex.empty()) name = row->targetNameIndex;
    const auto target = TargetOf(row);
    target->targetName = name;
    InsertTargetList(target);
  }
}

void TeamData::InsertTargetList(Target target) {
  // Rows of types 1, 1, 2 give two heads, the first with one entry below it. Entries of a group
  // get no groups of their own.
  if (const auto head = Find(targetTabList, &TargetTabData::targetType, target->targetType))
    return head->subTarget.push_back(std::move(target));
  target->mainTarget = true;
  targetTabList.push_back(std::move(target));
}

void TeamData::SortTargetList() {
  SortBy(targetTabList, &TargetTabData::showOrder);
  for (const auto& head : targetTabList) SortBy(head->subTarget, &TargetTabData::showOrder);
}

// The ids of a group lie between that of its head and that of the next head.
TeamData::Target TeamData::GetTargetDataRef(int targetId, const TargetTabData::List* targetList) {
  // The list is built on first use; a given list is searched as it is, even when empty.
  if (!targetList && targetTabList.empty()) ParseTeamTarget();
  const TargetTabData::List* group = nullptr;
  for (const auto& target : targetList ? *targetList : targetTabList) {
    if (target->targetId == targetId) return target;
    // With heads 100 and 200, the search for 102 stops at 200 and goes on in the group of 100. It
    // relies on ascending ids.
    if (target->targetId > targetId && group) break;
    group = target->subTarget.empty() ? nullptr : &target->subTarget;
  }
  // The second pass runs over a group whose entries have none below them, so the recursion ends
  // there with the target or null.
  return group ? GetTargetDataRef(targetId, group) : nullptr;
}

std::string TeamData::GetTargetName(int targetId) {
  const auto target = GetTargetDataRef(targetId);
  return target ? target->targetName + " " + target->subTargetName : "";
}

TeamData::Target TeamData::GetFirstTarget() {
  ParseTeamTarget();
  const auto head = At(targetTabList, 1);  // the very first is passed over
  if (!head) {
    Log::Error("[TeamData.GetFirstTargetId] Error");
    return nullptr;
  }
  // A head with a group stands for the group, so its first entry is the one to pick.
  return head->subTarget.empty() ? head : head->subTarget.front();
}

int TeamData::GetFirstTargetId() { return FieldOr(GetFirstTarget(), &TargetTabData::targetId, -1); }

int TeamData::AimedTargetId() const {
  // In a team, the team's target counts and 0 means it has none; what the player browses counts
  // just outside a team.
  if (!currentTeam) return CurrentTargetId;
  return currentTeam->target ? int{currentTeam->target->targetId} : 0;
}

int TeamData::LastTeamCreateTargetId() {
  // A failed search gives -1, which is below 1, so the next call tries again.
  if (lastTeamCreateTargetId < 1) lastTeamCreateTargetId = GetFirstTargetId();
  return lastTeamCreateTargetId;
}

TeamData::Target TeamData::GetTargetData(int targetId) {
  const auto* row = TableTeamTargetBlo::GetTeamTarget(targetId);
  // Hidden rows give null here, while GetNewTargetTabData accepts them.
  return row && row->isShow != 0 ? TargetOf(row) : nullptr;
}

TeamData::Target TeamData::GetNewTargetTabData(int targetId) {
  return targetId < 0 ? nullptr : TargetOf(TableTeamTargetBlo::GetTeamTarget(targetId));
}

TeamData::Target TeamData::GetTargetDataByTypeAndLv(TeamTargetType targetType, int level) {
  // The last fitting row in table order wins: with lowest levels 10, 20 and 30, level 25 gives the
  // row of 20. The highest level is not checked.
  const auto* row = Last(All(tableTeamTargetDao, [&](const TableTeamTarget& each) {
    return TeamTargetType(each.targetType) == targetType && each.levelLow <= level;
  }));
  return row ? GetNewTargetTabData(row->targetId) : nullptr;
}

TeamData::Target TeamData::GetTargetDataByType(TeamTargetType targetType, int index) {
  const auto rows = tableTeamTargetDao.CacheList();
  const auto first = std::ranges::find(rows, static_cast<int>(targetType), &TableTeamTarget::targetType);
  if (first == rows.end()) return nullptr;
  const auto* row = At(rows, first - rows.begin() + index);
  // The index counts from the first row of the type. If the type has rows 5 to 7, index 1 gives
  // row 6, while index 3 lands on another type or past the end and falls back to row 5.
  return GetNewTargetTabData((row && row->targetType == (*first)->targetType ? row : *first)->targetId);
}
