#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// What the player has of idle sailing.
class KRAHangUpDataManager : public Singleton_Plano<KRAHangUpDataManager> {
 public:
  bool CanFleetFight(int /*place*/) const {  // among the three kinds of fleets
    NOT_BUILT("the fleets of idle sailing");
    return false;
  }
};
