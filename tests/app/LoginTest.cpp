/*
 * Plays whole visits, from the login page through queue and loading into town and back, against
 * servers run by the test. A test makes the server stall, refuse, answer oddly or drop the line,
 * then waits for what the player would see and looks at what the server received. The client works
 * over frames, so a check that depends on it follows a Wait, Pass or Frames. Handlers such as
 * `game.instead` are set before the press or reset that causes the request they answer.
 */
#include "assets/pools/GameObjectPoolManager.h"
#include "assets/preload/FormationCache.h"
#include "base/Clock.h"
#include "battle/FightType.h"
#include "common/Events.h"
#include "common/Formations.h"
#include "common/Prompts.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/progress/ChapterData.h"
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameConfigData.h"
#include "data/union/UnionData.h"
#include "engine/device/Paths.h"
#include "engine/scenes/Scenes.h"
#include "engine/widgets/Image.h"
#include "features/bag/AutoHpManager.h"
#include "features/friends/FriendData.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskData.h"
#include "framework/config/ConfigureTool.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "framework/tools/DataMessageTool.h"
#include "kit/game/Pictured.h"
#include "kit/game/Reluctance.h"
#include "kit/game/Started.h"
#include "kit/game/WaysOut.h"
#include "local_servers/LocalServers.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/player.h"
#include "protocol/scene.h"
#include "protocol/system.h"
#include "protocol/titles.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/loading/CountdownArgs.h"
#include "startup/loading/LoadingPanel.h"
#include "startup/notices/AnnounceManager.h"
#include "startup/SystemMessageHandler.h"

struct LoginTest : Started {
  testing::AssertionResult EnterTown() {
    if (const auto opened = OpenServerPage(); !opened) return opened;
    Press("normalStart");
    return WaitForTown();
  }
  // Counts every login request the server has received in the test, failed and queued attempts
  // included.
  int Logins() const {
    return static_cast<int>(std::ranges::count(game.Received(), msg::CSPlayerLogin::Id, &Message::Id));
  }
};

