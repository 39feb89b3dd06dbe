#pragma once
#include "engine/device/WebRequest.h"

enum class DownloadState { None, Ready, Downloading, Complete, Fail };

// Fetches one file, and never writes over another. It reports on the main thread, unless it is destroyed first.
class CDNDownLoad {
 public:
  using Report = std::function<void(bool success, const std::string& writtenPath)>;

  explicit CDNDownLoad(Report report) : report(std::move(report)) {}
  CDNDownLoad(const CDNDownLoad&) = delete;
  ~CDNDownLoad();

  void Ready(std::string url, std::string path);  // fails at once without either, or for what is not on the web
  void Download();                                // one that is not ready only reports how it stands
  DownloadState State() const { return curState; }

 private:
  void Store(const WebRequest& answer);
  void Finish(DownloadState state);

  Report report;
  std::string downloadUrl, downloadFilePath, downloadCompleteFilePath;
  WebRequest request;
  DownloadState curState = DownloadState::None;
};
