#include <gmock/gmock.h>

#include "base/Date.h"
#include "base/Find.h"
#include "CallerTest.h"
#include "Curious.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Tasks.h"
#include "Numbers.h"
#include "protocol/activity.h"
#include "protocol/blessing.h"
#include "protocol/carnival.h"
#include "protocol/equipment_draws.h"
#include "protocol/home_land.h"
#include "protocol/lucky_draws.h"
#include "protocol/open_server.h"
#include "protocol/passes.h"
#include "protocol/player.h"
#include "protocol/puzzle.h"
#include "protocol/recruit.h"
#include "protocol/system.h"
#include "protocol/welfare.h"

namespace {
constexpr int64_t hour = 3'600'000, noon = 1'800'014'400'000;
using Told = std::map<std::string, int64_t>;  // each number by its place

bool HasAny(std::string_view name, std::initializer_list<std::string_view> words) {
  return std::ranges::any_of(words, [&](auto word) { return name.contains(word); });
}

// The others do something.
bool SoundsCurious(std::string_view request) {
  return HasAny(request, {"CSGet", "CSEnter", "CSLook", "CSOpen", "CSQuery", "Info", "List", "Rank", "Data"}) &&
         !HasAny(request, {"Reward", "Award", "Buy", "Send", "Update", "Set", "Give", "Gift", "Modify"});
}

// What is another at each moment, or rightly stands still.
constexpr std::string_view exceptions[] = {
    "erverTime",                       // the clock itself
    "lastLoginTime",                   // others come and go
    "SCPushChannelChat.msg.sendTime",  // who greets the player does it now
    "SCUSFGetRankInfo.time",           // a ranking that was made for the question
    "SCEnterHideTreasure.formation",   // likewise a line-up
    "SCHomeLandCreamHouseInfo",        // its hours are those of work, and nobody works there
    "SCQueryPrisonHumans",             // there is always somebody to be helped
};

// The times that have moved along with the clock from noon to one, and the countdowns that have not.
const char* FaultOf(std::string_view place, int64_t before, int64_t after) {
  const int64_t fromNoon = std::abs(before - noon), moved = after - before;
  if (fromNoon < 1000 * 24 * hour && std::abs(moved - hour) < 5000) return "moves along";
  const bool isCountdown =
      place.ends_with("Time") && HasAny(place.substr(place.rfind('.')), {"eft", "emain", "urplus"});
  return isCountdown && before > 0 && moved == 0 ? "stands still" : nullptr;
}

void Compare(const Told& before, const Told& after, std::string_view question, std::set<std::string>& faults) {
  for (const auto& [place, number] : before) {
    const auto later = after.find(place);
    const char* fault = later == after.end() ? nullptr : FaultOf(place, number, later->second);
    const auto isHere = [&](std::string_view exception) { return place.contains(exception); };
    if (!fault || std::ranges::any_of(exceptions, isHere)) continue;
    std::string name = place;
    for (size_t at; (at = name.find('[')) != name.npos;) name.erase(at, name.find(']') - at + 1);
    faults.insert(fmt::format("{}, asked by {}, {}", name, question, fault));
  }
}

struct TimePassesTest : CallerTest {
  Curious curious{1};
  std::set<std::string> changes;  // by questions

