#pragma once
#include "local_servers/state/Things.h"
#include "protocol/contacts.h"

class GameServer;

namespace sample {
// A player as friends and chats show them first. The first few are the sample player's friends, one is an enemy, one is
// blocked, and one sails on another server.
msg::FriendInfo PersonOf(const msg::PlayerDisplayInformation& player);
}

namespace sample::friends {
// Whom the player knows, as they are by now. Whoever shows people takes them from here:
//   server.Shared<friends::Contacts>().Of(playerId)
struct Contacts {
  std::map<int64_t, msg::FriendInfo> known;
  std::vector<int64_t> applicants, recent, encounters;
  std::map<std::pair<int64_t, int>, int> gifts, steps;  // today's, by item and by FriendlyDegreeType
  msg::ContacterSettingInfo setting{
      .friendMaxLimit = 100, .kuafuFriendMaxLimit = 20, .enemyMaxLimit = 50, .blackMaxLimit = 50};

  explicit Contacts(GameServer& server);
  auto Saved() { return std::tie(known, applicants, recent, encounters, gifts, setting, steps); }

  msg::FriendInfo& Of(int64_t playerId);  // whoever is met for the first time is known from then on
  std::vector<msg::Ref<msg::FriendInfo>> All(const std::vector<int64_t>& ids);
  std::vector<msg::FriendInfo> Friends() const;  // who call the player one, too
  msg::SCGetRecentContacters Told();             // the latest, and how many friends there are

  // What the player does with somebody. The answer tells what became of the two.
  msg::SCPushFriendInfo Befriend(int64_t playerId);
  msg::SCPushFriendInfo Leave(int64_t playerId);  // and a new friendship begins small
  msg::SCPushFriendInfo StepCloser(int64_t playerId, msg::FriendlyDegreeType type);
  msg::SCGetfriendlyDegreeCount StepsTo(int64_t playerId) const;
  void Meet(int64_t playerId);  // is the latest

  std::vector<msg::Ref<msg::SystemContacterInfo>> System() const;

 private:
  GameServer* server;
};
}
