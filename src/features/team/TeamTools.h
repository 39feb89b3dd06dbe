#pragma once
#include "protocol/team.h"

enum class TeamTargetType;

// What the rest of the game asks about the player's team.
namespace TeamTools {
bool PlayerIsInTeam();
bool PlayerIsTeamLeader();
bool PlayerIsFollowing();  // the leader follows nobody
bool PlayerIsFollowingOrBacking();
msg::Ref<msg::TeamMember> GetPlayerDataInTeam(int64_t playerId);

int GetFollowingMemberCount();
bool IsTeamBossAndFullMembers();  // no more may join against the boss

// Computer-run members that the server adds for a team's task.
bool IsSuccorRobotIsInTeam();
std::vector<msg::Ref<msg::TeamMember>> GetTeamSuccorRobots();

// The page that looks for a team for that target. An index below 0 is the one that fits the player's level.
void OpenSwiftTeam(TeamTargetType type, int index);
void OpenSwiftTeam(int targetId);

void ChangeFollowingState(bool following);
void TeamStopMatch();  // of a player who looks for a team
}
