/*
 * Exercises singletons, run-once handlers, turns, the state controller and the stage manager.
 * States and stages write what happens to them into the shared list calls, and the tests compare
 * that list to prove the order of entering and leaving. Because the list outlives a test, it is
 * cleared before use: by the state test itself, and by the TwoStages constructor for the stages.
 */
#include <gtest/gtest.h>

#include "framework/core/FsmControllerBase.h"
#include "framework/core/NotSingleton_Plano.h"
#include "framework/core/RunOnce.h"
#include "framework/core/Singleton_Plano.h"
#include "framework/core/StageManager.h"
#include "framework/core/Turns.h"
#include "framework/events/EventManager.h"

namespace {
using Calls = std::vector<std::string>;
Calls calls;

// Asking for Instance() inside the constructor must give the object being made; making another
// would raise the count and recurse.
struct Manager : Singleton_Plano<Manager> {
  Manager() : self(&Instance()) { ++made; }
  Manager* self;  // whoever is made on the way may ask for the manager
  static inline std::atomic<int> made = 0;
};

struct Fragile : Singleton_Plano<Fragile> {
  Fragile() {
    if (broken) throw Error("broken");
  }
  static inline bool broken = true;
};

struct Twice : NotSingleton_Plano<Twice> {};

// The destructor runs after each body, failed expectations or not, so EndRun closes every test of
// this group.
struct Singletons : testing::Test {
  ~Singletons() override { EndRun(); }
};

constexpr GameEvent<> windRises{900002};
enum class Mode { None, Calm, Storm };
struct Weather;
// Listens from Enter on; the subscription ends when the state is left, without any call in Leave.
struct Calm : FsmStateBase<Mode> {
  using FsmStateBase::FsmStateBase;
  void Enter() override {
    calls.push_back("calm");
    On(windRises, &Calm::Changed);
  }
  void Leave() override { calls.push_back("not calm"); }
  void Changed() { Controller().SwitchState(Mode::Storm); }
};
struct Storm : FsmStateBase<Mode> {
  Storm(Mode mode, FsmControllerBase<Mode>& controller, std::string name)
      : FsmStateBase(mode, controller), name(std::move(name)) {}
  std::string name;
  void Enter() override { calls.push_back(name); }
  // InitState drops the states while this Update is still on the stack, so the controller has to
  // keep the running one alive until it returns.
  void Update() override { Controller<FsmControllerBase<Mode>>().InitState(); }  // frees this very state
};
struct Weather : FsmControllerBase<Mode> {
  Weather() {
    AddState<Calm>(Mode::Calm);
    AddState<Storm>(Mode::Storm, "storm");
    // The first state under a mode wins: entering Storm notes "storm", not "second storm".
    AddState<Storm>(Mode::Storm, "second storm");
  }
};
}

TEST_F(Singletons, AreMadeOnceOnWhicheverThread) {
  Manager::made = 0;
  {
    Manager early;
  }
  std::vector<std::thread> threads;
  std::atomic<Manager*> seen[8];
  for (auto& place : seen) threads.emplace_back([&] { place = &Manager::Instance(); });
  for (auto& thread : threads) thread.join();
  for (auto& place : seen) EXPECT_EQ(place, &The<Manager>());
  EXPECT_EQ(Manager::Instance().self, &Manager::Instance());
  // One count comes from early, whose destruction freed the place, and one from the eight threads
  // together.
  EXPECT_EQ(Manager::made, 2);
  // While the instance lives, making another directly is refused.
  EXPECT_THROW(Manager(), InvalidOperation);
}

TEST_F(Singletons, AreTriedAgainAfterAConstructorThrew) {
  // A throwing constructor leaves no half-made instance behind, so the next call tries again.
  EXPECT_THROW(Fragile::Instance(), Error);
  Fragile::broken = false;
  EXPECT_EQ(&Fragile::Instance(), &Fragile::Instance());
}

TEST_F(Singletons, MayBeTwo) {
  EXPECT_NE(&Twice::Instance(), &Twice::Instance2());
  EXPECT_EQ(&Twice::Instance2(), &Twice::Instance2());
  // Both places are taken, so a third is refused.
  EXPECT_THROW(Twice(), InvalidOperation);
}

TEST_F(Singletons, RunEachHandlerOnce) {
  struct Target : Object {
    int runs = 0;
    void Run(const Any&) {
      if (++runs == 1) throw Error("not yet");
    }
  } first, second;
  EXPECT_THROW(RunOnce::Run({&first, &Target::Run}), Error);
  // The run that threw does not count as done. The first of these two calls succeeds and the
  // second is skipped, hence two runs.
  for (int i = 0; i < 2; ++i) RunOnce::Run({&first, &Target::Run});
  EXPECT_EQ(first.runs, 2);
  // The same method on another object is another handler, so it runs, and throws on its own first
  // run.
  EXPECT_THROW(RunOnce::Run({&second, &Target::Run}), Error);
}

TEST(Turns, AreTakenByAllThoughOneFails) {
  static int taken = 0;
  // The exception stays inside the first turn and the next is still taken.
  TakeTurns({{"broken", [] { throw InvalidOperation("broken"); }}, {"next", [] { ++taken; }}});
  EXPECT_EQ(taken, 1);
}

