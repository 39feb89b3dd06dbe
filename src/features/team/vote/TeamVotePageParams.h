#pragma once
#include <string>

#include "base/Callback.h"

enum class TeamVotePageType { Member, Leader };

// What "TeamVotePage" asks a team about.
struct TeamVotePageParams {
  TeamVotePageType type = TeamVotePageType::Member;
  int typeId = 0;  // the type of target
  std::string targetName{};
  int leastMemberCount = 0;
  Callback<void(bool allAgreed)> result{};  // when the leader's page has closed
};
