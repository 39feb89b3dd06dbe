/*
 * Runs the HTTP side of the network driver against a server on this machine. A test queues
 * answers, sends requests and then runs frames until enough entries have gathered in calls. The
 * server gives each request the next queued answer and keeps the request for later checks. It
 * works on threads of its own, so its handler and Answer share a lock. The last test needs no
 * server and checks how addresses are rewritten.
 */
#include "base/Text.h"
#include "kit/Loopback.h"
#include "kit/Play.h"
#include "network/http/HttpUtil.h"
#include "network/NetworkDriver.h"
#include "network/session/NetworkLogicController.h"
#include "network/transport/PacketHelper.h"
#include "platform/QMPlugin.h"
#include "protocol/account_server.h"
#include "protocol/login.h"
#include "protocol/OpDefine.h"
#include "protocol/PBConvert.h"
#include "protocol/scene.h"

namespace {
using httplib::Request;
using httplib::Response;
using Lines = std::vector<std::string>;

// The bytes of a message as the server sends them. Several can be put one after another into a
// single answer.
std::string Frame(const Message& message) {
  return *PacketHelper::Obj2BytesTcpSpecial(false, message.Id(), PBConvert::toBytes(message));
}

struct NotedUi : INetUI {
  int waiting = 0;
  void ShowNetWaitBox() override { waiting = 1; }
  void ClearNetWaitBox() override { waiting = 0; }
};

class HttpTest : public Play {
 protected:
  void SetUp() override {
    web.server.Post(".*", [this](const Request& request, Response& response) {
      const std::lock_guard guard(lock);
      requests.push_back(request);
      // With nothing queued the reply has no body, which the tests use as a request left without
      // an answer.
      if (answers.empty()) return;
      response.set_content(answers.front(), "x/y");
      answers.pop_front();
    });
    NetworkLogicController::Instance().InitNetworkDriver();
    auto ui = std::make_unique<NotedUi>();
    // The driver takes ownership below, so this plain pointer is what the tests look at the box
    // through.
    screen = ui.get();
    driver.InitNetDriverUIInterface(std::move(ui));
    driver.InitHttp(web.address);
  }
  void Answer(std::string text) {
    const std::lock_guard guard(lock);
    answers.push_back(std::move(text));
  }
  // Sleeps in real time, since the reply comes over a real connection, and runs frames of zero
  // length, so no game time passes. It gives up after 20'000 rounds, which is at least 20 seconds.
  void Wait(const std::function<bool()>& test) {
    for (int i = 0; i < 20'000 && !test(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      Frames(1, 0);
    }
    ASSERT_TRUE(test());
  }
  void WaitForCalls(size_t count) {
    Wait([&] { return calls.size() >= count; });
  }
  HttpHandler Note() {
    return [this](const NetPacket& reply, bool success) {
      calls.push_back(fmt::format("{} {}", reply.message.Name(), success));
    };
  }
  JsonHandler NoteJson() {
    return [this](const JsonReply& reply) {
      calls.push_back(fmt::format("{} {} {}", reply.success, reply.data, reply.message));
    };
  }