  Told Start(int64_t time) {
    const Told greeting = NumbersIn(ComeAboard(time));
    server.file.Write();
    return greeting;
  }
  Told Ask(const Message& question) {
    server.file.Note();
    const Told told = NumbersIn(caller->Ask(question));
    for (const auto& part : server.file.TakeBack())
      if (server.IsQuestion(question.Id())) changes.insert(fmt::format("{} by {}", part, question.Name()));
    return told;
  }
  bool IsDone(const Message& deed) {
    return std::ranges::none_of(caller->Ask(deed), [](const Message& told) { return told.As<msg::ErrorMessage>(); });
  }
  void PlayMuch() {
    auto& deeds = server.Shared<sample::Deeds>();
    for (int way = sample::Deeds::ReadOldLog; way <= sample::Deeds::FinishVoyage; ++way) deeds.Note(way, 100);
    for (int way = sample::Deeds::FightInArena; way <= sample::Deeds::GoOnOuting; ++way) deeds.Note(way, 100);
  }
  std::vector<std::pair<Message, Told>> AskAll() {
    std::vector<std::pair<Message, Told>> questions;
    for (const MessageClass* request : Curious::Requests()) {
      constexpr int ways = 3;
      if (!server.Knows(request->id) || !(server.IsQuestion(request->id) || SoundsCurious(request->name))) continue;
      for (int i = 0; i < (request->fields.empty() ? 1 : ways); ++i) {
        const Message question = curious.Ask(*request);
        questions.emplace_back(question, Ask(question));
      }
    }
    return questions;
  }
  Told NumbersIn(const std::vector<Message>& messages) {
    Told told;
    for (const Message& message : messages) {
      curious.Read(message);
      ForEachNumber(message, [&](const FoundNumber& number) { told.emplace(number.path, number.value); });
    }
    return told;
  }
};
}

TEST_F(TimePassesTest, AndNoQuestionMovesAnythingElse) {
  AllowErrors();  // some questions name what does not exist
  const Told greeting = Start(noon);
  const auto questions = AskAll();
  server.file.Write();
  std::set<std::string> faults;
  Compare(greeting, Start(noon + hour), "the login", faults);
  for (const auto& [question, told] : questions) Compare(told, Ask(question), question.Name(), faults);
  EXPECT_THAT(faults, testing::IsEmpty());
  PlayMuch();
  TheClock().Drive(noon + 6 * 24 * hour);  // whoever plays on has much to be told
  server.file.PassTime();
  for (const auto& [question, told] : questions) Ask(question);
  EXPECT_EQ(fmt::to_string(fmt::join(changes, "\n")), "") << "let `server.Answer` answer these, not `Show`";
}

// As after a flight west, on the night on which somebody began.
TEST_F(TimePassesTest, AndNothingCountsBelowZeroWhereTheClockWasSetBack) {
  AllowErrors();
  ComeAboard(noon, true);
  auto questions = AskAll();
  const Message home = msg::CSEnterHomeLand{.playerId = 1001};  // where somebody sleeps
  questions.emplace_back(home, Ask(home));
  EXPECT_TRUE(IsDone(msg::CSGetDailyLoginReward{1}));
  server.file.Write();
  std::set<std::string> faults;
  const auto compare = [&](const Told& before, const Told& after) {
    for (const auto& [place, number] : after) {
      const auto usual = before.find(place);
      if (number < 0 && (usual == before.end() || usual->second >= 0))
        faults.insert(fmt::format("{} is {}", place, number));
    }
  };
  const Told greeting = NumbersIn(ComeAboard(noon, true));
  compare(greeting, NumbersIn(ComeAboard(noon - 24 * hour, true)));
  for (const auto& [question, told] : questions) compare(told, Ask(question));
  EXPECT_THAT(faults, testing::IsEmpty());
}

// Whoever plays on past an event's end pays for the next one.
TEST_F(TimePassesTest, AndWhatIsBoughtIsKept) {
  const std::pair<Message, Message> purchases[] = {
      {msg::CSBuyPass{1}, msg::CSEnterNavigationPass{}},
      {msg::CSFestivalPassBuyPass{msg::FestivalPassType::RMB}, msg::CSEnterFestivalPass{}},
      {msg::CSBuyCelebrationPersonPass{1}, msg::CSEnterCelebrationPersonPass{}},
      {msg::CSDoURRecruit{msg::URRecruitMode::UR_ONE}, msg::CSGetURRecruitInfo{}},
      {msg::CSLimitBuyEquip{1}, msg::CSLimitBuyEquipInfo{}},
      {msg::CSSummerRecruit{1, 1}, msg::CSEnterSummerRecruit{}},
      {msg::CSPlayerTurnTable{2}, msg::CSGetTurnTableInfo{}},
      {msg::CSLuckyCardStart{1}, msg::CSLuckyCardEnter{}},
      {msg::CSGetPuzzleFrag{1}, msg::CSPuzzleInfo{}},
      {msg::CSBlessLottery{1}, msg::CSBlessLotteryInfo{}},
      {msg::CSBuyDominateReset{}, msg::CSGetTimeLimitDominateSea{}},
  };
  constexpr int64_t later = noon + 31 * 24 * hour;
  ComeAboard(noon);
  TheClock().Drive(later);
  for (const auto& [purchase, question] : purchases) EXPECT_TRUE(IsDone(purchase)) << purchase.Name();
  std::vector<Told> told;
  for (const auto& [purchase, question] : purchases) told.push_back(NumbersIn(caller->Ask(question)));
  server.file.Write();
  ComeAboard(later + hour);
  for (size_t i = 0; i < std::size(purchases); ++i)
    EXPECT_EQ(NumbersIn(caller->Ask(purchases[i].second)), told[i]) << purchases[i].first.Name();
}

