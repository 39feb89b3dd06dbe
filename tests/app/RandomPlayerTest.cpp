#include "kit/game/RandomPlayer.h"

namespace {
class RandomPlayerTest : public RandomPlayer, public testing::WithParamInterface<int> {
  void SetUp() override {
    seed = GetParam();
    RandomPlayer::SetUp();
  }
};

// RANDOM_PLAYER_STEPS=6000 RANDOM_PLAYER_SEED=2 ./test app 'Seeds/*' looks for more.
TEST_P(RandomPlayerTest, FindsBackToTheTownWithoutAnError) {
  const char* steps = std::getenv("RANDOM_PLAYER_STEPS");
  Play(steps ? std::atoi(steps) : 300);
}

std::vector<int> Seeds() {
  if (const char* seed = std::getenv("RANDOM_PLAYER_SEED")) return {std::atoi(seed)};
  std::vector<int> seeds(std::getenv("RANDOM_PLAYER_STEPS") ? 32 : 1);
  std::iota(seeds.begin(), seeds.end(), 1);
  return seeds;
}
INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayerTest, testing::ValuesIn(Seeds()), testing::PrintToStringParamName());
}
