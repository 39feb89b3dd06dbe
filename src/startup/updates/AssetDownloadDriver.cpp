#include "startup/updates/AssetDownloadDriver.h"

#include "assets/AssetManagerConfig.h"
#include "assets/BundleUtil.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "framework/config/GameConfig.h"
#include "framework/config/QXAppVersion.h"
#include "framework/events/EventManager.h"
#include "framework/storage/FileUtils.h"
#include "startup/Events.h"
#include "startup/updates/DownloadFolder.h"

namespace fs = std::filesystem;
using State = AssetUpdateState;
using Config = AssetUpdateConfig;

namespace {
constexpr int FORCE_UPDATE_LOAD_NUMBER = 4, SILENCE_UPDATE_LOAD_NUMBER = 2;  // at once, before play and in the game
constexpr size_t longestManifest = 16 << 20;                                 // packed
constexpr double SILENCE_ARRANGE_FRAME_BUDGET = 0.008;

std::vector<std::string> ManifestNames() {
  std::vector<std::string> names;
  for (const auto& alias : AssetManagerActions::GetBundleManifestAliases()) {
    names.push_back(AssetManagerConfig::GetBundleManifestFileName(alias));
  }
  return names;
}

bool Rename(const std::string& from, const std::string& to) {
  std::error_code error;
  fs::create_directories(fs::path(to).parent_path(), error);
  fs::rename(from, to, error);
  if (error) Log::Error("{} cannot become {}: {}", from, to, error.message());
  return !error;
}

void EmptyTemporary(const std::string& alsoKept = "") {
  auto kept = ManifestNames();
  kept.push_back(alsoKept);
  FileUtils::DeleteAllChildFiles(DownloadFolder::Temporary(), [&](const std::string& path) {
    return std::ranges::find(kept, fs::path(path).filename().string()) != kept.end();
  });
}

int64_t SizeOf(std::span<const BundleFileInfo> files) {
  int64_t size = 0;
  for (const auto& info : files) size += info.size;
  return size;
}
}

void AssetDownloadDriver::Init(UpdateType type, std::string url, std::string manifest, int version,
                               ResMethedType method) {
  if (!IsDone()) Clear();
  currentState = State::None;
  updateType = type;
  updateUrl = std::move(url);
  manifestName = std::move(manifest);
  serverVersion = version;
  updateMethod = method;
}

void AssetDownloadDriver::Begin(bool inGaming) {
  if (!IsDone()) Clear();
  isInGaming = inGaming;
  currentState = State::CheckPackageVersion;
  CheckPackageVersion();
}

void AssetDownloadDriver::Pause() {
  isPause = true;
  mobileLoad = false;
}
void AssetDownloadDriver::Continue() {
  isPause = false;
  mobileLoad = true;
}

void AssetDownloadDriver::Reset() {
  if (currentState == State::ArrangeSilenceAsset) Arrange(Hurry::Yes);
  Clear();
}

void AssetDownloadDriver::Clear() {
  manifestLoader.Abort();
  manifestLoader = {};
  serverManifest.reset();
  localManifest.reset();
  installedManifest = {};
  downloadListForce.clear();
  downloadListSilence.reset();
  silenceLoadedInTmpCache.reset();
  list.Clear();
  currentState = State::None;
  fireUpdateConfirm = {};
  onLoadInfoRefresh = onUpdateEndHandler = onUpdateFailedHandler = {};
}

void AssetDownloadDriver::OnFrame() {
  switch (currentState) {
    case State::DownloadManifest: return DownloadManifest();
    case State::DownloadingForceAsset:
    case State::DownloadingSilenceAsset: return StepList();
    case State::ArrangeForceAsset:
    case State::ArrangeSilenceAsset: return Arrange(Hurry::No);
    default: return;
  }
}

bool AssetDownloadDriver::NeedClear() const {
  auto& config = GameConfig::Instance();
  const bool isMissing = std::ranges::any_of(ManifestNames(), [](const std::string& name) {
    std::error_code error;
    return !fs::exists(DownloadFolder::Installed(name), error);
  });
  if (isMissing) {
    config.SetDataVersion(0);
    config.SetResVersion(0);
  }
  return isMissing || QXAppVersion::IsMajorChanged(config.AppVersion(), config.PreAppVersion());
}

