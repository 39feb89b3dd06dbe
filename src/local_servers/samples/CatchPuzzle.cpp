#include <random>

#include "features/mini_games/catch_puzzle/CatchActionFSM.h"
#include "features/mini_games/catch_puzzle/CatchMapManager.h"
#include "local_servers/SampleReplies.h"
#include "protocol/catch_action.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableCatchActionBackAgainCost.h"
#include "tables/TableCatchActionReward.h"
#include "tables/TableCatchActionSuccessRandReward.h"
#include "tables/TableConfig.h"

namespace sample::catch_puzzle {
enum Thing { nothing, mine, kraken };
enum State { goesOn, escaped, caught };
constexpr int size = CatchMapManager::MAX_ROW;

struct Hunt {
  using Cells = std::vector<msg::Ref<msg::CatchActionCell>>;
  using Place = std::pair<int, int>;  // row and column
  using Board = std::map<Place, int>;

  int played = 0, won = 0, steps = 0, takenBack = 0, best = 99;  // the fewest steps
  bool isOn = false;
  Board board{};
  std::vector<Board> past{};
  std::set<int> claimed{};
  bool isKrakensTurn = false;

  void Begin() {
    constexpr int mines = 11;
    std::minstd_rand chance(static_cast<unsigned>(++played));
    board = {{{5, 5}, kraken}};
    while (board.size() <= mines) board.try_emplace({1 + int(chance() % size), 1 + int(chance() % size)}, mine);
    past.clear();
    steps = takenBack = 0;
    isOn = true;
    isKrakensTurn = false;
  }
  Place Kraken() const {
    return std::ranges::find(board, +kraken, [](const auto& each) { return each.second; })->first;
  }
  State Judge() {
    const auto [row, col] = Kraken();
    const bool isOut = row == 1 || row == size || col == 1 || col == size;
    const bool isShutIn = std::ranges::all_of(CatchGrid::PlacesAround(row, col), [this](const auto& place) {
      return board.contains({place.row, place.col});
    });
    isOn = !isOut && !isShutIn;
    if (isShutIn && !isOut) ++won, best = std::min(best, steps);
    return isOn ? goesOn : isOut ? escaped : caught;
  }
  void Put(Place place, Thing thing) {
    const bool isInside = std::min(place.first, place.second) >= 1 && std::max(place.first, place.second) <= size;
    if (!isOn || !isInside || board.contains(place)) throw Refusal{"That cell is taken."};
    if (thing == mine) past.push_back(board);
    if (thing == kraken) board.erase(Kraken());
    board[place] = thing;
    isKrakensTurn = thing == mine;
  }
  static Cells Changes(const Board& from, const Board& to) {
    Cells cells;
    for (const auto& [place, thing] : from)
      if (!to.contains(place)) cells.push_back(msg::CatchActionCell{place.second, place.first, nothing});
    for (const auto& [place, thing] : to)
      if (const auto old = from.find(place); old == from.end() || old->second != thing)
        cells.push_back(msg::CatchActionCell{place.second, place.first, thing});
    return cells;
  }
  std::vector<msg::Ref<msg::CatchActionRewardItem>> Chests() const {
    std::vector<msg::Ref<msg::CatchActionRewardItem>> chests;
    for (const auto* row : tableCatchActionRewardDao)
      chests.push_back(msg::CatchActionRewardItem{row->id, claimed.contains(row->id)     ? 2
                                                           : won >= row->totalSuccessNum ? 1
                                                                                         : 0});
    return chests;
  }
};

// What every catch brings, and one of the other things that the page shows.
static Things Prize(const Hunt& hunt) {
  Things prize = CommonMethod::ParseItemBase(TableConfig::CatchActionSuccessFixedReward);
  const auto& others = tableCatchActionSuccessRandRewardDao.CacheList();
  const size_t which = static_cast<size_t>(hunt.played) * 7 % std::max<size_t>(others.size(), 1);
  if (const auto* row = At(others, which)) prize.push_back(CommonMethod::ParseItemBaseOne(row->award));
  return prize;
}

static msg::Ref<msg::CatchActionGameOverShowInfo> Ending(Player& me, const Hunt& hunt, State state) {
  if (state == goesOn) return nullptr;
  return msg::CatchActionGameOverShowInfo{hunt.played, state == caught ? me.Give(Prize(hunt)) : Things(),
                                          hunt.Chests()};
}

static void Play(GameServer& server, Hunt& hunt) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSEnterCatchAction&) {
    return msg::SCEnterCatchAction{!hunt.isOn, hunt.played, hunt.won, hunt.Chests(), server.EndOf(hunt)};
  });
  server.Answer([&](const msg::CSStartCatchAction&) {
    if (!hunt.isOn) {
      if (hunt.played >= TableConfig::CatchActionFreeTimes)
        me.Take(CommonMethod::ParseItemBaseOne(TableConfig::CatchActionOpenCost));
      hunt.Begin();
    }
    return msg::SCStartCatchAction{
        hunt.steps, Hunt::Changes({}, hunt.board), hunt.takenBack,
        std::to_underlying(hunt.isKrakensTurn ? CatchActionFSMType::AI : CatchActionFSMType::NAVY)};
  });
  server.Answer([&](const msg::CSSetNavy& asked) {
    const msg::CatchActionCell cell = *asked.CatchActionCell;
    hunt.Put({cell.y, cell.x}, mine);
    ++hunt.steps;
    const State state = hunt.Judge();
    return msg::SCSetNavy{state, cell, Ending(me, hunt, state), hunt.steps};
  });
  server.Answer([&](const msg::CSMoveQuillcap& asked) {
    const auto before = hunt.board;
    hunt.Put({asked.CatchActionCell->y, asked.CatchActionCell->x}, kraken);
    const State state = hunt.Judge();
    return msg::SCMoveQuillcap{state, Hunt::Changes(before, hunt.board), Ending(me, hunt, state), hunt.steps};
  });
  server.Answer([&](const msg::CSBackAgain&) {
    const auto* price = tableCatchActionBackAgainCostDao.GetById(hunt.takenBack + 1);
    if (!price || hunt.past.empty() || !hunt.isOn) throw Refusal{"There is no way back."};
    me.Take(CommonMethod::ParseItemBase(price->cost));
    const auto before = std::exchange(hunt.board, hunt.past.back());
    hunt.past.pop_back();
    hunt.isKrakensTurn = false;
    return msg::SCBackAgain{++hunt.takenBack, Hunt::Changes(before, hunt.board)};
  });
}

