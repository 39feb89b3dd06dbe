/*
 * Checks that what the local server keeps for a player outlives a restart, and that it ends,
 * starts afresh or is put aside when it should. The usual path is to change the state in memory,
 * call `server.file.Write()`, start the server again on the same folder and look the state up
 * anew. Where a lifetime matters, the clock is driven to a chosen moment and zone before the
 * start, because days and ends are judged by it. Some tests open a second PlayerFile on the folder
 * to leave a file with other contents behind. The last two tests write no file: they cover refused
 * requests and one money standing in for another.
 */
#include "local_servers/memory/PlayerFile.h"

#include <gmock/gmock.h>

#include <random>

#include "base/Errors.h"
#include "base/WallClock.h"
#include "data/player/PlayerData.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/accounts/Accounts.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/Skills.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/World.h"
#include "protocol/login.h"
#include "protocol/player.h"

namespace {
// `path` has to agree with the folder that SetUp gives the server and with the number passed to
// Open, because the tests read, cut and overwrite that file directly.
struct PlayerFileTest : Paged {
  std::filesystem::path path = ThePaths().persistent + "/players/1001";

  // A missing file gives the same empty text as an empty one, so a comparison of bytes means
  // something only once they are known not to be empty.
  std::string Bytes() const { return ReadFile(path).value_or(""); }
  bool IsPutAside() const { return exists(std::filesystem::path(path.string() + ".unreadable")); }
  // Serves the same server object again, which then takes its state from the file. What was
  // reached through Captain() before has to be looked up again afterwards.
  void StartServer() { SampleReplies::Serve(server); }
  // With nothing but what the test keeps.
  void StartEmptyServer() {
    // The file is opened after the server has begun anew, so that the values a test keeps next are
    // filled from it.
    const auto earlier = server.BeginAnew();
    server.KeepForNow(earlier);  // its answers work on that
    server.file.Open(1001);
  }
  // The folder is set before the samples are served, so that serving them already works on the
  // test's own file.
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    server.file.folder = path.parent_path();
    GivenSamples();
  }
  sample::Player& Captain() { return sample::PlayerOf(server); }
};

