#pragma once
#include "engine/device/WebRequest.h"
#include "startup/updates/BundleFileInfo.h"
#include "startup/updates/Silence.h"

enum class LoadState : int32_t { NONE, LOADING, PAUSE, SUCCESS, ERROR, EXCEPTION, STOP };

// Fetches one file into the temporary folder and goes on where an earlier attempt ended. What arrives is only taken for
// the file if it has the size and the hash that the manifest gives.
class AsycFileDownloader {
 public:
  AsycFileDownloader(BundleFileInfo bundleInfo, std::string updateUrl, bool isLimitSpeed = false);
  ~AsycFileDownloader() { Clear(); }

  void Begin();
  LoadState Update();  // each frame
  void Clear();        // ends it; what has arrived stays for the next attempt

  const BundleFileInfo& GetBundleInfo() const { return bundleInfo; }
  int64_t GetLoadedSize() const { return arriving ? arriving->loaded.load() : 0; }
  bool HasTimedOut() const { return hasTimedOut; }

 private:
  // What the thread of the request and that of the check see too.
  struct Arriving {
    std::ofstream partial;
    std::atomic<int64_t> loaded = 0;
    std::atomic<LoadState> state = LoadState::LOADING;
    std::atomic<bool> isPaused = false;
    int64_t stepLoadedNumber = 0;  // since the last pause
  };

  bool Open();
  void Request();
  Flow Take(Arriving& to, std::string_view bytes) const;
  void OnAnswered();
  void Check();
  LoadState LoadFileErrorSize();

  const BundleFileInfo bundleInfo;
  const std::string updateUrl;
  const bool isLimitSpeed;
  std::shared_ptr<Arriving> arriving;
  WebRequest loader;
  Silence silence;
  bool hasTimedOut = false;
  double pausedSince = 0;
};
