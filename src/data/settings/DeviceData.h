#pragma once
#include <string>

#include "engine/device/Device.h"
#include "network/stats/PingManager.h"

namespace msg {
struct DeviceInfo;
}

// What the servers are told about the machine.
struct DeviceData {
  static msg::DeviceInfo GenerateDeviceInfo();
  static std::string DeviceIdentifier();
  static std::pair<int, int> DeviceBaseScreenResolution();  // as it was before the game changed it
  static std::pair<int, int> RefreshResolution();
  static const DeviceNetworkInfo& GetNetWorkInfo() { return PingManager::Instance().CurNetWorkInfo(); }
  static void DebugCurrentDeviceInfo();

  static float GetBatteryLevel() { return TheDevice().battery; }  // 0 to 1
  static bool IsCharing() { return TheDevice().charging; }
  static std::string DeviceModel() { return TheDevice().model; }
  static std::string DeviceName() { return TheDevice().name; }
  static int SystemMemorySize() { return TheDevice().memory; }  // MB
  static std::string OperationSystem() { return TheDevice().system; }
  static int ProcessorCount() { return TheDevice().processors; }
  static int ProcessorFrequency() { return TheDevice().processorMhz; }
  static std::string GraphicsDeviceType() { return TheDevice().graphicsApi; }
};
