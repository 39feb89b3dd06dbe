#pragma once
#include <atomic>
#include <mutex>

#include "engine/device/Picture.h"

// Pictures of the web as files on this device, each found by its address. Any thread may use it; when the folder has
// grown too large, those that were not shown for the longest time go.
class PictureCache {
 public:
  static constexpr size_t CACHE_DELTE_TO = 100, largestPicture = 8 << 20, largestFolder = 64 << 20;  // files; bytes

  explicit PictureCache(std::string folder) : folder(std::move(folder)) {}

  std::string PathOf(std::string_view url) const;
  bool Has(std::string_view url) const;
  Result<Picture> Read(std::string_view url);  // a damaged file is deleted
  void Write(std::string_view url, std::string_view file);
  void CheckClearCache();

  static Result<Picture> Decode(std::string_view file);  // no larger than a screen could need

 private:
  const std::string folder;
  std::mutex lock;
  size_t bytes = 0;  // in the folder, once it was counted
  bool isCounted = false;
};

// A picture that is decoded on a thread of its own: `const auto picture = co_await PictureReading(read);`
class PictureReading {
 public:
  explicit PictureReading(std::function<Result<Picture>()> read);
  bool Done() const { return state->isDone; }
  Result<Picture> Take() const { return std::move(state->picture); }

 private:
  struct State {
    std::atomic<bool> isDone = false;
    Result<Picture> picture = Failure("not read");
  };
  std::shared_ptr<State> state = std::make_shared<State>();
};
