#pragma once
#include "engine/routines/Routine.h"
#include "render/tools/ShaderAssetsBundleConfig.h"

// Where all that draws finds its shaders by name. Nothing here ever waits.
class ShaderLoadHelper : public Object {
 public:
  static constexpr const char* ShaderBundleConfig = "renderingconfig/shaderbundleconfig";

  static void InitConfig();  // at each login: the list, then the preloads, then the warm-up
  static void UnInit();
  static const ShaderAssetsBundleConfig* Config();  // none until it has come
  static void PreLoadShaderAssets();

  // None for one that is not loaded; asked to load it, a later call finds it.
  static std::shared_ptr<Shader> FindPreLoadShader(std::string_view name, bool loadBundleAssetIfNotFound = true);
  static std::shared_ptr<Shader> FindOrBuiltIn(std::string_view name);  // the same, else the one that the engine has
  // Calls back when it is there. For a name that is not listed: at once, with what the engine has, which may be none.
  static void AutoFind(std::string_view name, const ShaderCallback& onLoadCallBack);

 private:
  void OnConfigLoaded(const std::shared_ptr<Asset>& loaded);
  void OnShaderLoaded(const std::shared_ptr<Asset>& loaded);
  static Routine PreCompileShader(std::shared_ptr<const ShaderAssetsBundleConfig> config);

  std::shared_ptr<const ShaderAssetsBundleConfig> config;
  std::map<std::string, std::shared_ptr<Shader>, std::less<>> preloadAssets;
  Running warmUp;
};
