#pragma once
#include "assets/BundleTable.h"
#include "assets/SceneLoads.h"
#include "framework/core/Singleton_Enjin.h"

// Loads everything that ships as resources, by its path, whatever the case of the letters:
//   assets.LoadAssetAsync("UIPicture/flag", {this, &Page::ShowFlag});
//   auto page = assets.LoadAssetImmediately<Template>("restobundle/pages/MailPage");
// Each load that is not refused takes a reference, also when nothing is found in the end; `UnloadAsset` gives it back,
// and what nobody refers to goes. What the resources do not list is found as `FindAsset` finds it, stand-ins included.
class AssetManager : public Singleton_Enjin<AssetManager> {
 public:
  static constexpr int Order = -10;
  static constexpr int SYNC_PRIORITY_THRESHOLD = 9999;  // of what somebody waits for

  // Empties everything, puts the lists of resources in place and reads them. Loads are refused until it is done.
  void Init(Callback<void(bool succeeded)> then = {});
  bool IsInitialized() const { return initialized; }

  // More urgent ones have a higher priority. False when refused, which takes no reference.
  bool LoadAsset(const std::string& path, int priority = 5);
  // The callback is called at once if the object is there, or if the load is refused.
  bool LoadAssetAsync(const std::string& path, const AssetCallback& callback, const Any& extra = {}, int priority = 5);
  void CancleCallback(const std::string& path, const AssetCallback& callback, const Any& extra = {});
  Routine LoadAssetCoroutine(std::string path, AssetCallback callback, Any extra = {}, int priority = 5);
  std::shared_ptr<Asset> LoadAssetImmediately(const std::string& path, std::optional<AssetType> type = {});
  template <class T>
  auto LoadAssetImmediately(const std::string& path) {
    const auto loaded = LoadAssetImmediately(path, AssetTraits<T>::type);
    auto object = AssetTraits<T>::In(loaded);
    if (loaded && !object) UnloadAsset(path);
    return object;
  }
  bool UnloadAsset(const std::string& path, int count = 1);

  bool IsAssetExist(const std::string& path) const;
  bool WillLoadAsset(const std::string& path) const { return Find(path); }  // or has done so
  bool IsAssetLoaded(const std::string& path) const;                        // or has failed to load
  std::shared_ptr<Asset> GetAsset(const std::string& path, std::optional<AssetType> type = {}) const;
  template <class T>
  auto GetAsset(const std::string& path) const {  // takes no reference
    return AssetTraits<T>::In(GetAsset(path, AssetTraits<T>::type));
  }

  // For the caller to run, with all of a scene's nodes in place at its end. One scene is loaded at a time.
  Routine LoadSceneAsync(std::string path, bool additive, SceneCallback then = {}) {
    return scenes.Load(std::move(path), additive, std::move(then));
  }
  Running UnloadScene(std::string name) { return Run(scenes.Unload(std::move(name))); }
  bool IsLoadingScene() const { return scenes.IsLoading(); }

  Routine ClearSafe(Callback<void()> then);  // not on this component, whose routines it ends
  void ClearCurrentScene();
  void ClearAllBundleButNotUnloadAsset();
  void UnloadUnusedResources() { FreeUnused(); }

  std::shared_ptr<Bundle> GetBundleDirect(std::string_view bundleName) const;  // outside of all counts
  std::shared_ptr<Bundle> FindLoadedShaderBundle() const;
  const BuildTimeAssetBundleData& GetBuildTimeInfo() const { return readOnlyAssetData; }
  void LogAllBundlesInfos() const;
  void LogBundleDepend(std::string_view bundlePath) const;

 private:
  void OnFrame() override;
  void StartLoad();
  void CheckLoadState();

  RuntimeAssetInfo* Find(std::string_view path) const;
  RuntimeAssetInfo* GetAssetInfo(const std::string& path, int priority, std::optional<AssetType> type = {});
  RuntimeAssetInfo* Make(const std::string& path, std::optional<AssetType> type);
  void Take(RuntimeAssetInfo& info);
  void Release(RuntimeAssetInfo& info, int count);
  void Start(RuntimeAssetInfo& info);
  void Finish(RuntimeAssetInfo& info);  // its object is there, or known to be missing

  void InitNext();
  Routine Install();
  void Clear();

  BuildTimeAssetBundleData readOnlyAssetData;
  struct Records {
    explicit Records(const BuildTimeAssetBundleData& config) : bundles(config) {}
    BundleTable bundles;
    SimpleObjectPool<RuntimeAssetInfo> assetInfoPool{{}, &RuntimeAssetInfo::Release};
    PathMap<RuntimeAssetInfo*> assets;
    OrderedDictionary<RuntimeAssetInfo*, RuntimeAssetInfo*> waitingAssetTask{
        [](RuntimeAssetInfo* a, RuntimeAssetInfo* b) { return a->priority - b->priority; }};
    std::vector<RuntimeAssetInfo*> loadingAssetTask;
  };
  std::optional<Records> records;  // from the end of one clear to the next
  SceneLoads scenes{*this};
  Callback<void(bool)> initResultCallback;
  bool initialized = false, isClearing = false;
  int clears = 0;  // under way or waiting for their turn
};
extern template ClassInfo& ClassInfo::Of<AssetManager>();
