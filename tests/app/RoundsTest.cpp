/*
 * Plays the same round several times and compares what the process holds at the end with what it
 * held after the second round. A round logs in, opens pages, travels to the field, fights there
 * and returns to the town. The helpers wait for the game to arrive, so each step begins where the
 * one before it ended.
 */
#include <sanitizer/allocator_interface.h>

#include "base/The.h"
#include "battle/flow/BattleViewCtrl.h"
#include "engine/routines/Routines.h"
#include "framework/events/EventManager.h"
#include "kit/game/InGame.h"
#include "local_servers/state/World.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/SceneManager.h"
#include "ui/pages/PageManager.h"

// Somebody plays on for days: a login, pages, another scene, a battle and the way back, again and again.
namespace {
struct RoundsTest : InGame {
  static constexpr int town = 1001, field = 2001, shoreCrab = 200103;

  // False while a battle is on, even if the scene is already the right one; Fight relies on this
  // to wait for the way back.
  static bool IsIn(int sceneId) {
    const auto& scene = SceneManager::Instance().currentScene;
    return !CurrentBattle() && scene && scene->SceneID == sceneId && scene->HasEntered();
  }

  void Travel(int sceneId) {
    sample::WorldOf(game).GoTo(sceneId);
    SceneManager::RequestBack2PreScene();
    ASSERT_TRUE(Until([=] { return IsIn(sceneId); }));
    Frames(5);
  }

  void Fight() {
    auto* crab = GameMonsterManager::Instance().FindRandomMonsterInRange(shoreCrab, {55, 0, 45}, 20);
    ASSERT_TRUE(crab);
    JoyStickManager::NotifyClickObj(*crab);
    ASSERT_TRUE(Until([] { return CurrentBattle() != nullptr; }, 60));
    ASSERT_TRUE(Until([] { return CurrentBattle()->GetCurrentStateType() == BattleStateEnum::HeroAttack; }, 30));
    CurrentBattle()->OnAutoButtonClick(15);
    ASSERT_TRUE(Until([] { return IsIn(field); }, 120));
  }

  static std::map<std::string, int64_t> Held() {
    // Linux keeps one entry here for each thread of the process.
    const auto threads = std::filesystem::directory_iterator("/proc/self/task");
    return {{"nodes", Node::Count()},
            {"listeners", EventManager::ListenerCount()},
            {"routines", static_cast<int64_t>(The<Routines>().Count())},
            {"threads", std::distance(begin(threads), end(threads))},
            {"KB", static_cast<int64_t>(__sanitizer_get_current_allocated_bytes() / 1024)}};
  }
};

TEST_F(RoundsTest, LeaveNothingBehind) {
  // Needs at least two rounds: without a second one the limits below would all be zero.
  const int rounds = std::getenv("LONG_TESTS") ? 20 : 3;
  std::map<std::string, int64_t> second;
  for (int round = 1; round <= rounds; ++round) {
    ASSERT_TRUE(LogInAgain());
    for (const char* page : {"BagPage", "UITaskPage", "RechargePage", "UIChannelPage"}) {
      OpenPage(page);
      Frames(5);
      PageManager::Instance().CloseNormalUIs();
    }
    // An ASSERT in a helper only leaves the helper, so the test has to stop by itself.
    ASSERT_NO_FATAL_FAILURE(Travel(field));
    ASSERT_NO_FATAL_FAILURE(Fight());
    ASSERT_NO_FATAL_FAILURE(Travel(town));
    Advance(2);
    const auto held = Held();
    // The first round also creates what is made once and then kept, so it is no measure.
    if (round == 2) second = held;
  }
  // Half as much again is allowed: 40000 KB may become 60000. The other counts may not grow at
  // all.
  second["KB"] += second["KB"] / 2;  // logs and statistics may grow a little
  for (const auto& [what, count] : Held()) EXPECT_LE(count, second[what]) << what;
}
}