TEST_F(LoginTest, ANewPlayerGetsIntoTheGameAndBackOut) {
  // The only role of the account is a deleted one, so the client must still make a new player.
  accounts.AddRole(user, {.gid = 1007, .pid = 987'654'321'012'344, .rs = msg::RoleDeleteState::Deleted});
  ASSERT_TRUE(EnterTown());
  // The last twelve digits of 987654321012345, which is one above the pid of the deleted role.
  EXPECT_EQ(game.Last<msg::CSCreatePlayer>()->playerName, "654321012345");
  EXPECT_EQ(Role().GetCaptainHero()->heroName, "Joran Pike");
  EXPECT_EQ(Data<UnionData>().unionName, "Harbour Lights");
  EXPECT_EQ(Role().GetNearstSection(msg::EpisodeDifficulty::EASY)->GetChapterSectionName(), "The bell");
  EXPECT_EQ(GameObjManager::GetHostPlayer()->ObjName, "Marlow");
  EXPECT_EQ(FriendData::GetContacter(2001)->Friend->serverId, Me().serverId);
  EXPECT_EQ(Coins().GetTotalMoney(), 542'000);
  EXPECT_EQ(Account().choosedServerInfo()->name, "Windward");
  EXPECT_FALSE(Find("loginmask") || Find("LoginUILogic"));

  int heard = 0;
  EventManager::AddEventListener(CommonEvent::BackToLogin, Callback<void()>([&] { ++heard; }));
  auto& pools = GameObjectPoolManager::Instance();
  const auto pool = pools.New(MakeNode("Flag"));
  GameMain::BackToLogin();
  Frames(1);
  EventManager::TriggerEvent(CommonEvent::BackToLogin);
  // Covers both the way back and the event triggered by hand, so a listener that heard the two of
  // them would fail here.
  EXPECT_EQ(heard, 1);
  EXPECT_FALSE(Find("/Flag") || pools.IsContainsAsset(pool) || GameObjManager::GetHostPlayer() || FindScene("harbour"));
  EXPECT_FALSE(NetworkDriver::Instance().SocketIsConnected());
  // Joined into one string, which is empty only if all three are.
  EXPECT_EQ(Me().playerName + Account().login.userName + GameConfigData::authCode, "");

  ASSERT_TRUE(WaitForServerPage());
  // The start button rests after a login, so an earlier press would not do.
  Pass(3.1);
  Press("normalStart");
  ASSERT_TRUE(WaitForTown());
  EXPECT_EQ(Me().playerName, "Marlow");
  EXPECT_EQ(Role().GetAllHaveHerosDatas().size(), 12u);
  // The second login must not leave another loading panel beside the first.
  EXPECT_EQ(FindAll<LoadingPanel>().size(), 1u);
}

TEST_F(LoginTest, TheLocalServerFillsAWholePlayerAndKeepsWhatWasChangedForItsNextStart) {
  // Set before the login, so that the player of this visit is kept there.
  game.file.folder = ThePaths().persistent + "/players";
  ASSERT_TRUE(EnterTown());
  Frames(1);
  EXPECT_EQ(Role().GetFightPower(), Me().PlayerFightPoint());
  EXPECT_EQ(Role().GetHaveShipFleets().size(), 2u);
  EXPECT_EQ(AutoHpManager::Instance().autoHpSetting.size(), 3u);
  EXPECT_TRUE(FormationCache::Instance().Cell("Models/sailor_111001/sailor_111001_model"));

  // Comes back as selectedItemId 77 at the end of the test.
  Tell(msg::CSUpdateSystemSettings{{msg::KeyValueEntry{.key = 4, .value = "77"}}});
  Tell(msg::CSPlayerRename{.name = "Ada"});
  Role().GetCurFormationData()->battleHeros[0]->CleanHero();
  CommonMethod::UpdateFormation(*Role().GetCurFormationData(), 1);
  // The update must have reached the server before BackToLogin closes the line, or there would be
  // nothing to keep.
  ASSERT_TRUE(Wait([&] { return game.Last<msg::CSFormationUpdate>(); }));
  GameMain::BackToLogin();
  Frames(1);
  EXPECT_FALSE(FormationCache::Instance().Cell("Models/sailor_112001/sailor_112001_model"));
  EXPECT_EQ(accounts.RolesOf(user).front().name, "Ada");
  EXPECT_EQ(accounts.RolesOf(user).front().lv, 40);

  // Built anew over the same server and accounts, as after a restart. What the next login brings
  // must come from what was kept.
  GameLogins restarted{game, accounts};
  ASSERT_TRUE(WaitForServerPage());
  Pass(3.1);
  Press("normalStart");
  ASSERT_TRUE(WaitForTown());
  // The hero taken out above is still missing.
  EXPECT_EQ(Role().GetFormationHeros().size(), 4u);
  EXPECT_EQ(AutoHpManager::Instance().selectedItemId, 77);
}

TEST_F(LoginTest, TheLocalServersBringAnUpdateThatCanBeSeen) {
  // Lives to the end of the test, as the client downloads from it. Its address has to be set
  // before the client asks for its version.
  const LocalServers servers(ThePaths().persistent + "/servers", ThePaths().Package() + "/android", "");
  ConfigureTool::SetData("ServerAddress_1", servers.AccountAddress());
  // Looks the node up at each call, since the page may have been built anew after the download.
  const auto sky = [] { return Find("Sky")->Get<Image>()->Color(); };
  ASSERT_TRUE(WaitFor("Play as a guest"));
  const Color before = sky();
  Press("quickPlay");
  ASSERT_TRUE(WaitFor("must be downloaded"));
  Confirm();
  ASSERT_TRUE(WaitForServerPage());
  // A changed colour shows that the new files are in use, not merely stored.
  EXPECT_NE(sky(), before);
  EXPECT_TRUE(Shows("1.0.0.0(2|2)"));
}

TEST_F(LoginTest, ALostConnectionComesBackToTheRoleThatWasJustMade) {
  ASSERT_TRUE(EnterTown());
  // The handle turns false when its object is destroyed. Waiting for a host player alone would be
  // satisfied at once by the old one.
  const Handle<GameObj> before = GameObjManager::GetHostPlayer();
  game.Reset();
  ASSERT_TRUE(WaitFor("The connection was lost."));
  Confirm();
  ASSERT_TRUE(Wait([&] { return !before && GameObjManager::GetHostPlayer(); }));
  ASSERT_TRUE(WaitForTown());
  // The role was made during this very visit, so the client must log in with the new id and not
  // make a second role.
  EXPECT_EQ(game.Last<msg::CSPlayerLogin>()->usePlayerId, Me().playerId);
  EXPECT_EQ(accounts.RolesOf(user).size(), 1u);
  Pass(1);
  EXPECT_FALSE(LoadingPanel::Instance()->isShowingLoadingUI());
}

// After a restart of the server everybody comes back at once.
TEST_F(LoginTest, WhoComesBackToAFullServerIsToldAndCanLeave) {
  ASSERT_TRUE(EnterTown());
  const auto answerLogins = [&](const Message& answer) {
    // Copies the answer, because the handler outlives this call. Every other request gets nullopt
    // and is left to the server's usual answer.
    game.instead = [=](const Message& request) {
      return request.Id() == msg::CSPlayerLogin::Id ? std::optional(answer) : std::nullopt;
    };
  };
  const auto comeBackTo = [&](const Message& answer) {
    // Before the line is cut, or the new login could still get the usual answer.
    answerLogins(answer);
    game.Reset();
    EXPECT_TRUE(WaitFor("The connection was lost."));
    Confirm();
  };
  comeBackTo(msg::SCServerFull{.ranking = 5});
  ASSERT_TRUE(WaitFor("Your place in the queue: 5"));
  game.Push(msg::SCServerFull{.ranking = 9});
  Pass(1);
  EXPECT_TRUE(Shows("Your place in the queue: 5")) << "it never grows";
  KeepPicture("queue_after_lost_line");
  // The place in the queue has come up, so the login that follows the notice must be answered as
  // usual again.
  game.instead = nullptr;
  const Handle<GameObj> before = GameObjManager::GetHostPlayer();
  game.Push(msg::SCNotifyPlayer2Login{});
  ASSERT_TRUE(Wait([&] { return !before && GameObjManager::GetHostPlayer(); }));
  ASSERT_TRUE(WaitForTown());
  EXPECT_FALSE(Shows("Your place in the queue"));

  comeBackTo({});  // it only beats its heart
  // Long enough for the unanswered login to be given up.
  Pass(16);
  ASSERT_TRUE(Shows("The connection was lost.")) << "a new line is offered";
  // A ranking of -1 brings the box of a full server, where 5 brought a place in the queue.
  answerLogins(msg::SCServerFull{.ranking = -1});
  Confirm();
  ASSERT_TRUE(WaitFor("This server is full."));
  Confirm();
  ASSERT_TRUE(WaitForServerPage());
}

TEST_F(LoginTest, AQueueShowsThePlaceAndLetsThePlayerIn) {
  ASSERT_TRUE(OpenServerPage());
  ChooseServer("1 - 3", "Saltmarket");
  Press("normalStart");
  ASSERT_TRUE(WaitFor("Your place in the queue: 3"));
  EXPECT_TRUE(Shows("less than a minute"));
  // A worse place than the one shown must be passed over.
  game.Push(msg::SCServerFull{.ranking = 9});
  Pass(0.3);
  EXPECT_TRUE(Shows("Your place in the queue: 3")) << "it never grows";
  Press("leaveQueueButton");
  ASSERT_TRUE(WaitForServerPage());

  ChooseServer("1 - 3", "Saltmarket");
  Press("normalStart");  // a place in a queue has lifted the wait between attempts
  ASSERT_TRUE(WaitFor("Your place in the queue: 3"));
  Pass(3.2);
  ASSERT_TRUE(WaitForTown());
  // One for each press of the button, and one when the place in the queue came up.
  EXPECT_EQ(Logins(), 3);
}

TEST_F(LoginTest, ALineLostInTheQueueOrWhileTheRoleIsMadeLogsInAgain) {
  const auto loseLine = [&] {
    game.Reset();
    EXPECT_TRUE(WaitFor("The connection was lost."));
    Confirm();
  };
  // The role stays unmade in the eyes of the client, which leaves time to lose the line at that
  // point.
  game.Ignore<msg::CSCreatePlayer>();
  ASSERT_TRUE(OpenServerPage());
  ChooseServer("1 - 3", "Saltmarket");
  Press("normalStart");
  ASSERT_TRUE(WaitFor("Your place in the queue: 3"));
  loseLine();
  // The text of the queue may still be there from before, so the second login is asked for as
  // well.
  ASSERT_TRUE(Wait([&] { return Logins() == 2 && Shows("Your place in the queue"); }));
  Pass(3.2);
  ASSERT_TRUE(Wait([&] { return game.Last<msg::CSCreatePlayer>(); }));

  game.Answer([](const msg::CSCreatePlayer&) { return msg::SCCreatePlayer{}; });
  loseLine();
  ASSERT_TRUE(WaitForTown());
  // One into the queue, one after the first lost line, one when the place came up and one after
  // the second lost line.
  EXPECT_EQ(Logins(), 4);
  EXPECT_EQ(accounts.RolesOf(user).size(), 1u);
}

TEST_F(LoginTest, AnOrdinaryVisitWarnsOfNothingAndLearnsTheSwitches) {
  std::vector<std::string> warnings;
  Scope listening;
  // Taken off again by the Scope, even when an ASSERT leaves the test early. The observer writes
  // to a local vector and must not outlive it.
  listening.Add([id = Log::AddObserver([&](Log::Kind kind, const std::string& line) {
                   if (kind == Log::Kind::Warning) warnings.push_back(line);
                 })] { Log::RemoveObserver(id); });
  DataMessageTool::AddHandler(RedPointTips::Changed, [](const Any&) {});  // the full bag lights one before any page
  ASSERT_TRUE(EnterTown());
  auto& switches = SwitchManager::Instance();
  ASSERT_TRUE(Wait([&] { return switches.GetSwitchStates("Bag"); }));
  EXPECT_TRUE(switches.GetSwitchStates("Arena"));
  // Registered when the switch is on already, so neither the new level nor the time after it may
  // report it as a change.
  switches.RegistSwitchStateUpdateEvent("Bag", [](bool, const std::string&) { ADD_FAILURE() << "open already"; });
  EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  Pass(2);
  GameMain::BackToLogin();
  ASSERT_TRUE(WaitForServerPage());
  // Compared with an empty list and not by its size, so that a failure prints the warnings
  // themselves.
  EXPECT_EQ(warnings, std::vector<std::string>{});
}

TEST_F(LoginTest, WhatGreetsOrInterruptsOnePlayerDoesNotReachTheNext) {
  // The address of the notice is what makes AnnounceWindow appear, so this answer has to be in
  // place before the client starts.
  accountServer.Answer("checkVersion", R"({"result": {"status": true}, "data": {"appVersion": "1.0.0.0",
                                           "resVersoin": "0", "dataVersion": "0", "noticUrl": "http://127.0.0.1:1"}})");
  Remember();
  ASSERT_TRUE(WaitForServerPage());
  Frames(11);
  ASSERT_TRUE(Find("AnnounceWindow"));
  GameMain::BackToLogin();  // a late reply may lead there
  Frames(2);
  EXPECT_FALSE(Find("AnnounceWindow"));
  ASSERT_TRUE(WaitForServerPage());
  Frames(11);
  AnnounceManager::Instance().CloseWeb();
  Frames(1);
  Press("normalStart");
  ASSERT_TRUE(WaitForTown());
  Root().SetActivityOpenState(msg::KeyValueEnum::SummerActivity, true);
  TaskData::Instance().chapterInfo = nullptr;  // who has just begun is not greeted
  Pass(3.6);
  EXPECT_FALSE(CommonMethod::CheckSaveToday("SummerActivityPopup"));  // has had its turn

  game.Push(msg::SystemMessage{.msg = "Land ahead", .type = msg::SystemMessageType::CENTER});
  ASSERT_TRUE(WaitFor("Land ahead"));
  // Holds the next message back in the queue, so that the player leaves with one still waiting.
  SystemMessageHandler::SetQueueActive(false);
  game.Push(msg::SystemMessage{.msg = "Storm ahead", .type = msg::SystemMessageType::CENTER});
  game.Push(msg::SCShowWindow{.windowId = 1, .desc = "Stay aboard?", .options = {msg::WindowOption{.text = "Aye"}}});
  ASSERT_TRUE(WaitFor("Stay aboard?"));
  GameMain::BackToLogin();
  Frames(2);
  // Turned on again only after the way back: a message that had survived would show itself now.
  SystemMessageHandler::SetQueueActive(true);
  ASSERT_TRUE(WaitForServerPage());
  EXPECT_FALSE(Shows("Storm ahead") || Shows("Stay aboard?"));
}

