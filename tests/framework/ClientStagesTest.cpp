/*
 * Walks a stage manager from one stage to the next and checks when a change takes effect. The
 * component adds its stages before choosing the first, then updates the manager once a frame, and
 * a stage asks for the next through its manager. A timer ends the first stage and an event the
 * second, whose leaving can be held back for some frames.
 */
#include "framework/core/StageManager.h"
#include "framework/events/EventManager.h"
#include "framework/time/TimerManager.h"
#include "kit/Play.h"

// The client's way from its intro to the world, with stages that only do what leads to the next one.
namespace {
enum class StageType { Demo, CG, Enter, Login, World };
constexpr GameEvent<> loggedIn{900001};

struct StageCG : StageBase<StageType> {
  void OnInit() override {}
  void OnEnter() override {
    TimerManager::Instance().CreateAndStart(1000, {this, &StageCG::End}, {.autoDestruct = true});
  }
  void End(const std::string&) { manager->ChangeStage(StageType::Login); }
  void OnLeave() override {}
};
struct StageLogin : StageBase<StageType> {
  int framesToLoad = 2;
  void OnInit() override {}
  void OnEnter() override { On(loggedIn, &StageLogin::EnterWorld); }
  void EnterWorld() { manager->ChangeStage(StageType::World); }
  // Each call lowers the count, so the answer is no at 2 and 1 and yes at 0: the third check lets
  // the stage go. That is why the event changes nothing at once and the test runs three frames.
  bool CheckCanLeave() override { return framesToLoad-- <= 0; }
  void OnLeave() override {}
};
struct StageWorld : StageBase<StageType> {
  void OnInit() override {}
  void OnEnter() override {}
  void OnLeave() override {}
};

struct GameManager : Component {
  StageManager<StageType> stages;
  void OnCreate() override {
    stages.InitStageManager();
    stages.AddStage<StageCG>(StageType::CG);
    stages.AddStage<StageLogin>(StageType::Login);
    stages.AddStage<StageWorld>(StageType::World);
    stages.ChangeStage(StageType::CG);
  }
  void OnFrame() override { stages.UpdateStageManager(); }
  void OnDestroy() override { stages.DestroyStageManager(); }
  StageType Now() const { return stages.CurrentStage()->Type(); }
};
struct ClientStages : Play {};
}

TEST_F(ClientStages, LeadFromTheIntroThroughTheLoginToTheWorld) {
  auto& client = MakeNode("GameMain").Add<GameManager>();
  Advance(0.5);
  EXPECT_EQ(client.Now(), StageType::CG);
  Advance(1);
  EXPECT_EQ(client.Now(), StageType::Login);
  EventManager::TriggerEvent(loggedIn);
  EXPECT_EQ(client.Now(), StageType::Login);
  Frames(3);
  EXPECT_EQ(client.Now(), StageType::World);
  EventManager::TriggerEvent(loggedIn);  // nobody waits for it any more
  EXPECT_EQ(client.Now(), StageType::World);
}
