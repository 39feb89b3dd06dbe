#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// What an ordinary battle has brought.
class NormalBattleResult : public Component {
 public:
  void NextClick() { NOT_BUILT("leaving the result of a battle"); }
};