TEST_F(LoginTest, WhoeverIsRefusedOrHearsNothingOnTheWayInTriesAgainAndArrives) {
  AllowErrors();  // of time-outs
  ASSERT_TRUE(OpenServerPage());
  game.instead = Reluctance();
  // The scene may have been entered while the player's data is still being fetched, so both are
  // asked.
  const auto isInTown = [] {
    const auto& scene = SceneManager::Instance().currentScene;
    return scene && scene->HasEntered() && !GetPlayerInfoTool::IsValid();
  };
  for (int i = 0; i < 100 && !isInTown(); ++i) {
    Pass(3.1);  // as the button rests after a login
    // A box lies over the page and has to be answered first. The start button is tried only when
    // there is no OK to press.
    if (!PressWhatIsReached("BtnOK")) PressWhatIsReached("normalStart");
  }
  // Prints the texts on the screen, which tell where the way in has ended.
  EXPECT_TRUE(isInTown()) << testing::PrintToString(Texts());
}

TEST_F(LoginTest, AServerThatTurnsThePlayerAwayDoublesTheWait) {
  ASSERT_TRUE(OpenServerPage());
  ChooseServer("1 - 3", "Gullhaven");
  // Read before the press, so the waits below count from the attempt and not from the answer.
  const double attempt = TheClock().Real();
  Press("normalStart");
  ASSERT_TRUE(WaitFor("This server is full."));
  Confirm();
  ASSERT_TRUE(WaitForServerPage());
  if (TheClock().Real() < attempt + 5) {  // unless the machine is very slow
    // Five seconds lie past the ordinary wait of about three and short of the doubled one of six.
    Pass(attempt + 5 - TheClock().Real());
    Press("normalStart");
    EXPECT_TRUE(WaitFor("Not so fast!"));
    Confirm();
  }
  // 5 + 1.2 = 6.2 seconds since the attempt, just past the doubled wait.
  Pass(1.2);
  Press("normalStart");
  EXPECT_TRUE(WaitForTown());
}

