#pragma once
#include <cstdint>

// Fights that developers start from the console.
struct BattlePVPTestLogic {
  static void Init();  // after the login
  static void Fight(int64_t targetUid);
  static void FightPve(int groupId);
};
