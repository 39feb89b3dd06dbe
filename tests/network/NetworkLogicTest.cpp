/*
 * Checks what the player sees, and what the server receives, when a session meets trouble: a lost
 * line, refusals, silence, a paused engine. The fixture sets up the driver first, then hands it a
 * UI that notes each call as a line of text, then registers the error handler and the reconnect
 * logic. Messages pushed by the server are handled in the next frame. Screen() returns the notes
 * and empties them, so a check covers only what came since the one before.
 */
#include "data/settings/GameUserData.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/Online.h"
#include "kit/GivenRows.h"
#include "network/session/ErrorMessageHandle.h"
#include "network/session/NetworkLogicController.h"
#include "network/stats/PingManager.h"
#include "network/transport/AES.h"
#include "network/transport/DataSign.h"
#include "protocol/login.h"
#include "protocol/scene.h"
#include "startup/SystemMessageHandler.h"
#include "tables/TableConfig.h"

namespace {
using Lines = std::vector<std::string>;

struct NotedUi : INetUI {
  Lines seen;
  void ShowNetErrorMessage(const std::string& text) override { seen.push_back("tip " + text); }
  void ShowNetSystemMessageBox(const std::string& text) override { seen.push_back("box " + text); }
  void ShowNetSystemMessage(const std::string& text) override { seen.push_back("news " + text); }
  void ShowNetMarqueeMessageBox(const msg::SystemMessage& news) override { seen.push_back("marquee " + *news.msg); }
  void ShowFataErrorMessage(const std::string& text) override { seen.push_back("fatal " + text); }
  void ShowNetReConnectBox(const std::string& text, bool isAutoRetry) override {
    seen.push_back((isAutoRetry ? "retry" : "ask ") + text);
  }
};

class NetworkLogicTest : public Online {
 protected:
  void SetUp() override {
    Online::SetUp();
    NetworkLogicController::Instance().InitNetworkDriver();
    auto ui = std::make_unique<NotedUi>();
    // Taken before the move: the object stays where it is on the heap, so the pointer holds for as
    // long as the driver keeps this UI.
    screen = &ui->seen;
    NetworkDriver::Instance().InitNetDriverUIInterface(std::move(ui));
    ErrorMessageHandle::RegistNetErrorHandler();
    NetworkLogicController::Instance().InitializeReconnectLogic();
  }
  Lines Screen() { return std::exchange(*screen, {}); }
  void Reconnect() {
    // Without this the loop below would find the login of an earlier connection and stop at once.
    server.Forget();
    NetworkDriver::Instance().Reconnect();
    // The frames here add no game time, so that waiting for the connection brings no time-out
    // nearer. The count only bounds the wait if no login comes.
    for (int i = 0; i < 30'000 && !server.Last<msg::CSPlayerLogin>(); ++i) {
      Frames(1, 0);
      server.Step(1);
    }
    Frames(1, 0);
  }

