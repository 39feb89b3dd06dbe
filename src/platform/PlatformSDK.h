#pragma once
#include "base/Log.h"

// What the shop that distributes the client offers beside it.
struct PlatformSDK {
  static void OpenVipService() { NOT_BUILT("the customer service"); }
  static void GetPlayerLocation() { NOT_BUILT("the device's location"); }
};
