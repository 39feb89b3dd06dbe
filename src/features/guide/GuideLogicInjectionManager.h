#pragma once
#include "base/Callback.h"
#include "base/Log.h"

enum class GuideLogicInjectionType { kBiographyBattleResultChecker, kCopyBattleResultChecker };

// Lets a tutorial step in before a page goes on.
struct GuideLogicInjectionManager {
  static void Injecte(GuideLogicInjectionType, Callback<void()> goOn) {
    NOT_BUILT("tutorials on the result of a battle");
    goOn();
  }
};
