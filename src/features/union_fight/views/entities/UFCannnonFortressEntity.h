#pragma once
#include "features/union_fight/views/cannons/UFCannonAILogic.h"
#include "features/union_fight/views/entities/UFFortressEntity.h"

class UnionFightPlayer;

// A fortress whose model has a cannon on top, which turns and fires.
class UFCannnonFortressEntity : public UFFortressEntity {
 public:
  void OnCannonShoot(UnionFightPlayer& target, int delayTimeMs);
  void Load() override;
  void Unload() override;
  void OnFrame() override;

 private:
  UFCannonAILogic _cannonAILogic;
};
