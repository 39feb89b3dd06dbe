/*
 * Puts files below a base folder, making the folders in between on the way. Writing, copying and
 * moving pass through CreateDirectoryRecursion, which refuses a target that leads out of the base
 * before a folder is made, and only then touch the file. The file system's failures are taken as
 * std::error_code.
 */
#include "framework/storage/FileUtils.h"

#include "base/Errors.h"
#include "base/Format.h"
#include "base/Log.h"
#include "engine/device/Files.h"

namespace fs = std::filesystem;

namespace {
bool IsBelow(const fs::path& path, const fs::path& folder) {
  // Compares whole path elements, so "/data/ab" is not below "/data/a" although the text begins
  // alike. A folder counts as below itself.
  return std::mismatch(folder.begin(), folder.end(), path.begin(), path.end()).first == folder.end();
}

bool CopyOrMove(const std::string& source, const std::string& basePath, const std::string& target, auto&& action) {
  if (!FileUtils::CreateDirectoryRecursion(basePath, target)) return false;
  std::error_code error;
  action(source, basePath + "/" + target, error);
  if (error) Log::Error("File copy failed: {}/{}", basePath, target);
  return !error;
}
}

bool FileUtils::IsInside(std::string_view target) {
  const fs::path path(target);
  // Elements are compared, not text: "a..b/c" passes, while "a/../b" is refused even though it
  // would stay inside.
  return !target.empty() && path.is_relative() && std::ranges::find(path, "..") == path.end() && !target.contains('\0');
}

bool FileUtils::CreateDirectoryRecursion(const std::string& basePath, const std::string& target) {
  std::error_code error;
  const fs::path base = fs::weakly_canonical(basePath, error);
  // Links are resolved before the last element is cut off, so a target that is itself a link is
  // judged by where it points. "a/b.txt" makes the folder "a".
  const fs::path folder = fs::weakly_canonical(fs::path(basePath) / target, error).parent_path();
  if (!IsInside(target) || error || !IsBelow(folder, base)) {
    Log::Error("{} leads out of {}", target, basePath);
    return false;
  }
  // Also returns false for a folder that was already there, so the error code decides.
  fs::create_directories(folder, error);
  return !error;
}

bool FileUtils::WriteFileRecursion(const std::string& basePath, const std::string& target, std::string_view data) {
  std::error_code error;
  // Without this check, create_directories would make the missing base folder too.
  if (!fs::is_directory(basePath, error)) {
    Log::Error("Target file base dir lost");
    return false;
  }
  if (CreateDirectoryRecursion(basePath, target) && WriteFile(basePath + "/" + target, data)) return true;
  Log::Error("File write failed: {}/{}", basePath, target);
  return false;
}

bool FileUtils::CopyFileRecursion(const std::string& source, const std::string& basePath, const std::string& target) {
  return CheckFile(source, basePath) &&
         CopyOrMove(source, basePath, target, [](const auto& from, const auto& to, auto& error) {
           fs::copy_file(from, to, fs::copy_options::overwrite_existing, error);
         });
}

bool FileUtils::MoveFileRecursion(const std::string& source, const std::string& basePath, const std::string& target) {
  if (!CheckFile(source, basePath)) {
    throw InvalidOperation(fmt::format("move file: {} --> {}/{} has error occur", source, basePath, target));
  }
  return CopyOrMove(source, basePath, target, [](const auto& from, const auto& to, auto& error) {
    fs::rename(from, to, error);
    // A rename cannot cross file systems, so the file is copied there instead, and the source goes
    // only after the copy succeeded.
    if (error != std::errc::cross_device_link) return;
    fs::copy_file(from, to, fs::copy_options::overwrite_existing, error);
    if (!error) fs::remove(from, error);
  });
}

bool FileUtils::CheckFile(const std::string& source, const std::string& targetOrPath) {
  std::error_code error;
  if (!fs::is_regular_file(source, error)) {
    Log::Error("Source file lost: {}", source);
    return false;
  }
  if (!fs::exists(targetOrPath, error)) {
    Log::Error("Target file or dir lost: {}", targetOrPath);
    return false;
  }
  return true;
}

void FileUtils::DeleteAllChildFiles(const std::string& path, const ExcludeHandler& excludeHandler) {
  std::error_code error;
  // The increment overwrites a removal's error, so one stubborn entry does not end the loop; a
  // failed listing does.
  for (fs::directory_iterator entry(path, error), end; !error && entry != end; entry.increment(error)) {
    // is_directory follows links, so a link to a folder is sorted out here: the handler is asked
    // about it as about a file.
    if (entry->is_directory() && !entry->is_symlink()) {
      fs::remove_all(*entry, error);
    } else if (!excludeHandler || !excludeHandler(entry->path().string())) {
      fs::remove(*entry, error);
    }
  }
}

std::string FileUtils::CorrectPath(const std::string& path) { return fs::path(path).make_preferred().string(); }

std::string FileUtils::GetSizeString(int64_t size) {
  constexpr double kilo = 1024, mega = kilo * kilo;
  const auto bytes = static_cast<double>(size);
  // 1536 gives "1.50K" and 1023 gives "1023B".
  if (bytes >= mega) return text::Format("{0:F2}M", bytes / mega);
  if (bytes >= kilo) return text::Format("{0:F2}K", bytes / kilo);
  return text::Format("{0}B", size);
}
