/*
 * Joins what the server told about a group with its table rows and answers questions from both.
 * The group row and the chapters are looked up once, on construction; a row that is not found
 * yields the default given to FieldOr. The detail panel writes selectDiff, which decides the
 * chapter to fight.
 */
#include "features/challenges/secret_place/SecretGroupInfo.h"

#include "data/player/PlayerData.h"
#include "queries/SecretPlaceFightBlo.h"
#include "tables/TableTextBlo.h"

using Group = TableSecretPlaceFightChpaterGroup;
using Chapter = TableSecretPlaceFightChpater;

// The message is moved into info, so the lookups read groupId from there and not from the
// parameter. Members are initialised in the order of their declaration, so info must be declared
// before chapters and groupTable.
SecretGroupInfo::SecretGroupInfo(msg::Ref<msg::SecretPlaceInfo> told, int index)
    : info(std::move(told)),
      index(index),
      chapters(SecretPlaceFightBlo::GetChapterTableById(info->groupId)),
      groupTable(SecretPlaceFightBlo::GetGroupTableById(info->groupId)) {}

// With openLev 30, level 29 is locked and level 30 is open. Without a row the limit is 0.
bool SecretGroupInfo::IsLocked() const { return Me().level < FieldOr(groupTable, &Group::openLev, 0); }
int SecretGroupInfo::RecGroupLv() const { return FieldOr(groupTable, &Group::recLv, 0); }
std::string SecretGroupInfo::GroupName() const { return std::string(FieldOr(groupTable, &Group::groupName, "")); }
std::string SecretGroupInfo::GroupRecommendLvStr() const { return fmt::format("Recommended Lv.{}", RecGroupLv()); }
std::string SecretGroupInfo::WeekMaxPoint() const { return fmt::format("{} points", info->highestScore); }

std::string_view SecretGroupInfo::GetConditionType() const {
  return FieldOr(SecretPlaceFightBlo::GetConditionById(info->conditionId), &TableSecretPlaceFightCondition::desc, "");
}

int SecretGroupInfo::GetSelectDiffChapterId() const {
  // Gives -1 if no chapter has the selected difficulty.
  return FieldOr(Find(chapters, &Chapter::difficulty, selectDiff), &Chapter::chapterId, -1);
}

int SecretGroupInfo::GetRecommentPower(int difficulty) const {
  // An unknown difficulty gives 0, which the panel's roll then takes as its start or end.
  return FieldOr(Find(chapters, &Chapter::difficulty, difficulty), &Chapter::recFightPower, 0);
}

std::string SecretGroupInfo::GetSerHightstPlayerScore() const {
  // A score of 0 gives an empty text, unlike WeekMaxPoint, which prints "0 points".
  return info->highestPlayerScore < 1 ? "" : fmt::format("{} points", info->highestPlayerScore);
}

std::string SecretGroupInfo::GetSerHightstPlayerName() const {
  return IsHaveHighstPlayer() ? info->highestPlayerName : T("SecretPlaceNotFight");
}
