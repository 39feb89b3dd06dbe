#pragma once
#include <string>
#include <string_view>

class Monster;

// What pages ask before they begin a fight or a journey.
namespace CommonMethod {
// Where these answer true the player has been told why it can't be done:
//   if (IsInFieldAndCanFight_or_IsInTeam()) return;
bool IsInFieldAndCanFight(bool needTip = true);  // on a part of the field where fights happen
bool IsInTeamFollowing();
bool IsInTeam();
bool IsTeamLeader();
bool IsSeekingRival();  // in the ladder
bool IsSeekingChessPlayers();
bool IsInFieldAndCanFight_or_IsInTeamFollowing();
bool IsInFieldAndCanFight_or_IsInTeam();

bool SceneTypeExistSafe_Unsafe();  // the player stands outside the safe areas
bool IsPlayerInMatchState();       // an opponent is being sought
bool IsBossGameObj(const Monster& monster);

bool HavedGoToScene(int sceneId);
bool CanGotoScene(int sceneId);
bool IsPlayerInSeaAreaScene(int sceneId);
bool IsNeedTransferTeamTask(int taskId, int targetId);  // unless the fight's NPC is near

bool GetSystemOpenState(std::string_view switchName);
std::string SwitchTipsCreate(std::string_view switchName);  // why a feature is closed

}
