/*
 * Gives the game one shared object to ask by id whether a feature is open.
 */
#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// The player's battle pass.
class BattlePassData : public Singleton_Plano<BattlePassData> {
 public:
  bool GetOpenStateById(int /*targetId*/) const {
    NOT_BUILT("which features are open today");
    return true;
  }
};
