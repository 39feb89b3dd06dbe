#include "startup/updates/DownloadList.h"

#include "base/Clock.h"
#include "startup/updates/DownloadFolder.h"

void DownloadList::Start(std::vector<BundleFileInfo> wanted, std::string url) {
  Clear();
  files = std::move(wanted);
  updateUrl = std::move(url);
  statisticsTime = TheClock().unscaledTime;
  for (const auto& info : files) {
    const std::string finished = DownloadFolder::Temporary(info.path);
    std::error_code error;
    totalFileSize += info.size;
    if (!std::filesystem::exists(finished, error)) continue;
    if (static_cast<int64_t>(std::filesystem::file_size(finished, error)) == info.size) {
      loadedContainer.Set(info.path, info);
      loadedFileSize += info.size;
    } else {
      std::filesystem::remove(finished, error);
    }
  }
  initLoadedSize = preLoadedSize = currentLoadedSize = loadedFileSize;
}

int64_t DownloadList::LoadedFileSize() const {
  const int64_t loaded = std::max(currentLoadedSize, loadedFileSize);
  return totalFileSize > 0 ? std::min(loaded, totalFileSize) : loaded;
}

DownloadList::Result DownloadList::Step(int limit, bool mayDownload) {
  const bool isBusy = StartLoaders(limit, mayDownload);
  const bool isSilent = silence.IsTooLong(ArrivedSize());
  // A server that sends nothing at all would let each file wait in its turn, for hours.
  if (PollLoaders(mayDownload) == Polled::TimedOut && isSilent) waitLoadIndex = files.size();
  if (!downloadingLoaders.empty() && mayDownload) Sample();
  // All that ran may have ended at once, with others still to begin.
  if (!downloadingLoaders.empty() || isBusy || waitLoadIndex < files.size()) return Result::Running;
  if (errorContainer.empty()) return Result::Complete;
  if (retryCount >= MAX_RETRY_COUNT) return Result::Failed;
  ++retryCount;
  errorContainer.clear();
  waitLoadIndex = 0;
  return Result::Running;
}

bool DownloadList::StartLoaders(int limit, bool mayDownload) {
  bool hasStarted = false;
  for (; std::ssize(downloadingLoaders) < limit && waitLoadIndex < files.size(); ++waitLoadIndex) {
    const auto& info = files[waitLoadIndex];
    if (loadedContainer.Has(info.path)) continue;
    if (!mayDownload) return true;
    downloadingLoaders.push_back(std::make_unique<AsycFileDownloader>(info, updateUrl));
    downloadingLoaders.back()->Begin();
    hasStarted = true;
  }
  return hasStarted;
}

DownloadList::Polled DownloadList::PollLoaders(bool mayDownload) {
  Polled polled = Polled::InTime;
  std::erase_if(downloadingLoaders, [&](const auto& loader) {
    const auto& info = loader->GetBundleInfo();
    switch (loader->Update()) {
      case LoadState::ERROR:
      case LoadState::EXCEPTION:
        errorContainer.insert(info.path);
        if (loader->HasTimedOut()) polled = Polled::TimedOut;
        return true;
      case LoadState::SUCCESS:
        loadedContainer.Set(info.path, info);
        loadedFileSize += info.size;
        hasChanged |= mayDownload;
        return true;
      default: return false;
    }
  });
  return polled;
}

int64_t DownloadList::ArrivedSize() const {
  int64_t size = loadedFileSize;
  for (const auto& loader : downloadingLoaders) size += loader->GetLoadedSize();
  return size;
}

void DownloadList::Sample() {
  const double now = TheClock().unscaledTime;
  if (now - statisticsTime <= SPEED_SPACE) return;
  statisticsTime = now;
  preLoadedSize = currentLoadedSize;
  currentLoadedSize = ArrivedSize();
  hasChanged = true;
}
