/*
 * Appends log text to a file named after the current hour and copies that file on request. The
 * constructor makes both folders and then clears out old files; if a folder cannot be made, isInit
 * stays false and later writes and copies do nothing.
 */
#include "framework/log/LogFile.h"

#include "base/Log.h"
#include "engine/device/Paths.h"
#include "framework/storage/FileUtils.h"
#include "framework/time/ServerTimerTool.h"

namespace fs = std::filesystem;

static std::string Now(std::string_view pattern) {
  return Date::FromUnix(ServerTimerTool::ClientJavaTime()).Text(pattern);
}

LogFile::LogFile()
    : currentDirPath(ThePaths().cache + "/LogFile/"), currentUploadDir(ThePaths().cache + "/LogFile2Up/") {
  std::error_code error;
  fs::create_directories(currentDirPath, error);
  if (!error) fs::create_directories(currentUploadDir, error);
  isInit = !error;
  if (isInit) {
    DirectoryClean();
  } else {
    Log::Error("Exception When Initialize \n{}", error.message());
  }
}

void LogFile::DirectoryClean() {
  constexpr size_t maxFiles = 10;
  std::error_code error;
  std::vector<fs::path> hours;
  for (fs::directory_iterator entry(currentDirPath, error), end; !error && entry != end; entry.increment(error)) {
    hours.push_back(entry->path());
  }
  // Names of the form yyyyMMddHH sort by age, so with 12 files the loop removes the two oldest, at
  // 0 and 1. Adding maxFiles on the left avoids an unsigned underflow when there are fewer than
  // ten.
  std::ranges::sort(hours);
  for (size_t i = 0; i + maxFiles < hours.size(); ++i) fs::remove(hours[i], error);
  FileUtils::DeleteAllChildFiles(currentUploadDir);
}

void LogFile::WriteToLogFile(std::string_view lines) {
  if (!isInit) return;
  currentFileName = currentDirPath + Now("yyyyMMddHH");
  std::ofstream file(currentFileName, std::ios::binary | std::ios::app);
  file.write(lines.data(), static_cast<std::streamsize>(lines.size()));
  // Only the first failure is logged, since the exchange gives true from then on; a failed open
  // ends up here too.
  if (file.flush() || std::exchange(isLogError, true)) return;
  Log::Error("Exception When (LogFile::WriteToLogFile) +\n{}", std::strerror(errno));
}

std::optional<std::string> LogFile::GetUploadFile() const {
  if (!isInit) return {};
  const auto copy = currentUploadDir + Now("yyyyMMddHHmmssfff") + "_2up";
  std::error_code error;
  // Before the first write currentFileName is empty, so the copy fails and the result is empty.
  fs::copy_file(currentFileName, copy, fs::copy_options::overwrite_existing, error);
  return error ? std::nullopt : std::optional(copy);
}
