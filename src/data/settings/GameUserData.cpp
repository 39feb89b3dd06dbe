#include "data/settings/GameUserData.h"

#include "base/Find.h"
#include "base/The.h"
#include "engine/device/Device.h"
#include "engine/device/SecretStore.h"
#include "framework/storage/DataSave.h"

using enum msg::RoleDeleteState;

GameUserData& Account() { return The<GameUserData>(); }

void GameUserData::Reset() {
  login = {};
  isUseNewVipService = true;
  allServerRegions.clear();
  myServerInfoList.clear();
  chosenServer = nullptr;
}

void GameUserData::SetServerList(const msg::SCGetServerList& list) {
  SetMyServerInfoList(list.myInfo);
  recommondServer = list.recommondServer;
  platformPlayerMax = list.maxRoleNum;
  SetAllServerRegions(list.infos);
  playerId = 0;
  login.createPlayerflag = false;
}

void GameUserData::UpdateServerList(const msg::SCGetServerList& list) {
  const int64_t role = playerId;
  const bool createsRole = login.createPlayerflag;
  SetServerList(list);
  playerId = role;
  login.createPlayerflag = createsRole;
}

void GameUserData::SetMyServerInfoList(const Roles& roles) {
  serverPlayerList.Clear();
  for (const Role& role : roles) {
    if (!serverPlayerList.Has(role->gid)) serverPlayerList.Set(role->gid, {});
    serverPlayerList.Find(role->gid)->push_back(role);
  }
  for (auto& [server, ofServer] : serverPlayerList) {
    std::ranges::stable_sort(ofServer, std::greater(), [](const Role& role) { return role->lt; });
  }
}

void GameUserData::SetAllServerRegions(const Regions& regions) {
  allServerRegions = regions;
  allServer.clear();
  chosenServer = nullptr;  // the new list may lack it
  for (const auto& region : regions) {
    for (const auto& group : region->list) std::ranges::copy(group->list, std::back_inserter(allServer));
  }
  recommondServerList = All(allServer, &msg::Server::gid, int64_t{recommondServer});
  FindMyServers();
}

void GameUserData::FindMyServers() {
  myServerInfoList.clear();
  for (const auto& [server, roles] : serverPlayerList) {
    if (const Role shown = Find(roles, IsUsable)) myServerInfoList.push_back(shown);
  }
  myServer = All(allServer, [this](const msg::Server& server) { return bool(GetMyServerByOneServer(server)); });
}

msg::Ref<msg::Server> GameUserData::FindServer(int64_t globalId) const {
  return Find(std::views::reverse(allServer), &msg::Server::gid, globalId);
}

msg::Ref<msg::Server> GameUserData::choosedServerInfo() const {
  return chosenServer ? chosenServer : Find(allServer, &msg::Server::gid, choosedServerGloabId);
}

// Another server has other roles, and may need none to be made.
void GameUserData::ChooseServer(msg::Ref<msg::Server> server) {
  chosenServer = std::move(server);
  if (!chosenServer || chosenServer->gid == choosedServerGloabId) return;
  choosedServerGloabId = chosenServer->gid;
  playerId = 0;
  login.createPlayerflag = false;
}

bool GameUserData::IsUsable(const msg::MyServer& role) { return role.rs != Deleting && role.rs != Deleted; }

GameUserData::Roles GameUserData::RolesOn(int64_t serverGlobalId) const {
  const Roles* roles = serverPlayerList.Find(serverGlobalId);
  return roles ? *roles : Roles();
}

std::vector<PlayerServerRole> GameUserData::GetPlayerRoleData() const {
  std::vector<PlayerServerRole> all;
  for (const auto& [server, roles] : serverPlayerList) {
    for (const Role& role : roles) all.push_back({role});
  }
  return all;
}

int GameUserData::GetAllCanLoginPlayerNum() const {
  const auto isThere = [](const PlayerServerRole& role) { return role.serverInfo->rs != Deleted; };
  return static_cast<int>(std::ranges::count_if(GetPlayerRoleData(), isThere));
}

