#include "startup/updates/AsycFileDownloader.h"

#include "base/BackgroundJobs.h"
#include "base/Clock.h"
#include "base/The.h"
#include "framework/storage/FileUtils.h"
#include "startup/updates/AssetUpdateConfig.h"
#include "startup/updates/DownloadFolder.h"

namespace fs = std::filesystem;

namespace {
constexpr double pauseLength = 2;  // seconds

// Reads whole files, which must not hold up a frame.
struct FileChecks {
  BackgroundJobs jobs{1};
};

// A blank, "#", "?" or "%" in the name of a file means something else in an address of the web.
std::string Address(const std::string& updateUrl, std::string_view path) {
  const bool isWeb = updateUrl.starts_with("http");
  std::string address = updateUrl + "/";
  for (const unsigned char c : path) {
    const bool isPlain = !isWeb || std::isalnum(c) || std::string_view("/-._~").contains(c);
    address += isPlain ? std::string(1, c) : fmt::format("%{:02X}", c);
  }
  return address;
}
}

AsycFileDownloader::AsycFileDownloader(BundleFileInfo bundleInfo, std::string updateUrl, bool isLimitSpeed)
    : bundleInfo(std::move(bundleInfo)), updateUrl(std::move(updateUrl)), isLimitSpeed(isLimitSpeed) {}

void AsycFileDownloader::Begin() {
  arriving = std::make_shared<Arriving>();
  if (!Open()) {
    arriving->state = LoadState::ERROR;
  } else if (arriving->loaded == bundleInfo.size) {
    Check();
  } else {
    Request();
  }
}

bool AsycFileDownloader::Open() {
  const auto path = DownloadFolder::Partial(bundleInfo.path);
  if (!FileUtils::CreateDirectoryRecursion(DownloadFolder::Temporary(), bundleInfo.path)) return false;
  std::error_code error;
  const auto there = fs::exists(path, error) ? static_cast<int64_t>(fs::file_size(path, error)) : 0;
  // All of it may be there already, if the client ended just then; but only a hash tells.
  const bool isWhole = there == bundleInfo.size && DownloadFolder::CanCheck(bundleInfo);
  if (there >= bundleInfo.size && !isWhole) fs::remove(path, error);
  arriving->loaded = there < bundleInfo.size || isWhole ? there : 0;
  auto& file = arriving->partial;
  file.rdbuf()->pubsetbuf(nullptr, 0);  // what has arrived survives whatever ends the client
  file.open(path, std::ios::binary | std::ios::app);
  return file.is_open();
}

void AsycFileDownloader::Request() {
  silence = {};
  loader = WebRequest(WebAsk{.address = Address(updateUrl, bundleInfo.path),
                             .from = arriving->loaded,
                             .receive = [this, to = arriving](std::string_view bytes) { return Take(*to, bytes); }});
}

Flow AsycFileDownloader::Take(Arriving& to, std::string_view bytes) const {
  to.partial.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
  if (!to.partial) return Flow::Stop;
  to.loaded += static_cast<int64_t>(bytes.size());
  if (to.loaded > bundleInfo.size) return Flow::Stop;
  to.stepLoadedNumber += static_cast<int64_t>(bytes.size());
  if (!isLimitSpeed || to.stepLoadedNumber < AssetUpdateConfig::LimitSpeed) return Flow::GoOn;
  to.stepLoadedNumber = 0;
  to.isPaused = true;
  return Flow::Pause;
}

LoadState AsycFileDownloader::Update() {
  if (!arriving) return LoadState::NONE;
  const double now = TheClock().unscaledTime;
  if (loader.Done()) OnAnswered();
  if (loader && arriving->isPaused) {
    silence = {};
    if (pausedSince == 0) pausedSince = now;
    if (now - pausedSince < pauseLength) return LoadState::PAUSE;
    pausedSince = 0;
    arriving->isPaused = false;
    loader.Resume();
  }
  if (loader && silence.IsTooLong(arriving->loaded)) {
    hasTimedOut = true;
    arriving->state = LoadState::EXCEPTION;
  }

  const LoadState state = arriving->state;
  if (state == LoadState::ERROR || state == LoadState::EXCEPTION) Clear();
  return state;
}

void AsycFileDownloader::OnAnswered() {
  constexpr int noSuchRange = 416;
  const WebRequest answered = std::exchange(loader, {});
  const bool isUseless = arriving->loaded > bundleInfo.size || answered.Status() == noSuchRange ||
                         (answered.Error().empty() && arriving->loaded != bundleInfo.size);
  if (!answered.Error().empty()) Log::Warning("{} does not come: {}", bundleInfo.path, answered.Error());
  if (isUseless) {
    arriving->state = LoadFileErrorSize();
  } else if (!answered.Error().empty()) {
    arriving->state = LoadState::EXCEPTION;
  } else {
    Check();
  }
}

LoadState AsycFileDownloader::LoadFileErrorSize() {
  arriving->partial.close();
  std::error_code error;
  fs::remove(DownloadFolder::Partial(bundleInfo.path), error);
  return LoadState::ERROR;
}

void AsycFileDownloader::Check() {
  arriving->partial.close();
  The<FileChecks>().jobs.Add([info = bundleInfo, to = arriving] {
    const auto partial = DownloadFolder::Partial(info.path);
    std::error_code error;
    if (DownloadFolder::Holds(partial, info)) {
      fs::rename(partial, DownloadFolder::Temporary(info.path), error);
      to->state = error ? LoadState::EXCEPTION : LoadState::SUCCESS;
    } else {
      Log::Error("{} came with other bytes than the list of updates tells", info.path);
      fs::remove(partial, error);
      to->state = LoadState::ERROR;
    }
  });
}

void AsycFileDownloader::Clear() {
  loader.Abort();
  loader = {};
  if (arriving) arriving->partial.close();
}
