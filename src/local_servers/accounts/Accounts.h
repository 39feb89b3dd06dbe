#pragma once
#include <filesystem>
#include <mutex>

#include "base/Result.h"
#include "protocol/login.h"

// The accounts of the local servers and their roles. Passwords are known by their digests only. For any thread.
class Accounts {
 public:
  static constexpr int rolesPerServer = 3;
  static constexpr int64_t timeToDelete = 72 * 3'600'000;  // milliseconds

  // Without a file they last as long as this does. The salt is the one that the client has.
  explicit Accounts(std::filesystem::path file = {}, std::string salt = {});

  Result<> Register(const std::string& name, const std::string& password);
  struct Guest {
    std::string name, password;  // none where the player has chosen one
  };
  Guest GuestOf(const std::string& deviceId);
  Result<> Bind(const std::string& guestName, const std::string& password, const std::string& deviceId);

  Result<std::string> LogIn(const std::string& name, const std::string& digest);  // the key for the calls below
  std::vector<msg::MyServer> RolesOf(const std::string& name);

  // The role that enters a server, which is made if `pid` is 0. It has no name until it is given one.
  Result<msg::MyServer> Enter(const std::string& name, const std::string& key, int64_t serverId, int64_t pid);
  void AddRole(const std::string& name, msg::MyServer role);
  void Describe(int64_t pid, const std::string& roleName, int level, int64_t fightPower);
  Result<msg::MyServer> Delete(const std::string& name, const std::string& key, int64_t pid, bool deletes);

 private:
  struct Account {
    std::string digest{}, key{};
    std::string deviceId{};  // of one that began as a guest
    bool isBound = false;
    std::vector<msg::MyServer> roles{};
  };

  std::string Digest(const std::string& name, const std::string& password) const;
  Result<Account*> LoggedIn(const std::string& name, const std::string& key);
  void Load();
  void Save() const;

  const std::filesystem::path file;
  const std::string salt;
  std::mutex lock;
  std::map<std::string, Account> accounts;  // by name in lower case
  int64_t lastPid = 1000;
};
