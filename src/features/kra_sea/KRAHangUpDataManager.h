#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/Enumerations.h"

// What the player has of idle sailing.
class KRAHangUpDataManager : public Singleton_Plano<KRAHangUpDataManager> {
 public:
  int curFormationType = msg::CommonFormationType::KRA_PLACE_FORMATION_1;  // the fleet being looked at

  std::optional<int> FleetOf(int /*heroId*/) const {  // the type of the fleet that a hero sails with
    NOT_BUILT("the fleets of idle sailing");
    return std::nullopt;
  }
  bool CanFleetFight(int /*place*/) const {  // among the three kinds of fleets
    NOT_BUILT("the fleets of idle sailing");
    return false;
  }
};
