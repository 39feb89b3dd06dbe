#include "local_servers/DownloadServer.h"

#include <httplib.h>

#include <thread>

namespace fs = std::filesystem;
using namespace std::chrono_literals;

struct DownloadServer::Http {
  httplib::Server server;
  std::atomic<bool> isEnding = false;
  std::thread thread;
};

DownloadServer::DownloadServer(fs::path folder, int wanted) : folder(std::move(folder)), http(new Http) {
  auto& server = http->server;
  server.set_keep_alive_max_count(1);  // its end waits for no idle connection,
  server.set_keep_alive_timeout(60);   // so it can wait long for the request of a client on a busy machine
  server.new_task_queue = [] { return new httplib::ThreadPool(8); };  // as many as a client connects at once
  server.Get("/(.+)", [this](const httplib::Request& request, httplib::Response& response) {
    const std::string path = request.matches[1];
    const fs::path file = this->folder / path;
    std::error_code error;
    if (path.contains("..") || !fs::is_regular_file(file, error)) {
      response.status = 404;
      return;
    }
    Note(path, request.ranges.empty() ? 0 : request.ranges[0].first);
    if (ignoresRanges) const_cast<httplib::Request&>(request).ranges.clear();
    const auto source = std::make_shared<std::ifstream>(file, std::ios::binary);
    response.set_content_provider(
        fs::file_size(file), "application/octet-stream",
        [this, source](size_t from, size_t left, httplib::DataSink& to) {
          while ((isStalled || from >= stallsAt) && !http->isEnding) std::this_thread::sleep_for(1ms);
          std::this_thread::sleep_for(std::chrono::microseconds(pause));
          std::array<char, 16 << 10> piece;
          source->seekg(static_cast<std::streamoff>(from));
          source->read(piece.data(), static_cast<std::streamsize>(std::min(left, piece.size())));
          return !http->isEnding && source->gcount() > 0 && to.write(piece.data(), source->gcount());
        });
  });
  port = wanted ? wanted : server.bind_to_any_port("127.0.0.1");
  if (wanted && !server.bind_to_port("127.0.0.1", wanted)) {
    throw std::runtime_error("port " + std::to_string(wanted) + " is taken");
  }
  http->thread = std::thread([&server] { server.listen_after_bind(); });
  while (!server.is_running()) std::this_thread::sleep_for(1ms);
}

DownloadServer::~DownloadServer() {
  http->isEnding = true;
  http->server.stop();
  http->thread.join();
}

std::string DownloadServer::Address() const { return "http://127.0.0.1:" + std::to_string(port); }

void DownloadServer::Note(std::string path, int64_t from) {
  const std::lock_guard hold(lock);
  requests.push_back({std::move(path), std::max<int64_t>(from, 0)});
}

std::vector<DownloadServer::Asked> DownloadServer::Requests() const {
  const std::lock_guard hold(lock);
  return requests;
}

void DownloadServer::Forget() {
  const std::lock_guard hold(lock);
  requests.clear();
}
