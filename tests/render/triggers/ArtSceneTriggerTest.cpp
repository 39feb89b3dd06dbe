/*
 * Checks when a trigger runs its events: in which order, after which delay, for whom and how
 * often. Two existing event kinds are made to read as a small event that writes into a shared
 * list, so a test can write events in the usual form, move the player with Enter and Leave, and
 * compare the list. The readers are put back after each test, since the table of kinds is shared.
 */
#include <gmock/gmock.h>

#include "render/triggers/ArtEventKind.h"
#include "render/triggers/ArtSceneTrigger.h"
#include "render/triggers/ArtSceneTriggerManager.h"
#include "render/triggers/Triggered.h"

namespace {
using testing::ElementsAre;

// Global because the events are made by a reader from text and can't be handed a list. The fixture
// empties it before each test.
std::vector<std::string> heard;

struct Telling : ArtEventBase {
  std::string word;
  Handle<Node> about;
  using Fields = FieldList<&Telling::word, &Telling::about>;

  void OnEvent(Collider*) override { heard.push_back(about ? about->Name() : word); }
  void OnUpdateEvent(Collider*) override { heard.push_back(word); }
  // The collider tells the two endings apart: it is set if someone was inside when the trigger
  // went, and null otherwise.
  void OnDestroy(Collider* other) override { heard.push_back(word + (other ? " gone inside" : " gone")); }
};
}

struct ArtSceneTriggerTest : Triggered {
  ArtSceneTriggerTest() {
    heard.clear();
    for (const char* kind : {"ArtShowTipsEvent", "ArtCreateGameObjectEvent"}) {
      ArtEventKind(kind, &ArtEventKind::Read<Telling>);
    }
  }
  ~ArtSceneTriggerTest() override { ArtEventKind::All() = kinds; }
  static Handle<Node> WithEvents(std::string_view events, std::string_view more = "") {
    return Trigger(fmt::format("+ArtSceneTrigger forSerializeArtShowTipsEvent=[{}] {}", events, more));
  }

  // Initialised before the constructor's body replaces two of the readers, so this copy holds the
  // table as it was and the destructor can restore it.
  const std::map<std::string_view, ArtEventKind::Reader> kinds = ArtEventKind::All();
};

TEST_F(ArtSceneTriggerTest, EventsRunBySortValueThenByKind) {
  // "gate" has -1 and "last" 5. "made" and "tip" share the value 0, so their kinds decide, though
  // the tip is written first. The entry with timing 7 doesn't run on entering.
  const auto trigger = WithEvents(R"({word="last", SortValueInCurTiming=5}, {word="tip"}, {EventExcuteTiming=7},)"
                                  R"({about=@gate, SortValueInCurTiming=-1})",
                                  "forSerializeArtCreateGameObjectEvent=[{word=\"made\"}]\n  gate");
  Enter();
  EXPECT_THAT(heard, ElementsAre("gate", "made", "tip", "last"));

  const auto stored = trigger->Get<ArtSceneTrigger>()->OnBeforeSerialize();
  // Fields that still have their default value are left out, so the word alone is written.
  EXPECT_EQ(form::Write(stored.front().value), R"([{word="made"}])");
}

TEST_F(ArtSceneTriggerTest, WhatWaitsIsDroppedWhenThePlayerCrossesAgain) {
  WithEvents(R"({word="in", DelayTime=0.5}, {word="out", DelayTime=2, EventExcuteTiming=OnExit})");
  // The first stay ends at 0.4, before the delay of 0.5, and the absence of 1.5 ends before the
  // delay of 2. Both events are dropped. The later, longer waits let each run once.
  Enter(0.4);
  Leave(1.5);
  Enter(3);
  EXPECT_THAT(heard, ElementsAre("in"));
  Leave(2.2);
  EXPECT_THAT(heard, ElementsAre("in", "out"));
}

TEST_F(ArtSceneTriggerTest, StayEventsRunEachStepAfterTheirDelay) {
  const auto trigger = WithEvents(R"({word="stay", DelayTime=1, EventExcuteTiming=OnStay})");
  Enter(0.9);
  EXPECT_THAT(heard, ElementsAre());
  Advance(1.1);
  // Two seconds inside less the delay of one leave one second, in which the event runs about 50
  // times, once each 0.02 seconds.
  EXPECT_NEAR(heard.size(), 50, 3);
  DestroyNow(trigger);
  EXPECT_EQ(heard.back(), "stay gone inside");
}

TEST_F(ArtSceneTriggerTest, OneThatCountsServesThePlayerSoOftenAndNobodyElse) {
  const auto trigger = WithEvents(R"({word="out", EventExcuteTiming=OnExit})", "Type=ByTime ExistTimes=2");
  // The visitor 77 isn't the player, so that pass neither runs the event nor uses up one of the
  // two times. The second pass of 1001 does, and the trigger then destroys itself with nobody
  // inside.
  for (const int64_t guid : {1001, 77, 1001}) {
    ASSERT_TRUE(trigger);
    host.GUID = guid;
    Enter();
    Leave();
  }
  EXPECT_THAT(heard, ElementsAre("out", "out", "out gone"));
  EXPECT_FALSE(trigger);
}

TEST_F(ArtSceneTriggerTest, ABrokenEventIsLoggedAndTheOthersRun) {
  ExpectError("there is no \"wrod\"");
  WithEvents(R"({wrod="a"}, {word="b"})");
  Enter();
  EXPECT_THAT(heard, ElementsAre("b"));
}

TEST_F(ArtSceneTriggerTest, TheManagerGathersEachTriggerOnce) {
  auto& manager = walker->Add<ArtSceneTriggerManager>();
  const auto trigger = WithEvents("");
  manager.RegisiterTrigger(trigger->Get<ArtSceneTrigger>());
  manager.RegisiterTrigger(trigger->Get<ArtSceneTrigger>());
  EXPECT_EQ(manager.RegresitedTriggers().size(), 1u);
  EXPECT_EQ(trigger->Parent()->Name(), "SceneTriggerRoot");
  // Moving the trigger below the common root must keep its place in the world.
  EXPECT_AT(trigger->Position(), 0, 0, 20);
}
