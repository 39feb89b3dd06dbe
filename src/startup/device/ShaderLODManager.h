#pragma once
#include "engine/nodes/Asset.h"
#include "framework/core/Singleton_Enjin.h"

class Shader;
class ShaderLODConfiguration;

// Limits the detail of shaders to what the device and the player's quality allow.
class ShaderLODManager : public Singleton_Enjin<ShaderLODManager> {
 public:
  int curLOD = 300;  // the limit of all shaders

  void AdapteGlobalShaderLOD();  // the first call loads the configuration, and takes effect when that is there
  void OnQualitySettingChanged() { AdapteGlobalShaderLOD(); }
  std::shared_ptr<Shader> AdpateShader(std::shared_ptr<Shader> shader);

  void RequestLoad();
  void OnLoadDone(const std::shared_ptr<Asset>& object, const Any& extra);

 private:
  std::shared_ptr<ShaderLODConfiguration> globalConfig;
  int RetryTimes = 1;
};
extern template ClassInfo& ClassInfo::Of<ShaderLODManager>();
