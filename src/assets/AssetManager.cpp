/*
 * Keeps one counted record for each path in use and moves it from waiting through loading to
 * complete. A load finds or makes the record, takes a reference and queues it; each frame then
 * opens bundles, starts queued records and finishes those whose request is done. Finishing tells
 * the handlers, or drops the record if nobody wants it any more. A start first clears everything,
 * then installs and reads the lists, and loads are refused until that has succeeded.
 */
#include "assets/AssetManager.h"

#include "assets/AssetManagerConfig.h"
#include "assets/BundleUtil.h"
#include "assets/InstalledFiles.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "assets/TableBundle.h"
#include "base/Log.h"
#include "engine/bundles/FindAsset.h"
#include "engine/scenes/Scenes.h"
#include "framework/events/EventManager.h"
#include "platform/Events.h"
#include "startup/updates/AssetDownloadDriver.h"

using State = AssetLoadState;

constexpr size_t mostLoadsAtOnce = 50;

bool AssetManager::LoadAsset(const std::string& path, int priority) {
  if (!initialized) {
    Log::Warning("Load asset {} in wrong time. Manager not initialized", path);
    return false;
  }
  auto* info = GetAssetInfo(path, priority);
  if (info) Take(*info);
  return info;
}

bool AssetManager::LoadAssetAsync(const std::string& path, const AssetCallback& callback, const Any& extra,
                                  int priority) {
  const bool accepted = LoadAsset(path, priority);
  if (!accepted || IsAssetLoaded(path)) {
    callback(accepted ? GetAsset(path) : nullptr, extra);
  } else {
    // An accepted load has a record, so `Find` cannot come back empty here.
    Find(path)->AddHandler(callback, extra);
  }
  return accepted;
}

void AssetManager::CancleCallback(const std::string& path, const AssetCallback& callback, const Any& extra) {
  if (auto* info = Find(path)) info->RemoveHandler(callback, extra);
}

// Watches the record instead of adding a handler. If all references are given back before it
// completes, the record goes and the callback is not called. The arguments are copies because the
// routine outlives the call that made it.
Routine AssetManager::LoadAssetCoroutine(std::string path, AssetCallback callback, Any extra, int priority) {
  if (!LoadAsset(path, priority)) co_return callback(nullptr, extra);
  co_await Until([&] { return IsAssetLoaded(path) || !WillLoadAsset(path); });
  if (IsAssetLoaded(path)) callback(GetAsset(path), extra);
}

// Takes a reference as the other loads do, then opens the bundles and loads within this call
// instead of waiting for frames. It may overtake a load of the same path that is queued or under
// way; `Finish` then takes that one out of its list and serves its handlers.
std::shared_ptr<Asset> AssetManager::LoadAssetImmediately(const std::string& path, std::optional<AssetType> type) {
  if (!initialized) {
    Log::Warning("Load asset immediately {} in wrong time. Manager not initialized", path);
    return nullptr;
  }
  auto* info = GetAssetInfo(path, SYNC_PRIORITY_THRESHOLD, type);
  if (!info) return nullptr;
  Take(*info);
  if (!info->asset && info->bundleInfo && records->bundles.OpenNow(*info)) {
    const auto name = BundleUtil::GetAssetNameFromAssetPath(path);
    info->asset = info->bundleInfo->bundle->Load(name, type.value_or(info->type));
  }
  const auto object = GetAsset(path, type);
  if (!object) {
    // A null result keeps no reference, so the caller has nothing to unload.
    Release(*info, 1);
  } else if (info->state != State::Complete) {
    Finish(*info);
  }
  return object;
}

bool AssetManager::UnloadAsset(const std::string& path, int count) {
  auto* info = initialized ? Find(path) : nullptr;
  // Giving back 5 when 2 are held releases 2, so the count cannot fall below zero.
  if (info) Release(*info, std::clamp(count, 0, info->refCount));
  return info;
}

bool AssetManager::IsAssetExist(const std::string& path) const {
  if (!initialized) return false;
  if (const auto* listed = readOnlyAssetData.GetAssetInfo(path)) {
    // Being listed is not enough: the bundle it points to must be known as well.
    return readOnlyAssetData.GetBundleInfo(listed->bundleIndex);
  }
  return FindAsset(path, BundleUtil::GuessAssetType(path)) != nullptr;
}

