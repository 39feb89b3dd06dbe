/*
 * Answers the request for the player's guild with a made-up one in which the player is president
 * and only member. MyUnion fills it from the player's display data, and the entry hands the result
 * to the server.
 */
#include "local_servers/SampleReplies.h"
#include "protocol/union.h"

namespace sample::guild {
static msg::SCGetMyUnion MyUnion(const msg::PlayerDisplayInformation& president) {
  using enum msg::UnionBuilding;
  using enum msg::UnionCurrencyType;
  msg::UnionBaseInfo info{.unionId = president.unionId,
                          .unionName = president.unionName,
                          .presidentName = president.nickName,
                          .unionLev = 1,
                          .curMember = 1,
                          .maxMember = 30,
                          .unionNotice = "All hands are welcome.",
                          .strongerName = president.nickName,
                          .strongerModel = president.modelId,
                          .strongerPlayerId = president.playerId};
  for (const auto type : {UNION_MEETINGHALL, UNION_SHOP, UNION_STOREROOM, UNION_DINNERHALL, UNION_TRAININGROOM,
                          UNION_WHARF, UNION_COMMAND_CENTER})
    info.buildings.push_back(msg::UnionBuildingInfo{.type = type, .buildLev = 1});
  for (const auto type : {UNION_FUND, UNION_WOOD, UNION_STONES})
    info.unionCurrency.push_back(msg::UnionCurrencyInfo{.currencyType = type, .currencyNum = 1000});
  // The player's own part repeats the id and name from info, so that both halves name the same
  // guild.
  return {.playerUnion = msg::UnionPlayerInfo{.playerId = president.playerId,
                                              .unionId = info.unionId,
                                              .unionName = info.unionName,
                                              .roleId = msg::UnionPlayerType::UNION_PRESIDENT},
          .info = info};
}

// MyUnion runs once, when the entry does, so the reply shows the name and model that the player
// had at that moment.
static SampleReplies entry{[](GameServer& server) { server.Reply(MyUnion(PlayerOf(server).Display())); }};
}
