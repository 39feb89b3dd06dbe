#pragma once
#include <functional>

#include "local_servers/SamplePlayer.h"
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
}
