/*
 * Keeps one download task per address and moves files between disk, gzip form and server. A
 * download is created first and begun by a second call with the same address; its task stays in
 * the map until it is removed. Uploading and converting are static and share nothing with the
 * tasks.
 */
#include "battle/replays/files/CDNFileTool.h"

#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "network/http/HttpUtil.h"

std::string CDNFileTool::GetTemporaryCachePath() {
  const std::string folder = ThePaths().cache + "/MarlindeFile";
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  return folder;
}

std::string CDNFileTool::CachedPathOf(std::string_view url) {
  // "a/b.gz?v=2" gives "b.gz". Without a slash, `rfind` gives npos, and npos + 1 is 0, so the
  // whole path is the name.
  const std::string_view path = url.substr(0, url.find_first_of("?#")), name = path.substr(path.rfind('/') + 1);
  // A missing name, or one of dots alone such as "..", would point at a folder; a zero byte would
  // end the path early in C file functions.
  const bool isPlainName = name.find_first_not_of('.') != name.npos && !name.contains('\0');
  return isPlainName ? fmt::format("{}/{}", GetTemporaryCachePath(), name) : "";
}

void CDNFileTool::ClearAllCache(const std::string& cachePath) {
  std::error_code ignored;
  if (std::filesystem::is_directory(cachePath, ignored)) std::filesystem::remove(cachePath, ignored);
}

void CDNFileTool::CreateDownloadTask(const std::string& url, const std::string& targetPath,
                                     CDNDownLoad::Report report) {
  // An address that is already known keeps its first task, path and report, and the new ones are
  // dropped. The task is built inside the map because it can be neither copied nor moved, and its
  // address there stays fixed for the request's handler.
  const auto [task, isNew] = _downloadCache.try_emplace(url, std::move(report));
  // Ready may report at once, and the report may remove the task, so nothing touches it
  // afterwards.
  if (isNew) task->second.Ready(url, targetPath);
}

void CDNFileTool::BeginDownloadTask(const std::string& url) {
  // An address without a task is passed over, with no report.
  if (const auto task = _downloadCache.find(url); task != _downloadCache.end()) task->second.Download();
}

DownloadState CDNFileTool::GetDownloadState(const std::string& url) const {
  const auto task = _downloadCache.find(url);
  return task == _downloadCache.end() ? DownloadState::None : task->second.State();
}

void CDNFileTool::Upload(const std::string& uploadUrl, const std::string& uploadSign, const std::string& uploadFilePath,
                         std::function<void(bool)> report) {
  Result<std::string> bytes = ReadFile(uploadFilePath);
  // An unreadable file is reported before this call returns; otherwise the report waits for the
  // server's answer.
  if (!bytes) return report(false);
  WebRequest({.address = HttpUtil::GetUri(uploadUrl),
              .method = "PUT",
              .headers = {{"Authorization", uploadSign}},
              .body = std::move(*bytes)},
             [report](WebRequest& answer) { report(answer.Error().empty()); });
}

static bool ConvertFile(const std::string& from, const std::string& to, Result<std::string> convert(std::string_view)) {
  const Result<std::string> source = ReadFile(from);
  if (!source) {
    Log::Error("File Not Exits:{}", from);
    return false;
  }
  const Result<std::string> converted = convert(*source);
  // A failed conversion writes nothing and hands its error on, so one log line serves both steps.
  const Result<> done = converted ? WriteFile(to, *converted) : std::unexpected(converted.error());
  if (!done) Log::Error("Compress Files Filed.{}", done.error());
  return done.has_value();
}

bool CDNFileTool::CompressFiles(const std::string& filePath, const std::string& zipFilePath) {
  return ConvertFile(filePath, zipFilePath, [](std::string_view bytes) -> Result<std::string> { return Gzip(bytes); });
}

bool CDNFileTool::DeCompressFile(const std::string& zipPath, const std::string& deCompressFilePath) {
  return ConvertFile(zipPath, deCompressFilePath, [](std::string_view bytes) { return Gunzip(bytes); });
}
