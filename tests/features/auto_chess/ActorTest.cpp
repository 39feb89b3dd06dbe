// Actors of a battle: their parts, what these tell each other, and how long all of it lasts.
#include "features/auto_chess/actors/ACHero.h"
#include "features/auto_chess/actors/ActorAttrData.h"
#include "features/auto_chess/actors/ActorDisplayCmpt.h"
#include "features/auto_chess/actors/ActorManager.h"
#include "features/auto_chess/actors/ActorTransform.h"
#include "features/auto_chess/actors/XStateMachine.h"
#include "kit/Play.h"

namespace {
std::string told;  // in the order of events

// Writes each call it gets into told, so that a test can compare the whole sequence as one string.
// Its two listeners are registered in Awake, so they hear events even before Start has run.
struct Recorder : ActorCmpt {
  void Awake() override {
    told += "awake ";
    AddEventListener(ActorEventType::ModelCreated, &Recorder::OnModel);
    RegAttrChangeEvent(ActorActionAttrDef::BASE_RUN_SPEED, &Recorder::OnSpeed);
  }
  void Start() override { told += "start "; }
  void Update() override { told += "step "; }
  void LateUpdate() override { told += "late "; }
  void OnDesstroy() override { told += "end "; }
  void OnModel(int modelId) { told += fmt::format("model{} ", modelId); }
  void OnSpeed(double before, double now) { told += fmt::format("{}->{} ", before, now); }
};

struct ActorTest : Play {
  ActorManager& actors = ActorManager::Instance();
  void SetUp() override { told.clear(); }
  void TearDown() override {
    actors.ClearActors();
    Play::TearDown();
  }
  // Hands over what was told and empties it, so each check sees just what happened since the one
  // before.
  static std::string Told() { return std::exchange(told, {}); }
};

TEST_F(ActorTest, PartsLiveWithTheirActor) {
  const Handle<ACHero> hero = actors.CreateACHero(42, 7, BattleSide::Right);
  EXPECT_EQ(hero->GetGameObjectName(), "Actor_Type_ChessHero_42");
  Recorder* recorder = hero->AddCmpt<Recorder>();
  // A second part of the same type is not made. The existing one is returned, and "awake" is told
  // once.
  EXPECT_EQ(hero->AddCmpt<Recorder>(), recorder);
  // A late update before the first update does not reach the part: Start comes with the first
  // OnUpdate, and "late" is told after that.
  actors.OnLateUpdate();
  EXPECT_EQ(Told(), "awake ");
  actors.OnUpdate();
  actors.OnUpdate();
  actors.OnLateUpdate();
  EXPECT_EQ(Told(), "start step step late ");

  hero->Event.SendEvent(ActorEventType::ModelCreated, 3);
  // The listener takes an int, so an event that carries text passes it by without an error.
  hero->Event.SendEvent(ActorEventType::ModelCreated, "3");
  hero->Atrr.SetAttribute(ActorActionAttrDef::BASE_RUN_SPEED, 5.0);
  // Setting the same value again is no change and tells nothing. The first value is reported as a
  // change from 0.
  hero->Atrr.SetAttribute(ActorActionAttrDef::BASE_RUN_SPEED, 5.0);
  hero->Atrr.SetAttribute(ActorActionAttrDef::BASE_RUN_SPEED, 6.5);
  EXPECT_EQ(Told(), "model3 0->5 5->6.5 ");
  EXPECT_EQ(hero->Atrr.GetAtrribute<double>(ActorActionAttrDef::BASE_RUN_SPEED), 6.5);
  // The value was stored as a double and is not converted on reading, so asking for an int throws.
  EXPECT_THROW(hero->Atrr.GetAtrribute<int>(ActorActionAttrDef::BASE_RUN_SPEED), InvalidCast);

  // From here on the part hears neither the event nor the new speed, and gets no further updates.
  // Its end is told exactly once.
  hero->RemoveCmpt<Recorder>();
  hero->Event.SendEvent(ActorEventType::ModelCreated, 4);
  hero->Atrr.SetAttribute(ActorActionAttrDef::BASE_RUN_SPEED, 7.0);
  actors.OnLateUpdate();
  actors.OnUpdate();
  EXPECT_EQ(Told(), "end ");
  EXPECT_FALSE(hero->GetCmpt<Recorder>());
}

TEST_F(ActorTest, AnActorGoesWhenItsTimeHasComeAfterALastStep) {
  const Handle<ACHero> lasting = actors.CreateACHero(1, 7, BattleSide::Left);
  const Handle<ACHero> dying = actors.CreateACHero(2, 7, BattleSide::Left);
  // Ids are unique among the living actors, and a second hero with id 2 is refused rather than
  // replacing the first.
  EXPECT_THROW(actors.CreateACHero(2, 7, BattleSide::Left), BadArgument);
  const Handle<Node> place = dying->ActorGo();
  EXPECT_EQ(actors.GetActor(place), dying.Get());
  dying->AddCmpt<Recorder>();
  // The time is compared with battleTime, which the test moves by hand. The update right after
  // this comes five too early and leaves the actor alive.
  dying->DestoryTime = actors.battleTime + 5;
  actors.OnUpdate();
  EXPECT_EQ(actors.GetActorByActorId(2), dying.Get());
  // Throws away what was told up to now, so that the next check starts with the last step.
  Told();

  // The actor is due as soon as battleTime equals its DestoryTime. It still gets its update, but
  // no late update, before it ends.
  actors.battleTime += 5;
  actors.OnUpdate();
  actors.OnLateUpdate();
  EXPECT_EQ(Told(), "step end ");
  EXPECT_FALSE(dying);
  EXPECT_FALSE(actors.GetActorByActorId(2));
  EXPECT_TRUE(lasting);
  Frames(1);
  EXPECT_FALSE(place);
}

TEST_F(ActorTest, ABodyHasPointsToHoldOnTo) {
  ACHero& hero = actors.CreateACHero(1, 7, BattleSide::Left);
  hero.InitPosition({1, 0, 2});
  // The points follow from the height of the capsule: with 3 and feet at y 0, the breast is at 1.5
  // and the head at 3. They are worked out when RefershStaticDummyPos is called, so the config has
  // to be set first.
  hero.Display()->modelConfig = {.ModelID = 9, .CapsuleHeight = 3};
  hero.Display()->RefershStaticDummyPos();
  EXPECT_EQ(hero.ActorTrans()->GetDummyPoint(DummyPoint::DM_S_BREAST)->Position(), Vec3(1, 1.5f, 2));
  EXPECT_EQ(hero.ActorTrans()->GetDummyPoint(DummyPoint::DM_S_HEAD)->Position(), Vec3(1, 3, 2));
  EXPECT_FALSE(hero.ActorTrans()->GetDummyPoint(DummyPoint::DM_S_NONE));
}

// Each calls out its name, and may do something as it hears.
struct Listener : Object {
  Listener(std::string name, std::function<void()> deed = {}) : name(std::move(name)), deed(std::move(deed)) {}
  void Hear() {
    told += name;
    if (deed) deed();
  }
  std::string name;
  std::function<void()> deed;
};

TEST_F(ActorTest, ListenersMayComeAndGoWhileTheyHear) {
  using enum ActorEventType;
  ActorEventDispatcher events;
  Listener c("c"), d("d");
  // Takes c out and puts d in while the event is being sent. The round under way still reaches c
  // and not yet d, so the first send gives "bc" and the second "bd".
  Listener b("b", [&] {
    events.RemoveEventListener(RefreshRender, &c, &Listener::Hear);
    events.AddEventListener(RefreshRender, &d, &Listener::Hear);
  });
  // b is added twice but is heard once per event, since the same listener and method count as one.
  for (auto* each : {&b, &b, &c}) events.AddEventListener(RefreshRender, each, &Listener::Hear);
  const auto send = [&] {
    events.SendEvent(RefreshRender);
    return Told();
  };
  EXPECT_EQ(send(), "bc");
  EXPECT_EQ(send(), "bd");

  b.deed = nullptr;
  // The order is now b, d, c. When b is removed, c moves into its place, which gives "cd".
  events.AddEventListener(RefreshRender, &c, &Listener::Hear);
  events.RemoveAllListenerByOwner(b);
  EXPECT_EQ(send(), "cd");  // the last one takes the place of one that goes

  // Destroying all listeners takes effect at once, unlike the removal of a single one: d is next
  // in line and no longer hears this event.
  c.deed = [&] { events.DestroyAllEventListener(); };
  EXPECT_EQ(send(), "c");
  EXPECT_EQ(send(), "");
}

TEST_F(ActorTest, TheFirstNumberIsNoChange) {
  ActorAttrData numbers;
  // SetAttr tells whether a known number has changed. The first value has nothing to differ from,
  // and a repeated one does not differ, so both give false.
  EXPECT_FALSE(numbers.SetAttr(ActorAttrDataType::HP, 99.9));
  EXPECT_FALSE(numbers.SetAttr(ActorAttrDataType::HP, 99.9));
  EXPECT_TRUE(numbers.SetAttr(ActorAttrDataType::HP, 50.5));
  // HP() gives a whole number and cuts off the fraction of 50.5.
  EXPECT_EQ(numbers.HP(), 50);
}

// Tells of entering and leaving with its ID, and adds the reason for entering if that is a text.
struct Mood : SMBaseState {
  using SMBaseState::SMBaseState;
  void OnEnter(const Any& why) override { told += fmt::format("in{}{} ", ID, why.GetOr<std::string>("")); }
  void OnLeave() override { told += fmt::format("out{} ", ID); }
};
struct Moods : XStateMachine {
  void initiallizeStateMachine() override {
    auto& calm = AddState(std::make_unique<Mood>(1));
    AddState(std::make_unique<Mood>(2));
    // The first target given for a transition stays. The second call with 10 does not replace it,
    // so 10 leads to state 2.
    calm.AddTransition(10, 2);
    calm.AddTransition(10, 1);  // too late
    calm.AddTransition(11, 3);  // there is no such state
    calm.AddTransition(SMBaseState::NullTransitonID, 2);
    first = &calm;
  }
  // Borrowed: the state itself was handed to the machine, so this is valid as long as the machine
  // lives.
  SMBaseState* first = nullptr;
};

TEST_F(ActorTest, TransitionsLeadFromStateToState) {
  auto& moods = *actors.CreateACHero(1, 7, BattleSide::Left).AddCmpt<Moods>();
  // None of these moves the machine: the null transition is refused although a target was given
  // for it, 11 leads to a state that does not exist, and 12 was never added. The "in1" comes from
  // the state added first, which is entered without being asked for.
  for (const int nowhere : {SMBaseState::NullTransitonID, 11, 12}) moods.first->OnReason(nowhere);
  EXPECT_EQ(Told(), "in1 ");
  // The old state is left before the new one is entered, and the reason is passed on to the new
  // one.
  moods.first->OnReason(10, "hurt");
  EXPECT_EQ(Told(), "out1 in2hurt ");
  EXPECT_EQ(moods.GetCurrentStateID(), 2);
  EXPECT_FALSE(moods.first->IsRunning());
}
}
