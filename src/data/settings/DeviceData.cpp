#include "data/settings/DeviceData.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "data/settings/GameSettingData.h"
#include "engine/device/Screen.h"
#include "framework/storage/DataSave.h"
#include "platform/PlatformSDK.h"
#include "protocol/common.h"

constexpr const char* resolutionKey = "ScreenBaseResolution";

std::string DeviceData::DeviceIdentifier() { return PlatformSDK::GetDeviceIdentifier(); }

std::pair<int, int> DeviceData::RefreshResolution() {
  const auto& screen = TheScreen();
  DataSave::Instance().SetValue(resolutionKey, fmt::format("{}*{}", screen.width, screen.height));
  return {screen.width, screen.height};
}

std::pair<int, int> DeviceData::DeviceBaseScreenResolution() {
  const auto stored = DataSave::Instance().GetValue(resolutionKey, "0*0");
  const auto sides = text::Split(std::string_view(stored), "*");
  const int width = text::ParseOr(sides[0], 0), height = text::ParseOr(sides.back(), 0);
  return width > 0 && height > 0 ? std::pair(width, height) : RefreshResolution();
}

msg::DeviceInfo DeviceData::GenerateDeviceInfo() {
  const auto& device = TheDevice();
  const auto [width, height] = DeviceBaseScreenResolution();
  return {.deviceId = DeviceIdentifier(),
          .deviceName = device.model,
          .idfa = DeviceIdentifier(),
          .memorySize = device.memory,
          .system = device.system,
          .deviceType = device.model,
          .cpuMode = device.processor,
          .gpuMode = device.graphics,
          .gpuApi = device.graphicsApi,
          .shaderLevel = std::to_string(device.shaderLevel),
          .cpuCoreNumber = std::to_string(device.processors),
          .cpuFrequency = std::to_string(device.processorMhz),
          .resolution = fmt::format("{}x{}", width, height),
          .isPhone = GameSettings().performanceSettingData.isPhone,
          .supportASTCCompress = device.textureFormats.contains("ASTC_4x4"),
          .supportedRenderTargetCount = device.renderTargets,
          .useMultiThreadRendering = device.drawsOnOwnThread,
          .sdk_device_data = PlatformSDK::GetDeviceData()};
}

void DeviceData::DebugCurrentDeviceInfo() {
  const auto& device = TheDevice();
  Log::Info("model: {}", device.model);
  Log::Info("system: {}", device.system);
  Log::Info("memory: {} MB", device.memory);
  Log::Info("processor: {}, {} x {} MHz", device.processor, device.processors, device.processorMhz);
  Log::Info("graphics: {}, {}, {} MB", device.graphics, device.graphicsApi, device.graphicsMemory);
  Log::Info("shader level: {}, render targets: {}", device.shaderLevel, device.renderTargets);
  Log::Info("battery: {:.0f} %{}", device.battery * 100, device.charging ? ", charging" : "");
}
