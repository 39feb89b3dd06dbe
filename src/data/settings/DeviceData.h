#pragma once
#include <string>

namespace msg {
struct DeviceInfo;
}

// What the servers are told about the machine.
struct DeviceData {
  static msg::DeviceInfo GenerateDeviceInfo();
  static std::string DeviceIdentifier();
  static std::pair<int, int> DeviceBaseScreenResolution();  // as it was before the game changed it
  static std::pair<int, int> RefreshResolution();
};
