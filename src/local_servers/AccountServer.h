#pragma once
#include <memory>
#include <mutex>
#include <string>
#include <vector>

// An account server on this machine: lets every account in, says that nothing is newer than what the client has, and
// knows one game server. Works on threads of its own.
class AccountServer {
 public:
  explicit AccountServer(int gamePort, int port = 0);  // 0: any free one
  ~AccountServer();
  AccountServer(const AccountServer&) = delete;

  int Port() const { return port; }
  std::string Address() const { return fmt::format("http://127.0.0.1:{}", port); }

  // In place of its own answer to a command, as JSON; refused with a message where `refusal` says why.
  void Answer(const std::string& command, std::string data, std::string refusal = "");
  std::vector<std::string> Commands() const;  // that came

 private:
  struct Http;
  struct Reply {
    std::string data, refusal;
  };
  std::string ReplyTo(const std::string& command);

  int port;
  std::unique_ptr<Http> http;
  mutable std::mutex lock;
  std::map<std::string, Reply> replies;
  std::vector<std::string> commands;
};
