// The show that stands for a fight with the team boss.
#include "battle/simulation/SimulationBattleHpBar.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "protocol/boss.h"
#include "tables/TableConfig.h"

namespace {
// Starts the boss show by pushing a settlement, since no fight is played out on the server: the
// damage is already known and is only dealt out again as skill hits. The tests follow it through
// the hits, the result sheet and the rewards back to the scene, or stop it on the way. The
// heartbeat is set up last, after the scene.
struct SimulationTest : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
    GivenHeartbeat();
  }

  // The sums agree: 120001 + 80000 for the players and 40001 + 4 × 40000 for the heroes both give
  // the total of 200001.
  void Settle(sample::Things rewards) {
    msg::SCTeamBossFightSettle settle{.totalHurt = 200'001, .rewards = std::move(rewards)};
    settle.playerHurt = {msg::TeamBossPlayerHurt{1, 120'001, "Morgana", 40, "hero_111001"},
                         msg::TeamBossPlayerHurt{2, 80'000, "Flint", 38, "hero_112002"}};
    for (const int heroId : {111001, 112003, 112002, 113001, 114001}) {  // the last has no skills
      const int damage = heroId == 111001 ? 40'001 : 40'000;
      settle.heroHurt.push_back(msg::TeamBossHeroHurt{heroId, damage, "Morgana", 40, fmt::format("hero_{}", heroId)});
    }
    server.Push(settle);
  }
  bool IsBack() {
    // Lets a moment pass so that leaving can begin before its end is looked for.
    Advance(0.2);
    return Until(
        [] { return NothingOfTheBattleIsLeft() && SceneManager::Instance().currentScene && TheScene().HasEntered(); });
  }
};

TEST_F(SimulationTest, TheHeroesDealTheirDamageInTwoWavesAndTheRewardsEndTheShow) {
  int64_t dealt = 0;
  SimulationBattleManager::Instance().OnSkillHit.Add([&](int64_t damage) { dealt += damage; });
  Settle(sample::Rewards());
  ASSERT_TRUE(Until([&] { return dealt > 50'000; }, 30));
  Draw("simulation");
  ASSERT_TRUE(Until([] { return FindShown("resultPanel/sheet"); }, 30));
  Advance(0.5);
  Draw("simulation_result");
  // The hero without skills deals nothing, which leaves 40001 + 3 × 40000 = 160001. The odd one is
  // lost in rounding, hence the upper bound.
  EXPECT_LE(dealt, 160'000);
  EXPECT_GE(dealt, 159'980);  // shares are rounded down
  EXPECT_EQ(std::ranges::count(Texts(), "Morgana"), 1 + 1 + 3);

  Press("resultPanel/next");
  ASSERT_TRUE(Until([] { return FindShown("nextObj"); }));
  Press("nextObj");
  EXPECT_TRUE(IsBack()) << NothingOfTheBattleIsLeft().message();
}

TEST_F(SimulationTest, ItMayBeStoppedAtAnyMoment) {
  for (const double seconds : {0.0, 0.1, 0.3, 1.0, 4.0, 8.0}) {
    Settle({});
    ASSERT_TRUE(Until([] { return CurrentBattle(); }));
    Advance(seconds);
    SimulationBattleManager::StopBattle();
    ASSERT_TRUE(IsBack()) << seconds;
    // Looks a second time, to catch whatever a delayed step of the stopped show might still
    // create.
    Advance(1.5);
    EXPECT_TRUE(NothingOfTheBattleIsLeft()) << seconds;
  }
}

TEST_F(SimulationTest, TheBossBarEmptiesLayerAfterLayer) {
  Given(TableConfig::teamBossHitMin, 500);
  Given(TableConfig::teamBossHitMax, 2500);
  Node& place = MakeNode("bar");
  place.Add<Rect>();
  auto& bar = place.Add<SimulationBattleHpBar>();
  bar.SetDamageValue(1000);
  // A layer holds 1000, and each hit is kept between 500 and 2500. So 9999 counts as 2500 and
  // leaves half of layer 2; 1 counts as 500 and empties it, though the bar stays on that layer;
  // 600 then takes layer 3 down to 0.4.
  for (const auto& [damage, layer, value] : {std::tuple(9999, 2, 0.5f), {1, 2, 0.f}, {600, 3, 0.4f}}) {
    bar.OnDamage(damage);
    Advance(2);
    EXPECT_EQ(bar.Layer(), layer);
    EXPECT_FLOAT_EQ(bar.Value(), value);
  }
  DestroyNow(&place);
}
}