bool AssetManager::IsAssetLoaded(const std::string& path) const {
  const auto* info = Find(path);
  return info && info->state == State::Complete;
}

std::shared_ptr<Asset> AssetManager::GetAsset(const std::string& path, std::optional<AssetType> type) const {
  const auto* info = Find(path);
  if (!info) return nullptr;
  // The kind of what nothing lists was only guessed.
  const bool isOtherKind = type && *type != info->type && !info->bundleInfo;
  // The object of the other kind is only handed out; the record keeps its own.
  return isOtherKind ? FindAsset(path, *type) : info->asset;
}

RuntimeAssetInfo* AssetManager::Find(std::string_view path) const {
  if (!records) return nullptr;
  const auto found = records->assets.find(path);
  return found == records->assets.end() ? nullptr : found->second;
}

RuntimeAssetInfo* AssetManager::GetAssetInfo(const std::string& path, int priority, std::optional<AssetType> type) {
  auto* info = Find(path);
  // `type` matters only for a new record; one that exists keeps the kind it was made with.
  if (!info) info = Make(path, type);
  if (info) records->bundles.RaisePriority(*info, priority);
  return info;
}

// What is listed gets its kind and bundle from the lists, and `type` is ignored. Anything else is
// looked up right here, so its record has an object but no bundle. A record enters the map only if
// one of the two worked; otherwise it goes straight back to the pool.
RuntimeAssetInfo* AssetManager::Make(const std::string& path, std::optional<AssetType> type) {
  auto& info = records->assetInfoPool.Get();
  bool exists = false;
  if (const auto* listed = readOnlyAssetData.GetAssetInfo(path)) {
    info.SetData(*listed);
    exists = records->bundles.Attach(info);
  } else {
    info.assetPath = path;
    info.type = type.value_or(BundleUtil::GuessAssetType(path));
    info.asset = FindAsset(path, info.type);
    exists = info.asset != nullptr;
  }
  if (exists) return records->assets[path] = &info;
  records->assetInfoPool.Release(info);
  return nullptr;
}

void AssetManager::Take(RuntimeAssetInfo& info) {
  ++info.refCount;
  records->bundles.Take(info);
  // One that failed before gets another chance: its bundle may have come meanwhile.
  const bool isMissing = !info.asset && BundleUtil::IsLoadableAssetType(info.type);
  const bool hasFailed = info.state == State::Complete && (isMissing || !records->bundles.AreOpen(info));
  // A load of something queued, loading or well loaded only raises the counts; it is not queued a
  // second time.
  if (info.state != State::None && !hasFailed) return;
  info.state = State::Waiting;
  records->waitingAssetTask.Add(&info, &info);
}

void AssetManager::Release(RuntimeAssetInfo& info, int count) {
  info.refCount -= count;
  records->bundles.Release(info, count);
  // A record that is loading stays even with no references, because the loading list still points
  // to it. `Finish` comes back here once it is done.
  if (info.refCount > 0 || info.state == State::Loading) return;
  records->waitingAssetTask.Remove(&info);
  // Erased while the record still has its path; once in the pool it may be used for another.
  records->assets.erase(info.assetPath);
  records->assetInfoPool.Release(info);
}

void AssetManager::OnFrame() {
  if (!initialized) return;
  // In this order an asset whose bundles are open can be started and checked within the same
  // frame.
  records->bundles.OpenWaiting();
  StartLoad();
  CheckLoadState();
}

void AssetManager::StartLoad() {
  auto& waiting = records->waitingAssetTask;
  // The queue is sorted by rising priority, so walking from the end starts the most urgent first,
  // and removing an entry moves only those already visited. Records still waiting for bundles are
  // passed over and take up none of the 50 places.
  for (int i = waiting.Count() - 1; i >= 0 && records->loadingAssetTask.size() < mostLoadsAtOnce; --i) {
    auto& info = *waiting.GetByIndex(i);
    if (records->bundles.AreWaiting(info)) continue;
    waiting.Remove(&info);
    Start(info);
  }
}

