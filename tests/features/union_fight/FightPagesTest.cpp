/*
 * Checks the pages and widgets laid over a sea fight, against a sample fight that stands still.
 * Tests change the fight's shared data directly or apply a server message, and where needed
 * trigger the event that the open page listens for, then give it a frame to redraw. Single rows
 * and widgets are spawned on the canvas without their page and destroyed at the end of the test.
 * The fight controller is one instance for all tests, so it is reset after each.
 */
#include "data/union/UnionData.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/players/USInfoSorter.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/cells/UFBattleInfinityCell.h"
#include "features/union_fight/views/cells/UFChannelChatItem.h"
#include "features/union_fight/views/hud/UFEventPanal.h"
#include "features/union_fight/views/hud/UFStartVSEffect.h"
#include "features/union_fight/views/map/UFBigMapPage.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/StillSeaFight.h"
#include "protocol/union_sea_fight.h"
#include "render/cameras/CameraController.h"
#include "ui/widgets/Spawn.h"

namespace {
using enum msg::USFCampType;
using enum msg::USFUnitStateType;

struct FightPages : Paged {
  // The still fight is laid on top of the samples, and a few frames pass so that its units are
  // there before a test reaches for them.
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    sample::StillSeaFight();
    Frames(5);
  }
  // The fight is reset while the game still stands, and two frames let that take effect before the
  // base fixture clears up.
  void TearDown() override {
    fight.ResetDataAndHandler();
    Frames(2);
    Paged::TearDown();
  }
  // Spawns one widget from its outline under the canvas, with no page to fill or own it. The
  // caller fills it and destroys its node.
  template <class T>
  static T& Row(const std::string& outline) {
    return *Spawn<T>("restobundle/pages/" + outline, *Find("/GameMain/Canvas"));
  }

  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
};

TEST_F(FightPages, TheMapFollowsTheFight) {
  OpenPage("UFBigMapPage");
  Frames(2);
  const auto lines = [] { return FindShown("UFBigMapPage/entityRoot")->GetAllBelow<UFBigMapEntity_Route>().size(); };
  EXPECT_EQ(lines(), 1u);  // the ship lies at the first stop
  // Changing the list does not redraw the map; the event does. Three stops give three route
  // pieces, and an empty list must clear away the old ones.
  fight.routeManager->pathFortresslist = {2803, 2807, 2805};
  EventManager::TriggerEvent(CommonEvent::UF_BigMap_route);
  Frames(1);
  EXPECT_EQ(lines(), 3u);
  fight.routeManager->pathFortresslist.clear();
  EventManager::TriggerEvent(CommonEvent::UF_BigMap_route);
  Frames(1);
  EXPECT_EQ(lines(), 0u);

  fight.Apply(msg::SCUSFCampInfoChange{msg::USFClientCampInfoChange{USF_CAMP_RED, 3, 12}});
  EXPECT_EQ(TextOf("redCount"), "3");
  // The camps are overwritten behind the page's back, so the event is needed to have both sides
  // counted again.
  for (auto* fortress : fight.unitManager->GetFortressList()) fortress->camp = USF_CAMP_RED;
  EventManager::TriggerEvent(CommonEvent::UF_FortressPropChange);
  EXPECT_EQ(TextOf("redFortressCount"), "8");
  EXPECT_EQ(TextOf("blueFortressCount"), "0");

  // Time left is in milliseconds. 3,910,000 are 65 minutes and 10 seconds, shown as 05:10 because
  // full hours are left out; a time already past stays at 00:00.
  for (const auto& [left, shown] : {std::pair{3'910'000, "05:10"}, {-5000, "00:00"}}) {
    // The extra 500 milliseconds keep the shown second from slipping by one while the frame runs.
    fight.EndTime = ServerTimerTool::CurrentUTCJavaTime() + left + 500;
    Frames(1);
    EXPECT_EQ(TextOf("remainTime"), shown);
  }
  const auto& map = *FindShown("UFBigMapPage")->Get<UFBigMapPage>();
  EXPECT_EQ(map.WorldPosToMapUIPos({30, 9, -60}), (Vec2{140, -280}));
}

TEST_F(FightPages, AFightWithoutAMapClosesIt) {
  // No map belongs to this id, and the page must close itself instead of standing there empty.
  fight.MapId = 99;
  OpenPage("UFBigMapPage");
  EXPECT_FALSE(PageManager::Instance().IsOpen("UFBigMapPage"));
}

