#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>

// Takes files that clients put on it, and keeps them as long as it lives, or longer in a folder. Everybody may read
// them: what follows a "!" in an address asks for another size, which is all the same here. Works on threads of its
// own.
class UploadServer {
 public:
  UploadServer();
  ~UploadServer();
  UploadServer(const UploadServer&) = delete;

  // Where a client may put a file, with the word that it has to show: "http://127.0.0.1:5000/log?sign=word".
  std::string PlaceFor(const std::string& name) const;
  std::string AddressOf(const std::string& name) const;
  std::map<std::string, std::string> Files() const;
  std::function<std::string(const std::string& name)> paint;  // makes a file that nobody has put there, or ""
  std::filesystem::path folder;                               // none: nothing lasts

 private:
  std::filesystem::path PathOf(const std::string& name) const;

  struct Http;
  int port = 0;
  std::unique_ptr<Http> http;
  mutable std::mutex lock;
  std::map<std::string, std::string> files;
};
