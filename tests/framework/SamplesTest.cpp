/*
 * Runs the sample stages, view objects and models once each, to show that they work with the
 * engine around them.
 */
#include "framework/core/samples/Stages.h"
#include "kit/Play.h"
#include "scene/samples/ViewObjectManager.h"
#include "ui/samples/Models.h"

struct Samples : Play {};

TEST_F(Samples, StagesFollowTheirScene) {
  auto& stages = MakeNode("stages").Add<StageTest>().stageManager;
  EXPECT_EQ(stages.CurrentStage()->Type(), YourStageType::Boot);
  // One frame is enough for the scene to carry the stage from Boot to Login.
  Frames(1);
  EXPECT_EQ(stages.CurrentStage()->Type(), YourStageType::Login);
}

TEST_F(Samples, AViewStandsWhereItsLogicIs) {
  const auto view = ViewObjectManager::CreateObject({"buoy", {3, 0, 4}, Vec3::right});
  const Handle<Node> node = Find("buoy");
  EXPECT_EQ(node->Position(), Vec3(3, 0, 4));
  EXPECT_GT(node->Forward().x, 0.99f);
}

TEST_F(Samples, ModelsAreResetTogether) {
  // The entry is there only so that Reset has something to empty; the test does not register the
  // model itself.
  YourModel::Instance().yourDataDic[7] = {};
  ModelManager::Instance().Reset();
  EXPECT_TRUE(YourModel::Instance().yourDataDic.empty());
}
