/*
 * Takes one download from address to file. Ready checks and keeps the address and path, Download
 * sends the request, and Store writes the answer. Each way out passes through Finish, which sets
 * the state and reports it.
 */
#include "battle/replays/files/CDNDownLoad.h"

#include "battle/replays/files/CDNPacketReader.h"
#include "engine/device/Files.h"

CDNDownLoad::~CDNDownLoad() {
  // The answer handler holds `this`, so a running request must not outlive the task.
  if (curState == DownloadState::Downloading) request.Abort();
}

void CDNDownLoad::Ready(std::string url, std::string path) {
  if (path.empty() || !(url.starts_with("http://") || url.starts_with("https://"))) return Finish(DownloadState::Fail);
  downloadUrl = std::move(url);
  downloadFilePath = std::move(path);
  curState = DownloadState::Ready;
}

void CDNDownLoad::Download() {
  // After completion this reports success and the same path again, without a new request.
  if (curState != DownloadState::Ready) return Finish(curState);
  curState = DownloadState::Downloading;
  request = WebRequest({.address = downloadUrl, .limit = CDNPacketReader::mostBytes},
                       [this](WebRequest& answer) { Store(answer); });
}

void CDNDownLoad::Store(const WebRequest& answer) {
  constexpr int64_t ticksOfMillisecond = 10'000;
  std::error_code ignored;
  std::string path = downloadFilePath, fault = answer.Error();
  if (std::filesystem::exists(path, ignored)) {
    // A taken name gets a space and the time in ticks: 5 ms gives " 50000". The report carries
    // this changed path.
    path += fmt::format(" {}", TheClock().UnixMilliseconds() * ticksOfMillisecond);
  }
  if (fault.empty()) {
    if (const Result<> written = WriteFile(path, answer.Bytes()); !written) fault = written.error();
  }
  if (!fault.empty()) {
    Log::Error("DownLoad File Filed.{}", fault);
    return Finish(DownloadState::Fail);
  }
  downloadCompleteFilePath = path;
  Finish(DownloadState::Complete);
}

// The report may destroy this task.
void CDNDownLoad::Finish(DownloadState state) {
  curState = state;
  // Function and path are copied, since the members may be gone while the call still runs.
  if (const Report told = report) told(state == DownloadState::Complete, std::string(downloadCompleteFilePath));
}
