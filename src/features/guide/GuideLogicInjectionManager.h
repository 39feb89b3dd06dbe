#pragma once
#include "base/Callback.h"

enum class GuideLogicInjectionType { kBiographyBattleResultChecker, kCopyBattleResultChecker };

// Holds back the rewards of a battle while a guide explains its result.
struct GuideLogicInjectionManager {
  static void Injecte(GuideLogicInjectionType type, Callback<void()> goOn);
};
