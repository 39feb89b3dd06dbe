/*
 * Keeps downloaded pictures as files and decodes pictures away from the calling thread. Read marks
 * a file as used by setting its write time, and CheckClearCache sorts by that time to choose what
 * goes. Write adds to a running sum of bytes and calls the check when that sum is not known yet,
 * is in doubt after a failed write, or is too large. PictureReading hands a read function to a
 * shared job queue and is awaited for the result.
 */
#include "features/social_zone/pictures/PictureCache.h"

#include "base/BackgroundJobs.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"

namespace fs = std::filesystem;

// A digest, since strangers choose the addresses: no two of them share a file.
std::string PictureCache::PathOf(std::string_view url) const { return folder + Hex(Sha256(url)).substr(0, 32); }

bool PictureCache::Has(std::string_view url) const {
  std::error_code error;
  return fs::is_regular_file(PathOf(url), error);
}

Result<Picture> PictureCache::Decode(std::string_view file) {
  constexpr int longest = 4096;
  auto picture = ReadPicture(file);
  if (picture && std::max(picture->width, picture->height) > longest)
    return Failure("a picture of {} x {} is refused", picture->width, picture->height);
  return picture;
}

Result<Picture> PictureCache::Read(std::string_view url) {
  const fs::path path = PathOf(url);
  const auto file = ReadFile(path, largestPicture);
  auto picture = file ? Decode(*file) : std::unexpected(file.error());
  std::error_code error;
  if (picture) {
    fs::last_write_time(path, fs::file_time_type::clock::now(), error);  // was used just now
  } else {
    Log::Warning("[UrlTextureLoader] 加载图片本地图片:{}出错删除缓存", path.string());
    fs::remove(path, error);
  }
  return picture;
}

void PictureCache::Write(std::string_view url, std::string_view file) {
  const auto written = WriteFile(PathOf(url), file);
  if (!written) Log::Warning("{}", written.error());
  bool isFull = !written;
  {
    // Held only for the sum: CheckClearCache takes the same mutex, which a thread must not lock
    // twice.
    const std::lock_guard hold(lock);
    bytes += file.size();
    // The first write counts the folder, as files of earlier runs are not in the sum yet.
    isFull = isFull || !std::exchange(isCounted, true) || bytes > largestFolder;
  }
  if (isFull) CheckClearCache();
}

void PictureCache::CheckClearCache() {
  struct Kept {
    fs::path path;
    fs::file_time_type used;
    size_t size;
  };
  const std::lock_guard hold(lock);
  std::error_code error;
  std::vector<Kept> files;
  for (const auto& entry : fs::directory_iterator(folder, error))
    if (entry.is_regular_file(error))
      files.push_back({entry.path(), entry.last_write_time(error), entry.file_size(error)});
  std::ranges::sort(files, std::greater(), &Kept::used);
  size_t total = 0;
  for (const Kept& file : files) total += file.size;
  const bool isTooLarge = total > largestFolder;
  bytes = 0;
  for (size_t i = 0; i < files.size(); ++i) {
    // 70 files of 1 MiB exceed the 64 MiB, so the newest 32 stay. Going down to half leaves room
    // for more writes before the next clearing.
    const bool stays = !isTooLarge || (i < CACHE_DELTE_TO && bytes + files[i].size <= largestFolder / 2);
    if (stays) bytes += files[i].size;
    if (!stays) fs::remove(files[i].path, error);
  }
}

namespace {
struct PictureReader {
  BackgroundJobs jobs;
};
}

PictureReading::PictureReading(std::function<Result<Picture>()> read) {
  // The job shares the state, so it can finish after this object is gone.
  The<PictureReader>().jobs.Add([state = state, read = std::move(read)] {
    try {
      state->picture = read();
    } catch (const std::exception& error) {
      // Without this an exception would skip isDone, and the waiter would never go on.
      state->picture = std::unexpected(error.what());
    }
    // Set last: whoever sees it true may take the picture.
    state->isDone = true;
  });
}
