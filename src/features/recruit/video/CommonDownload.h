#pragma once
#include <atomic>
#include <map>
#include <memory>
#include <string>

#include "base/Callback.h"
#include "engine/routines/Routine.h"
#include "framework/core/Singleton_Plano.h"

// Fetches videos, which are no part of the game's resources, and goes on where an earlier attempt ended. A file is only
// taken for the video if it has the digest that the table gives.
class CommonDownload : public Singleton_Plano<CommonDownload> {
 public:
  enum class DownloadState { Downloading, Complete, Fail };
  using enum DownloadState;

  void Start(const std::string& url, const std::string& downloadFilePath, const std::string& md5);
  std::optional<DownloadState> StateOf(const std::string& url) const;  // none for what was never asked for
  // For the caller to run: tells of the end. A failure is told a while later, since who hears it often tries again.
  Routine DownloadListener(std::string url, std::string aimPath, std::string md5, Callback<void(std::string)> callback,
                           Callback<void()> errorCallback);

  static std::string GetDownloadPath();                                                  // the folder of all videos
  int64_t TryGetFileSize(const std::string& url, const std::string& aimFilePath) const;  // 1 while it is on its way

 private:
  struct State {
    std::string aimPath;
    std::atomic<DownloadState> downloadState = DownloadState::Downloading;
  };
  static void DownloadAction(const std::string& url, const std::string& md5, const std::shared_ptr<State>& state);
  static void Check(const std::string& md5, const std::shared_ptr<State>& state);

  std::map<std::string, std::shared_ptr<State>> _downloadCache;
};
