/*
 * Drives the shared CountDown through beginning, finishing and breaking, and watches the
 * callbacks, the texts on screen and the messages to the server. The callbacks append words to one
 * string, so a comparison shows both how often and in which order they came. The breaks come from
 * a button, from a page that opens, or from a direct call with a type.
 */
#include "startup/loading/CountDown.h"

#include <gmock/gmock.h>

#include "assets/AssetManager.h"
#include "common/Walks.h"
#include "framework/events/EventManager.h"
#include "kit/game/Paged.h"
#include "protocol/scene.h"
#include "startup/Events.h"

using Type = msg::CountDownType;

namespace {
struct CountDowns : Paged {
  std::string heard;
  // The callbacks hold the fixture, so no countdown may outlive it; TearDown destroys the instance
  // for that reason too. The closing frame lets the view appear before a test looks for it.
  void Begin(int type, bool force = false) {
    CountDown::Instance()->Begin({.type = type,
                                  .timeMillis = 3000,
                                  .force = force,
                                  .customContentText = "Hold on tight",
                                  .onFinishCallback = [this] { heard += "finished "; },
                                  .onBreakCallback = [this] { heard += "broken "; }});
    Frames(1);
  }
  void TearDown() override {
    CountDown::DestoryInstance();
    Frames(1);
    // The prefab must be let go once the instance is gone. This is asked before the base class
    // takes the game down.
    EXPECT_FALSE(AssetManager::Instance().WillLoadAsset("restobundle/Prefab/CountDown"));
    Paged::TearDown();
  }
};
}

TEST_F(CountDowns, FinishAfterTheirTimeAndFade) {
  EventManager::AddEventListener(CommonEvent::ON_CountdownEnd,
                                 Callback<void(const CountdownArgs&, CountdownEndType)>([&] { heard += "end "; }));
  Begin(CountDownExtraType::UseItem);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Hold", "on", "tight"}));
  // Another type is running, so this must break nothing, and `heard` stays empty.
  CountDown::Instance()->BreakCountDown(Type::FIELD_MINING);
  Advance(2.9);
  EXPECT_EQ(heard, "");
  // This passes the three seconds, at 3.1. The callback has to come before the event.
  Advance(0.2);
  EXPECT_EQ(heard, "finished end ");
  Advance(0.5);
  EXPECT_FALSE(Find("CountDown"));
  EventManager::ClearListener();
}

TEST_F(CountDowns, TheNextMayBeginWhenOneEnds) {
  CountDown::Instance()->Begin(
      {.type = Type::FIELD_GATHER, .customContentText = "One two three four", .onFinishCallback = [] {
         // This runs while the first countdown is still ending. If the ending cleared its state
         // after the callback, it would wipe out the new one.
         CountDown::Instance()->Begin({.type = Type::FIELD_FISHING, .timeMillis = 3000, .customContentText = "Next"});
       }});
  Advance(1);
  EXPECT_TRUE(CountDown::Instance()->IsRunning());
  // None of the first four words may linger beside the new text and its button.
  EXPECT_THAT(Texts(), testing::UnorderedElementsAre("Next", "×"));
}

TEST_F(CountDowns, TheServerHearsOfABreakWhereItRunsThem) {
  Begin(Type::RIDE_MOUNTS);
  Press("Work/Break");
  Begin(Type::FIELD_PVE_FIGHT);
  Press("Work/Break");
  Frames(1);
  // The two presses together give one "broken", and the server is sent no cancel for either type.
  EXPECT_EQ(heard, "broken ");
  EXPECT_FALSE(server.Last<msg::CSSceneCancelState>());

  Begin(Type::TEAM_FOLLOW);
  Press("Transfer/Break");
  Frames(1);
  EXPECT_EQ(heard, "broken broken ");
  EXPECT_EQ(server.Last<msg::CSSceneCancelState>()->stateType, msg::SceneObjectState::STATE_TEAM_BACKING);

  Begin(Type::FIELD_MINING);
  // Opening a page breaks the countdown just as the button does, and for this type the server must
  // hear of it.
  CommonMethod::OpenPageAndLoadScene();
  Frames(1);
  EXPECT_EQ(server.Last<msg::CSSceneCancelState>()->stateType, msg::SceneObjectState::STATE_GATHER);

  heard.clear();
  Begin(Type::TASK_COLLECTION);
  CommonMethod::OpenPageAndLoadScene();
  EXPECT_EQ(heard, "broken ") << "it has no button, but must not lie over the page";

  Begin(Type::TRANSFER_SCENE, true);
  // The forced transfer shows its view and a mask but offers no button to break it.
  EXPECT_TRUE(Find("CountDown/mask") && Find("CountDown/Transfer") && !Find("Transfer/Break"));
}
