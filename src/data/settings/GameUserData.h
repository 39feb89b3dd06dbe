#pragma once
#include <map>
#include <string>
#include <vector>

#include "protocol/login.h"

// The account that logged in, its servers and the role that plays; and what is remembered of accounts.
class GameUserData {
 public:
  using Roles = std::vector<msg::Ref<msg::MyServer>>;
  using Servers = std::vector<msg::Ref<msg::Server>>;

  // Of this login.
  struct Login {
    std::string userName{}, loginKey{}, sdkUserId{}, sessionKey{};
    int loginType = 0;
    std::vector<msg::Ref<msg::ServerRegion>> allServerRegions{};
    Servers allServer{}, myServer{}, recommondServerList{};
    Roles myServerInfoList{};                     // the role that the server page shows, one for each server
    std::map<int64_t, Roles> serverPlayerList{};  // all roles by their server, the last played first
    int platformPlayerMax = 1;                    // roles on one server
    int recommondServer = 0;
    msg::Ref<msg::Server> choosedServerInfo{};
    bool createPlayerflag = false;  // the next login makes a new role
    int64_t playerId = 0;           // the chosen role; 0: none
    bool isFirstCreated = false;    // this login made it
    bool isVip = false, quickPlayCacheRejected = false, hasConnect = false;
    std::string authCode{};
  } login;
  bool isClassicServer = false;

  void Reset();  // on the way back to the login; the chosen server and role stay

  void SetServerList(const msg::SCGetServerList& list);
  msg::Ref<msg::Server> FindServer(int64_t globalId) const;
  void ChooseServer(msg::Ref<msg::Server> server);
  Roles UsableRoles(int64_t serverGlobalId) const;  // neither deleted nor being so
  bool IsOldPlayer() const;                         // has played on the chosen server

  // Remembered on this device; passwords in the protected store.
  static std::string UserNameCache();
  static void SetUserNameCache(const std::string& value);
  static std::string PassWordCache();
  static void SetPassWordCache(const std::string& value);
  static std::string QuickPlayUserNameCache();
  static void SetQuickPlayUserNameCache(const std::string& value);
  static std::string QuickPlayPasswordCache();
  static void SetQuickPlayPasswordCache(const std::string& value);
  static std::string LangCache();
  static void SetLangCache(const std::string& value);
  static bool CanBindQuickPlayAccount();
  void SaveIsClassicServer() const;
  void SetIsClassicServer();  // as it was saved
};

GameUserData& Account();
