#include "framework/core/samples/Stages.h"
#include "kit/Play.h"
#include "ui/samples/Models.h"

struct Samples : Play {};

TEST_F(Samples, StagesFollowTheirScene) {
  auto& stages = MakeNode("stages").Add<StageTest>().stageManager;
  EXPECT_EQ(stages.CurrentStage()->Type(), YourStageType::Boot);
  Frames(1);
  EXPECT_EQ(stages.CurrentStage()->Type(), YourStageType::Login);
}

TEST_F(Samples, ModelsAreResetTogether) {
  YourModel::Instance().yourDataDic[7] = {};
  ModelManager::Instance().Reset();
  EXPECT_TRUE(YourModel::Instance().yourDataDic.empty());
}