TEST_F(FightPages, ChoosingAPromotionAsksForItAndCloses) {
  // The number handed to the page is the fortress's uid, which comes back in the request below.
  OpenPage("UFFortressPromotionPage", 2803);
  Frames(1);
  // Promotion 2 stands at 0 of 4, which the label shows as 0/4 in red. The id is also what
  // pressing the button must send.
  fight.Apply(msg::SCUSFCampPromotionInfoChange{USF_CAMP_BLUE, {msg::USFClientCampPromotionInfo{2, 0, 4}}});
  EventManager::TriggerEvent(CommonEvent::UF_PromotionInfo_Update);
  Frames(1);
  EXPECT_EQ(TextOf("descLabel"), "<color=red>0/4</color>");
  Press("UFFortressPromotionPage/button");
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSUSFFortressPromotion>()->fortressUid, 2803);
  EXPECT_EQ(server.Last<msg::CSUSFFortressPromotion>()->promotionId, 2);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UFFortressPromotionPage"));
}

TEST_F(FightPages, TheScoreStandsTheServersNumbers) {
  auto& score = Row<UFStartVSEffect>("UFStartVSEffect");
  score.SetCampInfo({USF_CAMP_BLUE, 3, 10});
  // A total of 0 must give an empty bar and not a division by zero. The blue side shows the usual
  // case, 3 / 10 = 0.3.
  score.SetCampInfo({USF_CAMP_RED, 5, 0});
  // Lets the bars finish moving before they are read.
  Advance(1);
  EXPECT_EQ(TextOf("blueCount"), "3");
  EXPECT_NEAR(FindShown("blueSlider")->Get<ProgressBar>()->RealtimeProgress(), 0.3f, 1e-3f);
  EXPECT_EQ(FindShown("redSlider")->Get<ProgressBar>()->RealtimeProgress(), 0);
  Destroy(&score.node);
}

TEST_F(FightPages, ARowTellsOfTheOtherUnionOnlyItsLosses) {
  auto& row = Row<UFBattleInfinityCell>("UFBattleInfinityCell");
  // Half a second above 12, so the countdown still reads 12 after the time the loop takes.
  const auto revival = ServerTimerTool::CurrentUTCJavaTime() + 12'500;
  const struct {
    msg::USFClientUnitStateInfo state;
    std::string_view own, other;
  } cases[] = {{{.stateType = USF_UNIT_STATE_MOVING}, "uf_state3", ""},
               {{.stateType = USF_UNIT_STATE_GHOST}, "uf_state2", "uf_state2"},
               {{.stateType = USF_UNIT_STATE_DEATH, .deathInfo = msg::USFClientUnitStateDeathInfo{revival}},
                "uf_state1",
                "uf_state1"}};
  auto& ship = *fight.unitManager->GetCampPlayers(USF_CAMP_RED).front();
  const UFSortInfo info{msg::USFClientPlayerFightInfo{.playerId = ship.playerId, .killCountTotal = 4}, ship};
  for (const auto& [state, own, other] : cases) {
    // The row reads the state from the ship, so it is changed before the row is shown.
    ship.ChangeState(state);
    for (const bool isOwn : {true, false}) {
      row.Show(info, isOwn);
      const auto key = isOwn ? own : other;
      EXPECT_EQ(row.node.FindDeep("state")->Get<Text>()->GetText(), key.empty() ? "" : T(key));
    }
  }
  // The loop ended with the dead ship, so the row now counts down to its revival. After 13 seconds
  // the 12.5 are over and the shadow must be gone.
  EXPECT_EQ(row.node.FindDeep("countNum")->Get<Text>()->GetText(), "12");
  Advance(13);
  EXPECT_FALSE(row.node.FindDeep("Shadow")->Active());
  Destroy(&row.node);
}

TEST_F(FightPages, ThePresidentSilencesAMemberAndLetsThemSpeakAgain) {
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_PRESIDENT;
  auto& row = Row<UFBattleInfinityCell>("UFBattleInfinityCell");
  auto& ship = *fight.unitManager->GetCampPlayers(USF_CAMP_RED).front();
  // Shown as a row of one's own union, with a microphone that is open to begin with; the two
  // buttons then take turns.
  row.Show({msg::USFClientPlayerFightInfo{.playerId = ship.playerId, .canOpenMic = true}, ship}, true);
  Tap("UFBattleInfinityCell/mic");
  EXPECT_FALSE(IsShown("UFBattleInfinityCell/mic"));
  Tap("UFBattleInfinityCell/canSay");
  EXPECT_TRUE(IsShown("UFBattleInfinityCell/mic"));
  Destroy(&row.node);
}

