#include "features/recruit/video/CommonDownload.h"

#include <filesystem>
#include <fstream>

#include "base/BackgroundJobs.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/WebRequest.h"

namespace fs = std::filesystem;

namespace {
// Reads whole videos, which must not hold up a frame.
struct VideoChecks {
  BackgroundJobs jobs{1};
};

int64_t SizeOf(const std::string& path) {
  std::error_code error;
  const auto size = fs::file_size(path, error);
  return error ? 0 : static_cast<int64_t>(size);
}
}

std::string CommonDownload::GetDownloadPath() {
  const std::string folder = ThePaths().persistent + "/MarlindeVideo";
  std::error_code error;
  fs::create_directories(folder, error);
  return folder;
}

int64_t CommonDownload::TryGetFileSize(const std::string& url, const std::string& aimFilePath) const {
  return StateOf(url) == Downloading ? 1 : SizeOf(aimFilePath);
}

std::optional<CommonDownload::DownloadState> CommonDownload::StateOf(const std::string& url) const {
  const auto known = _downloadCache.find(url);
  return known == _downloadCache.end() ? std::nullopt : std::optional(known->second->downloadState.load());
}

void CommonDownload::Start(const std::string& url, const std::string& downloadFilePath, const std::string& md5) {
  auto& state = _downloadCache[url];
  if (state && state->aimPath != downloadFilePath)
    return Log::Warning("url与文件目标位置不匹配，{}已经下载在{}", url, state->aimPath);
  if (state && state->downloadState == Downloading) return Log::Info("下载中，无需重复下载");
  // What was complete may have been deleted since.
  if (state && state->downloadState == Complete && SizeOf(downloadFilePath) > 0) return;
  state = std::make_shared<State>(downloadFilePath);
  DownloadAction(url, md5, state);
}

void CommonDownload::DownloadAction(const std::string& url, const std::string& md5,
                                    const std::shared_ptr<State>& state) {
  const auto file = std::make_shared<std::ofstream>(state->aimPath, std::ios::binary | std::ios::app);
  if (!*file) {
    state->downloadState = Fail;
    return Log::Warning("{} cannot be written", state->aimPath);
  }
  const auto take = [file](std::string_view bytes) {
    file->write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    return *file ? Flow::GoOn : Flow::Stop;
  };
  WebRequest(WebAsk{.address = url, .from = SizeOf(state->aimPath), .receive = take}, [=](WebRequest& request) {
    constexpr int nothingLeft = 416;
    file->close();
    if (request.Error().empty() || request.Status() == nothingLeft) return Check(md5, state);
    Log::Warning("the video {} does not come: {}", url, request.Error());
    state->downloadState = Fail;
  });
}

void CommonDownload::Check(const std::string& md5, const std::shared_ptr<State>& state) {
  The<VideoChecks>().jobs.Add([=] {
    const auto bytes = ReadFile(state->aimPath);
    const bool isWhole = bytes && Hex(Md5(*bytes)) == md5;
    std::error_code error;
    if (!isWhole) fs::remove(state->aimPath, error);
    state->downloadState = isWhole ? Complete : Fail;
  });
}

Routine CommonDownload::DownloadListener(std::string url, std::string aimPath, std::string md5,
                                         Callback<void(std::string)> callback, Callback<void()> errorCallback) {
  Start(url, aimPath, md5);
  co_await Until([&] { return StateOf(url) != Downloading; });
  if (StateOf(url) == Complete) {
    callback(aimPath);
  } else {
    co_await Seconds(3);
    errorCallback();
  }
}
