#include "startup/scripts/ILRTInstance.h"

#include "assets/AssetLoadHelper.h"
#include "engine/bundles/TextAsset.h"
#include "startup/patches/SignedBytes.h"

static Routine Read(std::string path, std::optional<std::string>& bytes) {
  if (!AssetManager::Instance().IsAssetExist(path)) co_return;
  auto& helper = AssetLoadHelper::Instance();
  co_await helper.LoadBundleObjectAsync(path, {}, {}, AssetType::Text);
  if (const auto text = helper.SpawnBundleObject<TextAsset>(path)) bytes = text->bytes;
  if (AssetManager::Instance().WillLoadAsset(path)) helper.UnloadBundleObject(path, AssetType::Text);
}

Routine ILRTInstance::LoadHotFixAssembly() {
  const std::string modulePath = AssetLoadHelper::dllResfix + std::string("DLLData"), symbolsPath = modulePath + "Pdb";
  module = {};
  std::optional<std::string> file, symbols;
  co_await Read(modulePath, file);
  if (!file) co_return Log::Info("the resources bring no {}", modulePath);
  co_await Read(symbolsPath, symbols);

  // The source knows its own lines and needs no symbols; but forged ones beside it speak against the whole.
  const auto source = SignedBytes(*file);
  if (!source || (symbols && !SignedBytes(*symbols))) {
    co_return Log::Error("{} is not signed by the publisher", source ? symbolsPath : modulePath);
  }
  auto loaded = ScriptModule::Load(*source, modulePath);
  if (!loaded) co_return Log::Error("the script module cannot be loaded: {}", loaded.error());
  module = std::move(*loaded);
  Log::Info("~~~~~~~~~加载热更新代码 LoadHotFixAssembly~~~~~~~~~");
}
