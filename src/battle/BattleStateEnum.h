#pragma once

// Where the playback of a battle stands. No battle has a state for `PlayVS`.
enum class BattleStateEnum {
  None,
  ResLoad,
  PlayVS,
  Entrance,
  Plot,
  RoundBegin,
  HeroAttackWait,
  HeroAttackBefore,
  HeroAttack,
  HeroAttackAfter,
  Result,
  Reconnect
};
