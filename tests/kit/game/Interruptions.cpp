/*
 * Holds a table of things that can happen to a player at a bad moment, each a name and a function
 * that a test calls with the server. Most change the server's state or push a message, after which
 * the client has to cope; the plot is started in the client directly.
 */
#include "kit/game/Interruptions.h"

#include "local_servers/fights/Fights.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/World.h"
#include "protocol/arena.h"
#include "protocol/battle.h"
#include "protocol/face_to_face_trade.h"
#include "protocol/team.h"
#include "story/PlotManager.h"

namespace {
constexpr int lookoutsTalk = 1001081, lookoutsPlot = 1001, harbour = 1001, shore = 2001;

// Does nothing while the player is outside a scene or already fights. Side 0 is the player's, so
// its victory is the rival's defeat.
void Attack(GameServer& game) {
  constexpr int attacker = 4;
  if (!sample::WorldOf(game).IsEntered() || game.Shared<sample::Fights>().isRunning) return;
  const auto tell = [&game](const sample::Referee& fight) {
    const bool isWon = fight.Winner() == 0;
    game.Push(msg::SCScenePvPBattleResult{.isWin = isWon,
                                          .mine = msg::ArenaFightPlayerData{sample::PlayerOf(game).Display(), isWon},
                                          .other = msg::ArenaFightPlayerData{sample::Other(attacker), !isWon}});
  };
  game.Push(msg::SCScenePreBattle{.fightType = msg::RoomType::FieldPvP});
  sample::StartFight(
      game, {.foes = sample::Rivals(attacker), .ended = tell, .roomType = msg::RoomType::FieldPvP, .isUnasked = true});
}

// The harbour leads to the shore and every other place to the harbour, so the player really moves.
// Someone locked up stays.
void CarryOff(GameServer& game) {
  auto& world = sample::WorldOf(game);
  if (world.isLockedUp) return;
  world.GoTo(world.sceneId == harbour ? shore : harbour);
  game.Push(msg::SCTransferSceneImmediately{});
}

// Empties every `which`-th cell from the first on: with 2, a bag of five loses cells 0, 2 and 4.
// It counts cells, not amounts. `which` must be at least 1, as 0 would never leave the loop.
void TakeEach(GameServer& game, size_t which) {
  auto& me = sample::PlayerOf(game);
  for (auto& [bag, cells] : me.bags) {
    for (size_t i = 0; i < cells.size(); i += which) cells[i] = nullptr;
    me.SyncBag(bag);
  }
}

void TakeMoney(GameServer& game) {
  auto& me = sample::PlayerOf(game);
  for (auto& amount : me.money | std::views::values) amount = 0;
  // Diamonds are kept apart from the other money and need clearing of their own.
  me.info.diamond = 0;
  me.Sync();
}

// The order matters: `Losses` takes the last three entries, so a new loss belongs at the end, with
// that number raised, and anything else before them.
constexpr Interruption all[] = {
    {"a talk", [](GameServer& game) { game.Push(msg::SCDialogInteraction{.nextDialogId = lookoutsTalk}); }},
    {"a plot", [](GameServer&) { PlotManager::Instance().PlayPlotSequences(lookoutsPlot); }},
    {"an invitation",
     [](GameServer& game) {
       const auto leader = sample::Other(3);
       game.Push(msg::SCReceiveTeamInvited{leader.playerId, leader.nickName, 103});
     }},
    {"an offer to trade",
     [](GameServer& game) { game.Push(msg::SCCreateFaceToFaceDealing{sample::Other(2).nickName}); }},
    {"a challenge",
     [](GameServer& game) {
       const auto rival = sample::Other(5);
       game.Push(msg::SCDiscussFightRequest{rival.playerId, rival.nickName});
     }},
    {"an attack", &Attack},
    {"another place", &CarryOff},
    {"the loss of all things", [](GameServer& game) { TakeEach(game, 1); }},
    {"the loss of half of all things", [](GameServer& game) { TakeEach(game, 2); }},
    {"the loss of all money", &TakeMoney},
};
}

std::span<const Interruption> Interruptions() { return all; }
std::span<const Interruption> Losses() { return std::span(all).last(3); }
