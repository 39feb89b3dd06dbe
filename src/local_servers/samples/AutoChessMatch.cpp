/*
 * Connects the client's requests for crew chess to the shared AutoChessMatch and AutoChessSearch.
 * The match does the playing, while the search holds score, grade, map, ship and the state of
 * looking for opponents. ServeStanding reports the season and closes it when its time is over,
 * ServeMatch covers the way from searching to leaving, including a return after a new login, and
 * ServeBoard passes on the moves.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/AutoChess.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/World.h"
#include "queries/AutoChessBlo.h"

namespace sample::auto_chess {
constexpr int seasonDays = 28;

// In another season others are in front.
static Ranking Best(GameServer& server, int score, int firstOther = 0) {
  constexpr int others = 99;
  // The scores of the others fall in steps of 20 from 2300, and firstOther says who leads. With 3,
  // number 3 has 2300 and number 2 comes last with 340. Adding others before the remainder keeps
  // the number from going negative.
  return {server, score, others, [=](int which) { return 2300 - 20 * ((which + others - firstOther) % others); }};
}

// Takes at most the first 20 places. The grade is worked out from the score, so the two can't
// disagree.
static std::vector<msg::Ref<msg::AutoChessRankPlayerInfo>> Top(const Ranking& ranking) {
  std::vector<msg::Ref<msg::AutoChessRankPlayerInfo>> best;
  for (const auto& [place, player, value] : ranking.all | std::views::take(20)) {
    const int score = static_cast<int>(value);
    best.push_back(msg::AutoChessRankPlayerInfo{player, player.serverId, AutoChessSearch::GradeOf(score), score});
  }
  return best;
}

// The letter must be written before the score is cut, since it names the grade that was reached
// and pays by it.
static void EndSeason(GameServer& server) {
  auto& search = server.Shared<AutoChessSearch>();
  const auto* grade = AutoChessBlo::GetGradeById(search.grade);
  // Without a match in the last 28 days there is no letter, but the score is still halved below.
  if (grade && server.Shared<Deeds>().Count(Deeds::PlayChess, Deeds::Today() - seasonDays) > 0) {
    server.Shared<Post>().deliver({.title = "A season of crew chess",
                                   .content = fmt::format("You ended it as {}. Here is your share.", grade->gradeName),
                                   .sender = "The chess club",
                                   .itemBases = CommonMethod::ParseItemBase(grade->seasonReward)});
  }
  // Half the score goes into the new season: 1500 becomes 750, and lastScore keeps the 1500 for
  // the list of the last season.
  search.lastScore = std::exchange(search.score, search.score / 2);
  search.grade = AutoChessSearch::GradeOf(search.score);
}

static void ServeStanding(GameServer& server) {
  auto& search = server.Shared<AutoChessSearch>();
  const auto& deeds = server.Shared<Deeds>();
  const auto& season = server.Keep("season of crew chess", true, ForDays(seasonDays, Past(server, 8)));
  server.WhenOver(season, [&] { EndSeason(server); });
  server.Show([&](const msg::CSAutoChessInfo&) {
    // Made anew for each request, because the score may have changed since the last one. The last
    // season uses lastScore and a shift of 3, so other players lead it.
    const Ranking best = Best(server, search.score);
    return msg::SCAutoChessInfo{.seasonEndTime = server.EndOf(season),
                                .isOpen = 1,
                                .score = search.score,
                                .grade = search.grade,
                                .weekFightCount = deeds.Count(Deeds::PlayChess, Deeds::Monday()),
                                .state = search.state,
                                .startMatchTime = search.since,
                                .weekRewardCoin = deeds.Count(Deeds::EarnChessCoins, Deeds::Monday()),
                                .lastSeasonRanks = Top(Best(server, search.lastScore, 3)),
                                .rankList = Top(best),
                                .shipId = search.shipId,
                                .mapId = search.mapId,
                                .rank = best.Own().place,
                                .isHeroPackOpen = 1};
  });
}

static void ServeMatch(GameServer& server) {
  auto& match = server.Shared<AutoChessMatch>();
  auto& search = server.Shared<AutoChessSearch>();
  WorldOf(server).atEntry.push_back([&] { match.Resume(); });
  server.AtLogin([&] {
    using enum msg::KeyValueEnum;
    server.Push(msg::SCKVInfo{{msg::KeyValueEntry{AutoChess, "1"}, msg::KeyValueEntry{AutoChessFestival, "1"}}});
    // A running match must be caught first, as the lines below treat the match as over.
    if (match.IsRunning()) return match.Rejoin();
    if (search.isPlaying) match.Leave();  // it has ended with the client before
    // Place 0 means there is nothing to tell. Taking the place out with exchange makes sure that
    // the news comes once.
    if (const int place = std::exchange(search.place, 0))
      WorldOf(server).TellOnArrival(fmt::format("Your match of crew chess is over: place {} of 8.", place));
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
    // A late request without a running match is passed over in silence.
    if (match.IsRunning()) match.Rejoin();
  });
  server.Answer([&](const msg::CSAutoChessLoadingProgress& asked) {
    // The progress is optional in the message, and without it there is nothing to report.
    if (asked.loadingProgress) match.Report(*asked.loadingProgress);
  });
  server.Answer([&](const msg::CSAutoChessFightFinish&) { match.HaveSeenFight(); });
  server.Show(
      [&](const msg::CSAutoChessGetFightSettle&) { return msg::SCAutoChessGetFightSettle{match.GoldOfFight()}; });
  server.Answer([&](const msg::CSAutoChessPlayerQuit&) {
    match.Leave();
    // Whoever quits knows that the match is over, so the place is dropped and the next login
    // doesn't announce it.
    search.place = 0;
  });
  server.Show([&](const msg::CSAutoChessGetFightRecords&) { return msg::SCAutoChessGetFightRecords{match.Records()}; });
  server.Show([&](const msg::CSAutoChessGetFightReplay& asked) { match.Replay(asked.fightId); });
}

// These handlers hand the positions on as they came and return no reply of their own. What a move
// costs and whether it is allowed is up to the match.
static void ServeBoard(GameServer& server) {
  auto& match = server.Shared<AutoChessMatch>();
  server.Answer([&](const msg::CSAutoChessBugChess& asked) { match.Buy(asked.pos, asked.tarPos); });
  server.Answer([&](const msg::CSAutoChessMoveChess& asked) { match.Move(asked.srcPos, asked.tarPos); });
  server.Answer([&](const msg::CSAutoChessGrowthChessStar& asked) { match.Grow(asked.pos); });
  server.Answer([&](const msg::CSAutoChessSellChess& asked) { match.Sell(asked.pos); });
  server.Answer([&](const msg::CSAutoChessRefreshBuyChesses&) { match.RefreshShop(); });
  server.Answer([&](const msg::CSAutoChessLockShop&) { match.LockShop(); });
  server.Answer([&](const msg::CSAutoChessUpgradeShip&) { match.UpgradeShip(); });
}

static SampleReplies entry{[](GameServer& server) {
  ServeStanding(server);
  ServeMatch(server);
  ServeBoard(server);
}};
}