// Covers a plain field, a text, money, a new hero, a task's state and a task that is gone. 530'077
// is the sample's 530'000 with the 77 given here, and the thirteenth hero is the one given, at the
// back of the list.
TEST_F(PlayerFileTest, TheCaptainIsThereTomorrow) {
  Captain().info.level = 41;
  Captain().info.nickName = "Saltbeard";
  Captain().Give({sample::Money(msg::ItemBaseType::COIN2, 77), msg::ItemBase{114001, msg::ItemBaseType::HERO, 1}});
  const auto taken = Ask(msg::CSTaskInfoUpdate{.taskId = 1001, .toState = msg::TaskState::TASK_DOING});
  Frames(2);
  ASSERT_TRUE(taken.Done());
  constexpr int somethingShiny = 2003;
  // `erase` returns how many it removed, so this also proves that the task was there. Otherwise
  // its absence after the restart would show nothing.
  ASSERT_EQ(sample::TasksOf(server).tasks.erase(somethingShiny), 1u);
  server.file.Write();
  StartServer();
  EXPECT_EQ(Captain().info.level, 41);
  EXPECT_EQ(Captain().info.nickName, "Saltbeard");
  EXPECT_EQ(Captain().money[msg::ItemBaseType::COIN2], 530'077);
  EXPECT_EQ(Captain().heroes.size(), 13u);
  EXPECT_EQ(Captain().heroes.back()->heroId, 114001);
  const auto& task = sample::TasksOf(server).TaskOf(1001);
  EXPECT_EQ(task.state, msg::TaskState::TASK_DOING);
  EXPECT_EQ(task.goals.size(), 2u);
  EXPECT_FALSE(sample::TasksOf(server).tasks.contains(somethingShiny)) << "it is asked for once a day";
}

// An item's number has to be unique across bags and worn equipment together. The first half wears
// the newest piece, so that a next number worked out from the bags alone would be given twice; the
// second half starts from a file that already holds a duplicate.
TEST_F(PlayerFileTest, NoTwoThingsHaveOneNumber) {
  constexpr int cutlass = 410001;
  const auto numbers = [&] {
    // A multiset, as a set would swallow the very duplicates that are looked for.
    std::multiset<int64_t> all;
    for (const auto& stack : Captain().bags | std::views::values | std::views::join)
      if (stack) all.insert(stack->itemGuid);
    for (const auto& hero : Captain().heroes)
      for (const auto& worn : hero->equips) all.insert(worn->itemGuid);
    return all;
  };
  const auto expectOne = [&](const char* when) {
    const auto all = numbers();
    for (const int64_t number : all) EXPECT_EQ(all.count(number), 1u) << when << ": " << number;
  };
  Captain().Give(sample::Item(cutlass));
  auto& pieces = Captain().bags[msg::BagType::CUSTOM_EQUIP_BAG];
  // The highest number marks the piece just given. Empty cells are null and count as 0, so they
  // lose to any piece with a positive number.
  const auto newest =
      std::ranges::max_element(pieces, {}, [](const auto& piece) { return piece ? +piece->itemGuid : int64_t{0}; });
  // Leaves an empty cell in the bag rather than removing it, so the other pieces stay where they
  // are.
  Captain().heroes[0]->equips.push_back(std::exchange(*newest, nullptr));
  server.file.Write();
  StartServer();
  Captain().Give(sample::Item(cutlass));
  expectOne("worn since yesterday, and new today");

  auto& inBag = Captain().bags[msg::BagType::CUSTOM_EQUIP_BAG][0];
  // Forces the clash: the worn piece now has the number of the one in the bag's first cell, which
  // must not be empty here.
  Captain().heroes[0]->equips.back()->itemGuid = inBag->itemGuid;
  server.file.Write();
  PlayerFile earlier;  // which kept no number
  earlier.folder = path.parent_path();
  earlier.Open(1001);
  int64_t none = 0;
  // Save ties the variable to the name and returns a reference to it. The 0 is assigned afterwards
  // because Save may have filled the variable from the file, and `none` has to live until Write.
  earlier.Save("next number", none) = 0;
  earlier.Write();
  StartServer();
  expectOne("in an old file");
}

// Writes a storage with eight cells fewer than the sample has. After the restart it must have the
// sample's size again, not the size in the file.
TEST_F(PlayerFileTest, CellsThatBecomeFreeAreOpen) {
  auto& storage = Captain().bags[msg::BagType::COMMON_STORAGE_ONE];
  const size_t free = storage.size();
  storage.resize(free - 8);
  server.file.Write();
  StartServer();
  EXPECT_EQ(Captain().bags[msg::BagType::COMMON_STORAGE_ONE].size(), free);
}

// The shore is a scene one wakes up in; from the maze the player is brought to `firstScene`
// instead.
TEST_F(PlayerFileTest, WhoFellAsleepInTheFieldWakesUpThereAndElsewhereInTheHarbour) {
  constexpr int shore = 2001, maze = 19001;
  for (const int scene : {shore, maze}) {
    sample::WorldOf(server).GoTo(scene);
    server.file.Write();
    StartServer();
    EXPECT_EQ(sample::WorldOf(server).sceneId, scene == shore ? shore : sample::World::firstScene);
  }
}

// Reading and writing again must give the same bytes, so neither a start nor the order of what is
// written may vary. Comparing inside EXPECT_TRUE keeps a failure from printing both files.
TEST_F(PlayerFileTest, AStartAloneChangesNothing) {
  server.file.Write();
  const std::string before = Bytes();
  ASSERT_FALSE(before.empty());
  StartServer();
  server.file.Write();
  EXPECT_TRUE(Bytes() == before);
}

TEST_F(PlayerFileTest, WhatCannotBeReadIsPutAside) {
  server.file.Write();
  const std::string good = Bytes();
  // Half a file, as if writing had stopped midway. The server must start with the sample captain,
  // whose level is 40, and leave the file under its other name.
  ASSERT_TRUE(WriteFile(path, good.substr(0, good.size() / 2)));
  StartServer();
  EXPECT_TRUE(IsPutAside());
  EXPECT_EQ(Captain().info.level, 40);

  // The generator has its default seed, so each run damages the same places. Up to five bytes
  // change per round; whether such a file is still readable is left open, as long as the start
  // does not throw.
  std::minstd_rand chance;
  for (int i = 0; i < 20; ++i) {
    std::string bytes = good;
    for (int k = 0; k < 5; ++k) bytes[chance() % bytes.size()] = static_cast<char>(chance());
    ASSERT_TRUE(WriteFile(path, bytes));
    EXPECT_NO_THROW(StartServer());
  }
}

// Else players lose what they had, without a word. Whoever keeps something new adds its name to the list.
TEST_F(PlayerFileTest, WhatIsKeptKeepsItsName) {
  // Compares in both directions: a listed name that is not in the file fails at `erase`, and
  // whatever is left in `parts` afterwards is not listed. A name listed twice fails too, since the
  // second `erase` finds nothing. The list's path is relative, so the test depends on the working
  // directory.
  server.file.Write();
  std::map<std::string, std::string> parts;
  ASSERT_TRUE(saved_text::Read(Bytes(), parts));
  std::ifstream list("tests/local_servers/kept_names.txt");
  ASSERT_TRUE(list);
  for (std::string name; std::getline(list, name);)
    EXPECT_EQ(parts.erase(name), 1u) << name
                                     << " is kept no more. If its class has another name now, let that say `keptAs`";
  for (const auto& [name, text] : parts) ADD_FAILURE() << name << " is missing in that list";
}

// The JSON breaks off in the middle of an entry. Registering somebody must still succeed, and the
// damaged text must be found unchanged beside the new file.
TEST_F(PlayerFileTest, DamagedAccountsArePutAside) {
  const auto accounts = path.parent_path() / "accounts.json";
  const std::string damaged = R"({"ada": {"digest": )";
  ASSERT_TRUE(WriteFile(accounts, damaged));
  ASSERT_TRUE(Accounts(accounts).Register("ben", "long-enough"));
  EXPECT_EQ(ReadFile(accounts.string() + ".unreadable").value_or(""), damaged);
}

struct OldLog {
  int level = 1;
  std::string name;
};
// OldLog with one member more. Its default of {3, 4.5} is what a reader must see when the file
// knows nothing of `depths`.
struct NewLog {
  int level = 1;
  std::string name;
  std::map<int, std::optional<double>> depths{{3, 4.5}};
};

TEST_F(PlayerFileTest, ANewerClientReadsAnOlderFileAndTheOtherWayRound) {
  constexpr int64_t other = 7;
  const auto open = [&] {
    PlayerFile file;
    file.folder = path.parent_path();
    file.Open(other);
    return file;
  };
  // `wanted` is copied first, because Save fills `log` with what the file already holds under that
  // name. The assignment then puts the intended value back before Write.
  const auto write = [&](auto log) {
    PlayerFile file = open();
    const auto wanted = log;
    file.Save("log", log) = wanted;
    file.Write();
  };
  // Returns a copy: `auto` drops the reference that Save gives, which would point to the parameter
  // and end with the call.
  const auto read = [&](auto log) { return open().Save("log", log); };
  write(OldLog{7, "a:b"});
  EXPECT_EQ(read(NewLog()).name, "a:b");
  EXPECT_EQ(read(NewLog()).depths.at(3), 4.5);
  // Now the other way round: OldLog must pass over `depths`. NewLog must get exactly the two
  // pairs, with the empty value still empty and the default pair gone.
  write(NewLog{8, "", {{1, 0.1}, {2, std::nullopt}}});
  EXPECT_EQ(read(OldLog()).level, 8);
  EXPECT_THAT(read(NewLog()).depths, testing::ElementsAre(testing::Pair(1, 0.1), testing::Pair(2, std::nullopt)));
  EXPECT_FALSE(exists(path.parent_path() / "7.unreadable"));
}

// Writes the two parts under the names "figure" and "skills" and expects the server to find them
// for its Figure and Skills, whatever names it writes itself.
TEST_F(PlayerFileTest, AFileWithEarlierNamesIsRead) {
  constexpr int felling = msg::LifeSkillType::LIFE_SKILL_FELLING;
  sample::Figure figure{.heroId = 112003};
  std::map<int, msg::LifeSkill> skills{{felling, {felling, 9}}};
  PlayerFile file;
  file.folder = path.parent_path();
  file.Open(1001);
  file.Save("figure", figure);
  file.Save("skills", skills);
  file.Write();
  StartServer();
  EXPECT_EQ(server.Shared<sample::Figure>().heroId, 112003);
  EXPECT_EQ(server.Shared<sample::Skills>().byType[felling].level, 9);
}

// Each case sets four values of different lifetimes from 1 to 2, restarts some hours later and
// looks at which are still 2. `left` is in the order of Kept::All: for good, for today, for thirty
// hours, for this run.
TEST_F(PlayerFileTest, WhatIsKeptLastsAsLongAsItSays) {
  struct Kept {
    // References into the server's store, so that writing through a Kept changes what will be
    // saved, even when the Kept itself is const.
    int &forGood, &forToday, &forHours, &forNow;
    std::array<int, 4> All() const { return {forGood, forToday, forHours, forNow}; }
  };
  const auto keep = [&] {
    Kept kept{server.Keep("for good", 1), server.Keep("for today", 1, ForToday),
              server.Keep("for hours", 1, ForHours(30)), server.KeepForNow(1)};
    server.EachDay([&day = server.Keep("begun days", 0)] { ++day; });
    return kept;
  };
  // In milliseconds, and noon at the server's zone. After 11 hours it is 23:00 and today's value
  // stands; after 13 it is 01:00 and it is back at 1. Five hours behind, the same noon is 07:00,
  // so the day ends between 16 and 18 hours.
  const int64_t hour = 3'600'000, noon = 1'800'014'400'000;
  struct {
    int64_t hours;
    std::array<int, 4> left;
    int zone = 0;  // hours ahead of the server's
  } const cases[] = {
      {11, {2, 2, 2, 1}}, {13, {2, 1, 2, 1}}, {31, {2, 1, 1, 1}}, {16, {2, 2, 2, 1}, -5}, {18, {2, 1, 2, 1}, -5}};
  for (const auto& [hours, left, zone] : cases) {
    TheClock().Drive(noon, zone * 3600);
    server.file.Forget(1001);
    StartEmptyServer();
    const Kept before = keep();
    before.forGood = before.forToday = before.forHours = before.forNow = 2;
    const int64_t end = server.EndOf(before.forHours);
    EXPECT_EQ(end, noon + 30 * hour);
    server.file.Write();
    TheClock().Drive(noon + hours * hour, zone * 3600);
    StartEmptyServer();
    const Kept after = keep();
    EXPECT_EQ(after.All(), left) << hours;
    // Within the thirty hours the end must be the one from the first run, not counted anew from
    // the restart. After 31 hours the value has begun again and so has another end.
    EXPECT_EQ(server.EndOf(after.forHours) == end, hours < 30) << hours;
  }
  TheClock().Drive(noon);
  StartEmptyServer();
  const Kept kept = keep();
  kept.forToday = 2;
  // Midnight exactly, which already belongs to the new day. The server is not restarted: the next
  // request makes it notice, and the reference kept from before shows the fresh value.
  TheClock().Drive(noon + 12 * hour);  // somebody plays on past midnight
  Ask(msg::CSGetCurrency{});
  Frames(2);
  EXPECT_EQ(kept.forToday, 1);
}

// The season runs seven days and is already at its third when first met, so on Saturday it counts
// from Thursday. Monday is day 5 and begins a week. Thursday, when the server opens again, the
// season is over and the next one stands at day 3, counted from Tuesday; four days later it is
// Monday, and the fifth pays it out.
TEST_F(PlayerFileTest, ASeasonIsPaidForAtItsEndAndTheNextOneBegins) {
  const int64_t day = 24 * 3'600'000, saturdayNoon = 1'800'014'400'000 + day;
  std::vector<std::string> happened;
  int* points = nullptr;
  const auto open = [&] {
    StartEmptyServer();
    auto& season = server.Keep("season", 0, ForDays(7, 2));
    auto& week = server.Keep("this week's", 0, ForThisWeek);
    // Set again at each opening, as the season's value then lives in a new store.
    points = &season;
    // Runs while `season` still holds the old points, hence "paid for 5"; they are 0 only
    // afterwards.
    server.WhenOver(season, [&] { happened.push_back(fmt::format("paid for {}", season)); });
    server.EachWeek([&] { happened.push_back("a week"); });
    server.TellToday([&] { happened.push_back(fmt::format("day {}, {} this week", server.DayOf(season), week)); });
    EXPECT_EQ(server.EndOf(season) % day, 0);
    EXPECT_EQ(server.EndOf(season) - server.BeganOf(season), 7 * day);
    week += 3;
    Tell(msg::CSPlayerLogin{});
    Frames(3);
    // Hands over what has happened and leaves the list empty, so each step sees just its own
    // events.
    return std::exchange(happened, {});
  };
  const auto passDay = [&] {
    TheClock().Drive(TheClock().UnixMilliseconds() + day);
    Ask(msg::CSGetCurrency{});
    Frames(2);
    return std::exchange(happened, {});
  };
  using testing::ElementsAre;
  TheClock().Drive(saturdayNoon);
  server.file.Forget(1001);
  EXPECT_THAT(open(), ElementsAre("day 3, 3 this week"));
  *points = 5;
  EXPECT_THAT(passDay(), ElementsAre("day 4, 3 this week"));
  EXPECT_THAT(passDay(), ElementsAre("a week", "day 5, 0 this week"));
  server.file.Write();
  TheClock().Drive(TheClock().UnixMilliseconds() + 3 * day);  // the season ends while nobody plays
  EXPECT_THAT(open(), ElementsAre("paid for 5", "day 3, 3 this week"));
  EXPECT_EQ(*points, 0);
  *points = 6;
  for (int i = 0; i < 4; ++i) passDay();
  EXPECT_THAT(passDay(), ElementsAre("paid for 6", "day 3, 0 this week"));
  EXPECT_EQ(*points, 0);
}

// An event begun at one hour ahead is looked at two days later from two, zero and ten hours ahead.
// It must be its third day in each zone, and its end must fall on midnight of the zone the player
// is in now.
TEST_F(PlayerFileTest, SummerTimeAndJourneysMoveNoDay) {
  const int64_t day = 24 * 3'600'000, noon = 1'800'014'400'000;
  for (const int later : {1, -1, 9}) {  // hours
    server.file.Forget(1001);
    TheClock().Drive(noon, 3600);
    StartEmptyServer();
    server.Keep("event", 0, ForDays(7));
    server.file.Write();
    TheClock().Drive(noon + 2 * day, 3600 * (1 + later));
    StartEmptyServer();
    const auto& event = server.Keep("event", 0, ForDays(7));
    EXPECT_EQ(server.DayOf(event), 3) << later;
    EXPECT_EQ(OnTheWall(server.EndOf(event)).Hour(), 0) << later;
  }
}

// The event begins by a clock thirty days ahead, which then goes back to date 0. Day 2 on date 2
// means that date 1 was its first day: it neither waits for date 30 nor loses its count.
TEST_F(PlayerFileTest, AnEventThatBeganByAClockThatWasAheadGoesOnOnceItIsPutRight) {
  const int64_t day = 24 * 3'600'000, noon = 1'800'014'400'000;
  server.file.Forget(1001);
  int dayOfEvent = 0;
  for (const int date : {30, 0, 1, 2}) {
    TheClock().Drive(noon + date * day);
    StartEmptyServer();
    dayOfEvent = server.DayOf(server.Keep("event", 0, ForDays(7)));
    server.file.Write();
  }
  EXPECT_EQ(dayOfEvent, 2);
}

TEST_F(PlayerFileTest, TheDayOnWhichSummerTimeBeginsOrEndsIsOneForWhoPlaysOn) {
  constexpr int64_t hour = 3'600'000, noon = 1'800'014'400'000;
  constexpr int summer = 7200, winter = 3600;  // ahead of the server's
  for (const auto& [before, after] : {std::pair(summer, winter), std::pair(winter, summer)}) {
    // Midnight by the new zone, as a moment in the server's time: with `after` at 3600 it is 23:00
    // there.
    const int64_t midnight = noon + 12 * hour - after * 1000;
    TheClock().Drive(noon, before);
    server.file.Forget(1001);
    StartEmptyServer();
    int& days = server.Keep("begun days", 0);
    server.EachDay([&] { ++days; });
    int& forToday = server.Keep("for today", 1, ForToday);
    forToday = 2;
    // One midnight must count once although the zone moves. From summer to winter, ten minutes
    // before the new midnight the old one has already passed. From winter to summer, seventy
    // minutes after it the old one passes as well. Neither may begin a day of its own.
    for (const int minutes : {-10, 10, 70}) {
      TheClock().Drive(midnight + minutes * 60'000, after);
      server.file.PassTime();
      EXPECT_EQ(days, minutes > 0) << minutes << " minutes after midnight";
      EXPECT_EQ(forToday, minutes > 0 ? 1 : 2);
    }
  }
}

// As at a server that is taught before it knows whose file it is.
TEST_F(PlayerFileTest, WhatIsKeptBeforeItsFileIsOpenedEndsWhenItShould) {
  constexpr int64_t other = 7;
  const auto open = [&](int& event) {
    PlayerFile file;
    file.folder = path.parent_path();
    // Save comes before Open here, so the value and its end have to be taken over when the file is
    // opened. The file holds on to `event`, which therefore belongs to the caller and outlives it.
    file.Save("event", event, ForHours(30));
    file.Open(other);
    return file;
  };
  int event = 1, later = 1;
  PlayerFile first = open(event);
  const int64_t end = first.EndOf(&event);
  event = 2;
  first.Write();
  EXPECT_EQ(open(later).EndOf(&later), end);
  EXPECT_EQ(later, 2);
}

// Else it would be an earlier day's, if nobody had asked for it since.
TEST_F(PlayerFileTest, NothingThatLastsComesWithAQuestion) { EXPECT_THROW(server.Keep("late", 1), InvalidOperation); }

// The answer changes a number, a hero and the purse and queues two messages before it throws. All
// of the values checked must be as before, on the server and in the client's purse, and `number`
// must still refer to the live field.
TEST_F(PlayerFileTest, ARefusedRequestHasChangedNothing) {
  auto& number = Captain().info.vipLevel;
  number = 1;
  const int64_t diamonds = Coins().GetDiamond(), herbs = Captain().Count(sample::Item(212001));
  const int level = Captain().heroes[0]->level;
  server.Reply(msg::SCMoraleRecover{});
  server.Answer([&](const msg::CSPlayerRename&) -> msg::SCPlayerRename {
    number = 2;
    Captain().heroes[0]->level = 99;
    Captain().Take({sample::Money(msg::ItemBaseType::DIAMOND, 100), sample::Item(212001)});
    server.Reply(msg::SCGetCurrency{});
    server.PushAfterReply(msg::SCSyncPlayer{});
    throw Refusal{"No."};
  });
  Ask(msg::CSPlayerRename{.name = "Ada"});
  Frames(3);
  EXPECT_EQ(number, 1);
  EXPECT_EQ(Captain().heroes[0]->level, level);
  EXPECT_EQ(Captain().Count(sample::Item(212001)), herbs);
  EXPECT_EQ(Captain().info.diamond, diamonds);
  EXPECT_EQ(Coins().GetDiamond(), diamonds);
}

TEST_F(PlayerFileTest, OtherMoneyPaysForWhatIsMissing) {
  using enum msg::ItemBaseType;
  Captain().money[COIN3] = 100;
  Captain().money[COIN2] = 1000;
  // 200 of COIN3 are missing and come from COIN2 one for one: 1000 - 500 - 200 leaves 300.
  const sample::Things price{sample::Money(COIN3, 300), sample::Money(COIN2, 500)};
  ASSERT_TRUE(Captain().CanPay(price));
  Captain().Take(price);
  EXPECT_EQ(Captain().money[COIN3], 0);
  EXPECT_EQ(Captain().money[COIN2], 300);
  EXPECT_FALSE(Captain().CanPay(price));
  // Two entries in the same money count together: 400 are asked and 300 are there, though either
  // alone could be paid.
  EXPECT_FALSE(Captain().CanPay({sample::Money(COIN2, 200), sample::Money(COIN2, 200)}));
  const int64_t diamonds = Captain().info.diamond;
  Captain().money[COIN1] = 10;
  // 10 of the 30 are there, so diamonds pay the other 20.
  Captain().Take(sample::Money(COIN1, 30));
  EXPECT_EQ(Captain().info.diamond, diamonds - 20);
}
}
