#include "startup/device/DeviceDescribeInfo.h"

#include "base/Find.h"
#include "engine/device/Device.h"

std::span<const std::string_view> DeviceModelName::MarketNameToDeviceModel(DeviceMarketName name) {
  using enum DeviceMarketName;
  static const std::map<DeviceMarketName, std::vector<std::string_view>> models = {
      {APPLE_IPhoneX, {"iPhone10,3", "iPhone10,6"}},
      {APPLE_IPadPro, {"iPad6,3", "iPad6,4", "iPad7,1", "iPad7,2", "iPad7,3", "iPad7,4"}},
      {HUAWEI_Mate10Pro, {"BLA-AL00", "BLA-A09", "BLA-L09", "BLA-L29", "BLA-TL00"}},
      {HUAWEI_Mate10, {"RNE-L01", "RNE-L21", "RNE-L23"}},
      {HUAWEI_HONNOR_7, {"PLK-AL10", "PLK-L01", "PLK-TL00", "PLK-TL01H", "PLK-UL00"}},
      {XIAOMI_MI_6, {"MI 6"}},
      {XIAOMI_MI_5C, {"MI 5C", "Meri"}},
      {XIAOMI_MIX_2S, {"Xiaomi MIX 2S"}},
      {XIAOMI_MIX_2, {"Xiaomi MIX 2"}},
  };
  const auto found = models.find(name);
  if (found == models.end()) return {};
  return found->second;
}

bool DeviceModelName::isDevice(DeviceMarketName name) {
  return std::ranges::count(MarketNameToDeviceModel(name), TheDevice().model) > 0;
}

int DeviceDescribeInfo::QueryShaderSupportLOD(std::string_view shaderName) const {
  const auto* special = Find(DeviceSpecialShaderConfig, &ShaderConfig::ShaderName, shaderName);
  return special ? special->SupportMaxMumLOD : DefaultLOD;
}
