#pragma once
#include <functional>

#include "base/Find.h"
#include "local_servers/state/Player.h"
#include "protocol/ranking.h"

namespace sample {
struct Ranked {
  int place;  // the best has the first
  msg::PlayerDisplayInformation player;
  int64_t value;

  msg::RankInfo Info() const;
};

// The player among others, by a value that the server keeps. The n-th other has what `valueOf(n)` says:
//   const Ranking best(server, season.Total(), 12, [](int which) { return 4000 - which * 270; });
//   reply.myRank = best.Own().place;
//   for (const auto& [place, player, value] : best.all) ...
class Ranking {
 public:
  Ranking(GameServer& server, int64_t own, int others, const std::function<int64_t(int which)>& valueOf);

  std::vector<Ranked> all;
  const Ranked& Own() const { return all[ownPlace - 1]; }
  std::vector<msg::Ref<msg::RankInfo>> Infos() const;

 private:
  int ownPlace = 1;
};

// What a table promises for a place once a season is over; its last band may be open. The prize comes by letter:
//   for (const auto* row : RowsFor(place, rows, &Row::rankStart, &Row::rankEnd)) SendPrize(server, "The hunt", place,
//   row->reward);
auto RowsFor(int place, const auto& rows, auto first, auto last) {
  return All(rows, [=](const auto& row) {
    const int end = row.*last;
    return place >= row.*first && (end < 1 || place <= end);
  });
}
void SendPrize(GameServer& server, const std::string& season, int place, std::string_view prize);
void SendRest(GameServer& server, const std::string& season, const Things& rest);  // that nobody has fetched
}
