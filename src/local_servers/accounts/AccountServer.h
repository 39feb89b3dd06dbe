#pragma once
#include <filesystem>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "local_servers/accounts/PurchaseService.h"

class Accounts;

// An account server on this machine: makes accounts and lets them in, tells the versions and the game servers, and
// deletes roles. Purchases of the store are checked there too. Works on threads of its own.
class AccountServer {
 public:
  struct Offer {
    int gamePort = 0;
    std::string updates{};             // the address of a download server; without one nothing is newer than the client
    int version = 0;                   // of what is there
    std::filesystem::path comments{};  // the file of what players say over cutscenes; without one it is soon forgotten
  };
  AccountServer(Accounts& accounts, Offer offer);
  ~AccountServer();
  AccountServer(const AccountServer&) = delete;

  std::string Address() const { return fmt::format("http://127.0.0.1:{}", port); }

  // The whole body in place of its own answer to a command; "" for its own again.
  void Answer(const std::string& command, std::string body);
  void Refuse(const std::string& command, const std::string& message);
  std::vector<std::string> Commands() const;  // that came

 private:
  struct Http;
  std::string ReplyTo(const std::string& command, const std::string& body);

  int port;
  std::unique_ptr<Http> http;
  mutable std::mutex lock;
  std::map<std::string, std::string> told;
  std::vector<std::string> commands;
  PurchaseService purchases;
};
