#pragma once
#include "protocol/team.h"

// What the rest of the game asks about the player's team.
namespace TeamTools {
bool PlayerIsInTeam();
bool PlayerIsTeamLeader();
bool PlayerIsFollowing();  // the leader follows nobody
bool PlayerIsFollowingOrBacking();
msg::Ref<msg::TeamMember> GetPlayerDataInTeam(int64_t playerId);

int GetFollowingMemberCount();
bool IsTeamBossAndFullMembers();  // no more may join against the boss

void ChangeFollowingState(bool following);
void TeamStopMatch();  // of a player who looks for a team
}
