#pragma once
#include <string>

#include "framework/core/Singleton_Plano.h"

// Asks the device where it is; the answer comes as the event ON_GET_PLAYER_LOCATION.
class LocationTools : public Singleton_Plano<LocationTools> {
 public:
  void GetPlayerLocation();
  void LocationCallback(const std::string& locationResult);
};
