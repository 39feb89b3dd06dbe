/*
 * Runs a memory game in which cards are turned two at a time and a matching pair pays its prize.
 * The kept Board holds what lies where, the state of each card and the card waiting for its
 * partner. Play turns cards and sells new deals, and ShowPrizes lists the prizes and the day's
 * progress in deeds that the shared Deeds count.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "protocol/lucky_draws.h"
#include "tables/TableConfig.h"

// The board of pairs: six things, each on two cards.
namespace sample::lucky_pairs {
using enum msg::LuckyCardState;

struct Board {
  static constexpr int pairs = 6, price = 20, mostDeals = 5;
  std::vector<int> things;  // of each card
  std::vector<int> states;
  // The rotation in Deal starts from the number of deals left, so it must stay between 0 and the
  // 12 cards. In turned is the index of the lone open card, or -1.
  int deals = 3, turned = -1;

  Board() { Deal(); }
  auto Saved() { return std::tie(things, states, deals, turned); }
  void Deal() {
    things.clear();
    // Gives 0 5 4 3 2 1, then 1 0 5 4 3 2: each thing twice, as 5 and 6 share no factor. With 3
    // deals left the rotation makes it 3 2 1 1 0 5 4 3 2 0 5 4.
    for (int i = 0; i < 2 * pairs; ++i) things.push_back((i * 5 + i / pairs) % pairs);
    std::ranges::rotate(things, things.begin() + deals);  // other places each time
    states.assign(things.size(), NORMAL);
    turned = -1;
  }
  static msg::ItemBase Thing(int which) { return *Rewards(which, 2)[which < pairs / 2 ? 0 : 1]; }  // all differ

  // A card that lies face down tells nothing, but for the one that has just failed.
  std::vector<msg::Ref<msg::LuckyCardInfo>> Cards(int failed = -1) const {
    std::vector<msg::Ref<msg::LuckyCardInfo>> cards;
    for (int i = 0; i < std::ssize(things); ++i) {
      msg::LuckyCardInfo card{.cardState = msg::LuckyCardState(states[i])};
      if (states[i] != NORMAL || i == failed) card.rewards = {Thing(things[i])};
      cards.push_back(card);
    }
    return cards;
  }
};

static void Play(GameServer& server, Board& board) {
  auto& me = PlayerOf(server);
  static constexpr auto cost = [] { return msg::LuckyCardItemCostInfo{.costNum = 1}; };
  server.Show([&](const msg::CSGetLuckyCardInfo&) {
    return msg::SCGetLuckyCardInfo{board.Cards(), board.deals, Board::price, Board::mostDeals, cost()};
  });
  server.Answer([&](const msg::CSTurnLuckyCard& asked) {
    const int index = asked.index;
    // A card already open is refused too, so it can't be paired with itself.
    if (index < 0 || index >= std::ssize(board.states) || board.states[index] != NORMAL)
      throw Refusal{"Not that card."};
    me.Take(Item(TableConfig::luckyCardCostItemId));
    // Whatever comes of the second card, none is waiting afterwards.
    const int first = std::exchange(board.turned, -1);
    if (first < 0) {
      board.states[board.turned = index] = TURNED;
      return msg::SCTurnLuckyCard{board.Cards(), {}, cost()};
    }
    const bool isPair = board.things[first] == board.things[index];
    // After a miss both are face down again on the board, and Cards(index) still shows the second
    // one this once, so that the player sees what it was.
    board.states[first] = board.states[index] = isPair ? RECEIVED : NORMAL;
    return msg::SCTurnLuckyCard{board.Cards(index), isPair ? me.Give(Board::Thing(board.things[index])) : Things(),
                                cost()};
  });
  server.Answer([&](const msg::CSRefreshLuckyCard&) {
    if (board.deals < 1) throw Refusal{"No more deals today."};
    me.Take(Money(msg::ItemBaseType::DIAMOND, Board::price));
    // Counted down before dealing, as Deal reads the number: the other way round the same layout
    // would come again.
    --board.deals;
    board.Deal();
    return msg::SCRefreshLuckyCard{board.Cards(), Board::price, board.deals};
  });
}

static void ShowPrizes(GameServer& server, Board& board) {
  server.Show([&](const msg::CSGetLuckyCardProgress&) {
    const auto& deeds = server.Shared<Deeds>();
    // Capped for display: five fights in the arena show as 3 of 3.
    const auto today = [&](int way, int most) { return std::min(deeds.Count(way, Deeds::Today()), most); };
    return msg::SCGetLuckyCardProgress{
        {msg::LuckyCardProgressInfo{"Fight in the arena", today(Deeds::FightInArena, 3), 3, "Arena", "ArenaPage"},
         msg::LuckyCardProgressInfo{"Recruit somebody", today(Deeds::Recruit, 1), 1, "Recruit", "RecruitPage"},
         msg::LuckyCardProgressInfo{"Raise a hero by a level", today(Deeds::TeachHero, 2), 2, "Task",
                                    "UIFormationPage"}}};
  });
  server.Answer([&](const msg::CSGetPreviewRewards&) {
    msg::SCGetPreviewRewards reply;  // pair by pair: where they lie is for the player to find out
    for (int thing = 0; thing < Board::pairs; ++thing) {
      // Looking at the first card of a pair is enough, as both become RECEIVED in the same step.
      const auto card = std::ranges::find(board.things, thing) - board.things.begin();
      reply.rewards.insert(reply.rewards.end(), 2, Board::Thing(thing));
      reply.status.insert(reply.status.end(), 2, board.states[card] == RECEIVED);
    }
    return reply;
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& board = server.Keep(Board());
  // A new day brings back the three deals and leaves the cards as they lie.
  server.EachDay([&] { board.deals = Board().deals; });
  Play(server, board);
  ShowPrizes(server, board);
}};
}