static void Reward(GameServer& server, Hunt& hunt) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetCatchReward& asked) {
    const auto* row = tableCatchActionRewardDao.GetById(asked.id);
    if (!row || hunt.won < row->totalSuccessNum || !hunt.claimed.insert(asked.id).second) throw Refusal{"Not yet."};
    return msg::SCGetCatchReward{hunt.Chests(), me.Give(CommonMethod::ParseItemBase(row->award))};
  });
  server.Show([](const msg::CSGetCatchActionPersent& asked) {
    return msg::SCGetCatchActionPersent{std::clamp(95 - 3 * asked.steps, 5, 95)};
  });
  server.Show([&](const msg::CSGetCatchActionRank&) {
    const auto quicker = [&](int place) { return 4 + place / 2 <= hunt.best; };  // whoever is in that place
    msg::SCGetCatchActionRank reply;
    for (int place = 1, rank = 1; place <= 33; ++place, ++rank) {
      if (!reply.selfRank && !quicker(place)) {
        reply.selfRank = msg::CatchActionRankItem{rank++, me.info.playerId, me.info.nickName, 1, hunt.best};
        reply.topRank.push_back(reply.selfRank);
      }
      const auto other = Other(place - 1);
      reply.topRank.push_back(msg::CatchActionRankItem{rank, other.playerId, other.nickName, 1, 4 + place / 2});
    }
    return reply;
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& hunt = server.Keep(Past(server, Hunt{.played = 1, .won = 4, .best = 16}), ForHours(80));
  server.AtLogin(
      [&] { server.Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{msg::KeyValueEnum::CatchAction, "1"}}}); });
  Play(server, hunt);
  Reward(server, hunt);
}};
}
