#pragma once
#include "startup/updates/AsycFileDownloader.h"
#include "startup/updates/BundleManifestInfo.h"

// Fetches many files, a few at a time. What fails is tried again once the others are through.
class DownloadList {
 public:
  enum class Result { Running, Complete, Failed };

  void Start(std::vector<BundleFileInfo> files, std::string updateUrl);  // counts in what is there already
  Result Step(int limit, bool mayDownload);                              // each frame
  void Clear() { *this = {}; }

  bool IsEmpty() const { return files.empty(); }
  const std::vector<BundleFileInfo>& Files() const { return files; }
  const BundleManifestInfo::Files& Loaded() const { return loadedContainer; }  // and not yet moved
  bool TakeChanged() { return std::exchange(hasChanged, false); }              // since the last call

  int LoadedNumber() const { return static_cast<int>(loadedContainer.Size()); }
  int TotalNumber() const { return static_cast<int>(files.size()); }
  int64_t LoadedFileSize() const;  // with what is still arriving, as of the last sample
  int64_t FinishedFileSize() const { return loadedFileSize; }
  int64_t TotalFileSize() const { return totalFileSize; }
  int64_t InitLoadedSize() const { return initLoadedSize; }
  int64_t CurrentLoadedSize() const { return currentLoadedSize; }
  // Bytes a second. What a failed file had brought no longer counts, which is no speed below 0.
  int64_t GetSpeed() const { return std::max<int64_t>(currentLoadedSize - preLoadedSize, 0) / SPEED_SPACE; }

 private:
  static constexpr int SPEED_SPACE = 2;  // seconds between samples
  static constexpr int MAX_RETRY_COUNT = 3;

  bool StartLoaders(int limit, bool mayDownload);  // whether one was started or held back
  enum class Polled { InTime, TimedOut };
  Polled PollLoaders(bool mayDownload);
  int64_t ArrivedSize() const;
  void Sample();

  std::vector<BundleFileInfo> files;
  std::string updateUrl;
  BundleManifestInfo::Files loadedContainer;
  std::set<std::string> errorContainer;
  std::vector<std::unique_ptr<AsycFileDownloader>> downloadingLoaders;
  size_t waitLoadIndex = 0;
  int retryCount = 0;
  int64_t totalFileSize = 0, loadedFileSize = 0, initLoadedSize = 0, preLoadedSize = 0, currentLoadedSize = 0;
  Silence silence;
  double statisticsTime = 0;
  bool hasChanged = false;
};
