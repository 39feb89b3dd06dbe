#pragma once
#include "framework/core/Singleton_Enjin.h"

class Player;

// A computer-run member of the player's team, who says something now and then.
class TeamTaskRobotBubbleCell {
 public:
  explicit TeamTaskRobotBubbleCell(int64_t playerId) : playerId(playerId) {}
  void Update(float seconds);  // says nothing before the robot stands in the scene
  void Destroy();              // and its last words go

  int64_t playerId;

 private:
  void RandomPlayBubble();

  Handle<Player> target;
  float duration = 0, elapsedTime = 0;  // of what it says
};

// Has the robots of the player's team talk. Whoever shows their words hears On_Call_PlayUI_Bubble (guid, words, whether
// the list of the team shows them too) and On_Call_PlayUI_Bubble_End (guid).
class TeamTaskRobotBubbleManager : public Singleton_Enjin<TeamTaskRobotBubbleManager> {
 public:
  void Initialize();
  void Uninitialize();
  Scope& Lasting() { return session; }
  void OnFrame() override;

 private:
  void OnUpdateTeamInfo();

  std::vector<TeamTaskRobotBubbleCell> cells;
  Scope session;
};
