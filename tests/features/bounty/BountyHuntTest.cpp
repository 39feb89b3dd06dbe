/*
 * Plays the bounty hunt from all its sides: hunting someone and leading them to prison, putting a
 * bounty on another player, freeing that player again, being led away, and fighting a captain.
 * Most stories start at the constable in town, whose dialog options open the hunt pages or have
 * the player arrested. From there the test moves the client and the server's world on together,
 * since convoys and their talk progress with the world's steps. Smaller tests push or replace
 * server messages to check a single rule, such as who may be hunted or when a line can be
 * answered. Hunt gives access to the convoy state that they share.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/bounty/captains/BountyHuntCoutParam.h"
#include "features/bounty/convoy/ConvoyPromptPage.h"
#include "features/chat/ChatMsgData.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Things.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/chat.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::HasSubstr;

constexpr int constable = 100141;

struct BountyHuntTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
  }
  static BountyHuntManager& Hunt() { return BountyHuntManager::Instance(); }
  // Walks to the constable and picks the options in the given order. Each pick is followed by a
  // pause, because the next option has to be on screen before it can be tapped.
  void TellTheConstable(std::initializer_list<std::string_view> choices) {
    JoyStickManager::NotifyClickObj(*GameNpcManager::Instance().FindNpcByNpcId(constable));
    ASSERT_TRUE(Until([] { return DialogHelper::IsDialogOpen(); }));
    Advance(3);
    for (const auto choice : choices) {
      Tap(fmt::format("Choice[Option]-{}", choice));
      Advance(3);
    }
  }
  // Steps the server's world once for every half second of client time, so WorldGoesOn(8) makes 16
  // steps. Without the steps a convoy would not get on.
  void WorldGoesOn(float seconds) {
    for (float passed = 0; passed < seconds; passed += 0.5f) {
      sample::WorldOf(server).Step();
      Advance(0.5f);
    }
  }
};

TEST_F(BountyHuntTest, WhoIsHuntedIsFoundArrestedAndLedToPrison) {
  TellTheConstable({"1001701-4"});
  KeepPicture("hunt_wanted");
  Advance(1);
  KeepPicture("hunt_wanted_all");
  Tap("wanted/playerItem(Clone)/card");
  KeepPicture("hunt_zoom");
  Tap("acceptBtn");
  KeepPicture("hunt_accepted");
  // The accepted person is the first entry of the list, and its state is read again at the end of
  // the hunt.
  ASSERT_EQ(Data<BountyHuntData>().AcceptedPersonList.size(), 1u);
  ClosePage("BountyHuntPage");
  Frames(3);
  KeepPicture("hunt_town");

  Tap("bountyHuntButton");
  KeepPicture("hunt_notice");
  Tap("goHuntButton");
  ASSERT_TRUE(Until([] { return CurrentBattle(); }, 120));
  ASSERT_TRUE(PlayToResult());
  KeepPicture("hunt_won");
  // The talk button has to go away by itself while the result is still on screen.
  EXPECT_TRUE(Until([] { return !FindShown("quickTalk/talkButton"); }, 5));
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return PageManager::Instance().IsOpen("ConvoyPromptPage"); }));
  KeepPicture("hunt_prompt");
  Tap("convoyButton");
  EXPECT_TRUE(Until([] { return Hunt().IsPlayerInConvoy; }));
  Frames(3);
  KeepPicture("hunt_convoy");
  // The place of the arrest is kept, so that the walk can be measured once the convoy has ended.
  const Vec3 arrest = TheHost().Position();
  // The loop ends with the convoy, or after 60 seconds if it never arrives, in which case the
  // check below fails.
  for (int second = 0; second < 60 && Hunt().IsPlayerInConvoy; ++second) WorldGoesOn(1);
  EXPECT_FALSE(Hunt().IsPlayerInConvoy);
  EXPECT_GT(TheHost().GroundDistanceTo(arrest), 10) << "nobody went anywhere";
  EXPECT_THAT(Texts(), Contains(HasSubstr("One more for Stormrock!")));
  KeepPicture("hunt_thanks");
  // The state is read only after further steps of the world, and not at the moment of arrival.
  WorldGoesOn(12);
  EXPECT_EQ(Data<BountyHuntData>().AcceptedPersonList[0]->state, msg::BountyHuntState::FINISH);
}

TEST_F(BountyHuntTest, WhomThePlayerHasHuntedCanBeFreedAgain) {
  TellTheConstable({"1001701-4"});
  Tap("publishBtn");
  // No target has been chosen yet, so the page answers with a hint and sends nothing.
  Tap("releaseBtn");
  EXPECT_THAT(Texts(), Contains(T("Bounty_Choose_Target")));
  EXPECT_FALSE(server.Last<msg::CSReleaseBountyHunt>());
  Tap("hateItem(Clone)/card");
  Tap("targetPrice/2/toggle");
  EXPECT_THAT(Texts(), Contains(T("Reward_Time", 24)));
  KeepPicture("hunt_publish");
  Tap("releaseBtn");
  // The third price was chosen, and its value goes out in the request.
  EXPECT_EQ(server.Last<msg::CSReleaseBountyHunt>()->worth, 80'000);
  EXPECT_TRUE(FindShown("releasedLabel"));
  KeepPicture("hunt_published");
  ClosePage("BountyHuntPage");

  WorldGoesOn(8);
  // The id comes from the player's own request, so the test follows whoever the chosen card stood
  // for.
  const int64_t caught = server.Last<msg::CSReleaseBountyHunt>()->playerId;
  Player* prisoner = GamePlayerManager::Instance().FindObject(caught);
  ASSERT_TRUE(prisoner && prisoner->InState(ActionState_BeConvoy));
  // The host is set down by hand instead of walking there.
  TheHost().SetPosition({86, 0, 40});
  KeepPicture("hunt_others");
  JoyStickManager::NotifyClickObj(*prisoner);
  ASSERT_TRUE(Until([] { return FindShown("BtnOK"); }));
  Advance(0.5);
  KeepPicture("hunt_rescue");
  Tap("BtnOK");
  ASSERT_TRUE(PlayToResult());
  KeepPicture("hunt_rescued");
  EXPECT_EQ(Hunt().RescueResult, BountyHuntRescueResult::Success);
  ASSERT_TRUE(LeaveResult());
  // A freed prisoner has to leave the scene as well.
  EXPECT_FALSE(GamePlayerManager::Instance().FindObject(caught));
}

TEST_F(BountyHuntTest, WhoIsLedAwayTalksAndCallsForHelp) {
  // The first option leads to a second question, whose answer has the player led away.
  TellTheConstable({"1001701-5", "1001702-1"});
  ASSERT_TRUE(Until([] { return Hunt().IsPlayerInBeConvoy; }));
  KeepPicture("led_town");
  Tap("bhInteractButton");
  KeepPicture("led_talk");
  // Takes the first line that is offered. Its text travels in the event arguments behind "text:".
  Press(*FindShown("bhInteractUIRoot_beConvoyer")->GetAllBelow<Button>().front());
  Frames(4);
  ASSERT_TRUE(server.Last<msg::CSSceneTriggerEvent>());
  EXPECT_THAT(server.Last<msg::CSSceneTriggerEvent>()->events[0]->eventArgs, HasSubstr("text:Let me go"));

  Tap("bhReplyButton");  // at once, and before anybody has answered
  EXPECT_THAT(Texts(), Contains(HasSubstr("Take a breath")));
  // Given six more seconds, the convoyer has said something, and the id of that line is kept.
  WorldGoesOn(6);
  EXPECT_FALSE(Hunt().ConvoyerLastChatTextId.empty());

  Tap("bhSeekHelpButton");
  KeepPicture("led_help");
  Tap("allBtn");
  Tap("unionBtn");
  EXPECT_EQ(server.Last<msg::CSSendChannelChat>()->msg->flag, ChatMsgData::Call);
  ClosePage("PrisonPage/SeekHelp");
  WorldGoesOn(9);
  // The convoy is over after these nine seconds, but without an arrival, so no ending may be
  // shown.
  EXPECT_FALSE(Hunt().IsPlayerInBeConvoy);
  EXPECT_FALSE(Hunt().ShouldShowConvoyEnd);  // nobody has arrived
}

// A line is answered once, and only if there was one.
TEST_F(BountyHuntTest, AnswersFollowWhatTheOtherHasSaid) {
  constexpr int64_t prisoner = 2050;
  const auto name = std::string("Halyard");
  // The prisoner must exist as an object before the convoy begins, because the hint below contains
  // the name.
  GamePlayerManager::Instance().CreateObj([&] {
    PlayerParam param;
    param.Guid = prisoner;
    param.NickName = name;
    return param;
  }());
  // The state data tells whom the host is leading. It is written in encoded form, as the client
  // expects to receive it.
  Push(msg::SCSceneObjectState{{msg::SceneObjectStateData{TheHost().GUID, msg::SceneObjectState::STATE_CONVOY,
                                                          Codec::Write(msg::SceneObjectConvoyData{prisoner})}}});
  Push(msg::SCPlayerConvoyStart{});
  // The prisoner has not spoken yet, so there is nothing to answer and the check itself shows the
  // hint.
  EXPECT_FALSE(Hunt().CheckBountyHuntInteractionAvailability(true));
  EXPECT_THAT(Texts(), Contains(T("BountyHunt_Convoy_Interaction_CannotReply", name)));
  Push(
      msg::SCSceneTriggerEvent{{msg::SceneEvent{prisoner, "ON_SE_ConvoyChat", "text:These ropes are far too tight!"}}});
  EXPECT_TRUE(Hunt().CheckBountyHuntInteractionAvailability(true));
  Hunt().InteractConvoyChat(BountyHuntConvoyChatType::acknowledgeButton, true);
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSSceneTriggerEvent>()->events[0]->eventArgs, "text:I can tie a nicer knot.");
  // Answering uses up the line: its id is emptied, and another answer has to wait for the next
  // line.
  EXPECT_TRUE(Hunt().BeConvoyerLastChatTextId.empty());

  Push(msg::SCPlayerConvoyEnd{.convoySuccess = 0});
  EXPECT_FALSE(Hunt().IsPlayerInConvoy || Hunt().ShouldShowConvoyEnd);
}

TEST_F(BountyHuntTest, TheArrestIsAnsweredOnce) {
  OpenPage("ConvoyPromptPage", ConvoyPromptPageArgs{.time = 3500});
  Frames(2);
  Press("cancelButton");
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSConfirmArrest>()->state, 0);
  // The answer 0 is forgotten here, so anything found after the wait would be a second answer sent
  // when the time runs out.
  server.Forget();
  Advance(5);
  EXPECT_FALSE(server.Last<msg::CSConfirmArrest>());
  OpenPage("ConvoyPromptPage", ConvoyPromptPageArgs{.time = 3500});
  // This time nobody presses a button. The page answers with 1 on its own once its time is over,
  // and closes.
  Advance(5);
  EXPECT_EQ(server.Last<msg::CSConfirmArrest>()->state, 1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("ConvoyPromptPage"));
}

// How much stronger a target may be than the player.
TEST_F(BountyHuntTest, NobodyHuntsFarAboveTheirStrength) {
  // At 1.2 times the player's power the hunt is accepted at once, at 1.4 a question comes first,
  // and at 1.6 there is neither a question nor a request.
  struct {
    double times;
    bool asks, sends;
  } cases[] = {{1.2, false, true}, {1.4, true, false}, {1.6, false, false}};
  for (const auto& [times, asks, sends] : cases) {
    // The target's power is derived from the player's own, so the cases hold whatever that is:
    // with 1000 they would be 1200, 1400 and 1600.
    const auto power = static_cast<int64_t>(static_cast<double>(Me().playerFightPoint) * times);
    server.Reply(msg::SCBountyHuntPersonList{{msg::BountyHuntWantedPerson{
        .bountyHuntPersonId = 9, .playerInfo = msg::PlayerDisplayInformation{.fightPower = power}}}});
    // A handler that returns nothing keeps the server silent when the page asks for its list, so
    // the person made above stays in it.
    server.Answer([](const msg::CSBountyHuntPersonList&) {});
    server.Forget();
    OpenPage("BountyHuntPage");
    Frames(5);
    Tap("wanted/playerItem(Clone)/card");
    Tap("acceptBtn");
    EXPECT_EQ(FindShown("BtnOK") != nullptr, asks) << times;
    EXPECT_EQ(server.Last<msg::CSAcceptBountyHuntPerson>() != nullptr, sends) << times;
    // The question is declined and the page closed, so that the next case starts from a fresh
    // page.
    if (asks) Tap("BtnCancel");
    ClosePage("BountyHuntPage");
    Frames(3);
  }
}

TEST_F(BountyHuntTest, ACaptainIsKnownWithoutTheRanking) {
  // The return type has to be written out, because a lambda that only throws would be deduced as
  // void.
  server.Answer([](const msg::CSBountyHuntBossDamageRank&) -> msg::SCBountyHuntBossDamageRank { throw Refusal{"No"}; });
  OpenPage("BountyHuntCountPage", BountyHuntCoutParam{.bossId = 1, .bossName = "Old Sawtooth"});
  Frames(5);
  EXPECT_TRUE(FindShown("skillItem(Clone)"));
  // The captain's skills are still shown, while the parts that need the ranking stay hidden.
  EXPECT_FALSE(FindShown("rankPart") || FindShown("damagePart") || FindShown("notTimePart"));
}

TEST_F(BountyHuntTest, NamesInTheSceneCarryNoTags) {
  auto crook = sample::Other(5);
  crook.nickName = "<size=90>Crook";
  auto& world = sample::WorldOf(server);
  world.Add(world.Captain(crook, {.x = 86, .z = 40}));
  // The captain is added on the server, so the test waits until the client has made an object of
  // it.
  ASSERT_TRUE(Until([&] { return GamePlayerManager::Instance().FindObject(crook.playerId); }));
  EXPECT_EQ(GamePlayerManager::Instance().FindObject(crook.playerId)->ObjName.find('<'), std::string::npos);
}

TEST_F(BountyHuntTest, CaptainsAreFoughtFromTheirCard) {
  GivenHeartbeat();
  const auto captain1 = tableBountyHuntBossDao.GetById(1);
  // The captain is given a full day, 24 * 60 = 1440 minutes, so the test does not depend on the
  // hour at which it runs. The row is changed before the page is opened.
  captain1->openTime = "0,0";
  captain1->continueTime = 24 * 60;
  TellTheConstable({"1001701-4"});
  Tap("tabs/2/toggle");
  Advance(1);
  KeepPicture("captains");
  Tap("captain(Clone)/body");
  KeepPicture("captain");
  for (const int tab : {1, 2}) {
    Tap(fmt::format("detailTabs/{}", tab));
    KeepPicture(fmt::format("captain_{}", tab));
  }
  Tap("goBtn");
  ASSERT_TRUE(Until([] { return TheScene().SceneID == InScene::field; }, 60));
  // Being in the field scene is not enough: it must have been entered and the host must exist
  // before anyone can ask whether the host still moves.
  ASSERT_TRUE(Until([] { return TheScene().HasEntered() && GamePlayerManager::Instance().PlayerObj; }));
  ASSERT_TRUE(Until([] { return !TheHost().IsMoving(); }, 60));
  // The same sum as for other monsters, here with table id 200201.
  Monster* captain = GameMonsterManager::Instance().FindObject(2'000'000'200'201);
  ASSERT_TRUE(captain);
  KeepPicture("captain_found");
  JoyStickManager::NotifyClickObj(*captain);
  ASSERT_TRUE(PlayToResult());
  KeepPicture("captain_fought");
  ASSERT_TRUE(LeaveResult());
}
}
