/*
 * Serves how far a beginner has come: a team of one, a union of one, two raid chapters and the
 * switches that open features by level. Each message is built from the same team member, or from
 * constants. Team, chapters and stars can be asked for one by one, and are also pushed when the
 * union is asked for. Switches are worked out at each request from the client's table.
 */
#include "local_servers/StarterProgress.h"

#include "base/Parse.h"
#include "local_servers/GameServer.h"
#include "protocol/raid.h"
#include "protocol/system.h"
#include "protocol/team.h"
#include "protocol/union.h"
#include "tables/TableSwitchCondition.h"

namespace {
// The member must carry its heroInfo, since the captain's hero id is used as the model of the
// strongest player. President, strongest player and the union's only member are all this one
// player.
msg::SCGetMyUnion Union(const msg::TeamMember& president) {
  using enum msg::UnionBuilding;
  using enum msg::UnionCurrencyType;
  msg::UnionBaseInfo info{.unionId = 1,
                          .unionName = "Harbour Lights",
                          .presidentName = president.playerName,
                          .unionLev = 1,
                          .curMember = 1,
                          .maxMember = 30,
                          .unionNotice = "All hands are welcome.",
                          .strongerName = president.playerName,
                          .strongerModel = president.heroInfo->heroId,
                          .strongerPlayerId = president.playerId};
  for (const auto type : {UNION_MEETINGHALL, UNION_SHOP, UNION_STOREROOM, UNION_DINNERHALL, UNION_TRAININGROOM,
                          UNION_WHARF, UNION_COMMAND_CENTER})
    info.buildings.push_back(msg::UnionBuildingInfo{.type = type, .buildLev = 1});
  for (const auto type : {UNION_FUND, UNION_WOOD, UNION_STONES})
    info.unionCurrency.push_back(msg::UnionCurrencyInfo{.currencyType = type, .currencyNum = 1000});
  return {.playerUnion = msg::UnionPlayerInfo{.playerId = president.playerId,
                                              .unionId = info.unionId,
                                              .unionName = info.unionName,
                                              .roleId = msg::UnionPlayerType::UNION_PRESIDENT},
          .info = info};
}

// The sole member is the leader, with the captain that the member brings along.
msg::SCTeamInfo Team(const msg::TeamMember& leader) {
  return {.team = msg::Team{.teamId = 1,
                            .target = msg::TeamTarget{.targetId = 1, .levelLow = 1, .levelHigh = 100},
                            .members = {leader},
                            .formationId = 1}};
}

msg::SCGetRaidInfo Chapters() {
  using enum msg::EpisodeState;
  // The two ones in the finished chapter's list agree with the total of 2 stars that
  // ServeStarterProgress reports; change them together.
  return {.infos = {msg::Episode{.sweepEpisodeId = 101, .finishList = {1, 1, 0}, .state = FINISHED},
                    msg::Episode{.sweepEpisodeId = 102, .finishList = {0, 0, 0}, .state = OPENED}},
          .curTimes = 9,
          .totalTimes = 10};
}

// The table is the client's own, which has read it long before it asks.
msg::SCGetSwitchStates Switches(int level) {
  constexpr int byLevel = 1;
  msg::SCGetSwitchStates switches;
  for (const TableSwitchCondition* row : tableSwitchConditionDao) {
    // Only conditions on the level can open a switch; a row of another type stays closed. At level
    // 1 a parameter of "1" opens and "10" does not. One that is no number counts as 0 and so is
    // open from the start.
    const bool isOpen = row->conditionType == byLevel && level >= text::ParseOr(row->conditionParam, 0);
    // Closed switches are sent too, so the client gets a state for each row of the table.
    switches.states.push_back(
        msg::SwitchState{.name = std::string(row->switchName), .state = isOpen, .forceSwitch = 1});
  }
  return switches;
}
}

void ServeStarterProgress(GameServer& server, const msg::TeamMember& player) {
  const msg::SCSweepRaidStartRewardInfo stars{.normalTotalStars = 2};
  server.Reply(Team(player));
  server.Reply(Chapters());
  server.Reply(stars);
  // Only the level is kept. The table is read when the request comes, as it may not be loaded yet
  // while the server is being set up.
  server.Answer([level = player.playerLevel](const msg::CSGetSwitchStates&) { return Switches(level); });

  // A login asks only for the union. The rest comes with it, unasked.
  server.Answer([&server, player, stars](const msg::CSGetMyUnion&) {
    // The handler outlives this call, so it holds copies of the player and the stars; the server
    // is held by reference and has to be there as long as its handlers. The pushed messages are
    // the same as the replies above, so a client that asks for them later learns nothing
    // different.
    server.Push(Team(player));
    server.Push(Chapters());
    server.Push(stars);
    return Union(player);
  });
}