  std::mutex lock;
  std::vector<Request> requests;
  std::deque<std::string> answers;
  Loopback<httplib::Server> web{"http"};  // ends before these: a request that nobody waits for may still come in
  NetworkDriver& driver = NetworkDriver::Instance();
  NotedUi* screen = nullptr;
  Lines calls;
};

TEST_F(HttpTest, AReplyMayBringOtherMessagesAlong) {
  driver.MainHttp()->extraMsgHandler.Add([this](const NetPacket& extra) { calls.push_back(fmt::to_string(extra.id)); });
  // The first message answers the request and goes to its handler; the other two go to
  // extraMsgHandler with their ids, 2007 and 2057.
  Answer(Frame(msg::SCGetServerList{}) + Frame(msg::SCHeartBeat{}) + Frame(msg::CSFront{}));
  EXPECT_TRUE(driver.SendHttp(msg::CSGetServerList{}, Note()));
  EXPECT_EQ(screen->waiting, 1);
  // The refused request adds no call of its own, so three are expected below, not four.
  EXPECT_FALSE(driver.SendHttp(msg::CSGetServerList{}, Note())) << "one at a time";
  WaitForCalls(3);
  EXPECT_EQ(calls, (Lines{"SCGetServerList true", "2007", "2057"}));
  EXPECT_EQ(screen->waiting, 0);
  EXPECT_EQ(requests[0].headers.count("Accept") + requests[0].headers.count("Content-Type") +
                requests[0].headers.count("Expect"),
            0u);

  Answer(Frame(msg::ErrorMessage{.msg = "no"}));
  driver.SendHttp(msg::CSGetServerList{}, Note());
  WaitForCalls(4);
  EXPECT_EQ(calls.back(), "ErrorMessage false");
  // Bytes that can't be read are reported under the name of the request itself.
  Answer("nonsense");
  driver.SendHttp(msg::CSGetServerList{}, Note());
  WaitForCalls(5);
  EXPECT_EQ(calls.back(), "CSGetServerList false");
}

TEST_F(HttpTest, WhatGotNoAnswerCanBeSentAgainAsItWas) {
  int timeOuts = 0;
  driver.httpTimeOutCallback = [&] { ++timeOuts; };
  driver.SendHttp(msg::CSGetServerList{}, Note());  // the answer is empty
  Wait([&] { return timeOuts == 1; });
  Answer(Frame(msg::SCGetServerList{}));
  EXPECT_TRUE(driver.HttpResendTimeOut());
  WaitForCalls(1);
  EXPECT_EQ(calls, Lines{"SCGetServerList true"});
  EXPECT_EQ(requests[0].body, requests[1].body);
}

TEST_F(HttpTest, NobodyWaitsForAServerThatWasLeft) {
  driver.SendHttp(msg::CSGetServerList{}, Note());
  EXPECT_EQ(screen->waiting, 1);
  driver.InitHttp(web.address);
  EXPECT_EQ(screen->waiting, 0);
}

TEST_F(HttpTest, BackgroundRequestsNeedNoWaiting) {
  Answer(Frame(msg::SCGetServerList{}));
  driver.SendHttpInBackground(msg::CSGetServerList{}, Note());
  EXPECT_EQ(screen->waiting, 0);
  WaitForCalls(1);
  // Nothing is queued for this one, so its handler gets a message named none, and false.
  driver.SendHttpInBackground(msg::CSGetServerList{}, Note());
  WaitForCalls(2);
  EXPECT_EQ(calls, (Lines{"SCGetServerList true", "none false"}));
  EXPECT_EQ(requests[0].get_header_value("Accept"), "application/proto-stuff");
}

TEST_F(HttpTest, JsonCommandsAreAnsweredInTheirOrder) {
  // Six answers are queued before anything is sent, so each command gets the one at its own place.
  for (const char* answer : {
           R"({"result":{"status":true},"data":{"infos":[{"name":"East","list":[]}],"maxRoleNum":3,"new":1}})",
           R"({"result":{"status":true}})",
           R"({"result":{"status":false,"message":"full"},"data":{}})",
           R"({"result":{"status":1}})",
           "no json",
       })
    Answer(answer);
  Answer(R"({"result":{"status":true},"data":{"username":"guest","need_password":true}})");
  msg::SCGetServerList servers;
  driver.SendJsonHttp2("getServerInfo", "{}", [&](const JsonReply& reply) {
    servers = reply.As<msg::SCGetServerList>().value();
    calls.push_back("servers");
  });
  // The bodies 0 to 3 show the order in which the commands arrive: requests[4] is the last of them
  // and must hold 3.
  for (int i = 0; i < 4; ++i) driver.SendJsonHttp2("checkVersion", fmt::to_string(i), NoteJson(), true);
  driver.SendJsonHttp2("quickPlay", MessageText::ToJson(msg::QuickPlay{.deviceId = "x"}), [&](const JsonReply& reply) {
    const auto account = reply.As<msg::QuickPlayAccount>();
    calls.push_back(account->username + (account->need_password ? " must type" : ""));
  });
  WaitForCalls(6);
  // Data and message are empty where the answer has none, hence the spaces at the end. A status of
  // 1 is no boolean and counts as a refusal, just like text that is no JSON.
  EXPECT_EQ(calls, (Lines{"servers", "true  ", "false  full", "false  ", "false  ", "guest must type"}));
  EXPECT_EQ(servers.infos[0]->name, "East");
  EXPECT_EQ(servers.maxRoleNum, 3);
  EXPECT_EQ(requests[0].path, "/getServerInfo");
  EXPECT_EQ(requests[4].body, "3");
  EXPECT_EQ(requests[5].body, R"({"deviceId":"x","platform":""})");
  EXPECT_FALSE(driver.IsSendingJsonHttp());
  EXPECT_EQ(screen->waiting, 0);
}

TEST_F(HttpTest, AReplyWithoutStatusIsARefusal) {
  Answer(R"({"result":{"message":"closed"},"data":{}})");
  driver.SendJsonHttp2("checkVersion", "{}", NoteJson(), true);
  WaitForCalls(1);
  EXPECT_EQ(calls, Lines{"false  closed"});
}

TEST_F(HttpTest, PasswordsAndKeysStayPrivate) {
  driver.SetJsonHttpHeader("Authorization", "key");
  Answer(R"({"result":{"status":true}})");
  driver.SendJsonHttp2("register", "{}", NoteJson());  // this machine may read it
  WaitForCalls(1);
  EXPECT_EQ(requests[0].get_header_value("Authorization"), "key");
  driver.InitHttp(text::Replace(web.address, "127.0.0.1", "0.0.0.0"));  // which somebody might read
  // Set again after InitHttp, so that its absence below is due to the address.
  driver.SetJsonHttpHeader("Authorization", "key");
  driver.SetJsonHttpHeader("Content-Type", "application/json");
  Answer(R"({"result":{"status":true}})");
  driver.SendJsonHttp2("checkVersion", "{}", NoteJson());
  WaitForCalls(2);
  EXPECT_FALSE(requests[1].has_header("Authorization"));
  EXPECT_EQ(requests[1].get_header_value("Content-Type"), "application/json");
  driver.InitHttp("http://example.org");
  // Announced before the call that causes it. The handler still hears false, so the caller isn't
  // left waiting.
  ExpectError("passwords go to https addresses only");
  driver.SendJsonHttp2("register", "{}", NoteJson());
  WaitForCalls(3);
  EXPECT_EQ(calls, (Lines{"true  ", "true  ", "false  "}));
}

TEST(HttpUtilTest, FindsAWayWithoutIpv4) {
  // Both functions are static members, so they are put back at the end for the tests that follow.
  const auto supported = std::exchange(QMPlugin::IsSupportIpv4, [](const std::string&) { return false; });
  const auto translated = std::exchange(QMPlugin::GetIpv6, [](const std::string& ip) { return "64:ff9b::" + ip; });
  // The dotted end comes out in hexadecimal: 10.0 becomes a00 and 0.1 becomes 1. An IPv6 address
  // needs the brackets so that the port can be told apart.
  EXPECT_EQ(HttpUtil::GetUri("https://10.0.0.1:8080/a/b?c=d"), "https://[64:ff9b::a00:1]:8080/a/b?c=d");
  EXPECT_EQ(HttpUtil::GetUri("http://example.org/a"), "http://example.org/a");
  EXPECT_THROW(HttpUtil::GetUri("nowhere"), BadArgument);
  QMPlugin::IsSupportIpv4 = supported;
  QMPlugin::GetIpv6 = translated;
}
}
