#pragma once
#include "features/guild_fight/views/UnionFightObjBehaviourBase.h"

class UnionFightProjectile;

enum class UnionFightPlayerMovingStyle { None, Route, Battle };
enum class UnionFightShipMoveStateEnum { Stand, Run };
enum class UnionFightShipDiveStateEnum { Float, Dive };

class UnionFightPlayerBehaviour : public UnionFightObjBehaviourBase {
 public:
  UnionFightPlayerMovingStyle MovingStyle = UnionFightPlayerMovingStyle::None;
  void SetMoveStyle(UnionFightPlayerMovingStyle style) { MovingStyle = style; }
  void SetMoveState(UnionFightShipMoveStateEnum) {}
  void SetDiveState(UnionFightShipDiveStateEnum) {}

  void ResetShipModel(bool /*reloadShipEntity*/) {}
  void PlayDeathAnimation(float /*duration*/) {}
  void FadeIn(float /*duration*/) {}
  void FadeOut(float /*duration*/, Callback<void()> then) { then(); }

  void SetBattlingEffect(bool /*active*/) {}
  void SetBattleResultEffect(bool /*isWin*/) {}
  void SetOnCannonProHitEffect(UnionFightProjectile&) {}
};
