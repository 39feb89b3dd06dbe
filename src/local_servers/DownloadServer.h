#pragma once
#include <atomic>
#include <filesystem>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

// A download server on this machine: it sends the files of a folder, or what is left of them from some byte on.
// Works on threads of its own.
class DownloadServer {
 public:
  explicit DownloadServer(std::filesystem::path folder, int port = 0);  // 0: any free one
  ~DownloadServer();
  DownloadServer(const DownloadServer&) = delete;

  int Port() const { return port; }
  std::string Address() const;

  // How it treats its clients.
  std::atomic<bool> isStalled = false;      // sends nothing more
  std::atomic<size_t> stallsAt = SIZE_MAX;  // nor anything of a file once it has come so far
  std::atomic<int> pause = 0;               // microseconds before each 16 KB
  std::atomic<bool> ignoresRanges = false;  // always sends whole files

  struct Asked {
    std::string path;
    int64_t from = 0;
  };
  std::vector<Asked> Requests() const;  // of files that it has
  void Forget();

 private:
  struct Http;
  void Note(std::string path, int64_t from);

  const std::filesystem::path folder;
  int port;
  std::unique_ptr<Http> http;
  mutable std::mutex lock;
  std::vector<Asked> requests;
};
