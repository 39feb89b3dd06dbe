/*
 * Runs an HTTP server on a free loopback port that stores what clients PUT under a name and hands
 * it back on GET. Both handlers run on the HTTP server's own threads and share the map of files
 * under one lock; a folder, where one is set, backs that map on disk. The constructor returns once
 * the server is running, and the destructor stops it before joining its thread.
 */
#include "local_servers/UploadServer.h"

#include <httplib.h>

#include <thread>

#include "engine/device/Files.h"

static constexpr const char* word = "ahoy";

struct UploadServer::Http {
  httplib::Server server;
  std::thread thread;
};

UploadServer::UploadServer() : http(new Http) {
  auto& server = http->server;
  server.set_keep_alive_max_count(1);
  server.set_keep_alive_timeout(60);  // on a busy machine a request comes long after its connection
  server.Put("/(.+)", [this](const httplib::Request& request, httplib::Response& response) {
    if (request.get_header_value("Authorization") != word) {
      response.status = 403;
      return;
    }
    const std::lock_guard hold(lock);
    const std::string name = request.matches[1];
    files[name] = request.body;
    if (const auto path = PathOf(name); !path.empty() && !WriteFile(path, request.body)) response.status = 500;
  });
  // The group ends at the first "!", so "/face.png!200" looks up "face.png".
  server.Get("/([^!]+).*", [this](const httplib::Request& request, httplib::Response& response) {
    const std::lock_guard hold(lock);
    const std::string name = request.matches[1];
    if (!files.contains(name)) {
      // Memory comes first, then the folder, then paint. An empty result is not stored, so a later
      // request tries again.
      std::string made = ReadFile(PathOf(name)).value_or("");
      if (made.empty() && paint) made = paint(name);
      if (!made.empty()) files[name] = std::move(made);
    }
    const auto file = files.find(name);
    if (file == files.end()) {
      response.status = 404;
    } else {
      response.set_content(file->second, "application/octet-stream");
    }
  });
  port = server.bind_to_any_port("127.0.0.1");
  http->thread = std::thread([&server] { server.listen_after_bind(); });
  while (!server.is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

UploadServer::~UploadServer() {
  http->server.stop();
  http->thread.join();
}

// Only what lies in the folder itself.
std::filesystem::path UploadServer::PathOf(const std::string& name) const {
  // "a/b" differs from its own filename and ".x" begins with a dot: both get an empty path and
  // stay in memory only.
  const bool isPlain = !name.starts_with('.') && std::filesystem::path(name).filename() == name;
  return folder.empty() || !isPlain ? std::filesystem::path() : folder / name;
}

std::string UploadServer::AddressOf(const std::string& name) const {
  return "http://127.0.0.1:" + std::to_string(port) + "/" + name;
}
std::string UploadServer::PlaceFor(const std::string& name) const { return AddressOf(name) + "?sign=" + word; }

std::map<std::string, std::string> UploadServer::Files() const {
  const std::lock_guard hold(lock);
  return files;
}
