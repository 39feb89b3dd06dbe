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
#include "protocol/team.h"

namespace {
msg::SCPlayerInfo Player(int64_t playerId, const std::string& name) {
  msg::SCPlayerInfo info{
      .player = msg::Player{.playerId = playerId, .nickName = name, .level = 1, .diamond = 100, .fightPower = 120}};
  info.heros = StarterHeroes();
  return info;
}

msg::TeamMember AsMember(const msg::Player& player) {
  return {.playerId = player.playerId,
          .playerName = player.nickName,
          .playerLevel = player.level,
          .isOnline = true,
          .heroInfo = StarterCaptain()};
}
}

void ServeStarterPlayer(GameServer& server, int64_t playerId, const std::string& name) {
  using enum msg::ItemBaseType;
  server.Reply(Player(playerId, name));
  ServeStarterCrew(server);
  server.Reply(msg::SCGetCurrency{
      .currency = {msg::ItemBase{.type = COIN2, .num = 5000}, msg::ItemBase{.type = COIN3, .num = 300}}});
  server.Reply(msg::SCGetAllShipInfo{
      .infos = {
          msg::ShipInfo{.guid = 1, .shipId = 130001, .shipState = msg::ShipState::IDLE, .level = 1, .fleetId = 1}}});
  ServeStarterProgress(server, AsMember(*Player(playerId, name).player));
  server.Reply(msg::SCScenePreEnter{.sceneMapId = 1});
}
