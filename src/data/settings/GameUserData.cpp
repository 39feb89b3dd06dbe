#include "data/settings/GameUserData.h"

#include "base/Find.h"
#include "base/The.h"
#include "engine/device/Device.h"
#include "engine/device/SecretStore.h"
#include "framework/log_config/DataSave.h"

GameUserData& Account() { return The<GameUserData>(); }

void GameUserData::Reset() {
  const int64_t playerId = login.playerId;
  auto server = login.choosedServerInfo;
  login = {};
  login.playerId = playerId;
  login.choosedServerInfo = std::move(server);
}

static bool IsUsable(const msg::MyServer& role) {
  return role.rs != msg::RoleDeleteState::Deleting && role.rs != msg::RoleDeleteState::Deleted;
}

void GameUserData::SetServerList(const msg::SCGetServerList& list) {
  login.serverPlayerList.clear();
  for (const auto& role : list.myInfo) login.serverPlayerList[role->gid].push_back(role);
  login.myServerInfoList.clear();
  for (auto& [server, roles] : login.serverPlayerList) {
    std::ranges::stable_sort(roles, std::greater(), [](const auto& role) { return role->lt; });
    const auto shown = Find(roles, IsUsable);
    if (shown) login.myServerInfoList.push_back(shown);
  }
  std::ranges::stable_sort(login.myServerInfoList, std::greater(), [](const auto& role) { return role->lt; });

  login.recommondServer = list.recommondServer;
  login.platformPlayerMax = list.maxRoleNum;
  login.allServerRegions = list.infos;
  login.allServer.clear();
  for (const auto& region : list.infos) {
    for (const auto& group : region->list) std::ranges::copy(group->list, std::back_inserter(login.allServer));
  }
  login.myServer = All(login.allServer, [&](const msg::Server& server) {
    return static_cast<bool>(Find(login.myServerInfoList, &msg::MyServer::gid, server.gid));
  });
  login.recommondServerList = All(login.allServer, &msg::Server::gid, int64_t{login.recommondServer});
  login.playerId = 0;
}

msg::Ref<msg::Server> GameUserData::FindServer(int64_t globalId) const {
  return Find(std::views::reverse(login.allServer), &msg::Server::gid, globalId);
}

// Another server has other roles, and may need none to be made.
void GameUserData::ChooseServer(msg::Ref<msg::Server> server) {
  const auto gid = [](const auto& of) { return of ? of->gid : 0; };
  if (gid(server) != gid(login.choosedServerInfo)) {
    login.playerId = 0;
    login.createPlayerflag = false;
  }
  login.choosedServerInfo = std::move(server);
}

GameUserData::Roles GameUserData::UsableRoles(int64_t serverGlobalId) const {
  const auto roles = login.serverPlayerList.find(serverGlobalId);
  return roles == login.serverPlayerList.end() ? Roles() : All(roles->second, IsUsable);
}

bool GameUserData::IsOldPlayer() const {
  return login.choosedServerInfo &&
         std::ranges::any_of(UsableRoles(login.choosedServerInfo->gid), [](const auto& role) { return role->lv >= 1; });
}

namespace {
// A secret that an older version kept in the clear moves into the protected store when it is read.
std::string Secret(const char* key) {
  auto& open = DataSave::Instance();
  if (!TheSecretStore().Has(key)) {
    const std::string old = open.GetValue(key, "");  // which also writes the empty default
    if (old.empty() || TheSecretStore().Set(key, old)) open.RemoveKey(key);
  }
  return TheSecretStore().Get(key);
}

std::string DeviceLanguage() {
  const std::string& language = TheDevice().language;
  return language == "id" ? "IN" : language == "th" ? "TH" : "EN";
}
}

std::string GameUserData::UserNameCache() { return DataSave::Instance().GetValue("Accout", ""); }
void GameUserData::SetUserNameCache(const std::string& value) { DataSave::Instance().SetValue("Accout", value); }
std::string GameUserData::PassWordCache() { return Secret("PassWord"); }
void GameUserData::SetPassWordCache(const std::string& value) { TheSecretStore().Set("PassWord", value); }
std::string GameUserData::QuickPlayUserNameCache() { return Secret("QuickPlay_Accout"); }
void GameUserData::SetQuickPlayUserNameCache(const std::string& value) {
  TheSecretStore().Set("QuickPlay_Accout", value);
}
std::string GameUserData::QuickPlayPasswordCache() { return Secret("QuickPlay_PassWord"); }
void GameUserData::SetQuickPlayPasswordCache(const std::string& value) {
  TheSecretStore().Set("QuickPlay_PassWord", value);
}
std::string GameUserData::LangCache() {
  const std::string stored = DataSave::Instance().GetValue("Lang", DeviceLanguage());
  return stored.empty() ? DeviceLanguage() : stored;
}
void GameUserData::SetLangCache(const std::string& value) { DataSave::Instance().SetValue("Lang", value); }

bool GameUserData::CanBindQuickPlayAccount() {
  const std::string guest = QuickPlayUserNameCache();
  return !guest.empty() && guest == UserNameCache();
}

void GameUserData::SaveIsClassicServer() const {
  DataSave::Instance().SetValue("isClassicServer", isClassicServer ? "1" : "0");
}
void GameUserData::SetIsClassicServer() {
  isClassicServer = DataSave::Instance().GetValue("isClassicServer", "0") == "1";
}
