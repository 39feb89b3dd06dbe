#pragma once
#include "engine/nodes/Component.h"
#include "framework/effects/CommonEffectResId.h"

class CommonEffect;
class UnionFightPlayer;

class UFFortressEntity : public Component {
 public:
  const std::map<CommonEffectResId, std::shared_ptr<CommonEffect>>& GetFortressBuffEffects() const { return effects; }

 private:
  std::map<CommonEffectResId, std::shared_ptr<CommonEffect>> effects;
};

class UFCannnonFortressEntity : public UFFortressEntity {
 public:
  void OnCannonShoot(UnionFightPlayer&, int /*delayTimeMs*/) {}
};
