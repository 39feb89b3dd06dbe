#pragma once

// How far the manor's battery has been built up.
struct BatteryInfo {
  int batteryId = 0, batteryLevel = 0, batteryExp = 0, batteryBuildNum = 0;
};