GameUserData::Role GameUserData::GetMyServerByOneServer(const msg::Server& curSelect) const {
  return Find(RolesOn(curSelect.gid), IsUsable);
}

GameUserData::Role GameUserData::GetMyServerByOneServer(const msg::Server& curSelect, int64_t curPlayerId) const {
  return Find(All(RolesOn(curSelect.gid), IsUsable), &msg::MyServer::pid, curPlayerId);
}

bool GameUserData::GetMyServerBySelectServerAndSelectPid() const {
  const Roles roles = RolesOn(choosedServerGloabId);
  return platformPlayerMax > 1 || roles.size() != 1 || IsUsable(*roles.front());
}

bool GameUserData::isOldPlayer() const {
  const auto hasPlayed = [](const Role& role) { return role->lv >= 1; };
  return choosedServerInfo() && std::ranges::any_of(RolesOn(choosedServerGloabId), hasPlayed);
}

void GameUserData::UpdateMyServer(const msg::MyServer& changed) {
  Role* known = nullptr;
  for (auto& [server, roles] : serverPlayerList) {
    for (Role& role : roles) {
      if (role->pid == changed.pid) known = &role;
    }
  }
  if (!known) return;
  msg::MyServer updated = **known;
  updated.rs = changed.rs;
  updated.st = changed.st;
  *known = std::move(updated);
  FindMyServers();
  if (playerId != changed.pid || IsUsable(changed)) return;
  playerId = 0;  // who was chosen is gone: another one takes their place, and not a new one
  login.createPlayerflag = false;
}

void GameUserData::SetCreatePlayerFlag(bool isCreatOpt, const Role& serverInfo) {
  login.createPlayerflag = isCreatOpt || (serverInfo && serverInfo->rs == Deleted);
}

// A secret that an older version kept in the clear moves into the protected store when it is read.
static std::string Secret(const char* key) {
  auto& open = DataSave::Instance();
  if (!TheSecretStore().Has(key)) {
    const std::string old = open.GetValue(key, "");  // which also writes the empty default
    if (!old.empty() && !TheSecretStore().Set(key, old)) return old;
    open.RemoveKey(key);
  }
  return TheSecretStore().Get(key);
}

std::string GameUserData::UserNameCache() { return DataSave::Instance().GetValue("Accout", ""); }
void GameUserData::SetUserNameCache(const std::string& value) { DataSave::Instance().SetValue("Accout", value); }
std::string GameUserData::PassWordCache() { return Secret("PassWord"); }
void GameUserData::SetPassWordCache(const std::string& value) { TheSecretStore().Set("PassWord", value); }
std::string GameUserData::QuickPlayUserNameCache() { return Secret("QuickPlay_Accout"); }
std::string GameUserData::QuickPlayPasswordCache() { return Secret("QuickPlay_PassWord"); }

void GameUserData::SetQuickPlayCache(const std::string& userName, const std::string& password) {
  TheSecretStore().Set("QuickPlay_Accout", userName);
  TheSecretStore().Set("QuickPlay_PassWord", password);
}

bool GameUserData::HasQuickPlayCache() {
  return !QuickPlayUserNameCache().empty() && !QuickPlayPasswordCache().empty();
}

bool GameUserData::CanBindQuickPlayAccount() {
  const std::string guest = QuickPlayUserNameCache();
  return !guest.empty() && guest == UserNameCache();
}

std::string GameUserData::LangCache() {
  if (DataSave::Instance().GetValue("Lang", DeviceDefaultLang()).empty()) SetLangCache(DeviceDefaultLang());
  return DataSave::Instance().GetValue("Lang", "");
}
void GameUserData::SetLangCache(const std::string& value) { DataSave::Instance().SetValue("Lang", value); }

std::string GameUserData::DeviceDefaultLang() {
  const std::string& language = TheDevice().language;
  return language == "id" ? "IN" : language == "th" ? "TH" : "EN";
}

void GameUserData::SaveIsClassicServer() const {
  DataSave::Instance().SetValue("isClassicServer", isClassicServer ? "1" : "0");
}
void GameUserData::SetIsClassicServer() {
  isClassicServer = DataSave::Instance().GetValue("isClassicServer", "0") == "1";
}