void AssetDownloadDriver::HandleOutDownloadAsset() {
  auto& config = GameConfig::Instance();
  if (NeedClear()) {
    Log::Info("清理外部更新资源");
    DeleteAllDownloadFiles();
    config.SetDataVersion(0);
    config.SetResVersion(0);
  }
  config.SetPreAppVersion(config.AppVersion());
}

std::string AssetDownloadDriver::TmpDownloadPath() { return DownloadFolder::Temporary(); }

void AssetDownloadDriver::DeleteAllDownloadFiles() { FileUtils::DeleteAllChildFiles(DownloadFolder::Installed()); }

void AssetDownloadDriver::CheckPackageVersion() {
  if (NeedClear() && !TakePackagedManifests()) return Fail(State::CompareLocalManifest);
  auto& config = GameConfig::Instance();
  config.SetPreAppVersion(config.AppVersion());
  if (updateMethod != ResMethedType::ForceUpdate) return Finish();
  currentState = State::DownloadManifest;
}

// Another version of the application brought other files. What was downloaded stays as far as both agree.
bool AssetDownloadDriver::TakePackagedManifests() {
  const auto names = ManifestNames();
  const auto fresh = [](const std::string& name) { return DownloadFolder::Installed(name) + Config::TMP_MANIFEST_EXT; };
  for (const auto& name : names) {
    Log::Info("check begin {}", name);
    const auto packaged = ReadFile(AssetManagerConfig::PlatformBundleFolderPathInsidePackage() + "/" + name);
    if (!packaged || !WriteFile(fresh(name), *packaged)) return false;
    Log::Info("check over {}", name);
  }
  std::vector<BundleManifestInfo> installed;
  for (const auto& name : names) {
    if (auto read = BundleManifestInfo::LoadFromFile(DownloadFolder::Installed(name))) installed.push_back(*read);
  }
  if (installed.size() < names.size()) {
    FileUtils::DeleteAllChildFiles(DownloadFolder::Installed(),
                                   [](const std::string& path) { return path.ends_with(Config::TMP_MANIFEST_EXT); });
    return std::ranges::all_of(names, [&](auto& name) { return Rename(fresh(name), DownloadFolder::Installed(name)); });
  }
  for (size_t i = 0; i < names.size(); ++i) {
    const auto packaged = BundleManifestInfo::LoadFromFile(fresh(names[i]));
    if (!packaged) return false;
    for (const auto& info : installed[i].DifferenceTo(*packaged)) {
      if (packaged->ContainsBundleInfo(info.path)) DownloadFolder::RemoveInstalled(info);
    }
    installed[i].AddBundleFileInfos(packaged->bundleFileInfos);
    if (!installed[i].SaveToFile(DownloadFolder::Installed(names[i]))) return false;
    std::error_code error;
    fs::remove(fresh(names[i]), error);
  }
  return true;
}

void AssetDownloadDriver::DownloadManifest() {
  if (!manifestLoader) {
    manifestLoader = WebRequest(WebAsk{.address = updateUrl + "/" + manifestName, .limit = longestManifest});
    silence = {};
  }
  if (!manifestLoader.Done()) {
    if (silence.IsTooLong(manifestLoader.Received())) Fail(State::DownloadManifest);
    return;
  }
  const WebRequest answered = std::exchange(manifestLoader, {});
  const auto fresh = DownloadFolder::Temporary(manifestName) + Config::TMP_MANIFEST_EXT;
  const Result<> kept =
      answered.Error().empty() ? WriteFile(fresh, answered.Bytes()) : std::unexpected(answered.Error());
  if (!kept) {
    Log::Warning("the list of updates does not come: {}", kept.error());
    return Fail(State::DownloadManifest);
  }
  currentState = State::ComparePreManifest;
  ComparePreManifest(fresh);
}

// What an earlier run left in the temporary folder is used again where the server still has the same file.
void AssetDownloadDriver::ComparePreManifest(const std::string& fresh) {
  const auto last = DownloadFolder::Temporary(manifestName);
  serverManifest = BundleManifestInfo::LoadFromFile(fresh);
  if (!serverManifest) return Fail(State::ComparePreManifest);
  if (const auto previous = BundleManifestInfo::LoadFromFile(last)) {
    for (const auto& info : previous->DifferenceTo(*serverManifest)) DownloadFolder::RemoveTemporary(info);
  } else {
    EmptyTemporary(fs::path(fresh).filename());
  }
  if (!Rename(fresh, last)) return Fail();
  currentState = State::CompareLocalManifest;
  CompareLocalManifest();
}

