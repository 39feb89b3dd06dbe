#pragma once

// How far the show of a round's fight has come.
enum class FightState {
  None,
  CreateShip,
  ShipComming,
  EnemyEnter,
  BeginFight,
  WaitForFightEnd,
  EndFighting,
  ResultPage,
  CloseResultPage,
  SceneResult,
  DirectResult,
  Wating
};

// Which sides have pieces. Without two there is no battle.
enum class CampState { ALLHAVE, AllNone, LeftNone, RightNone };
