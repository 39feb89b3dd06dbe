/*
 * Brings a player into the session as a login would, by pushing the server's messages and not by
 * writing to the data. GivenMissingRows first sees to the tables that the messages lean on; then
 * session and handlers are made ready, the messages are pushed and one frame runs. The messages
 * name a hero by the same GuidOfHero(id), which ties its level, power and position together.
 */
#include "kit/game/GivenPlayer.h"

#include "data/LoginData.h"
#include "data/player/PlayerRoleData.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/login.h"
#include "protocol/player.h"
#include "queries/TableFormationInfoBlo.h"
#include "startup/GetPlayerInfoTool.h"
#include "tables/TableHero.h"

namespace {
void GivenMissingRows(const std::vector<int>& heroes) {
  // Rows that the test has given itself are left alone; heroes and formations are judged
  // separately.
  if (tableHeroDao.CacheList().empty()) {
    std::vector<std::string> lines;
    for (const int id : heroes) {
      const TableHero row{.heroId = id, .isHero = 1, .defaultStar = 1};
      lines.push_back(LineOf(tableHeroDao.Shape(), &row));
    }
    GivenRows(static_cast<RowTable&>(tableHeroDao), lines);
  }
  if (!tableFormationDao.CacheList().empty()) return;
  GivenRows(tableFormationDao, {{.formationId = 1}});
  // Five positions, all in formation 1, numbered 1 to 5.
  GivenRows(tableFormationPosDao, {{1, 1, 1}, {2, 1, 2}, {3, 1, 3}, {4, 1, 4}, {5, 1, 5}});
}

msg::SCPlayerInfo Info(const SamplePlayer& player) {
  using Training = msg::HeroNewTrainInfo;
  msg::SCPlayerInfo info{.player = msg::Player{.playerId = player.playerId,
                                               .nickName = player.name,
                                               .level = player.level,
                                               .diamond = player.diamond,
                                               .vipLevel = player.vip}};
  for (const int id : player.heroes) {
    info.heros.push_back(
        msg::Hero{.guid = GuidOfHero(id),
                  .heroId = id,
                  .level = player.level,
                  .star = 1,
                  .newTrainInfos = {Training{.trainType = 1}, Training{.trainType = 2}, Training{.trainType = 3}}});
  }
  return info;
}

msg::SCSyncHeroBaseProp Properties(const std::vector<int>& heroes) {
  // Sent apart from the heroes themselves, with fight power as the only property.
  msg::SCSyncHeroBaseProp properties;
  for (const int id : heroes) {
    properties.heroBasePropInfos.push_back(msg::HeroBasePropInfo{
        .heroGuid = GuidOfHero(id),
        .propertys = {msg::PropValue{.propId = msg::HeroPropEnum::fightPower, .propValue = PowerOfHero(id)}}});
  }
  return properties;
}

msg::SCGetFormationInfo Formations(const std::vector<int>& heroes) {
  const std::vector<int> positions = TableFormationInfoBlo::GetIndexByFormationId(1);
  msg::PlayerFormation first{.formationId = 1};
  // Heroes beyond the positions stay out of the formation: of six heroes with five positions, the
  // first five stand in it.
  for (size_t i = 0; i < std::min(heroes.size(), positions.size()); ++i) {
    first.formationItems.push_back(
        msg::FormationItem{.heroGuid = GuidOfHero(heroes[i]), .heroId = heroes[i], .battlePos = positions[i]});
  }
  return {.formationInfoList = {first}, .levels = {msg::FormationLevel{.formationId = 1, .level = 1}}};
}

// Splits an amount too large for an int: id holds how many times 2147483647 fits, num the rest. So
// 5000000000 becomes id 2 and num 705032706, while a small amount has id 0.
msg::ItemBase Wide(int type, int64_t amount) {
  constexpr int64_t part = 2147483647;
  return {.id = static_cast<int>(amount / part), .type = type, .num = static_cast<int>(amount % part)};
}
}

void GivenPlayer(const SamplePlayer& player) {
  using enum msg::ItemBaseType;
  Online& test = Online::Current();
  GivenMissingRows(player.heroes);
  Role().Init();
  LoginData::BeginSession();
  // Has to stand before the first push and stay until the frame below is over, so that it is there
  // while the messages are handled.
  GetPlayerInfoTool::Initialize();
  test.server.Push(Info(player));
  test.server.Push(Properties(player.heroes));
  test.server.Push(msg::SCGetCurrency{.currency = {Wide(COIN2, player.money), Wide(COIN3, player.gold)}});
  // Reads the positions from the tables, so it relies on the rows given at the top.
  test.server.Push(Formations(player.heroes));
  test.Frames(1);
  GetPlayerInfoTool::UnInitialize();
}
