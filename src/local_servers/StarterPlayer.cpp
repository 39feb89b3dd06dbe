/*
 * Sets up a server for a player at level 1. ServeStarterPlayer registers the fixed replies itself
 * and leaves crew, settings and progress to helpers, which also register handlers that keep
 * changes or push more messages. The id and name given here run through all of it: the player's
 * message carries them, and AsMember turns that into the team member from which team and union are
 * made.
 */
#include "local_servers/StarterPlayer.h"

#include "local_servers/GameServer.h"
#include "local_servers/StarterCrew.h"
#include "local_servers/StarterProgress.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "protocol/login.h"
#include "protocol/player.h"
#include "protocol/scene.h"
#include "protocol/ship.h"
#include "protocol/system.h"
#include "protocol/team.h"

namespace {
msg::SCPlayerInfo Player(int64_t playerId, const std::string& name) {
  msg::SCPlayerInfo info{
      .player = msg::Player{.playerId = playerId, .nickName = name, .level = 1, .diamond = 100, .fightPower = 120}};
  info.heros = StarterHeroes();
  return info;
}

// Takes name and level from the player, so that the team shows the same ones as the player's own
// message.
msg::TeamMember AsMember(const msg::Player& player) {
  return {.playerId = player.playerId,
          .playerName = player.nickName,
          .playerLevel = player.level,
          .isOnline = true,
          .heroInfo = StarterCaptain()};
}

// Those that the device keeps too are told only once the client has reported them, or they would undo its choice.
void ServeSettings(GameServer& server) {
  // Counts on from 2, so the keys are 2, 3 and 4.
  enum { HealsByItself = 2, HealsBelowPercent, HealingItem };
  using Entry = msg::KeyValueEntry;
  const msg::Ref<msg::SCSystemSettings> kept =
      msg::SCSystemSettings{{Entry{HealsByItself, "0"}, Entry{HealsBelowPercent, "50"}, Entry{HealingItem, "0"}}};
  // Keys that the change does not name keep their values.
  server.Answer([kept](const msg::CSUpdateSystemSettings& change) {
    for (const auto& entry : change.values) {
      // The old entry goes before the new one comes, so a key stands in the list once: setting key
      // 3 to "70" removes its "50" first.
      std::erase_if(kept->values, [&](const auto& old) { return old->key == entry->key; });
      kept->values.push_back(entry);
    }
    return Message();
  });
  // No request asks for the settings; they come with a reply that every login waits for.
  server.Answer([&server, kept](const msg::CSGetStatisticsInfo&) {
    // Pushes the values as they are at that moment, with whatever the client has reported before.
    server.Push(*kept);
    return msg::SCGetStatisticsInfo{};
  });
}
}

void ServeStarterPlayer(GameServer& server, int64_t playerId, const std::string& name) {
  using enum msg::ItemBaseType;
  server.Reply(Player(playerId, name));
  ServeStarterCrew(server);
  ServeSettings(server);
  server.Reply(msg::SCGetCurrency{
      .currency = {msg::ItemBase{.type = COIN2, .num = 5000}, msg::ItemBase{.type = COIN3, .num = 300}}});
  server.Reply(msg::SCGetAllShipInfo{
      .infos = {
          msg::ShipInfo{.guid = 1, .shipId = 130001, .shipState = msg::ShipState::IDLE, .level = 1, .fleetId = 1}}});
  // Player depends on nothing but its arguments, so building it a second time gives the same
  // player as the reply above.
  ServeStarterProgress(server, AsMember(*Player(playerId, name).player));
  server.Reply(msg::SCScenePreEnter{.sceneMapId = 1});
}