  Lines* screen = nullptr;
};

TEST_F(NetworkLogicTest, AHeartbeatSetsTheServersClockAndMeasuresTheLine) {
  server.Answer([](const msg::CSHeartBeat& beat) {
    return msg::SCHeartBeat{.serverTime = beat.clientTime + 5000, .clientTime = beat.clientTime};
  });
  NetworkLogicController::Instance().InitializeHeartBeatLogic();
  Frames(1, 0.3);
  EXPECT_EQ(PingManager::Instance().PingValue(), 200);
  // The server's time is 5000 ms ahead of the sending, and the reply is handled 300 ms after it:
  // 5000 - 300 = 4700. The time of travel is not added back.
  EXPECT_EQ(ServerTimerTool::CurrentUTCJavaTime() - ServerTimerTool::ClientUtcJavaTime(), 4700);

  server.Push(msg::SCHeartBeat{.serverTime = 1});  // nobody asked: sets the clock only
  Frames(1, 0.5);
  EXPECT_EQ(PingManager::Instance().PingValue(), 200);
}

TEST_F(NetworkLogicTest, LogsInAgainAfterALostLineAndBeforeAllElse) {
  int again = 0;
  Account().playerId = 7;
  NetworkLogicController::Instance().onSocketReconnect.Add([&] { ++again; });
  server.Reset();
  Frames(1);
  // The box comes with an empty text, so nothing follows the word.
  EXPECT_EQ(Screen(), Lines{"retry"});
  Tell(msg::CSFront{});  // waits
  Reconnect();
  // What was sent while the line was down is kept, but the login must pass it, since the server
  // has to know the player before anything else.
  ASSERT_GE(server.Received().size(), 3u);
  EXPECT_EQ(server.Received()[0].Name(), "CSPlayerLogin");
  EXPECT_EQ(server.Received()[1].Name(), "CSFront");
  EXPECT_EQ(server.Received()[2].Name(), "CSHeartBeat");
  EXPECT_EQ(again, 1);

  server.Reply(msg::SCPlayerLogin{});  // not every server names the player again
  // One more call for each lost line shows that reconnecting does not register the callbacks
  // twice. The id 7 must outlast a login reply that carries none.
  for (const int time : {2, 3}) {
    server.Reset();
    Frames(1);
    Reconnect();
    EXPECT_EQ(again, time);
    EXPECT_EQ(server.Last<msg::CSPlayerLogin>()->usePlayerId, 7);
  }
}

TEST_F(NetworkLogicTest, WhoIsRefusedOnTheWayBackIsAskedWhetherToTryAgain) {
  server.Push(msg::ErrorMessage{.opcode = msg::SCPlayerLogin::Id, .msg = "Not now.", .type = 1});
  Frames(1);
  // A refusal that names the login reply gives two lines: the tip for its type 1, then the
  // question with an empty text.
  EXPECT_EQ(Screen(), (Lines{"tip Not now.", "ask "}));
}

TEST_F(NetworkLogicTest, ShowsWhatTheServerRefusesByItsKind) {
  for (int type : {0, 1, 2, 3, 4}) server.Push(msg::ErrorMessage{.msg = "no", .type = type});
  Frames(1);
  // Five errors give four lines, because type 0 shows nothing. Without the opcode of the login no
  // further question follows.
  EXPECT_EQ(Screen(), (Lines{"tip no", "ask no", "fatal no", "box no"}));
}

TEST_F(NetworkLogicTest, AnnouncementsWaitForTheirTurn) {
  SystemMessageHandler::RegistNetSystemMsgHandler();
  SystemMessageHandler::SetQueueActive(false);
  server.Push(msg::SystemMessage{.msg = "a", .type = msg::SystemMessageType::MARQUEE});
  server.Push(msg::SystemMessage{.msg = "b", .type = msg::SystemMessageType::BOTTOM});
  Advance(1);
  EXPECT_EQ(Screen(), Lines{});
  SystemMessageHandler::SetQueueActive(true);
  // Long enough for both to have their turn, in the order in which they came.
  Advance(5);
  EXPECT_EQ(Screen(), (Lines{"marquee a", "news b"}));
}

TEST_F(NetworkLogicTest, AServerThatSaidWhyItClosesIsNotExplainedAgain) {
  server.Push(msg::ErrorMessage{.msg = "maintenance", .type = 3});
  Frames(1);
  server.Close();
  Frames(1, 0.3);
  EXPECT_EQ(Screen(), Lines{"fatal maintenance"});

  // A new connection forgets that a reason was given, so the next close without one is explained
  // by the general text.
  Connect();
  server.Close();
  Frames(1);
  EXPECT_EQ(Screen(), Lines{"fatal There is no connection to the server."});
}

TEST_F(NetworkLogicTest, InABattleASilentServerIsSoonGivenUp) {
  server.isStalled = true;
  Advance(20);
  EXPECT_EQ(Screen(), Lines{});
  NetworkDriver::Instance().SetSocketTimeoutLevel(SocketTimeoutLevel::Low);
  // The 20 silent seconds before the change do not count towards the lower limit, or the box would
  // come at once. It comes between 14.9 and 15.1 seconds after the change.
  Advance(14.9);
  EXPECT_EQ(Screen(), Lines{});
  Advance(0.2);
  EXPECT_EQ(Screen(), Lines{"retry"});
}

TEST_F(NetworkLogicTest, EncryptsWhatTheServerWantsEncrypted) {
  // The switch, the keys and the server's list of codes are in place before Connect(), so that
  // both ends agree from the first frame of the new line.
  Given(TableConfig::encryptSwitch, 1);
  AES::sKey = "0123456789abcdef";
  DataSign::privateKey = "00112233445566778899aabbccddeeff";
  server.specialCodes = SpecialCodes::Configured();
  Connect();
  ErrorMessageHandle::RegistNetErrorHandler();
  Tell(msg::CSPlayerLogin{.authCode = "secret"});
  server.Push(msg::ErrorMessage{.msg = "no", .type = 1});
  Frames(1);
  ASSERT_TRUE(server.Last<msg::CSPlayerLogin>());
  EXPECT_EQ(server.Last<msg::CSPlayerLogin>()->authCode, "secret");
  EXPECT_EQ(Screen(), Lines{"tip no"});
}

TEST_F(NetworkLogicTest, TellsWhenThePlayerLeaves) {
  TheEngine().Pause(true);
  // One frame after the pause must be enough for the message to leave.
  Frames(1);
  ASSERT_TRUE(server.Last<msg::CSFront>());
  EXPECT_FALSE(server.Last<msg::CSFront>()->isFront);
}
}
