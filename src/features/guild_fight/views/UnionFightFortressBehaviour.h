#pragma once
#include "features/guild_fight/views/entities/UFFortressEntity.h"
#include "features/guild_fight/views/UnionFightObjBehaviourBase.h"
#include "protocol/Enumerations.h"

class UnionFightFortressBehaviour : public UnionFightObjBehaviourBase {
 public:
  Handle<UFFortressEntity> fortressEntity;

  void ChangeCamp(msg::USFCampType) {}
  void SetActiveEffectActive(const UFBuffCollection&) {}
  void SetTargetPosEffect(bool) {}
  void SetBeAttackedEffect(bool) {}
  void SetSelfPosEffect(bool) {}
  void SetOccupyEfect() {}
};
