#pragma once
#include <httplib.h>

#include "base/The.h"

// A server of the kind that the game talks to, on a free port of this machine.
template <class Server>
class Loopback {
 public:
  template <class... A>
  explicit Loopback(const char* scheme, A... arguments) : server(arguments...) {
    address = fmt::format("{}://127.0.0.1:{}", scheme, server.bind_to_any_port("127.0.0.1"));
    server.set_keep_alive_timeout(patience);
    server.set_read_timeout(patience);
    thread = std::thread([this] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  ~Loopback() {
    EndRun();  // closes the connections that the server would wait for
    server.stop();
    thread.join();
  }
  Server server;
  std::string address;

 private:
  static constexpr int patience = 60;  // seconds; on a busy machine a request comes long after its connection
  std::thread thread;
};
