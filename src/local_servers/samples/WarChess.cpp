/*
 * Connects the war chess messages to one shared game, which holds the rules and the state of play.
 * Most handlers just pass the request on and send back what the game returns. What is added here
 * is the daily reset, the levels of heroes on a new server, the notice at login about an
 * unfinished chapter, and healing for a price.
 */
#include "local_servers/state/WarChess.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/World.h"
#include "queries/TableWarChessBlo.h"

namespace sample::war_chess {
static void ServeMoves(GameServer& server) {
  auto& game = server.Shared<WarChessGame>();
  server.Answer([&](const msg::CSWarChessEnter& asked) {
    const auto entered = game.Enter(asked.chapterId);
    // The world is hidden after the game has let the player in, so a refused chapter leaves it as
    // it was.
    WorldOf(server).Hide();
    return entered;
  });
  server.Answer([&](const msg::CSWarChessQuit&) { game.Leave(); });
  server.Answer([&](const msg::CSWarChessHeroChange& team) {
    game.Begin(team);
    return msg::SCWarChessHeroChange{game.AllNews()};
  });
  server.Answer([&](const msg::CSWarChessMoveChess& asked) { return game.Move(asked); });
  server.Answer([&](const msg::CSWarChessOperateChess& asked) { return game.Operate(asked); });
  server.Answer([&](const msg::CSWarChessSkipRound&) { return game.SkipRound(); });
  server.Answer([&](const msg::CSWarChessSkipChapter& asked) { return game.SkipChapter(asked); });
  server.Show([&](const msg::CSWarChessGetFightHeroInfo& asked) { return game.Describe(asked.guid); });
  server.Answer([&](const msg::CSWarChessPlayEnd&) { game.GoOn(); });
}

static SampleReplies entry{[](GameServer& server) {
  auto& game = server.Shared<WarChessGame>();
  auto& me = PlayerOf(server);
  server.EachDay([&] {
    game.healings = 0;
    game.health.clear();  // a night's sleep: nobody could fight on who has nobody left to heal
  });
  if (IsNew(server)) {
    // Spreads the levels from 3 to 6: hero 111003 has remainder 3 and gets 6.
    for (const auto& hero : me.heroes) hero->warChessLevel = 3 + hero->heroId % 4;
    game.health[111003] = 0.4;
  }
  server.AtLogin([&] {
    // Without a chapter and a begun round there is nothing to return to.
    if (game.chapterId == 0 || game.round == 0) return;
    server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::WarChess, std::to_string(game.chapterId)}}});
  });
  ServeMoves(server);
  server.Answer([&](const msg::CSWarChessBuyHp& asked) {
    // Prices go by the number of the healing, so after two healings the third is looked up.
    // Running out of rows is what sets the daily limit.
    const auto price = TableWarChessBlo::GetHealCostByTimes(game.healings + 1);
    if (!price) throw Refusal{"No more healing today"};
    me.Take(*price);
    ++game.healings;
    game.health.erase(asked.heroId);
    return msg::SCWarChessBuyHp{asked.heroId};
  });
}};
}