TEST_F(LoginTest, AServerThatStallsOrRefusesEndsInABoxAndAWayOn) {
  ASSERT_TRUE(OpenServerPage());
  game.isStalled = true;
  ExpectError("Request 1060 Timeout");
  Press("normalStart");
  ASSERT_TRUE(Wait([] { return State() == LoginLogicType::EnterGame; }));
  // Outlasts the time that the client gives a request before it offers to try again.
  Pass(15.5);
  ASSERT_TRUE(WaitFor("Try again?"));
  Press("BtnCancel");
  ASSERT_TRUE(WaitForServerPage());

  game.isStalled = false;
  // The server refuses this code. The test never sets a valid one again, so the way back through
  // the login must bring it.
  GameConfigData::authCode = "expired";
  Press("normalStart");
  ASSERT_TRUE(WaitFor("Please log in again."));
  Confirm();
  ASSERT_TRUE(WaitForServerPage());
  Pass(3.1);
  Press("normalStart");
  EXPECT_TRUE(WaitForTown());
}

TEST_F(LoginTest, AServerThatOnlyShowsThatItLivesEndsInABoxAndAWayOn) {
  // Captured by reference, so one handler can fall silent to another request at each stage. An
  // empty message shows that the server lives but answers nothing.
  int silentTo = msg::CSPlayerLogin::Id;
  game.instead = [&](const Message& request) {
    return request.Id() == silentTo ? std::optional(Message()) : std::nullopt;
  };
  ExpectError("Request 1060 Timeout");
  ASSERT_TRUE(OpenServerPage());
  Press("normalStart");
  ASSERT_TRUE(Wait([] { return State() == LoginLogicType::EnterGame; }));
  Pass(15.5);
  ASSERT_TRUE(WaitFor("Try again?"));

  silentTo = msg::CSScenePreEnter::Id;
  Confirm();
  ASSERT_TRUE(Wait([&] { return game.Last<msg::CSScenePreEnter>(); }));
  Pass(15.5);
  ASSERT_TRUE(WaitFor("Try again?"));
  // Matches none of the requests, so all are answered as usual from here on.
  silentTo = 0;
  Confirm();
  EXPECT_TRUE(WaitForTown());
}