void AssetManager::Start(RuntimeAssetInfo& info) {
  info.state = State::Loading;
  // Marks the bundles as busy; `Finish` takes this back for records it finds in the loading list,
  // so both must go together.
  info.ForEachBundle([](RuntimeBundleInfo& bundle) { bundle.AddBusyCount(1); });
  records->loadingAssetTask.push_back(&info);
  if (!records->bundles.AreOpen(info)) {
    // No request is made, so the next check completes the record without an object.
    Log::Error("asset {} cannot be loaded: a bundle that it needs does not open", info.assetPath);
  } else if (info.bundleInfo && BundleUtil::IsLoadableAssetType(info.type)) {  // the engine makes scenes itself
    const auto name = BundleUtil::GetAssetNameFromAssetPath(info.assetPath);
    info.request = info.bundleInfo->bundle->LoadLater(name, info.type, info.priority);
  }
}

// Callbacks may finish, release and start others.
void AssetManager::CheckLoadState() {
  auto& loading = records->loadingAssetTask;
  for (size_t i = 0; i < loading.size();) {
    auto& info = *loading[i];
    // No request counts as done: this holds for scenes, for unlisted assets and where a bundle did
    // not open.
    if (info.request && !info.request->Done()) {
      ++i;
    } else {
      if (info.request) info.asset = info.request->Object();
      // `i` stays, as `Finish` erases this entry and the next one moves into its place. The size
      // is read anew each time because callbacks can add loads.
      Finish(info);
    }
  }
}

void AssetManager::Finish(RuntimeAssetInfo& info) {
  records->waitingAssetTask.Remove(&info);
  // Only a record that was really loading had its bundles marked busy; one finished early by an
  // immediate load may still have been waiting.
  if (std::erase(records->loadingAssetTask, &info) > 0) {
    info.ForEachBundle([](RuntimeBundleInfo& bundle) { bundle.AddBusyCount(-1); });
  }
  info.request = nullptr;
  // Has to be set before the branches below, since `Release` keeps whatever is still loading.
  info.state = State::Complete;
  if (info.refCount > 0) {
    // Last use of `info`: a callback may give back the final reference.
    info.LoadOver();
  } else {
    // The references went while it was loading, so a count of 0 just removes the record.
    Release(info, 0);
  }
}

void AssetManager::Init(Callback<void(bool)> then) {
  // A second start before the first has answered replaces its callback, and only the later one is
  // called.
  initResultCallback = std::move(then);
  // Runs outside this component because `Clear` stops the component's own routines. `InitNext` is
  // called after that, so the installation can run on it.
  CoroutineManager::Instance().Run(ClearSafe({this, &AssetManager::InitNext}));
}

void AssetManager::InitNext() { Run(Install()); }

Routine AssetManager::Install() {
  AssetDownloadDriver::Instance().HandleOutDownloadAsset();
  const auto lists = InstalledFiles::FolderOfLists() + "/";
  if (InstalledFiles::CopyFromPackage() &&
      readOnlyAssetData.LoadAssetBundleInfos(lists + AssetManagerConfig::BundleConfigFileName,
                                             lists + AssetManagerConfig::AssetConfigFileName)) {
    // The records are built on the lists, so these must be read first.
    records.emplace(readOnlyAssetData);
    TableSource::open = &TableBundle::Open;
    TableSource::ownTexts = &TableBundle::OwnTexts;
    initialized = true;
  }
  const bool isReadable = initialized;  // a new start takes that back
  // The clear that led here is counted until its `then` has returned. After a frame, a count above
  // zero belongs to another one.
  co_await NextFrame();
  if (!isReadable) InstalledFiles::RemoveAll();
  if (clears > 0) co_return;  // another start has begun, and answers
  Log::Info("AssetManager init over {}", initialized ? "True" : "False");
  EventManager::AddEventListener(CommonEvent::PLATFORM_LOW_MEMORY_WARNING, this, &AssetManager::UnloadUnusedResources);
  // The member is emptied before the call, so a callback that starts anew can store its own.
  std::exchange(initResultCallback, {})(initialized);
}

// Clears take turns: `clears` counts those under way or waiting, `isClearing` is held by the one
// whose turn it is.
Routine AssetManager::ClearSafe(Callback<void()> then) {
  Log::Info("AssetManager ClearSafe");
  ++clears;
  // Tells the cleanup whether this routine had its turn; one that ends while waiting must not free
  // the turn of another.
  bool isMine = false;
  Scope end;
  end.Add([&isMine, me = Handle(this)] {
    if (!me) return;
    --me->clears;
    if (isMine) me->isClearing = false;
  });
  co_await Until([this] { return !isClearing; });
  isMine = isClearing = true;
  // From here on loads are refused, although the records last until `Clear`.
  initialized = false;
  co_await NextFrame();  // this may have been asked for in the middle of a callback
  co_await Until([this] { return !scenes.IsEngineLoading(); });
  Clear();
  then();
}

