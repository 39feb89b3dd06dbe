#pragma once
#include <string>

#include "protocol/secret_place.h"
#include "tables/TableSecretPlaceFightChpater.h"

struct TableSecretPlaceFightChpaterGroup;

// One group of fights in the secret place: a chapter for each difficulty, and a rule that holds in all of them.
struct SecretGroupInfo {
  SecretGroupInfo(msg::Ref<msg::SecretPlaceInfo> told, int index);

  msg::Ref<msg::SecretPlaceInfo> info;
  int index;           // in the list of groups
  int selectDiff = 0;  // that the player has chosen
  Rows<TableSecretPlaceFightChpater> chapters;
  const TableSecretPlaceFightChpaterGroup* groupTable;  // none for a group that the client does not know

  bool CanReset() const { return info->hasChallenged == 1; }
  bool IsLocked() const;
  int RecGroupLv() const;
  std::string GroupName() const;
  std::string GroupRecommendLvStr() const;
  std::string WeekMaxPoint() const;
  std::string_view GetConditionType() const;
  int GetSelectDiffChapterId() const;  // -1: there is none
  int GetRecommentPower(int difficulty) const;

  // The best fight on the server.
  bool IsHaveHighstPlayer() const { return !info->highestPlayerName.empty(); }
  std::string GetSerHightstPlayerScore() const;
  std::string GetSerHightstPlayerName() const;
};