void AssetDownloadDriver::CompareLocalManifest() {
  allResLoaded = false;
  localManifest = BundleManifestInfo::LoadFromFile(BundleUtil::GetConfigFilePath(manifestName));
  if (!localManifest) return Fail();
  const auto missing = serverManifest->DifferenceTo(*localManifest);
  TakeBackMoved(missing);
  if (!RemoveOutdated()) return Fail();

  const auto forceLevels = updateType == UpdateType::DataUpdate ? localManifest->GetLevels() : Config::GetForceLevels();
  downloadListSilence.emplace();
  for (const auto& info : missing) {
    if (info.loadLevel == Config::LevelDeferred) continue;
    DownloadFolder::RemoveInstalled(info);  // a run that was killed may have left the outdated one
    (forceLevels.contains(info.loadLevel) ? downloadListForce : *downloadListSilence).push_back(info);
  }
  silenceDebt = updateType == UpdateType::ResourceUpdate && !downloadListSilence->empty();
  silenceDebtBytes = 0;
  StartList(State::DownloadingForceAsset);
}

// A run that ended while it moved its files has left some where they belong, though no manifest says so.
void AssetDownloadDriver::TakeBackMoved(const std::vector<BundleFileInfo>& missing) {
  for (const auto& info : missing) {
    const auto moved = DownloadFolder::Installed(info.path);
    if (DownloadFolder::CanCheck(info) && DownloadFolder::Holds(moved, info)) {
      Rename(moved, DownloadFolder::Temporary(info.path));
    }
  }
}

// The manifest forgets them first: it never names a file that is not there.
bool AssetDownloadDriver::RemoveOutdated() {
  const auto outdated = localManifest->DifferenceTo(*serverManifest);
  installedManifest.version = localManifest->version;
  for (const auto& [path, info] : localManifest->bundleFileInfos) {
    const auto* theirs = serverManifest->GetBundleFileInfoByName(path);
    if (theirs && theirs->IsSameFile(info)) installedManifest.AddBundleFileInfo(info);
  }
  if (!outdated.empty() && !installedManifest.SaveToFile(DownloadFolder::Installed(manifestName))) return false;
  for (const auto& info : outdated) DownloadFolder::RemoveInstalled(info);
  return true;
}

void AssetDownloadDriver::StartList(State state) {
  const bool isForce = state == State::DownloadingForceAsset;
  currentState = state;
  list.Start(isForce ? downloadListForce : *downloadListSilence, updateUrl);
  isInGaming = isPause = isConfirmDownload = false;
  if (list.LoadedNumber() == list.TotalNumber()) return StartArranging();
  EventManager::TriggerEvent(CommonEvent::ON_RESOURCE_DOWNLOAD_START);
  if (fireUpdateConfirm) {
    fireUpdateConfirm(isForce, list.TotalFileSize() - list.FinishedFileSize());
  } else {
    isConfirmDownload = isInGaming = true;
    onUpdateEndHandler();
  }
  if (isForce) onLoadInfoRefresh();
}

void AssetDownloadDriver::StepList() {
  if (!isConfirmDownload) return;
  const State during = currentState;
  const auto result = list.Step(isInGaming ? SILENCE_UPDATE_LOAD_NUMBER : FORCE_UPDATE_LOAD_NUMBER,
                                !isInGaming || CanSilenceDownload());
  if (list.TakeChanged()) onLoadInfoRefresh();
  if (currentState != during || result == DownloadList::Result::Running) return;
  if (result == DownloadList::Result::Complete) return StartArranging();
  if (during == State::DownloadingSilenceAsset) {
    silenceDebtBytes = silenceDebt ? list.TotalFileSize() - list.FinishedFileSize() : 0;
  }
  Fail(during);
}

void AssetDownloadDriver::StartArranging() {
  const bool isForce = currentState == State::DownloadingForceAsset;
  currentState = isForce ? State::ArrangeForceAsset : State::ArrangeSilenceAsset;
  moveIndex = 0;
}