TEST(FsmController, SwitchesAtOnce) {
  calls.clear();
  Weather weather;
  weather.UpdateState();
  // Updating without a state is allowed and leaves the type at None.
  EXPECT_EQ(weather.GetCurrentStateType(), Mode::None);
  weather.SwitchState(Mode::Calm);
  // Switching to the current mode leaves and enters it again. Were the first entry's subscription
  // still there, the event would switch to Storm twice.
  weather.SwitchState(Mode::Calm);
  EventManager::TriggerEvent(windRises);
  EventManager::TriggerEvent(windRises);  // the calm state no longer listens
  EXPECT_EQ(calls, (Calls{"calm", "not calm", "calm", "not calm", "storm"}));
  // Storm's Update resets the controller here. The current state remains, but its modes are gone,
  // so the next switch throws KeyNotFound.
  weather.UpdateState();
  EXPECT_EQ(weather.GetCurrentStateType(), Mode::Storm);
  EXPECT_THROW(weather.SwitchState(Mode::Calm), KeyNotFound);
  weather.StopStateManager();
  EXPECT_EQ(weather.GetCurrentState(), nullptr);
  EndRun();
}

namespace {
// A stage that notes its steps and can be given work through onEnter and onUpdate.
struct Step : StageBase<Mode> {
  explicit Step(std::string name) : name(std::move(name)) {}
  std::string name;
  int leaveAfter = 0;
  std::function<void()> onEnter, onUpdate;

  void Note(const char* what) { calls.push_back(name + " " + what); }
  void OnInit() override { Note("init"); }
  void OnPreEnter() override { Note("pre-enter"); }
  bool CheckCanEnter() override { return true; }
  void OnEnter() override {
    Note("enter");
    if (onEnter) onEnter();
  }
  void OnUpdate() override {
    if (onUpdate) onUpdate();
  }
  void OnPreLeave() override { Note("pre-leave"); }
  // Refuses leaveAfter times: with 2 it answers no, no, yes.
  bool CheckCanLeave() override { return leaveAfter-- <= 0; }
  void OnLeave() override { Note("leave"); }
  void OnDestroy() override { Note("destroy"); }
};

struct TwoStages : StageManager<Mode> {
  TwoStages() {
    InitStageManager();
    AddStage<Step>(Mode::Calm, "a");
    AddStage<Step>(Mode::Storm, "b");
    // Drops the notes made while adding, so a test sees only its own.
    calls.clear();
  }
};

struct Stages : testing::Test {
  // Must stand before a and b, which are initialised from it in the order of declaration.
  TwoStages stages;
  Step& a = static_cast<Step&>(*stages.GetStage(Mode::Calm));
  Step& b = static_cast<Step&>(*stages.GetStage(Mode::Storm));
};
}

TEST_F(Stages, WaitUntilBothAgree) {
  stages.ChangeStage(Mode::Calm);
  a.leaveAfter = 2;
  // Asks a once and is refused. The first update is refused too and the second agrees, yet the
  // pre-leave and pre-enter notes appear only once.
  stages.ChangeStage(Mode::Storm);
  EXPECT_EQ(stages.ChangingToStage(), &b);
  stages.UpdateStageManager();
  EXPECT_EQ(stages.CurrentStage(), &a);
  stages.UpdateStageManager();
  EXPECT_EQ(stages.CurrentStage(), &b);
  EXPECT_EQ(stages.PreviousStage(), &a);
  EXPECT_EQ(calls, (Calls{"a pre-enter", "a enter", "a pre-leave", "b pre-enter", "a leave", "b enter"}));
}

TEST_F(Stages, MoveOnFromTheirFirstUpdateButNotWhileEntering) {
  a.onEnter = [&] { stages.ChangeStage(Mode::Storm); };
  stages.ChangeStage(Mode::Calm);
  EXPECT_EQ(stages.CurrentStage(), &a);
  // The request made while entering left a current. Made from its update, the same request ends on
  // b within one call.
  a.onUpdate = a.onEnter;
  stages.UpdateStageManager();
  EXPECT_EQ(stages.CurrentStage(), &b);
}

TEST_F(Stages, ThatFailToEnterAreNotEnteredAgainEveryFrame) {
  a.onEnter = [] { throw Error("no"); };
  EXPECT_THROW(stages.ChangeStage(Mode::Calm), Error);
  // After the exception a stays the stage being changed to, but the update does not enter it
  // again. DestroyStageManager clears this, and the stages can still be used.
  stages.UpdateStageManager();
  EXPECT_EQ(calls, (Calls{"a pre-enter", "a enter"}));
  EXPECT_EQ(stages.ChangingToStage(), &a);
  stages.DestroyStageManager();
  stages.ChangeStage(Mode::Storm);
  EXPECT_EQ(stages.CurrentStage(), &b);
}

TEST_F(Stages, IgnoreAnUnknownOne) {
  stages.ChangeStage(Mode::Calm);
  // No stage was added under None, so the current one stays and no change is left pending.
  stages.ChangeStage(Mode::None);
  EXPECT_EQ(stages.CurrentStage(), &a);
  EXPECT_EQ(stages.ChangingToStage(), nullptr);
}
