#pragma once
#include "data/settings/GamePerformanceSettingData.h"
#include "engine/nodes/Asset.h"
#include "startup/device/DeviceDescribeInfo.h"

// The shader levels of one tier of hardware.
struct HardwareDescribeInfo {
  HardWareTile CurHardwareType{};
  int DefaultMaxmumLOD = 0;
  std::vector<ShaderConfig> SpecailShaderOverride;

  bool isCurrentDeviceTile() const { return CurHardwareType == GamePerformanceSettingData::GetSocHardWareTile(); }
  int QueueSupportShaderLOD(std::string_view shaderName) const;
};

// The shader levels of one quality that the player can choose.
struct GraphicsSettingTileDescribe {
  std::vector<HardwareDescribeInfo> EachHardwareTileDescribe;
  std::vector<DeviceDescribeInfo> EachHardwareDescribe;
  GeneralQualitySetting Quality{};
  int DefaultLOD = 100;

  int QueryShaderSupportLOD(std::string_view shaderName) const;
};

// How much detail shaders may have. A model of device counts before the player's quality, that before the hardware.
class ShaderLODConfiguration : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;

  int GetGlobalShaderLOD(GeneralQualitySetting quality) const;
  int QueryShaderSupportLOD(GeneralQualitySetting quality, std::string_view shaderName) const;

  std::vector<GraphicsSettingTileDescribe> SettingTileDescribes;
  std::vector<DeviceDescribeInfo> SpecialDeviceDescribe;
  int DefaultLOD = 100;
  using Fields = FieldList<&ShaderLODConfiguration::SettingTileDescribes,
                           &ShaderLODConfiguration::SpecialDeviceDescribe, &ShaderLODConfiguration::DefaultLOD>;
};
