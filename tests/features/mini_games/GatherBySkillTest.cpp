/*
 * Gathers from a chest or a fishing place by tapping when a ring is on its mark, and checks the
 * number of hits sent to the server. Start waits for the page and presses its button; Attempt then
 * plays one ring at a time. The first test comes to the page by clicking an object in the scene,
 * the second opens it directly with a table row.
 */
#include <gmock/gmock.h>

#include "features/mini_games/BoxQTEParams.h"
#include "features/mini_games/quick_time/MeshCreater.h"
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "protocol/scene.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GamePickManager.h"
#include "tables/TableSceneResource.h"
#include "ui/pages/PageManager.h"

namespace {
struct GatherBySkill : InScene {
  void Start() {
    ASSERT_TRUE(Until([] { return FindShown("TaskPickBoxQTEPage/startBtn"); }, 20));
    Press("TaskPickBoxQTEPage/startBtn");
  }
  // One attempt: a tap while the ring is on the mark, or too early.
  void Attempt(bool hits) {
    // Looks the ring up on each use, since the node found earlier may have disappeared in the
    // meantime.
    const auto ring = [] { return FindShown("qteCheck/circle"); };
    ASSERT_TRUE(Until([&] { return ring() && ring()->Get<Animator>()->Speed() == 1; }));
    if (hits) ASSERT_TRUE(Until([&] { return ring()->Get<CircleAnimationClick>()->inRange; }));
    if (hits) KeepPicture("gather_ring");
    Press("qteCheck/panel");
    ASSERT_TRUE(Until([&] { return !ring(); }));
    Advance(0.5);
  }
};

TEST_F(GatherBySkill, EachHitAddsToWhatTheChestGives) {
  const auto resources = GamePickManager::Instance().Objects();
  Resource& chest = **std::ranges::find(resources, 93, &Resource::resourceId);
  JoyStickManager::NotifyClickObj(chest);
  ASSERT_NO_FATAL_FAILURE(Start());
  // Three attempts with one miss among them, so the request must report 2.
  for (const bool hits : {true, false, true}) ASSERT_NO_FATAL_FAILURE(Attempt(hits));
  ASSERT_TRUE(Until([this] { return server.Last<msg::CSSceneGameGather>() != nullptr; }));
  EXPECT_EQ(server.Last<msg::CSSceneGameGather>()->decideCount, 2);
  EXPECT_EQ(server.Last<msg::CSSceneGameGather>()->guid, chest.GUID);
  EXPECT_TRUE(Until([] { return PageManager::Instance().IsOpen("GetPage"); }));
  ClosePage("GetPage");
  Advance(1);
  KeepPicture("gather_open");
  Press("TaskPickBoxQTEPage/leaveBtn");
  EXPECT_FALSE(PageManager::Instance().IsOpen("TaskPickBoxQTEPage"));
}

TEST_F(GatherBySkill, ByItselfItBringsOnlyTheLeast) {
  // Opens the page with nothing but the table row, without an object clicked in the scene.
  OpenPage("TaskPickBoxQTEPage", BoxQTEParams{.sceneData = tableSceneResourceDao.GetById(92)});
  ASSERT_TRUE(Until([] { return FindShown("TaskPickBoxQTEPage/toggle"); }));
  KeepPicture("gather_fishing");
  Press("TaskPickBoxQTEPage/toggle");
  Frames(2);
  ASSERT_NO_FATAL_FAILURE(Start());
  ASSERT_TRUE(Until([] { return FindShown("qteCheck/panel"); }));
  // One press that does not wait for the mark; the rest runs without the player. The longer limit
  // below leaves time for that, and no hit may be counted.
  Press("qteCheck/panel");
  ASSERT_TRUE(Until([this] { return server.Last<msg::CSSceneGameGather>() != nullptr; }, 30));
  EXPECT_EQ(server.Last<msg::CSSceneGameGather>()->decideCount, 0);
}
}
