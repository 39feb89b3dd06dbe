#pragma once
#include "engine/nodes/Component.h"

class UnionFightPlayer;

// The banner of a ship that has sunk several others in a row.
class UFMultiKillEffect : public Component {
 public:
  void SetEffectInfo(const UnionFightPlayer&, int /*killCount*/) {}
};
