/*
 * Ranks the player among made-up others by value, and posts letters with prizes or unfetched
 * things once a season is over. The constructor sorts and numbers the list, and `Own` and `Infos`
 * rely on that order afterwards. Both kinds of letter go through the shared `Post`, and neither is
 * sent when it would carry nothing.
 */
#include "local_servers/state/Ranking.h"

#include <algorithm>

#include "local_servers/GameServer.h"
#include "local_servers/state/Mails.h"
#include "tables/ItemStrings.h"

namespace sample {
msg::RankInfo Ranked::Info() const {
  return {.pid = player.playerId,
          .sid = player.serverId,
          .rank = place,
          .name = player.nickName,
          .playerHead = player.icon,
          .unionName = player.unionName,
          .values = {value},
          .level = player.level,
          .displayServerId = player.serverId};
}

Ranking::Ranking(GameServer& server, int64_t own, int others, const std::function<int64_t(int which)>& valueOf) {
  const auto self = PlayerOf(server).Display();
  all.push_back({0, self, own});  // ahead of whoever has no more
  for (int which = 0; which < others; ++which) all.push_back({0, Other(which), valueOf(which)});
  // Stable, so equal values keep their order of insertion and the player, put in first, wins a
  // tie: an own 3730 beside 4000 and another 3730 comes second, the other third.
  std::ranges::stable_sort(all, std::greater(), &Ranked::value);
  for (int place = 1; Ranked & each : all) {
    // `ownPlace` counts from 1 and `all` from 0, hence the minus one in `Own`; reordering `all`
    // later would make it point at somebody else.
    if (each.player.playerId == self.playerId) ownPlace = place;
    each.place = place++;
  }
}

std::vector<msg::Ref<msg::RankInfo>> Ranking::Infos() const {
  std::vector<msg::Ref<msg::RankInfo>> infos;
  for (const Ranked& each : all) infos.push_back(each.Info());
  return infos;
}

void SendRest(GameServer& server, const std::string& season, const Things& rest) {
  if (rest.empty()) return;
  server.Shared<Post>().deliver({.title = season,
                                 .content = "It is over, and this still waited for you.",
                                 .sender = "The harbour office",
                                 .itemBases = rest});
}

void SendPrize(GameServer& server, const std::string& season, int place, std::string_view prize) {
  const auto things = CommonMethod::ParseItemBase(prize);
  if (things.empty()) return;
  server.Shared<Post>().deliver({.title = season,
                                 .content = fmt::format("It is over, and you were number {}. This is yours.", place),
                                 .sender = "The jury",
                                 .itemBases = things});
}
}
