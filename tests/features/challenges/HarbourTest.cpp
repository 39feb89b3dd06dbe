#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "local_servers/SampleWorld.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"

namespace {
struct HarbourTest : InGame {};

TEST_F(HarbourTest, SomebodyLeadsToTheLimitChallenge) {
  Npc* meg = GameNpcManager::Instance().FindNpcByNpcId(100153);
  ASSERT_TRUE(meg);
  JoyStickManager::NotifyClickObj(*meg);
  EXPECT_TRUE(Until([&] { return sample::WorldOf(game).Step(), FindShown("BloodyFight2Page") != nullptr; }, 20));
}
}
