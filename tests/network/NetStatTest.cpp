/*
 * Drives the network statistics manager against a test server and reads the JSON reports it emits.
 * In the report tests the server orders the statistics, traffic or error codes follow, and the
 * clock is moved past the submit cycle; a callback then parses the report into one field that the
 * checks read. The manager, the timers and the device are shared by all tests, so the fixture
 * registers the handler anew and sets the network kind back afterwards.
 */
#include <nlohmann/json.hpp>

#include "engine/device/Device.h"
#include "framework/time/TimerManager.h"
#include "kit/game/Online.h"
#include "network/stats/NetStatManager.h"
#include "network/stats/QxHeartBeatTick.h"
#include "network/transport/MD5Util.h"
#include "protocol/scene.h"
#include "protocol/system.h"
#include "startup/LoginLife.h"

namespace {
using Json = nlohmann::ordered_json;

class NetStatTest : public Online {
 protected:
  void SetUp() override {
    Online::SetUp();
    MakeNode("GameMain");  // steps the timers
    TimerManager::Instance().Init();
    manager.RegistHandler();
    manager.onReport.Add([this](const std::string& text) { report = Json::parse(text); });
  }
  void TearDown() override {
    TheDevice().network = NetworkKind::Local;
    Online::TearDown();
  }
  void Order(msg::SCGetStatisticsInfo orders) {
    orders.open = true;
    orders.gameId = "sea";
    // A test that leaves the cycle unset gets 10, so that advancing the clock by 10 or a little
    // more brings a report.
    if (orders.submitMinCycle == 0) orders.submitMinCycle = 10;
    server.Push(orders);
    Frames(1);
  }
  static auto Codes(const char* request, const char* reply) {
    return std::vector<msg::Ref<msg::OpcodeInfo>>{msg::OpcodeInfo{.cs = request, .sc = reply}};
  }

  NetStatManager& manager = NetStatManager::Instance();
  Json report;
};

TEST_F(NetStatTest, ReportsSlowRepliesAndSignsTheHead) {
  Order({.saveMaximum = 10, .singleInfo = msg::SingleInfo{.infos = Codes("2006", "2007")}, .singleTimeThreshold = 200});
  server.Ignore<msg::CSHeartBeat>();
  Tell(msg::CSHeartBeat{});
  Tell(msg::CSHeartBeat{});
  // Both requests leave at the same moment. The first reply takes 199 ms and is left out; the
  // second takes 199 + 1 = 200 ms and is reported, so the threshold itself counts as slow.
  Frames(1, 0);
  server.Push(msg::SCHeartBeat{});  // 1 ms too soon to count
  Frames(1, 0.199);
  server.Push(msg::SCHeartBeat{});
  Frames(1, 0.001);
  Advance(10);
  ASSERT_EQ(report["reportList"].size(), 1u);
  const Json& slow = report["reportList"][0];
  EXPECT_EQ(slow["type"], "agree");
  EXPECT_EQ(slow["opCode"], 2006);
  EXPECT_EQ(slow["scopCode"], 2007);
  EXPECT_EQ(slow["responseTime"].get<int64_t>() - slow["requestTime"].get<int64_t>(), 200);
  EXPECT_EQ(report["network"], "WIFI");
  // The sign covers time, game id and player id, joined in this order with nothing between them.
  EXPECT_EQ(report["sign"], MD5Util::md5Hex(report["time"].dump() + "sea" + report["playerid"].dump()));
}

TEST_F(NetStatTest, AveragesRepliesAndCountsRequestsOverAPeriod) {
  auto codes = Codes("2006", "2007");
  codes.push_back(msg::OpcodeInfo{.cs = "2057", .sc = "0"});
  Order({.saveMaximum = 10, .submitMinCycle = 65, .cycleInfo = msg::CycleInfo{.infos = codes}, .cycleCycle = 1});
  server.Ignore<msg::CSHeartBeat>();
  // The replies take 100 and 201 ms; their mean of 150.5 is reported as 150. Opcode 2057 is paired
  // with reply "0", so it gets no cost, only its count: 2 requests in 2 rounds make 4.
  for (double time : {0.1, 0.201}) {
    Tell(msg::CSHeartBeat{});
    for (int i = 0; i < 2; ++i) Tell(msg::CSFront{});
    Frames(1, 0);
    server.Push(msg::SCHeartBeat{});
    Frames(1, time);
  }
  Advance(66);
  EXPECT_EQ(report["reportList"].dump(), R"([{"type":"cycleAgree","opCode":2006,"costAvg":150,"opTimes":2},)"
                                         R"({"type":"cycleAgree","opCode":2057,"costAvg":0,"opTimes":4}])");
}

TEST_F(NetStatTest, KeepsTheNewestRecordsAndSendsAFewAtATimeOverTheAir) {
  TheDevice().network = NetworkKind::Mobile;
  Order({.saveMaximum = 5, .submitNumLimit = 2});
  for (int code = 1; code <= 6; ++code) manager.RecordErrorMsg(code);
  // Six codes are recorded but only five are kept, so the oldest, 1, is gone. A limit of 2 for
  // each report spreads the rest over three cycles.
  for (const std::vector<int>& expected : {std::vector{2, 3}, {4, 5}, {6}}) {
    Advance(10.1);
    std::vector<int> codes;
    for (const Json& record : report["reportList"]) codes.push_back(record["errorCode"]);
    EXPECT_EQ(codes, expected);
  }
}

TEST_F(NetStatTest, ReportsThoughTheGamesNameHasBrokenLetters) {
  // The byte FF is not valid UTF-8, and the JSON library throws on such text by default. Pushed
  // directly, because Order() would overwrite the game id.
  Push(msg::SCGetStatisticsInfo{.gameId = "sea\xff", .open = true, .submitMinCycle = 10});
  Advance(10.1);
  EXPECT_EQ(report["app"], "sea\uFFFD");
}

TEST_F(NetStatTest, TheDevelopersDisplayGoesOnInTheNextSession) {
  auto& display = MakeNode("display").Add<QxHeartBeatTick>();
  display.isOpen = true;
  Frames(3, 1);
  EXPECT_FALSE(display.tt->GetText().empty());
  NetworkDriver::Instance().Reset();
  Frames(1);
  // Emptied so that the last check can pass only by text written from here on.
  display.tt = "";
  Connect();
  Frames(3, 1);
  EXPECT_FALSE(display.tt->GetText().empty());
}

TEST_F(NetStatTest, StopsWithTheSessionAndTouchesNoTimerOfTheNext) {
  Order({});
  NetModuleManager::InitializeAllModules();
  NetModuleManager::UnInitializeAllModules();
  EXPECT_FALSE(manager.IsCanStat());
  // Started between two sessions. If the manager kept the number of its old timer and stopped it
  // on the next order, this timer could be hit in its place.
  const int timer = TimerManager::Instance().CreateAndStart(1000, [] {}, {.needLoop = true});
  manager.RegistHandler();
  Order({});
  EXPECT_TRUE(TimerManager::Instance().IsRunning(timer));
}
}
