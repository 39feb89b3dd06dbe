#include "local_servers/StarterPlayer.h"

#include "local_servers/GameServer.h"
#include "local_servers/StarterProgress.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "protocol/login.h"
#include "protocol/player.h"
#include "protocol/scene.h"
#include "protocol/ship.h"
#include "protocol/team.h"

namespace {
constexpr int64_t playerId = 1001;
constexpr int heroes[] = {111001, 112001, 112002};
constexpr int positions[] = {2, 4, 5};

int64_t GuidOf(int heroId) { return 500'000 + heroId; }

msg::Hero Beginner(int heroId) {
  return {.guid = GuidOf(heroId),
          .heroId = heroId,
          .level = 1,
          .star = 2,
          .newTrainInfos = {msg::HeroNewTrainInfo{.trainType = 1}, msg::HeroNewTrainInfo{.trainType = 2},
                            msg::HeroNewTrainInfo{.trainType = 3}}};
}

msg::SCPlayerInfo Player() {
  msg::SCPlayerInfo info{
      .player =
          msg::Player{.playerId = playerId, .nickName = "Captain", .level = 1, .diamond = 100, .fightPower = 120}};
  for (const int id : heroes) info.heros.push_back(Beginner(id));
  return info;
}

msg::SCGetFormationInfo Formations() {
  msg::PlayerFormation first{.formationId = 1};
  for (size_t i = 0; i < std::size(heroes); ++i) {
    first.formationItems.push_back(
        msg::FormationItem{.heroGuid = GuidOf(heroes[i]), .heroId = heroes[i], .battlePos = positions[i]});
  }
  return {.openedFormationIds = {1},
          .formationInfoList = {first},
          .levels = {msg::FormationLevel{.formationId = 1, .level = 1}}};
}

msg::TeamMember AsMember() {
  const auto player = Player().player;
  return {.playerId = playerId,
          .playerName = player->nickName,
          .playerLevel = player->level,
          .isOnline = true,
          .heroInfo = msg::TeamHero{.heroGuId = GuidOf(heroes[0]), .heroId = heroes[0], .teamPos = positions[0]}};
}
}

void ServeStarterPlayer(GameServer& server) {
  using enum msg::ItemBaseType;
  server.Answer(
      [](const msg::CSPlayerLogin&) { return msg::SCPlayerLogin{.isFirstCreated = true, .playerId = playerId}; });
  server.Reply(Player());
  server.Reply(Formations());
  server.Reply(msg::SCGetCurrency{
      .currency = {msg::ItemBase{.type = COIN2, .num = 5000}, msg::ItemBase{.type = COIN3, .num = 300}}});
  server.Reply(msg::SCGetAllShipInfo{
      .infos = {
          msg::ShipInfo{.guid = 1, .shipId = 130001, .shipState = msg::ShipState::IDLE, .level = 1, .fleetId = 1}}});
  ServeStarterProgress(server, AsMember());
  server.Reply(msg::SCScenePreEnter{.sceneMapId = 1});
}
