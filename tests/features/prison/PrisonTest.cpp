/*
 * Plays the prison feature as the player meets it: confessing to an NPC, sitting in gaol, paying,
 * asking friends to vouch, and answering a call for rescue. Steps go in as dialog choices, taps,
 * raised events and pushed server messages. Results are read from the shown texts, from
 * PrisonManager and from the last request the test server received. Confess, built from TalkTo and
 * Answer, is the way into gaol for the tests that need a prisoner.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/friends/FriendData.h"
#include "features/prison/BountyAssurePage.h"
#include "features/prison/Events.h"
#include "features/prison/PrisonManager.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/chat.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableConfig.h"

namespace {
using testing::Contains;
using testing::HasSubstr;

// The first two are NPC ids for TalkTo, gaol is compared with a SceneID, and atTheGate is a dialog
// id for Answer.
constexpr int constable = 100141, gatekeeper = 479, gaol = 10001, atTheGate = 1000101;

struct PrisonTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    // The mere presence of PICTURES chooses drawn ground; its value is not read.
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
  }
  static PrisonManager& Prison() { return PrisonManager::Instance(); }
  // A failed ASSERT leaves this helper but not the test that called it, so the caller goes on to
  // its next step unless it checks for fatal failures.
  void TalkTo(int npcId) {
    Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(npcId);
    ASSERT_TRUE(npc);
    JoyStickManager::NotifyClickObj(*npc);
    ASSERT_TRUE(Until([] { return DialogHelper::IsDialogOpen(); }));
    Advance(3);
  }
  // The option's name is put together from both ids: Answer(1000101, 3) presses
  // "Choice[Option]-1000101-3".
  void Answer(int dialog, int option) {
    Press(fmt::format("Choice[Option]-{}-{}", dialog, option));
    Frames(4);
  }
  void Confess() {
    TalkTo(constable);
    Answer(1001701, 1);
    ASSERT_TRUE(Until([] { return Prison().State() == PrisonState::InPrison; }));
    Advance(1);
  }
};

TEST_F(PrisonTest, WhoConfessesSitsUntilTheyPay) {
  Confess();
  EXPECT_EQ(TheScene().SceneID, gaol);
  KeepPicture("prison");
  EXPECT_THAT(Texts(), Contains(T("Prison_KillingsToPrison", 3)));
  Tap("BtnOK");

  KeepPicture("prison_yard");

  TalkTo(gatekeeper);
  KeepPicture("prison_gatekeeper");
  Answer(atTheGate, 3);
  EXPECT_THAT(Texts(), Contains(HasSubstr(T("PrisonOut_Time", 44, 300))));
  Tap("BtnOK");
  // The flag has to be up before the next talk, because with it option 2 sends no fight and option
  // 5 leads out to the town.
  EXPECT_TRUE(Until([] { return Prison().canPriosnOut; }));

  // Clears the log, so that a missing CSSelfWardenFight below proves that nothing was sent since.
  server.Forget();
  TalkTo(gatekeeper);
  Answer(atTheGate, 2);  // no need to fight any more
  EXPECT_FALSE(server.Last<msg::CSSelfWardenFight>());
  TalkTo(gatekeeper);
  Answer(atTheGate, 5);
  EXPECT_TRUE(Until([] { return TheScene().SceneID == InScene::town; }));
  EXPECT_EQ(Prison().State(), PrisonState::OutPrison);
}

TEST_F(PrisonTest, FriendsVouchAndOthersCanBeFreed) {
  Confess();
  Tap("BtnOK");
  EventManager::TriggerEvent(CommonEvent::ON_RequestGuarantee, SceneEventArgs());
  Frames(5);
  KeepPicture("prison_friends");
  Tap("m_request");
  EXPECT_EQ(server.Last<msg::CSSendContacterChat>()->msg->content, "Text" + T("Prison_RequestFriendGuarantee"));
  EXPECT_EQ(server.Last<msg::CSSendContacterChat>()->msg->fromId, Me().playerId);
  ClosePage("PrisonPage/FriendGuarantee");

  EventManager::TriggerEvent(CommonEvent::ON_CheckTheDetainees, SceneEventArgs());
  Frames(5);
  KeepPicture("prison_others");
  Tap("m_guarantee");
  auto* page = PageManager::Instance().GetPage<BountyAssurePage>();
  ASSERT_TRUE(page);
  Tap("confirmBtn");  // for no time at all
  EXPECT_TRUE(page->IsOpen());
  FindShown("BountyAssurePage/slider")->Get<SelectNumSliderCtrl>()->Add(5);
  KeepPicture("prison_vouch");
  Tap("confirmBtn");
  Tap("BtnOK");
  // The first confirmation, with the slider untouched, left the page open. Adding 5 then gives a
  // cost of five times the price of one minute.
  EXPECT_EQ(server.Last<msg::CSGuaranteeForFriend>()->cost, 5 * TableConfig::guaranteeOneMinuteConsumption);
}

TEST_F(PrisonTest, ACallForRescueIsHeardByWhoeverSaysNothing) {
  const int64_t caught = FriendData::GetDoubleFriends().front()->Friend->playerId;
  Push(msg::SCInviteRescue{caught});
  KeepPicture("prison_rescue");
  // Nobody touches the page for 31 seconds, and the confirmation goes out with state 1 by itself.
  // The trip to the friend is checked after the change to the field.
  Advance(31);
  EXPECT_EQ(server.Last<msg::CSConfirmInviteRescue>()->confirmState, 1);
  GivenScene(InScene::field);
  const auto& trip = AutoPathManager::Instance().CurrentAutoPathTarget();
  ASSERT_TRUE(trip);
  EXPECT_EQ(trip->type, AutoPathTargetType::GenericGameObj);
  EXPECT_FALSE(BountyHuntManager::Instance().AutoPathRescue.autoPath);
}

TEST_F(PrisonTest, TheOutcomeOfAFightIsToldInTown) {
  // The result is planted before the prison info is pushed, so that it is already waiting when the
  // dialog is due.
  PrisonManager::Instance().wardenFightResult = {msg::SCWardenFightResult{.isWin = 1, .isForSelf = 1}, true};
  Push(msg::SCPrisonInfo{.isInPrison = 1, .prisonSurplusTime = 60'000});
  Frames(3);
  EXPECT_TRUE(DialogHelper::IsDialogOpen());
  Push(msg::SCHelpWardenFightSuccess{"Nell"});
  EXPECT_THAT(Texts(), Contains(T("PrisonOut_FriendHelp", "Nell")));
}

TEST_F(PrisonTest, FriendsAndTheUnionAreCalledForHelp) {
  PrisonManager::RequestFriendHelp();
  Frames(3);
  KeepPicture("prison_help");
  Tap("allBtn");
  EXPECT_EQ(server.Last<msg::CSInviteRescue>()->friendIds.size(), FriendData::GetOnlineDoubleFriends().size());
  EXPECT_FALSE(FindShown("allBtn")->Get<Button>()->Interactable());  // it rests
  Advance(4);
  Tap("unionBtn");
  // Compares the beginning of the link alone; what follows the comma may vary.
  EXPECT_THAT(server.Last<msg::CSSendChannelChat>()->msg->content, HasSubstr("<link=\"8&1001,"));
}
}
