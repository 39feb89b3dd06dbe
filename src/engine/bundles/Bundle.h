#pragma once
#include "engine/bundles/BundleFile.h"

#include <future>

class Bundle;

// An object on its way. It is there a frame later at the earliest; who no longer wants it drops the request.
class LoadRequest {
 public:
  bool Done() const { return done; }
  const std::shared_ptr<Asset>& Object() const { return object; }  // none until it is done, or if there is none

 private:
  friend class LoadQueue;
  std::weak_ptr<Bundle> bundle;
  std::string name;
  AssetType type = AssetType::Other;
  int priority = 0;
  int64_t frame = 0;
  std::future<std::shared_ptr<Asset>> made;  // on another thread, if the type allows it
  bool done = false;
  std::shared_ptr<Asset> object;
};

// A file of assets that is open. Its objects are made at their first use and then shared; the bundle holds them until
// it is closed. It never invents an object that the file lacks.
class Bundle : public std::enable_shared_from_this<Bundle> {
 public:
  static std::shared_ptr<Bundle> Open(const std::filesystem::path& path);  // none, with the reason logged
  ~Bundle();

  const std::string& Path() const { return path; }
  std::vector<std::string> Names() const;
  std::vector<std::pair<AssetType, std::string>> Objects() const;  // all that it holds, by type and name
  uint64_t SizeOf(std::string_view name, AssetType type) const;    // as stored

  std::shared_ptr<Asset> Load(std::string_view name, AssetType type);  // none if it is missing or damaged
  template <class T>
  auto Load(std::string_view name) {
    return AssetTraits<T>::In(Load(name, AssetTraits<T>::type));
  }
  std::shared_ptr<LoadRequest> LoadLater(std::string_view name, AssetType type, int priority = 0);

  // Objects that somebody else holds live on in any case. Without `withObjects` all do until `FreeUnused`.
  void Close(bool withObjects);
  bool IsOpen() const { return file != nullptr; }

 private:
  Bundle(std::string path, BundleFile file);
  friend void FreeUnused();

  friend class LoadQueue;
  // What reads the object on any thread; none if that needs the main thread, is done already or cannot be done.
  std::function<std::shared_ptr<Asset>()> Reader(std::string_view name, AssetType type) const;
  std::shared_ptr<Asset> Keep(std::string_view name, AssetType type, std::shared_ptr<Asset> object);

  std::string path;
  std::shared_ptr<const BundleFile> file;
  std::unordered_map<const BundleEntry*, std::shared_ptr<Asset>> objects;
};

// An open one, by its path below the platform's folder "android", or by its file name if it lies elsewhere.
std::shared_ptr<Bundle> FindBundle(std::string_view path);

std::shared_ptr<Asset> FindInBundles(std::string_view name, AssetType type);  // in any that is open

void FreeUnused();  // lets go of all objects that only bundles hold
