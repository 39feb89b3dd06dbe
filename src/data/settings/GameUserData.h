#pragma once
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/login.h"

struct PlayerServerRole {
  msg::Ref<msg::MyServer> serverInfo;
};

// The account that logged in, its servers and the role that plays; and what is remembered of accounts.
class GameUserData {
 public:
  using Role = msg::Ref<msg::MyServer>;
  using Roles = std::vector<Role>;
  using Servers = std::vector<msg::Ref<msg::Server>>;
  using Regions = std::vector<msg::Ref<msg::ServerRegion>>;

  // Forgotten on the way back to the login.
  struct Login {
    std::string userName{}, loginKey{}, sdkUserId{}, sessionKey{};
    int loginType = 0;
    bool createPlayerflag = false;  // the next login makes a new role
    bool isFirstCreated = false;    // this login made it
    bool isVip = false;             // as the channel says, like the money spent there
    int64_t totalMoney = 0;
  } login;
  void Reset();

  int64_t playerId = 0;       // the chosen role; 0: none
  int platformPlayerMax = 1;  // roles on one server
  int recommondServer = 0;
  bool isClassicServer = false, isUseNewVipService = true;
  bool quickPlayCacheRejected = false;  // the remembered guest is not tried again

  // --- servers
  void SetServerList(const msg::SCGetServerList& list);
  void UpdateServerList(const msg::SCGetServerList& list);  // what the player has chosen stays
  const Regions& AllServerRegions() const { return allServerRegions; }
  const Servers& AllServer() const { return allServer; }
  const Servers& MyServer() const { return myServer; }  // where the account has a usable role
  const Servers& RecommondServer() const { return recommondServerList; }
  msg::Ref<msg::Server> FindServer(int64_t globalId) const;

  msg::Ref<msg::Server> choosedServerInfo() const;
  void ChooseServer(msg::Ref<msg::Server> server);
  int64_t ChoosedServerGloabId() const { return choosedServerGloabId; }

  // --- roles; usable ones are neither deleted nor being so
  static bool IsUsable(const msg::MyServer& role);
  const Roles& MyServerInfoList() const { return myServerInfoList; }  // the last played usable one of each server
  Roles RolesOn(int64_t serverGlobalId) const;                        // the last played first
  std::vector<PlayerServerRole> GetPlayerRoleData() const;            // of all servers
  int GetAllCanLoginPlayerNum() const;
  Role GetMyServerByOneServer(const msg::Server& curSelect) const;  // usable ones only
  Role GetMyServerByOneServer(const msg::Server& curSelect, int64_t curPlayerId) const;
  bool GetMyServerBySelectServerAndSelectPid() const;  // whether a role can be used or made on the chosen server
  bool isOldPlayer() const;                            // has played on the chosen server
  void UpdateMyServer(const msg::MyServer& changed);   // was deleted or brought back
  void SetCreatePlayerFlag(bool isCreatOpt, const Role& serverInfo = {});

  // --- remembered on this device; passwords and the guest in the protected store
  static std::string UserNameCache();
  static void SetUserNameCache(const std::string& value);
  static std::string PassWordCache();
  static void SetPassWordCache(const std::string& value);
  static std::string QuickPlayUserNameCache();
  static std::string QuickPlayPasswordCache();
  static void SetQuickPlayCache(const std::string& userName, const std::string& password);
  static bool HasQuickPlayCache();
  static bool CanBindQuickPlayAccount();  // the account that logged in last is the guest
  static std::string LangCache();
  static void SetLangCache(const std::string& value);
  static std::string DeviceDefaultLang();
  void SetIsClassicServer(bool isClassic) { isClassicServer = isClassic; }
  void SetIsClassicServer();  // as it was saved
  void SaveIsClassicServer() const;

 private:
  void SetMyServerInfoList(const Roles& roles);
  void SetAllServerRegions(const Regions& regions);
  void FindMyServers();

  Regions allServerRegions;
  Servers allServer, myServer, recommondServerList;
  Roles myServerInfoList;
  OrderedMap<int64_t, Roles> serverPlayerList;
  int64_t choosedServerGloabId = 0;
  msg::Ref<msg::Server> chosenServer;
};

GameUserData& Account();
