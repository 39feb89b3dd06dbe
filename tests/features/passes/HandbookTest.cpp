/*
 * Tests the handbook of stages and tasks, twice through its page and once through the Handbook
 * class alone. The fixture opens the page before each test, and Claim taps a gift and clears away
 * the page that shows it, so that the next tap reaches the handbook again.
 */
#include "features/passes/handbook/Handbook.h"
#include "features/player/CaptainTest.h"

namespace {
using Stage = msg::NauticalManualStage;
using Task = msg::NauticalManualTask;

struct HandbookPages : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    Open("NewHandbook/NewHandbookPage");
    Advance(0.5);
  }
  void Claim(std::string_view path) {
    Tap(path);
    Advance(0.5);
    EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    PageManager::Instance().ClosePage("GetPage");
    Advance(1);
  }
};

TEST_F(HandbookPages, OpenWhereThePlayerIsAndPayEachTaskOnce) {
  EXPECT_EQ(TextOf("stageNameText"), "Off the chart");
  EXPECT_FALSE(FindShown("stageRightArrow"));
  Claim("tasks/canReceiveObj");
  // Two tasks have a gift waiting. Each claim takes one mark away, so the same path finds the
  // second task and then nothing.
  Claim("tasks/canReceiveObj");
  EXPECT_FALSE(FindShown("tasks/canReceiveObj"));
  Tap("stageLeftArrow");
  EXPECT_EQ(TextOf("stageNameText"), "First mate");
  EXPECT_TRUE(FindShown("stageRightArrow"));

  Tap("itemClone2");
  Claim("dailyTasks/canReceiveObj");
  EXPECT_EQ(server.Last<msg::CSGetNauticalManualDailyTaskReward>()->taskId, 102);
}

TEST_F(HandbookPages, BringANewStageOnceTheOldOneIsOver) {
  // Stage 2 stands before stage 1 in the answer, so the page may not rely on their order. The
  // second argument goes into task 11: 1 while its gift waits, 2 once it was taken.
  const auto book = [](int stage, int task) {
    return msg::SCEnterNauticalManual{stage,
                                      {Stage{.stage = 2, .tasks = {Task{21, 0, 0}}, .isUnlock = stage > 1},
                                       Stage{.stage = 1, .tasks = {Task{11, task, 1}}, .isUnlock = 1}},
                                      {}};
  };
  server.Answer([&](const msg::CSEnterNauticalManual&) { return book(1, 1); });
  server.Answer(
      [](const msg::CSGetNauticalManualStageTaskReward&) { return msg::SCGetNauticalManualStageTaskReward(); });
  server.Answer([](const msg::CSGetNauticalManualStageReward&) { return msg::SCGetNauticalManualStageReward(); });
  // SetUp has already opened the page with the sample answer, so it has to be opened again to get
  // this one.
  PageManager::Instance().ClosePage("NewHandbook/NewHandbookPage");
  Open("NewHandbook/NewHandbookPage");
  Advance(0.5);
  EXPECT_EQ(TextOf("stageNameText"), "Ashore");
  // Set before the claim, because the page enters again after it and then learns that stage 2 is
  // unlocked.
  server.Answer([&](const msg::CSEnterNauticalManual&) { return book(2, 2); });
  Claim("tasks/canReceiveObj");
  EXPECT_EQ(TextOf("stageNameText"), "Ashore") << "the player reads on by hand";
  Claim("stagePanel/marks");
  Tap("stageRightArrow");
  EXPECT_EQ(TextOf("stageNameText"), "First mate");
  EXPECT_FALSE(FindShown("lockMaskObj"));
}

TEST_F(HandbookPages, KnowWhatWaits) {
  struct Case {
    int curStage, rewardState;
    std::vector<int> taskStates;
    RewardState reward;
    bool isAnythingReady;
  };
  // A task is 0 while open, 1 when its gift waits and 2 when that was taken. The stage's reward is
  // ready once the stage is reached and no task is at 0, so {1, 2} is enough and a stage without
  // tasks is ready at once. With curStage 0 even finished tasks leave it locked. A taken reward
  // does not hide a waiting task, as the fifth case shows.
  for (const auto& [curStage, rewardState, taskStates, reward, isAnythingReady] :
       {Case{1, 0, {1, 2}, RewardState::Ready, true}, Case{1, 0, {0, 2}, RewardState::Locked, false},
        Case{0, 0, {2, 2}, RewardState::Locked, false}, Case{1, 1, {2, 2}, RewardState::Taken, false},
        Case{1, 1, {1, 2}, RewardState::Taken, true}, Case{1, 0, {}, RewardState::Ready, true}}) {
    Stage stage{.stage = 1, .rewardState = rewardState, .isUnlock = 1};
    for (const int state : taskStates) stage.tasks.push_back(Task{.taskId = 11, .state = state});
    Handbook handbook;
    handbook.Enter({.curStage = curStage, .stages = {stage}});
    EXPECT_EQ(handbook.StageReward(1), reward);
    EXPECT_EQ(handbook.IsAnythingReady(), isAnythingReady);
  }
}
}
