#include "engine/bundles/FindAsset.h"

#include "base/EnumText.h"
#include "base/Log.h"
#include "base/Scope.h"
#include "base/Text.h"
#include "base/The.h"
#include "engine/bundles/AssetFiles.h"
#include "engine/bundles/Bundle.h"
#include "engine/bundles/StandInFor.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"

constexpr std::string_view shipped = "builtin/";

AssetSources& TheAssetSources() { return The<AssetSources>(); }

std::shared_ptr<Asset> FindAsset(std::string_view path, AssetType type) { return TheAssetSources().Find(path, type); }

void AssetSources::AddFolder(const std::filesystem::path& folder) {
  std::error_code error;
  for (auto& entry : std::filesystem::recursive_directory_iterator(folder, error)) {
    auto type = TypeOfFile(entry.path());
    if (type != AssetType::Ignore && entry.is_regular_file()) {
      // The type is part of the key, so a texture and a text may share a path. A folder added
      // later replaces files of the same path and type.
      loose[{text::Lower(AssetPath(entry.path(), folder)), type}] = {entry.path(), {}};
    }
  }
  if (error) Log::Error("the assets in {} cannot be found: {}", folder.string(), error.message());
}

std::shared_ptr<Asset> AssetSources::Find(std::string_view asked, AssetType type) {
  auto path = text::Lower(asked);
  if (missing.contains(path)) return nullptr;
  // Making an object may ask for others through this method. If "a" needs "b" and "b" needs "a",
  // the second request for "a" is refused here instead of recursing without end.
  if (std::ranges::find(loading, path) != loading.end()) {
    Log::Error("{} holds itself: {}", path, text::Join(loading, " > "));
    return nullptr;
  }
  loading.push_back(path);
  Scope finished;
  // Every return below has to take the path off again, or the next request for it would count as a
  // circle.
  finished.Add([this] { loading.pop_back(); });

  if (path.starts_with(shipped)) return BuiltIn(path.substr(shipped.size()), type);
  auto bundle = path.contains('/') ? FindBundle(BundlePath(path)) : nullptr;
  if (bundle) {
    if (auto object = bundle->Load(path.substr(path.rfind('/') + 1), type)) return object;
  }
  if (auto object = FromFile(path, type)) return object;
  return standIns ? StandIn(std::string(asked), type) : nullptr;
}

std::shared_ptr<Asset> AssetSources::FindByName(std::string_view name, AssetType type) {
  if (auto object = FindInBundles(name, type)) return object;
  for (auto& [key, file] : loose) {
    std::string_view path = key.first;
    if (key.second == type && text::SameIgnoringCase(path.substr(path.rfind('/') + 1), name)) return Open(file, type);
  }
  for (auto& [key, standIn] : made) {
    auto object = key.second == type ? standIn.lock() : nullptr;
    if (object && text::SameIgnoringCase(object->name, name)) return object;
  }
  return nullptr;
}

std::shared_ptr<Asset> AssetSources::FromFile(const std::string& path, AssetType type) {
  auto found = loose.find({path, type});
  return found == loose.end() ? nullptr : Open(found->second, type);
}

std::shared_ptr<Asset> AssetSources::Open(Loose& loose, AssetType type) {
  auto object = loose.object.lock();
  // If making it fails, the weak pointer stays empty and the next request tries again.
  if (!object)
    loose.object = object = MakeAsset(type, loose.file.stem(), ReadAssetFile(loose.file), loose.file.string());
  return object;
}

std::shared_ptr<Asset> AssetSources::StandIn(const std::string& path, AssetType type) {
  auto [place, isNew] = made.try_emplace({text::Lower(path), type});
  if (auto known = place->second.lock()) return known;
  auto object = StandInFor::Make(path, type);
  if (object) {
    object->isStandIn = true;
    // `FindByName` compares this name, so it must be the last part of the path.
    object->name = path.substr(path.rfind('/') + 1);
    if (isNew) Log::Info("{} \"{}\" is missing: a stand-in takes its place", text::NameOf(type), path);
  }
  // The entry stays after its object is gone, so `isNew` is true once per path and type and the
  // log is not repeated.
  place->second = object;
  return object;
}

std::shared_ptr<Asset> BuiltIn(std::string_view path, AssetType type) {
  struct Shipped {
    std::shared_ptr<Bundle> bundle = Bundle::Open(ThePaths().Package() + "/builtin.ab");
    std::recursive_mutex guard;  // the log asks for its settings from any thread
  };
  // The lock is held while the object is made. A failure there is logged, and the log may come
  // back here on the same thread, which only a recursive mutex lets through.
  auto& [bundle, guard] = The<Shipped>();
  std::scoped_lock lock(guard);
  return bundle ? bundle->Load(path, type) : nullptr;
}
