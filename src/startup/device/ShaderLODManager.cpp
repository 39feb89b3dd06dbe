#include "startup/device/ShaderLODManager.h"

#include "assets/AssetManager.h"
#include "data/common/DeviceMemory.h"
#include "data/settings/GameSettingData.h"
#include "engine/looks/Shader.h"
#include "startup/device/ShaderLODConfiguration.h"

constexpr int detailOfComputers = 300, detailWithLittleMemory = 200;

void ShaderLODManager::AdapteGlobalShaderLOD() {
  if (!AssetManager::Instance().IsInitialized()) return;
  if (!globalConfig) return RequestLoad();
  const auto& settings = PerformanceSettings();
  curLOD = settings.isPhone ? globalConfig->GetGlobalShaderLOD(settings.generalQuality) : detailOfComputers;
  if (CommonMethod::IsLowMemoryDevice()) curLOD = detailWithLittleMemory;
  TheShaderGlobals().maxDetail = curLOD;
}

void ShaderLODManager::RequestLoad() {
  if (RetryTimes <= 0) return;
  --RetryTimes;
  AssetManager::Instance().LoadAssetAsync("renderingconfig/globalshaderlodconfig",
                                          {this, &ShaderLODManager::OnLoadDone});
}

void ShaderLODManager::OnLoadDone(const std::shared_ptr<Asset>& object, const Any&) {
  globalConfig = AssetTraits<ShaderLODConfiguration>::In(object);
  AdapteGlobalShaderLOD();
}

std::shared_ptr<Shader> ShaderLODManager::AdpateShader(std::shared_ptr<Shader> shader) {
  if (!shader) Log::Error("AdpateShader Argument is NULL");
  if (!shader || !globalConfig) return shader;
  if (!shader->IsSupported()) {
    Log::Error("NOT SUPPORT SHADER {}", shader->FullName());
  } else if (CommonMethod::IsLowMemoryDevice()) {
    shader->maxDetail = detailWithLittleMemory;
  } else {
    shader->maxDetail = globalConfig->QueryShaderSupportLOD(PerformanceSettings().generalQuality, shader->FullName());
  }
  return shader;
}

template ClassInfo& ClassInfo::Of<ShaderLODManager>();
