#pragma once

// What `On_Fight` tells the stories that wait for a fight.
struct FightMessage {
  enum class FightState { OnFightBegin, OnFightEnd };
  int taskId = 0, targetId = 0, monsterGroupId = 0;
  FightState fightState = FightState::OnFightBegin;
};
