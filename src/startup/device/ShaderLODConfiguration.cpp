#include "startup/device/ShaderLODConfiguration.h"

#include "base/Find.h"
#include "engine/templates/DataAsset.h"

static DataAsset<ShaderLODConfiguration> shaderLODConfigurationEntry{"ShaderLODConfiguration"};

int HardwareDescribeInfo::QueueSupportShaderLOD(std::string_view shaderName) const {
  const auto* special = Find(SpecailShaderOverride, &ShaderConfig::ShaderName, shaderName);
  return special && !shaderName.empty() ? special->SupportMaxMumLOD : DefaultMaxmumLOD;
}

int GraphicsSettingTileDescribe::QueryShaderSupportLOD(std::string_view shaderName) const {
  if (const auto* device = Find(EachHardwareDescribe, &DeviceDescribeInfo::isCurrentDevice)) return device->DefaultLOD;
  const auto* hardware = Find(EachHardwareTileDescribe, &HardwareDescribeInfo::isCurrentDeviceTile);
  return hardware ? hardware->QueueSupportShaderLOD(shaderName) : DefaultLOD;
}

int ShaderLODConfiguration::GetGlobalShaderLOD(GeneralQualitySetting quality) const {
  const auto* device = Find(SpecialDeviceDescribe, &DeviceDescribeInfo::isCurrentDevice);
  return device ? device->DefaultLOD : QueryShaderSupportLOD(quality, "");
}

int ShaderLODConfiguration::QueryShaderSupportLOD(GeneralQualitySetting quality, std::string_view shaderName) const {
  if (const auto* device = Find(SpecialDeviceDescribe, &DeviceDescribeInfo::isCurrentDevice)) {
    return device->QueryShaderSupportLOD(shaderName);
  }
  const auto* tile = Find(SettingTileDescribes, &GraphicsSettingTileDescribe::Quality, quality);
  return tile ? tile->QueryShaderSupportLOD(shaderName) : DefaultLOD;
}