void AssetManager::Clear() {
  StopAll();
  LoadSceneNow("empty");
  scenes.Clear();
  // Goes before the lists it was built on, and before `FreeUnused`, which can then free the
  // objects that only the records held.
  records.reset();
  readOnlyAssetData.Clear();
  FreeUnused();
  EventManager::RemoveEventListener(CommonEvent::PLATFORM_LOW_MEMORY_WARNING, this,
                                    &AssetManager::UnloadUnusedResources);
}

void AssetManager::ClearCurrentScene() {
  const auto& roots = ActiveScene().Roots();
  // Walks a copy, as destroying a root can change the list of the scene.
  for (const Handle<Node> root : std::vector<Handle<Node>>(roots.begin(), roots.end())) Destroy(root);
  LoadSceneNow("empty");
}

void AssetManager::ClearAllBundleButNotUnloadAsset() {
  if (!initialized) return;
  // Collected first, because `Release` erases from the map that is being walked. Records still
  // waiting or loading are left alone. A later unload of a path released here finds no record and
  // returns false, unless it was loaded again.
  std::vector<RuntimeAssetInfo*> loaded;
  for (const auto& [path, info] : records->assets) {
    if (info->state == State::Complete) loaded.push_back(info);
  }
  for (auto* info : loaded) Release(*info, info->refCount);
  records->bundles.CloseUnused();
  FreeUnused();
}

std::shared_ptr<Bundle> AssetManager::GetBundleDirect(std::string_view bundleName) const {
  return Bundle::Open(BundleUtil::GetBundleAbsPath(bundleName));
}

std::shared_ptr<Bundle> AssetManager::FindLoadedShaderBundle() const {
  if (!records) return nullptr;
  for (const auto& [index, bundle] : records->bundles.All()) {
    if (bundle->bundleType == BundleType::Shader) return bundle->bundle;
  }
  return nullptr;
}

void AssetManager::LogAllBundlesInfos() const {
  std::string text = "all asset info:\r\n";
  const auto lineOf = [](const RuntimeAssetInfo& info) {
    if (!info.bundleInfo) return std::string("no bundle");
    // Names every field of the bundle record in its order, so a field added there must be added
    // here too.
    const auto& [path, index, depends, bundle, state, type, refCount, busyCount, priority] = *info.bundleInfo;
    return fmt::format("{}\t{}\t{}", path, static_cast<int>(type), fmt::join(depends, "|"));
  };
  const auto addAssets = [&](State state, std::string_view kind) {
    for (const auto& [path, info] : records->assets) {
      if (info->state != state) continue;
      text += fmt::format("{} asset:{} {} in bundle:{}\r\n", kind, info->assetPath, info->refCount, lineOf(*info));
    }
  };
  const auto addTheirBundles = [&](State state, std::string_view kind) {
    for (const auto& [path, info] : records->assets) {
      if (info->state == state) text += fmt::format("{} bundle:{} {}\r\n", kind, lineOf(*info), info->refCount);
    }
  };
  if (records) {
    addAssets(State::Complete, "loaded");
    addAssets(State::Waiting, "waiting");
    addAssets(State::Loading, "loading");
    for (const auto& [index, bundle] : records->bundles.All()) {
      if (bundle->state != State::Complete) continue;
      text += fmt::format("loaded bundle:{} {}\r\n", bundle->bundlePath, bundle->refCount);
    }
    addTheirBundles(State::Waiting, "waiting");
    addTheirBundles(State::Loading, "loading");
  }
  Log::Info("{}", text);
}

void AssetManager::LogBundleDepend(std::string_view bundlePath) const {
  const auto* bundle = readOnlyAssetData.GetBundleInfo(bundlePath);
  std::string text;
  // An unknown bundle gives an empty list, and an empty line is logged.
  for (const int index : bundle ? std::span(bundle->dependsIndexes) : std::span<const int>()) {
    const auto* needed = readOnlyAssetData.GetBundleInfo(index);
    text += " " + (needed ? needed->bundlePath : "");
  }
  Log::Info("{}", text);
}

// The header declares this instantiation extern; this is its one definition.
template ClassInfo& ClassInfo::Of<AssetManager>();
