#pragma once
#include <span>
#include <string>
#include <vector>

#include "base/Fields.h"

enum class DeviceMarketName : int32_t {
  APPLE_IPhoneX,
  APPLE_IPadPro,
  HUAWEI_Mate10Pro,
  HUAWEI_Mate10,
  HUAWEI_HONNOR_7,
  XIAOMI_MI_6,
  XIAOMI_MI_5C,
  XIAOMI_MIX_2S,
  XIAOMI_MIX_2
};

// What devices call themselves.
struct DeviceModelName {
  static std::span<const std::string_view> MarketNameToDeviceModel(DeviceMarketName name);
  static bool isDevice(DeviceMarketName name);  // the one that the client runs on
};

struct ShaderConfig {
  std::string ShaderName;
  int SupportMaxMumLOD = 0;
};

// The shader levels of one model of device.
struct DeviceDescribeInfo {
  std::vector<ShaderConfig> DeviceSpecialShaderConfig;
  DeviceMarketName MarketName{};
  int DefaultLOD = 100;

  bool isCurrentDevice() const { return DeviceModelName::isDevice(MarketName); }
  int QueryShaderSupportLOD(std::string_view shaderName) const;
};
