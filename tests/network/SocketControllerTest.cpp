/*
 * Follows requests from a page of the game to the server and back, through handlers, awaiting
 * coroutines and the boxes on the screen. Two waits are told apart: that of the player, shown by
 * the wait box, and that of the code that asked, which can last longer. The page and the UI each
 * note what reaches them, and Seen() and Screen() hand the notes over and empty them. Where the
 * server is told to ignore a request, the test pushes the reply itself, at the moment it needs.
 */
#include "network/session/SocketController.h"

#include "base/Clock.h"
#include "framework/actions/ActionQueueManager.h"
#include "kit/game/Online.h"
#include "protocol/arena.h"
#include "protocol/scene.h"
#include "protocol/shop.h"
#include "protocol/system.h"
#include "startup/SystemMessageHandler.h"

namespace {
// Notes what the player would see.
struct NotedUi : INetUI {
  std::vector<std::string> seen;
  void ShowNetWaitBox() override { seen.push_back("wait"); }
  void ClearNetWaitBox() override { seen.push_back("go on"); }
  void ShowNetTimeoutBoxTcp(const std::string&) override { seen.push_back("time-out"); }
  void ShowNetErrorMessage(const std::string&) override { seen.push_back("tip"); }
  void ShowFataErrorMessage(const std::string&) override { seen.push_back("fatal"); }
  void ShowNetReConnectBox(const std::string&, bool isAutoRetry) override {
    seen.push_back(isAutoRetry ? "retry" : "ask");
  }
};

// A piece of the game that speaks with the server.
struct Page : Component {
  std::vector<std::string> seen;
  Running asking;

  // Listening begins with each enabling, so a page that was switched off hears again once it is
  // back.
  void OnEnable() override {
    On(&Page::Show);
    On([this](const msg::ErrorMessage&) { seen.push_back("error"); });
  }
  void Show(const msg::SCHeartBeat& beat) { seen.push_back(fmt::format("beat {}", beat.clientTime)); }
  void AskFor(int64_t time) { asking = Run(Wait(time)); }
  Routine Wait(int64_t time) {
    // The time serves as a mark that tells the requests apart in the notes. The reply is empty if
    // the wait ended without one.
    const auto reply = co_await Ask(msg::CSHeartBeat{.clientTime = time});
    seen.push_back(reply ? fmt::format("reply {}", reply->clientTime) : "none");
  }
};

class SocketControllerTest : public Online {
 protected:
  void SetUp() override {
    Online::SetUp();
    auto ui = std::make_unique<NotedUi>();
    screen = &ui->seen;
    NetworkDriver::Instance().InitNetDriverUIInterface(std::move(ui));
    page = &MakeNode("page").Add<Page>();
  }
  std::vector<std::string> Seen() { return std::exchange(page->seen, {}); }
  std::vector<std::string> Screen() { return std::exchange(*screen, {}); }
  using Lines = std::vector<std::string>;

