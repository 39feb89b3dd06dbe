#include "local_servers/SampleAutoChess.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleWorld.h"

namespace sample::auto_chess {
static std::vector<msg::Ref<msg::AutoChessRankPlayerInfo>> Ranking(int first) {
  std::vector<msg::Ref<msg::AutoChessRankPlayerInfo>> best;
  for (int i = 0; i < 20; ++i) {
    best.push_back(msg::AutoChessRankPlayerInfo{Other(first + i), 1, std::max(13 - i / 2, 1), 2300 - 90 * i});
  }
  return best;
}

static SampleReplies entry{[](GameServer& server) {
  auto& match = server.Shared<AutoChessMatch>();
  auto& search = server.Shared<AutoChessSearch>();
  const auto& deeds = server.Shared<Deeds>();
  WorldOf(server).atEntry.push_back([&] { match.Resume(); });
  server.AtLogin([&] {
    using enum msg::KeyValueEnum;
    server.Push(msg::SCKVInfo{{msg::KeyValueEntry{AutoChess, "1"}, msg::KeyValueEntry{AutoChessFestival, "1"}}});
    if (match.IsRunning()) match.Rejoin();
  });
  server.Answer([&](const msg::CSAutoChessInfo&) {
    return msg::SCAutoChessInfo{.seasonEndTime = InHours(24 * 20),
                                .isOpen = 1,
                                .score = search.score,
                                .grade = search.grade,
                                .weekFightCount = deeds.Count(Deeds::PlayChess, Deeds::Monday()),
                                .state = search.state,
                                .startMatchTime = search.since,
                                .weekRewardCoin = deeds.Count(Deeds::EarnChessCoins, Deeds::Monday()),
                                .lastSeasonRanks = Ranking(3),
                                .rankList = Ranking(0),
                                .shipId = search.shipId,
                                .mapId = search.mapId,
                                .rank = 57,
                                .isHeroPackOpen = 1};
  });

  server.Answer([&](const msg::CSAutoChessMatch&) {
    match.Search();
    return msg::SCAutoChessMatch{search.state, search.since};
  });
  server.Answer([&](const msg::CSCancelAutoChessMatch&) {
    match.Cancel();
    return msg::SCCancelAutoChessMatch{search.state};
  });

  server.Answer([&](const msg::CSAutoChessPlayerEnter&) {
    if (match.IsRunning()) match.Rejoin();
  });
  server.Answer([&](const msg::CSAutoChessLoadingProgress& asked) {
    if (asked.loadingProgress) match.Report(*asked.loadingProgress);
  });
  server.Answer([&](const msg::CSAutoChessBugChess& asked) { match.Buy(asked.pos, asked.tarPos); });
  server.Answer([&](const msg::CSAutoChessMoveChess& asked) { match.Move(asked.srcPos, asked.tarPos); });
  server.Answer([&](const msg::CSAutoChessGrowthChessStar& asked) { match.Grow(asked.pos); });
  server.Answer([&](const msg::CSAutoChessSellChess& asked) { match.Sell(asked.pos); });
  server.Answer([&](const msg::CSAutoChessRefreshBuyChesses&) { match.RefreshShop(); });
  server.Answer([&](const msg::CSAutoChessLockShop&) { match.LockShop(); });
  server.Answer([&](const msg::CSAutoChessUpgradeShip&) { match.UpgradeShip(); });
  server.Answer([&](const msg::CSAutoChessFightFinish&) { match.HaveSeenFight(); });
  server.Answer([&](const msg::CSAutoChessPlayerQuit&) { match.Quit(); });
  server.Answer(
      [&](const msg::CSAutoChessGetFightRecords&) { return msg::SCAutoChessGetFightRecords{match.Records()}; });
  server.Answer([&](const msg::CSAutoChessGetFightReplay& asked) { match.Replay(asked.fightId); });
}};
}