// The player's own row shines, and stands elsewhere then.
TEST_F(FightPages, TheListOfCaptainsSilencesNobodyAsItComesBack) {
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_PRESIDENT;
  // The other captain gets 1 kill and the player 0, as the comparison turns into a number. Sorting
  // by kills therefore has a clear order and can move the player's row.
  server.Answer([&](const msg::CSUSFGetFightInfo&) {
    msg::USFClientCampFightInfo own{.unionId = Data<UnionData>().unionId};
    UnionFightPlayer* other = fight.unitManager->GetCampPlayers(USF_CAMP_BLUE).front();
    for (auto* ship : {other, fight.SelfPlayer.Get()})
      own.playerFightInfos.push_back(msg::USFClientPlayerFightInfo{
          .playerId = ship->playerId, .killCountTotal = ship == other, .canOpenMic = true});
    return msg::SCUSFGetFightInfo{{own, msg::USFClientCampFightInfo{}}};
  });
  OpenPage("UFBattleInfoPage");
  Advance(1);
  Tap("blueHeader/kill");
  // Another page is laid over the list and taken away, so the list comes back and fills its rows
  // again. Setting a microphone button while filling must not count as a tap, or a request would
  // go out.
  OpenPage("UFBigMapPage");
  Advance(1);
  ClosePage("UFBigMapPage");
  Advance(2);
  EXPECT_FALSE(server.Last<msg::CSUSFSwitchPlayerMicState>());
}

TEST_F(FightPages, ACaptainOfWhomNothingIsToldIsListedAndNamesAreShownPlain) {
  auto& row = Row<UFBattleInfinityCell>("UFBattleInfinityCell");
  // Made from an id and a type alone, so there is no player information yet. The row must cope
  // with that and leave the name empty.
  auto* made = fight.unitManager->CreateObj({.id = 991, .unitType = msg::USFUnitType::USF_UNIT_PLAYER});
  auto& ship = dynamic_cast<UnionFightPlayer&>(*made);
  const auto shown = [&] {
    row.Show({msg::USFClientPlayerFightInfo{}, ship}, true);
    return row.node.FindDeep("nickName")->Get<Text>()->GetText();
  };
  EXPECT_EQ(shown(), "");
  ship.SetPlayerInfo({.displayInfo = msg::PlayerDisplayInformation{.nickName = "<size=90>Gull"}});
  // The opening bracket is replaced by a look-alike, so a size tag in a name is shown as text
  // instead of being obeyed.
  EXPECT_EQ(shown(), "‹size=90>Gull");
  Destroy(&row.node);
}

TEST_F(FightPages, AChatLineWearsTheColoursOfItsSender) {
  auto& line = Row<UFChannelChatItem>("UFChannelChatItem");
  // Joins the sprite's name and the text without a gap, so that one comparison covers both.
  const auto shown = [&](const ChatMsgRef& message) {
    line.Init(message, ChatType::Chanel_UF_All);
    return line.node.FindDeep("chatSource")->Get<Image>()->Sprite()->name +
           line.node.FindDeep("content")->Get<Text>()->GetText();
  };
  const auto foe = fight.unitManager->GetCampPlayers(USF_CAMP_RED).front()->playerId;
  auto voice = std::make_shared<VoiceChatMsg>();
  voice->PlayerId = foe;
  // Sender 0 is no captain in the fight, so the line gets the neutral sprite and its words no
  // colour.
  EXPECT_EQ(shown(std::make_shared<TextChatMsg>(0, 0, "Ahoy", false)), "UI_gonghui_war_item_zhankuang  Ahoy");
  // The foe's line has the red side's sprite and a coloured part, whose words the pattern leaves
  // open.
  EXPECT_THAT(shown(voice), testing::MatchesRegex("UI_gonghui_war_item_hongfang  <color=#c73b3b>.*</color> ..."));
  Destroy(&line.node);
}

TEST_F(FightPages, ADragMovesTheCameraWithinTheMap) {
  std::vector<std::string> heard;
  const Callback<void()> note = [&] { heard.emplace_back("panels close"); };
  EventManager::AddEventListener(CommonEvent::UF_CloseFortressSceneUI, note);
  auto* panel = UFEventPanal::Place([&](Vec2) { heard.emplace_back("pressed"); });
  ASSERT_TRUE(panel);
  Frames(2);
  auto& camera = CameraController::Instance()->node;
  // Otherwise the controller could shift the camera itself and blur what the drags do.
  CameraController::Instance()->autoUpdateOffset = false;
  camera.SetPosition({0, 20, -19});
  // Dragging 320 pixels to the left moves the camera about 20 to the right.
  Drag({640, 300}, {320, 300});
  EXPECT_NEAR(camera.Position().x, 20, 3);
  // At that rate 1180 pixels would add some 74 and end near 94, so stopping at exactly 40 shows
  // the map's edge. The height must not change.
  Drag({1200, 300}, {20, 300});
  EXPECT_FLOAT_EQ(camera.Position().x, 40);
  EXPECT_FLOAT_EQ(camera.Position().y, 20);
  ASSERT_GE(heard.size(), 2u);
  // Open panels are told to close before the press itself is reported.
  EXPECT_EQ(heard[0], "panels close");
  EXPECT_EQ(heard[1], "pressed");
  // The listener writes to a list local to this test, so it must be gone before the list is.
  EventManager::RemoveEventListener(CommonEvent::UF_CloseFortressSceneUI, note);
  Destroy(&panel->node);
}
}
