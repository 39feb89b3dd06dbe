#pragma once

class BattleHero;

enum class DisplacementAniType { PlayFloatAni, KeepCurAni };

// What a unit that is thrown plays: when it is hit, when it is hit again in the air, and when it lands.
struct DisplacementActionAni {
  void OnForce() const;
  void OnStraight() const;
  void OnFallGround() const;

  BattleHero& ownHero;
  DisplacementAniType actionAniType = DisplacementAniType::PlayFloatAni;
};
