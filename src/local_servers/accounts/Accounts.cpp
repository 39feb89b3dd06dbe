/*
 * Keeps accounts and their roles in one map under one lock, and writes the whole map to a JSON
 * file after changes that have to last. LogIn hands out a key that Enter and Delete check through
 * LoggedIn, so a login has to come before them. Keys are not written, so after a restart everybody
 * logs in again. LoggedIn and Save take no lock themselves and rely on the one that their caller
 * holds.
 */
#include "local_servers/accounts/Accounts.h"

#include <openssl/rand.h>

#include <nlohmann/json.hpp>

#include "base/Clock.h"
#include "base/Find.h"
#include "base/Log.h"
#include "base/Text.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "local_servers/memory/SavedText.h"

using StoredJson = nlohmann::json;
using enum msg::RoleDeleteState;

namespace msg {
// These names are the keys of a role in the saved file, and reading throws if one is missing.
// Renaming or adding a field therefore makes the constructor put older files aside. It stands in
// the namespace of the type, where the JSON library looks for it.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(MyServer, gid, lt, lv, name, pid, rs, st, fp)
}

static std::string NewSecret() {
  // Twelve random bytes make 24 hexadecimal digits.
  std::string bytes(12, 0);
  RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
  return Hex(bytes);
}

Accounts::Accounts(std::filesystem::path file, std::string salt) : file(std::move(file)), salt(std::move(salt)) {
  try {
    Load();
  } catch (const std::exception& error) {
    // The parameter of the same name has been moved from, so the member has to be reached through
    // this.
    Log::Warning("the local accounts can't be read ({}) and begin anew; the file is kept as {}", error.what(),
                 saved_text::PutAside(this->file));
  }
}

std::string Accounts::Digest(const std::string& name, const std::string& password) const {
  // The name is lowered so that "Ann" and "ann" share a digest. LogIn compares digests as they are
  // sent, so a client has to build its own in the same way with the same salt.
  return Hex(Md5(text::Lower(name) + salt + password));
}

Result<> Accounts::Register(const std::string& name, const std::string& password) {
  const std::lock_guard hold(lock);
  // try_emplace leaves an existing entry untouched, so trying a taken name does not change its
  // password.
  if (!accounts.try_emplace(text::Lower(name), Account{.digest = Digest(name, password)}).second) {
    return Failure("This name is taken.");
  }
  Save();
  return {};
}

// A device has one guest, who gets a new password each time that it asks.
Accounts::Guest Accounts::GuestOf(const std::string& deviceId) {
  const std::lock_guard hold(lock);
  // The device must not be empty: registered accounts have an empty one and would match.
  auto guest = std::ranges::find(accounts, deviceId, [](const auto& entry) { return entry.second.deviceId; });
  // A taken name returns the entry of another device, and the loop goes on: if qx_100001 belongs
  // to someone else, qx_100002 is tried next.
  for (int number = 100'001; guest == accounts.end() || guest->second.deviceId != deviceId; ++number) {
    guest = accounts.try_emplace(fmt::format("qx_{}", number), Account{.deviceId = deviceId}).first;
  }
  auto& [name, account] = *guest;
  // The player has chosen a password, and a new secret would lock them out.
  if (account.isBound) return {name, ""};
  const std::string password = NewSecret();
  account.digest = Digest(name, password);
  Save();
  return {name, password};
}

Result<> Accounts::Bind(const std::string& guestName, const std::string& password, const std::string& deviceId) {
  const std::lock_guard hold(lock);
  const auto guest = accounts.find(guestName);
  if (guest == accounts.end() || guest->second.isBound || deviceId.empty() || guest->second.deviceId != deviceId) {
    return Failure("This is no guest of this device.");
  }
  guest->second.digest = Digest(guestName, password);
  guest->second.isBound = true;
  Save();
  return {};
}

Result<std::string> Accounts::LogIn(const std::string& name, const std::string& digest) {
  const std::lock_guard hold(lock);
  const auto found = accounts.find(text::Lower(name));
  if (found == accounts.end() || found->second.digest != digest) return Failure("The name or the password is wrong.");
  // Each login replaces the key, so one from an earlier login no longer works.
  return found->second.key = NewSecret();
}

Result<Accounts::Account*> Accounts::LoggedIn(const std::string& name, const std::string& key) {
  const auto found = accounts.find(text::Lower(name));
  // An account has no key until its first login since the start; without the test for an empty
  // one, a request with no key would match it.
  if (found == accounts.end() || key.empty() || found->second.key != key) return Failure("Please log in again.");
  return &found->second;
}