void AssetDownloadDriver::Arrange(Hurry hurry) {
  const bool isForce = currentState == State::ArrangeForceAsset;
  const bool hasBudget = isInGaming && !isForce && hurry == Hurry::No;
  const auto& files = list.Files();
  const double start = TheClock().Real();
  for (; moveIndex < files.size(); ++moveIndex) {
    if (hasBudget && TheClock().Real() - start > SILENCE_ARRANGE_FRAME_BUDGET) return;
    const auto& path = files[moveIndex].path;
    if (!list.Loaded().Has(path) || Rename(DownloadFolder::Temporary(path), DownloadFolder::Installed(path))) continue;
    if (!isForce && silenceDebt) silenceDebtBytes = SizeOf(std::span(files).subspan(moveIndex));
    return Fail(currentState);
  }
  installedManifest.AddBundleFileInfos(list.Loaded());
  if (!installedManifest.SaveToFile(DownloadFolder::Installed(manifestName))) return Fail(currentState);
  if (isForce) return StartList(State::DownloadingSilenceAsset);
  StoreVersion();
  if (hurry == Hurry::No) Finish();
}

void AssetDownloadDriver::StoreVersion() {
  auto& config = GameConfig::Instance();
  if (updateType == UpdateType::ResourceUpdate) {
    silenceDebt = false;
    silenceDebtBytes = 0;
    EmptyTemporary();
    config.SetResVersion(serverVersion);
  } else {
    config.SetDataVersion(serverVersion);
  }
  EventManager::TriggerEvent(CommonEvent::ON_RESOURCE_DOWNLOAD_APPEND, list.Loaded());
  EventManager::TriggerEvent(CommonEvent::ON_RESOURCE_DOWNLOAD_END);
}

void AssetDownloadDriver::Finish() {
  const auto ended = onUpdateEndHandler;
  Clear();
  currentState = State::Complete;
  allResLoaded = true;
  ended();
}

void AssetDownloadDriver::Fail(std::optional<State> during) {
  const auto failed = onUpdateFailedHandler;
  Clear();
  currentState = State::Error;
  if (during) EventManager::TriggerEvent(CommonEvent::ON_RESOURCE_DOWNLOAD_ERROR, *during);
  failed();
}

bool AssetDownloadDriver::AwaitsConfirm() const {
  const bool isReady = currentState == State::DownloadingForceAsset || currentState == State::DownloadingSilenceAsset;
  return isReady && !isConfirmDownload;
}

bool AssetDownloadDriver::IsDone() const {
  return currentState == State::None || currentState == State::Complete || currentState == State::Error;
}

float AssetDownloadDriver::GetProcess() const {
  if (currentState < State::DownloadingForceAsset || currentState == State::Error) return 0;
  if (currentState == State::ArrangeForceAsset) return 0.99f;
  if (currentState == State::Complete) return 1;
  if (list.IsEmpty()) return 0;
  const auto total = static_cast<double>(list.TotalFileSize());
  return total > 0 ? static_cast<float>(static_cast<double>(list.LoadedFileSize()) / total) : 1;
}

int64_t AssetDownloadDriver::GetSpeed() const {
  return currentState == State::DownloadingSilenceAsset && !CanSilenceDownload() ? 0 : list.GetSpeed();
}

bool AssetDownloadDriver::IsMobileNet() const { return isMobileNet || TheDevice().network == NetworkKind::Mobile; }
bool AssetDownloadDriver::CanSilenceDownload() const { return !isPause && (mobileLoad || !IsMobileNet()); }

bool AssetDownloadDriver::LocalHasBackgroundLevel() const {
  return localManifest && localManifest->GetLevels().contains(Config::LevelBackground);
}
int64_t AssetDownloadDriver::ServerTotalSize() const {
  return serverManifest ? serverManifest->SizeOf([](int level) { return level != Config::LevelDeferred; }) : 0;
}
int64_t AssetDownloadDriver::ServerPhase1Size() const {
  return serverManifest ? serverManifest->SizeOf([](int level) { return level == Config::LevelPhase1; }) : 0;
}

int64_t AssetDownloadDriver::SilenceRemainSize() const {
  if (!downloadListSilence) return silenceDebt ? silenceDebtBytes : 0;
  if (currentState == State::DownloadingSilenceAsset || currentState == State::ArrangeSilenceAsset) {
    return list.TotalFileSize() - list.FinishedFileSize();
  }
  if (!silenceLoadedInTmpCache) {
    DownloadList rest;
    rest.Start(*downloadListSilence, updateUrl);
    silenceLoadedInTmpCache = rest.FinishedFileSize();
  }
  return SizeOf(*downloadListSilence) - *silenceLoadedInTmpCache;
}

template ClassInfo& ClassInfo::Of<AssetDownloadDriver>();