// As on a computer whose battery is empty, or whose date somebody has mistyped.
TEST_F(TimePassesTest, AndAClockThatIsBehindForOneEveningEndsNothing) {
  constexpr int64_t day = 24 * hour;
  const auto daysAboard = [&] { return server.Shared<sample::Deeds>().Days(sample::Deeds::ComeAboard); };
  for (const int behind : {1, 30, 401, 2000}) {
    SCOPED_TRACE(fmt::format("by {} days", behind));
    std::filesystem::remove_all(server.file.folder);
    for (const int evening : {0, 1, 2}) Start(noon + evening * day);
    EXPECT_TRUE(IsDone(msg::CSBuyPass{1}));
    EXPECT_EQ(daysAboard(), 3);
    server.file.Write();
    for (const int evening : {0, 1}) {
      Start(noon + (2 - behind) * day + evening * hour);
      EXPECT_GE(daysAboard(), 3) << "meanwhile";
    }
    Start(noon + 2 * day + hour);
    EXPECT_GE(daysAboard(), 3);
    EXPECT_FALSE(IsDone(msg::CSBuyPass{1})) << "it is still there";
  }
}

TEST_F(TimePassesTest, AndAShipStaysAwayWhereAClockIsBehindByYears) {
  constexpr int64_t day = 24 * hour;
  for (const int behind : {30, 2000}) {
    std::filesystem::remove_all(server.file.folder);
    Start(noon);
    server.file.Write();
    Start(noon - behind * day);
    EXPECT_EQ(server.PutRight(noon), behind < 400 ? noon - behind * day : noon);
  }
}

TEST_F(TimePassesTest, AndEachDayIsSignedForOnce) {
  const int64_t lastEvening = Date(2027, 1, 31, 20).Unix();
  const msg::CSSignIn signIn{.type = 1};
  ComeAboard(lastEvening, true);
  EXPECT_TRUE(IsDone(signIn));
  EXPECT_FALSE(IsDone(signIn));
  TheClock().Drive(lastEvening + 5 * hour);
  EXPECT_TRUE(IsDone(signIn));
  server.file.Write();
  ComeAboard(lastEvening + 6 * hour, true);
  EXPECT_FALSE(IsDone(signIn)) << "on the first of the month";
}

TEST_F(TimePassesTest, AndEachDayBringsATask) {
  constexpr int64_t day = 24 * hour;
  static constexpr int somethingShiny = 2003;
  const auto isTold = [](const std::vector<Message>& messages) {
    return std::ranges::any_of(messages, [](const Message& message) {
      const auto* all = message.As<msg::SCGetTaskList>();
      const auto* one = message.As<msg::SCTaskInfoUpdate>();
      return (all && Find(all->taskInfo, &msg::TaskInfo::taskId, somethingShiny)) ||
             (one && Find(one->taskInfo, &msg::TaskInfo::taskId, somethingShiny));
    });
  };
  const auto handIn = [&] {
    sample::TasksOf(server).tasks.erase(somethingShiny);
    server.file.Write();
  };
  ComeAboard(noon);
  handIn();
  EXPECT_FALSE(isTold(ComeAboard(noon + hour)));
  EXPECT_TRUE(isTold(ComeAboard(noon + day)));
  handIn();
  TheClock().Drive(noon + 2 * day);
  EXPECT_TRUE(isTold(caller->Ask(msg::CSGetCurrency{}))) << "who plays on hears of it, too";
}