TEST_F(LoginTest, AReplyThatNeverComesIsAskedForEachSecondAndEndsInABox) {
  game.instead = [](const Message& request) {
    return request.As<msg::CSTitleInfo>() ? std::optional(Message()) : std::nullopt;
  };
  ExpectError("Request 14401 Timeout");
  ASSERT_TRUE(OpenServerPage());
  Press("normalStart");
  ASSERT_TRUE(Wait([] { return Root().login.hasEnteredScene; }));
  Pass(18);
  ASSERT_TRUE(WaitFor("Try again?"));
  // The mask that covers the page during a request must not lie over the box.
  EXPECT_FALSE(Find("NetMask"));
  // Eighteen seconds at one request a second leave room for a slow start.
  EXPECT_GE(std::ranges::count(game.Received(), msg::CSTitleInfo::Id, &Message::Id), 10);
  // Everything else has arrived, and only the title is still awaited.
  EXPECT_EQ(GetPlayerInfoTool::CheckGetInfoSingal(), std::vector{GetPlayerInfoSingalDef::SCTitleInfo});
  // The late reply is enough by itself: nobody presses a button, and the open box does not stop
  // the way in.
  game.Push(msg::SCTitleInfo{});
  EXPECT_TRUE(WaitForTown());
}

TEST_F(LoginTest, AnEncounterCountsDownAndABrokenCountDownStopsTasks) {
  ASSERT_TRUE(EnterTown());
  const CountdownArgs encounter{.type = msg::CountDownType::FIELD_PVP_FIGHT, .timeMillis = 5000};
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, encounter);
  Pass(3);
  // Two seconds are left of the first count. The second one starts over, so 5S is shown and not
  // 2S.
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, encounter);
  EXPECT_TRUE(Shows("5S"));
  // After 5.7 seconds the zero still stands, and after 6.3 in all it is gone.
  Pass(5.7);
  EXPECT_TRUE(Shows("0S"));
  Pass(0.6);
  EXPECT_FALSE(Shows("0S"));

  int stops = 0;
  EventManager::AddEventListener(CommonEvent::ON_STOP_TASK_AUTOMATION, Callback<void(bool, bool)>([&] { ++stops; }));
  // Leaves a count running, so that the battle below breaks it off and the listener hears one
  // stop.
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, CountdownArgs{.type = 2, .timeMillis = 3000});
  GameMain::ToBattle(FightType::FieldPveCopy);
  EXPECT_EQ(stops, 1);
  // A reference, so the changes made by ToBattle can be read from it directly.
  int& automaticTask = TaskAutomationManager::Instance().AutoCompleteTaskId;
  automaticTask = 5;
  // No count is running this time, so the same kind of battle leaves the task alone, while the
  // FieldPvP one below sets it to -1.
  GameMain::ToBattle(FightType::FieldPveCopy);
  EXPECT_EQ(automaticTask, 5);
  GameMain::ToBattle(FightType::FieldPvP);
  EXPECT_EQ(automaticTask, -1);
  EXPECT_EQ(Root().fight.curFightType, 7);
}