std::vector<msg::MyServer> Accounts::RolesOf(const std::string& name) {
  const std::lock_guard hold(lock);
  const auto found = accounts.find(text::Lower(name));
  if (found == accounts.end()) return {};
  for (auto& role : found->second.roles) {
    // Nothing runs when the time is up: a role becomes Deleted when the list is next asked for.
    // This needs no Save, since the saved time leads to the same result again.
    if (role.rs == Deleting && role.st <= TheClock().UnixMilliseconds()) role.rs = Deleted;
  }
  auto roles = found->second.roles;
  // Sorts the copy, latest entry first; the stored order stays.
  std::ranges::stable_sort(roles, std::greater(), &msg::MyServer::lt);
  return roles;
}

Result<msg::MyServer> Accounts::Enter(const std::string& name, const std::string& key, int64_t serverId, int64_t pid) {
  const std::lock_guard hold(lock);
  const auto account = LoggedIn(name, key);
  if (!account) return std::unexpected(account.error());
  auto& roles = (*account)->roles;
  if (pid == 0) {
    // A role that waits for deletion still holds its place: two normal ones and a waiting one make
    // three, and a fourth is refused.
    const auto counts = [=](const msg::MyServer& role) { return role.gid == serverId && role.rs != Deleted; };
    if (std::ranges::count_if(roles, counts) >= rolesPerServer) return Failure("There is no room for another role.");
    // The new number also goes into pid, so that the search below finds this role. Numbers are
    // unique across all accounts, as Describe searches by number alone.
    roles.push_back({.gid = serverId, .lv = 1, .pid = pid = ++lastPid, .fp = 120});
  }
  auto* role = Find(roles, &msg::MyServer::pid, pid, &msg::MyServer::gid, serverId, &msg::MyServer::rs, Normal);
  if (!role) return Failure("There is no such role on this server.");
  role->lt = TheClock().UnixMilliseconds();
  Save();
  return *role;
}

void Accounts::AddRole(const std::string& name, msg::MyServer role) {
  const std::lock_guard hold(lock);
  // With lastPid at 1000, adding role 1500 makes the next new one 1501.
  lastPid = std::max(lastPid, role.pid);
  // The account has to exist already, since at throws for an unknown name.
  accounts.at(text::Lower(name)).roles.push_back(std::move(role));
  Save();
}

void Accounts::Describe(int64_t pid, const std::string& roleName, int level, int64_t fightPower) {
  const std::lock_guard hold(lock);
  for (auto& [name, account] : accounts) {
    auto* role = Find(account.roles, &msg::MyServer::pid, pid);
    // Skips a role that has not changed, so frequent calls do not write the file each time.
    if (!role || (role->name == roleName && role->lv == level && role->fp == fightPower)) continue;
    role->name = roleName;
    role->lv = level;
    role->fp = fightPower;
    Save();
  }
}

Result<msg::MyServer> Accounts::Delete(const std::string& name, const std::string& key, int64_t pid, bool deletes) {
  const std::lock_guard hold(lock);
  const auto account = LoggedIn(name, key);
  if (!account) return std::unexpected(account.error());
  auto* role = Find((*account)->roles, &msg::MyServer::pid, pid);
  if (!role) return Failure("There is no such role.");
  role->rs = deletes ? Deleting : Normal;
  // Asking again for deletion starts the 72 hours anew.
  role->st = deletes ? TheClock().UnixMilliseconds() + timeToDelete : 0;
  Save();
  return *role;
}

void Accounts::Load() {
  const auto bytes = ReadFile(file);
  if (!bytes) return;
  const StoredJson saved = StoredJson::parse(*bytes);
  for (const auto& [name, of] : saved.items()) {
    accounts[name] = {
        .digest = of.at("digest"), .deviceId = of.at("device"), .isBound = of.at("bound"), .roles = of.at("roles")};
    // The last number is not saved but found again as the highest among the roles.
    for (const auto& role : accounts[name].roles) lastPid = std::max(lastPid, role.pid);
  }
}

void Accounts::Save() const {
  if (file.empty()) return;
  StoredJson all = StoredJson::object();
  for (const auto& [name, of] : accounts) {
    all[name] = {{"digest", of.digest}, {"device", of.deviceId}, {"bound", of.isBound}, {"roles", of.roles}};
  }
  const auto written = WriteFile(file, all.dump(1), ReadableBy::User);
  // A failed write is only logged, and the accounts in memory go on working.
  if (!written) Log::Warning("the local accounts are not kept: {}", written.error());
}
