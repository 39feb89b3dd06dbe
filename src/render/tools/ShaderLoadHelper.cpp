/*
 * Loads a config that maps shader names to bundle paths, then loads the shaders it lists ahead and
 * warms up variant collections in a routine. The static functions share one instance, reached
 * through The<ShaderLoadHelper>(), which holds the config, the preloaded shaders and the running
 * warm-up. InitConfig has to come first: until OnConfigLoaded has stored the config,
 * FindPreLoadShader gives null, and FindOrBuiltIn and AutoFind fall back on Shader::Find.
 */
#include "render/tools/ShaderLoadHelper.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "base/The.h"
#include "engine/looks/ShaderVariants.h"

static Routine AwaitAssets(const std::vector<std::string>& paths, int patience) {
  for (const auto& path : paths) {
    // The limit is set anew for each path, so the waits add up: four paths that never load, at a
    // patience of 3, take about 12 seconds. Running out of time is silent and the next path gets
    // its turn.
    const double limit = TheClock().time + patience;
    co_await Until([&] { return AssetManager::Instance().IsAssetLoaded(path) || TheClock().time >= limit; });
  }
}

void ShaderLoadHelper::InitConfig() {
  // Stops a warm-up that still runs and drops the old config, so that lookups during the new load
  // don't use the old list.
  UnInit();
  AssetManager::Instance().LoadAssetAsync(ShaderBundleConfig,
                                          {&The<ShaderLoadHelper>(), &ShaderLoadHelper::OnConfigLoaded});
}

void ShaderLoadHelper::UnInit() {
  auto& helper = The<ShaderLoadHelper>();
  helper.warmUp.Stop();
  helper.config = nullptr;
  helper.preloadAssets.clear();
}

const ShaderAssetsBundleConfig* ShaderLoadHelper::Config() { return The<ShaderLoadHelper>().config.get(); }

void ShaderLoadHelper::OnConfigLoaded(const std::shared_ptr<Asset>& loaded) {
  config = AssetTraits<ShaderAssetsBundleConfig>::In(loaded);
  if (!config) return;
  // The preloads are asked for before the routine starts, because PreCompileShader only waits for
  // them and loads nothing but the variants itself.
  PreLoadShaderAssets();
  warmUp = CoroutineManager::Instance().Run(PreCompileShader(config));
}

void ShaderLoadHelper::PreLoadShaderAssets() {
  auto& helper = The<ShaderLoadHelper>();
  helper.preloadAssets.clear();
  if (!helper.config) return;
  auto& assets = AssetManager::Instance();
  for (const auto& path : helper.config->preLoadShaders) {
    // A shader that is already loaded gets no entry in preloadAssets; FindPreLoadShader reaches it
    // through its path instead.
    if (!assets.IsAssetLoaded(path)) assets.LoadAssetAsync(path, {&helper, &ShaderLoadHelper::OnShaderLoaded});
  }
}

void ShaderLoadHelper::OnShaderLoaded(const std::shared_ptr<Asset>& loaded) {
  const auto shader = AssetTraits<Shader>::In(loaded);
  // A shader that arrives after UnInit finds no config and is dropped.
  if (shader && config) preloadAssets.try_emplace(shader->FullName(), shader);
}

// So that shaders are compiled during the login, and not when they are first drawn.
Routine ShaderLoadHelper::PreCompileShader(std::shared_ptr<const ShaderAssetsBundleConfig> config) {
  // The config is taken by value, so the routine keeps these lists alive across its waits even if
  // the helper lets go of its own pointer.
  const auto& variants = config->variantsInBundlePaths;
  if (config->preLoadShaders.empty() || variants.empty()) co_return;
  for (const auto& path : variants) {
    if (!AssetManager::Instance().IsAssetLoaded(path)) AssetManager::Instance().LoadAsset(path);
  }
  co_await AwaitAssets(config->preLoadShaders, config->maxToleranceTime);
  co_await AwaitAssets(variants, config->maxToleranceTime);
  for (const auto& path : variants) {
    if (const auto collection = AssetManager::Instance().GetAsset<ShaderVariants>(path)) collection->WarmUp();
  }
}

std::shared_ptr<Shader> ShaderLoadHelper::FindPreLoadShader(std::string_view name, bool loadBundleAssetIfNotFound) {
  const auto& helper = The<ShaderLoadHelper>();
  if (!helper.config) return nullptr;
  auto& assets = AssetManager::Instance();
  if (const auto known = helper.preloadAssets.find(name); known != helper.preloadAssets.end()) return known->second;
  const std::string path = helper.config->GetPathInBundle(name);
  if (path.empty()) return nullptr;
  if (assets.IsAssetLoaded(path)) return assets.GetAsset<Shader>(path);
  // This only asks for the asset, and the call still returns null. WillLoadAsset keeps a caller
  // that asks each frame from queuing it again.
  if (loadBundleAssetIfNotFound && !assets.WillLoadAsset(path)) assets.LoadAsset(path);
  return nullptr;
}

std::shared_ptr<Shader> ShaderLoadHelper::FindOrBuiltIn(std::string_view name) {
  const auto loaded = FindPreLoadShader(name);
  return loaded ? loaded : Shader::Find(name);
}

void ShaderLoadHelper::AutoFind(std::string_view name, const ShaderCallback& onLoadCallBack) {
  if (!onLoadCallBack) return;
  if (!Config() || Config()->GetPathInBundle(name).empty()) return onLoadCallBack(Shader::Find(name));
  // With false the lookup starts no load of its own, since the next step asks for the shader with
  // the callback attached.
  if (const auto shader = FindPreLoadShader(name, false)) return onLoadCallBack(shader);
  Config()->GetBundleShaderAsync(name, onLoadCallBack);
}
