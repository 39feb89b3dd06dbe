#pragma once
#include <string>

#include "base/Callback.h"
#include "protocol/team.h"

enum class ChatType;
enum class TeamTargetType;

// What the rest of the game asks about the player's team, and asks of it.
namespace TeamTools {
bool PlayerIsInTeam();
bool PlayerIsInTeam(const msg::Ref<msg::Team>& team);
bool PlayerIsTeamLeader();
bool PlayerIsFollowing();  // the leader follows nobody
bool PlayerIsBacking();    // on the way back to the leader
bool PlayerIsFollowingOrBacking();
msg::Ref<msg::TeamMember> GetPlayerDataInTeam();  // the player's own record
msg::Ref<msg::TeamMember> GetPlayerDataInTeam(int64_t playerId);

int GetFollowingMemberCount();
bool AllMemberFollowing();
int GetMemberCountInFight();      // 1 for a player who fights alone
bool IsTeamBossAndFullMembers();  // no more may join against the boss

// Computer-run members that the server adds for a team's task.
bool IsSuccorRobotIsInTeam();
std::vector<msg::Ref<msg::TeamMember>> GetTeamSuccorRobots();

// Whom the player shows in the scene: the hero that they bring into the team, or their captain.
int GetCurrentSceneHeroId();
int GetCurrentSceneFashionId();

bool CanPopWindow();  // whether the player may be asked something now

// The page that looks for a team for that target. An index below 0 is the one that fits the player's level.
void OpenSwiftTeam(TeamTargetType type, int index);
void OpenSwiftTeam(int targetId);

void TeamAutoMatch();
void TeamStopMatch();  // of a player who looks for a team
void ChangeFollowingState(bool following);
void BroadCast(ChatType chatType);  // tells that channel whom the team looks for, with a link to apply

// Before the leader of a team begins a fight: it must be large enough, and follow or agree, as that type of target
// demands. `desc` names the fight to those who vote.
void CheckTargetTypeBeforeEnterFight(int targetType, const std::string& desc, Callback<void()> onEnter);
}