  std::vector<std::string>* screen = nullptr;
  Page* page = nullptr;
};

TEST_F(SocketControllerTest, AReplyReachesHandlersFirstAndThenWhoeverAsked) {
  page->AskFor(7);
  // The box is up before any frame has run.
  EXPECT_EQ(Screen(), Lines{"wait"});
  Frames(1);
  EXPECT_EQ(Seen(), (Lines{"beat 7", "reply 7"}));
  EXPECT_EQ(Screen(), Lines{"go on"});
  EXPECT_EQ(server.Last<msg::CSHeartBeat>()->clientTime, 7);
}

TEST_F(SocketControllerTest, OnlyARefusalAndALostLineGiveNoReply) {
  server.Ignore<msg::CSHeartBeat>();
  page->AskFor(1);
  // A refusal is matched by the id of the reply it stands for. 2512 is not that of the heartbeat,
  // so the handler hears it but the question stays open.
  server.Push(msg::ErrorMessage{.opcode = 2512});
  Frames(1);
  EXPECT_EQ(Seen(), Lines{"error"});  // about something else
  server.Push(msg::ErrorMessage{.opcode = msg::SCHeartBeat::Id});
  Frames(1);
  EXPECT_EQ(Seen(), (Lines{"error", "none"}));

  page->AskFor(2);
  NetworkDriver::Instance().Reset();
  Frames(1);
  EXPECT_EQ(Seen(), Lines{"none"});
  EXPECT_EQ(Screen().back(), "go on");
}

TEST_F(SocketControllerTest, AReplyIsAwaitedPastATimeOutAndOtherRequests) {
  server.Ignore<msg::CSHeartBeat>();
  page->AskFor(1);
  Advance(14.9);
  EXPECT_EQ(Screen(), Lines{"wait"});
  ExpectError("Request 2006 Timeout!!");
  Advance(0.2);
  // The limit of 15 seconds lies between 14.9 and 15.1. It ends the wait of the player only: the
  // page has noted nothing and can still get its reply.
  EXPECT_EQ(Screen(), (Lines{"go on", "time-out"}));
  EXPECT_EQ(Seen(), Lines{});

  Ask(msg::CSCheckGameSetting{});  // and answered: the page still waits
  Frames(1);
  EXPECT_TRUE(NetworkDriver::Instance().ReSendSocketBlock());
  Frames(1);
  EXPECT_EQ(server.Last<msg::CSHeartBeat>()->clientTime, 1);
  EXPECT_EQ(Seen(), Lines{});
  // Kept because the next AskFor() overwrites the page's own handle.
  const Running first = page->asking;
  page->AskFor(2);
  server.Push(msg::SCHeartBeat{.clientTime = 9});
  Frames(1);
  EXPECT_TRUE(first.Done()) << "one reply serves both";
  // The 9 fits neither request, 1 or 2. A heartbeat reply is not matched by its time, so it ends
  // both, after the handler has noted it once.
  EXPECT_EQ(Seen(), (Lines{"beat 9", "reply 9", "reply 9"}));
}

TEST_F(SocketControllerTest, AReplyThatNamesItsQuestionAnswersNoOther) {
  server.Ignore<msg::CSGetShopItemList>();
  const auto first = Ask(msg::CSGetShopItemList{.shopType = 1, .pageId = 1});
  ExpectError("Request 3501 Timeout!!");
  Advance(15.1);
  // The first question has timed out but is still open, so two questions for the same reply id now
  // differ only in the shop they name.
  const auto second = Ask(msg::CSGetShopItemList{.shopType = 2, .pageId = 1});
  // Called only to throw away the boxes shown so far.
  Screen();
  server.Push(msg::SCGetShopItemList{.shopType = 1, .pageId = 1});
  Frames(1);
  EXPECT_TRUE(first.Done());
  EXPECT_FALSE(second.Done());
  EXPECT_EQ(Screen(), Lines{}) << "the player still waits";
  server.Push(msg::SCGetShopItemList{.shopType = 2, .pageId = 1});
  Frames(1);
  ASSERT_TRUE(second.Take());
  // Take() leaves the reply in place, so it can be read a second time.
  EXPECT_EQ(second.Take()->shopType, 2);
  EXPECT_EQ(Screen(), Lines{"go on"});

  const auto third = Ask(msg::CSGetShopItemList{.shopType = 3, .pageId = 1});
  server.Push(msg::SCGetShopItemList{});  // of a server that names nothing
  Frames(1);
  EXPECT_TRUE(third.Done());
}

TEST_F(SocketControllerTest, AReplyToWhatNobodyAwaitsAnyMoreAnswersNoOther) {
  server.Ignore<msg::CSGetShopItemList>();
  // The result is dropped, so nobody waits for shop 1. Its late reply must still not be taken for
  // that of shop 2, although both have the same id.
  Ask(msg::CSGetShopItemList{.shopType = 1, .pageId = 1});
  Ask(msg::CSCheckGameSetting{});
  Advance(15.1);
  const auto next = Ask(msg::CSGetShopItemList{.shopType = 2, .pageId = 1});
  server.Push(msg::SCGetShopItemList{.shopType = 1, .pageId = 1});
  Frames(1);
  EXPECT_FALSE(next.Done());
  server.Push(msg::SCGetShopItemList{.shopType = 2, .pageId = 1});
  Frames(1);
  EXPECT_TRUE(next.Take());
}

TEST_F(SocketControllerTest, ARefusalEndsAlsoTheWaitForAnotherReplyThanTheUsual) {
  server.Ignore<msg::CSArenaChallenge>();
  // The caller awaits another reply than the request usually gets, while the server's refusal
  // names the usual one. It must end this wait too, or the caller would hang and the box would
  // stay.
  const auto sweep = Ask<msg::SCArenaSweep>(msg::CSArenaChallenge{.isQuickFight = 1});
  Screen();
  server.Push(msg::ErrorMessage{.opcode = msg::SCArenaChallenge::Id});
  Frames(1);
  EXPECT_TRUE(sweep.Done());
  EXPECT_EQ(Screen(), Lines{"go on"});
}

TEST_F(SocketControllerTest, WhatWasAnsweredLateIsNotSentAgain) {
  server.Ignore<msg::CSHeartBeat>();
  page->AskFor(1);
  ExpectError("Request 2006 Timeout!!");
  Advance(15.1);
  server.Push(msg::SCHeartBeat{.clientTime = 1});
  Frames(1);
  EXPECT_EQ(Seen(), (Lines{"beat 1", "reply 1"}));
  // The late reply has settled the request that timed out, so nothing is left to send.
  EXPECT_FALSE(NetworkDriver::Instance().ReSendSocketBlock());
}

TEST_F(SocketControllerTest, WhatIsTriedAgainHoldsThePlayerOnlyUntilTheServerSaysAnything) {
  server.Ignore<msg::CSHeartBeat>();
  ExpectError("Request 2006 Timeout!!");
  page->AskFor(1);
  Advance(15.1);
  Screen();
  EXPECT_TRUE(NetworkDriver::Instance().ReSendSocketBlock());
  // This answers something else, yet it takes the box away: a second try holds the player only
  // until the server shows that it is alive.
  server.Push(msg::SCCheckGameSetting{});
  Frames(1);
  EXPECT_EQ(Screen(), (Lines{"wait", "go on"}));
  EXPECT_EQ(Seen(), Lines{}) << "the reply may still come";
  // A second silence ends the question for good, without another time-out error or box.
  Advance(15);
  EXPECT_EQ(Seen(), Lines{"none"});
}

TEST_F(SocketControllerTest, ASilenceEndsEachWaitAlsoThatOfARequestThatAnotherHasCovered) {
  server.Ignore<msg::CSHeartBeat>();
  page->AskFor(1);
  // The answer to this second request frees the player, so the first one reaches its limit with no
  // error in the log. Unlike a lone request, it then ends with no reply instead of staying open
  // for another try.
  Ask(msg::CSCheckGameSetting{});
  Advance(14.9);
  EXPECT_EQ(Seen(), Lines{});
  Advance(0.2);
  EXPECT_EQ(Seen(), Lines{"none"});
}

TEST_F(SocketControllerTest, ANewLineEndsWhatWasAskedOnTheOldOne) {
  server.Ignore<msg::CSHeartBeat>();
  page->AskFor(1);
  NetworkDriver::Instance().Reconnect();
  Frames(1);
  // A reply could only have come on the old line, so the page is told at once rather than after
  // the time-out.
  EXPECT_EQ(Seen(), Lines{"none"});
}

TEST_F(SocketControllerTest, AFloodOfAnnouncementsIsNotKept) {
  SystemMessageHandler::SetQueueActive(false);
  // The queue is held, so nothing is shown and removed meanwhile: of 1000 announcements 100
  // remain.
  for (int i = 0; i < 1000; ++i)
    SystemMessageHandler::NetSystemMsgHandler({.msg = std::to_string(i), .type = msg::SystemMessageType::CENTER});
  EXPECT_EQ(ActionQueueManager::Instance().GetActionCount(ActionQueueId::ACTION_QUEUE_SYSTEM_MESSAGE), 100);
}

TEST_F(SocketControllerTest, HearsOnlyWhileItIsThere) {
  server.Push(msg::SCHeartBeat{.clientTime = 1});
  Frames(1);
  EXPECT_EQ(Seen(), Lines{"beat 1"});
  // Beat 2 comes while the page is off and is lost to it; it is not delivered later, when the page
  // is back.
  page->SetEnabled(false);
  server.Push(msg::SCHeartBeat{.clientTime = 2});
  Frames(1);
  EXPECT_EQ(Seen(), Lines{});
  page->SetEnabled(true);
  server.Push(msg::SCHeartBeat{.clientTime = 3});
  Frames(1);
  EXPECT_EQ(Seen(), Lines{"beat 3"});
}
}
