#include "kit/game/RandomPlayer.h"

#include "features/town/buttons/TownAction.h"
#include "kit/game/Reluctance.h"
#include "kit/game/WaysOut.h"
#include "local_servers/state/World.h"

namespace {
// Where the town leads besides its pages.
struct Road {
  std::string_view name;  // of a town's button, or what is pressed on it
  void (*begin)(GameServer& game) = nullptr;
};
constexpr Road roads[] = {
    {"taskItem"},  // to somebody, through a talk, or into a fight
    {"a fall",
     [](GameServer& game) {
       sample::WorldOf(game).SetOwnState(msg::SceneObjectState::STATE_DEATH,
                                         Codec::Write(msg::SceneObjectDeathData{.time = 20}));
     }},
    {"HomeLand"},
    {"UnionOverView"},
    {"SeaArea"},
    {"SeaTreasure"},
    {"NewYearFood"},
    {"ShipSystem"},
    {"WarChess"},
    {"AutoChess"},
    {"LadderPage"},
    {"Arena"},
    {"Copy"},
};

class RandomPlayerTest : public RandomPlayer, public testing::WithParamInterface<int> {
 protected:
  void SetUp() override {
    seed = GetParam();
    RandomPlayer::SetUp();
  }
  void Take(const Road& road) {
    SetOut(
        road.name,
        [&] {
          if (road.begin) return road.begin(game);
          if (!TownAction::Press(road.name)) PressWhatIsReached(road.name);
        },
        10);
  }
};

// RANDOM_PLAYER_STEPS=6000 RANDOM_PLAYER_SEED=2 ./test app 'Seeds/*' looks for more.
TEST_P(RandomPlayerTest, FindsBackToTheTownWithoutAnError) {
  const char* steps = std::getenv("RANDOM_PLAYER_STEPS");
  Play(steps ? std::atoi(steps) : 300);
}

// Whoever comes between, the player goes on afterwards.
TEST_P(RandomPlayerTest, GoesOnAfterEachInterruption) {
  isInterrupted = true;
  Play(std::getenv("RANDOM_PLAYER_STEPS") ? 200 : 60);
}

// The first roads are enough each time. In a long run each player takes another one.
TEST_P(RandomPlayerTest, GoesOnWhereTheServerRefusesOrSaysNothing) {
  AllowErrors();  // of time-outs
  game.instead = Reluctance();
  const auto all = std::span(roads);
  for (const Road& road : std::getenv("RANDOM_PLAYER_STEPS") ? all.subspan(seed % all.size(), 1) : all.first(3))
    for (int round = 0; round < 2 && !HasFailure(); ++round) Take(road);
}

std::vector<int> Seeds() {
  if (const char* seed = std::getenv("RANDOM_PLAYER_SEED")) return {std::atoi(seed)};
  std::vector<int> seeds(std::getenv("RANDOM_PLAYER_STEPS") ? 32 : 1);
  std::iota(seeds.begin(), seeds.end(), 1);
  return seeds;
}
INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayerTest, testing::ValuesIn(Seeds()), testing::PrintToStringParamName());
}
