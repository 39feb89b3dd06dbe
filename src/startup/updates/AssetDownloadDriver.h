#pragma once
#include "framework/core/Singleton_Enjin.h"
#include "startup/updates/AssetUpdateConfig.h"
#include "startup/updates/DownloadList.h"

enum class AssetUpdateState : int32_t {
  None,
  CheckPackageVersion,
  DownloadManifest,
  ComparePreManifest,
  CompareLocalManifest,
  DownloadingForceAsset,
  ArrangeForceAsset,
  DownloadingSilenceAsset,
  ArrangeSilenceAsset,
  Complete,
  Error
};

enum class UpdateType : int32_t { DataUpdate, ResourceUpdate };

// Brings the files of one update channel up to what the server has: first those that are needed before play, then the
// rest, which may come while the player is in the game. All files arrive in a temporary folder and move together.
// Whatever ends the client on the way, the next run goes on from there.
class AssetDownloadDriver : public Singleton_Enjin<AssetDownloadDriver> {
 public:
  void Init(UpdateType type, std::string url, std::string manifest, int version, ResMethedType method);
  void Begin(bool inGaming);
  void ConfirmDownload() { isConfirmDownload = true; }
  bool AwaitsConfirm() const;  // the player has been asked whether to download
  void EnterGameLoading() { isInGaming = true; }
  void Pause();
  void Continue();  // on a carrier's network too
  void Reset();     // on the way back to the login
  void Clear();

  // Kept from `Init` to the end of the run.
  Callback<void(bool isForce, int64_t bytes)> fireUpdateConfirm;  // without one the download just goes on
  Callback<void()> onLoadInfoRefresh, onUpdateEndHandler, onUpdateFailedHandler;

  void HandleOutDownloadAsset();  // drops what another version of the application downloaded
  static void DeleteAllDownloadFiles();
  static std::string TmpDownloadPath();

  AssetUpdateState CurrentState() const { return currentState; }
  bool AllResLoaded() const { return allResLoaded; }
  bool IsSilenceLoad() const { return isInGaming; }
  int GetLoadedNumber() const { return list.LoadedNumber(); }
  int GetTotalNumber() const { return list.TotalNumber(); }
  float GetProcess() const;  // 0 to 1
  int64_t TotalFileSize() const { return list.TotalFileSize(); }
  int64_t LoadedFileSize() const { return list.LoadedFileSize(); }
  int64_t TotalViewSize() const { return list.TotalFileSize() - list.InitLoadedSize(); }  // of this run alone
  int64_t CurrentViewLoadedFileSize() const { return list.CurrentLoadedSize() - list.InitLoadedSize(); }
  int64_t GetSpeed() const;

  bool isMobileNet = false;  // a hint from outside
  bool IsMobileNet() const;
  bool CanSilenceDownload() const;

  bool HasComparedManifest() const { return downloadListSilence || silenceDebt; }
  bool IsFullResReady() const { return downloadListSilence && downloadListSilence->empty(); }
  bool LocalHasBackgroundLevel() const;
  int64_t ServerTotalSize() const;
  int64_t ServerPhase1Size() const;
  int64_t SilenceRemainSize() const;  // what may still come in the background

 private:
  void OnFrame() override;
  void OnQuit() override { Clear(); }

  enum class Hurry { No, Yes };  // whether moving files may take longer than its part of a frame

  bool NeedClear() const;
  void CheckPackageVersion();
  bool TakePackagedManifests();
  void DownloadManifest();
  void ComparePreManifest(const std::string& fresh);
  void CompareLocalManifest();
  void TakeBackMoved(const std::vector<BundleFileInfo>& missing);
  bool RemoveOutdated();
  void StartList(AssetUpdateState state);
  void StepList();
  void StartArranging();
  void Arrange(Hurry hurry);
  void StoreVersion();
  void Finish();
  void Fail(std::optional<AssetUpdateState> during = {});  // which is told to everybody
  bool IsDone() const;

  AssetUpdateState currentState = AssetUpdateState::None;
  UpdateType updateType = UpdateType::DataUpdate;
  std::string updateUrl, manifestName;
  int serverVersion = 0;
  ResMethedType updateMethod = ResMethedType::DontNeedUpdate;
  bool allResLoaded = false, isInGaming = false, isPause = false, mobileLoad = false, isConfirmDownload = false;
  bool silenceDebt = false;  // files for the background that have yet to come
  int64_t silenceDebtBytes = 0;

  WebRequest manifestLoader;
  Silence silence;
  std::optional<BundleManifestInfo> serverManifest, localManifest;  // as they were compared
  BundleManifestInfo installedManifest;                             // what the folder holds now
  std::vector<BundleFileInfo> downloadListForce;
  std::optional<std::vector<BundleFileInfo>> downloadListSilence;
  DownloadList list;  // the one of the two that is under way
  size_t moveIndex = 0;
  mutable std::optional<int64_t> silenceLoadedInTmpCache;
};
extern template ClassInfo& ClassInfo::Of<AssetDownloadDriver>();
