#pragma once

// Shows a battle.
struct BattleViewManager {
  static bool enabled() { return false; }
};
