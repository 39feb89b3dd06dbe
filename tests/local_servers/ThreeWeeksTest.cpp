#include <gmock/gmock.h>

#include "base/Find.h"
#include "CallerTest.h"
#include "Curious.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/SeaFight.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/TreasureMap.h"
#include "local_servers/state/World.h"
#include "Numbers.h"
#include "protocol/activity.h"
#include "protocol/arena.h"
#include "protocol/battle.h"
#include "protocol/carnival.h"
#include "protocol/challenges.h"
#include "protocol/FieldAccess.h"
#include "protocol/hero.h"
#include "protocol/mail.h"
#include "protocol/partner.h"
#include "protocol/player.h"
#include "protocol/raid.h"
#include "protocol/Replies.h"
#include "protocol/scene.h"
#include "protocol/shop.h"
#include "protocol/system.h"
#include "protocol/welfare.h"
#include "tables/TablePartnerLevel.h"

namespace {
using testing::IsEmpty;
constexpr int64_t hour = 3'600'000, day = 24 * hour, noon = 1'800'014'400'000;
constexpr int days = 21, lastWeek = days - 7;
using Goods = std::map<int, int64_t>;  // items by id, and all else by type
using Names = std::set<std::string>;

// What is right as it is.
constexpr std::string_view noClaims[] = {
    // They show what there is.
    "CSGetPreviewRewards", "CSGetTempReward", "CSLuckyCardRewardsShow", "CSMazeGetRewards",
    // These pay points of a pass, or strength.
    "CSFestivalPassTaskReward", "CSGetTaskReward", "CSGetUnitSingleReward",
    // All at once, or nothing.
    "CSGetActiveValueReward", "CSNewbieGuideGetAllAward", "CSPlayerReturnLoginReward"};

// Where somebody asks for all that there is, or for a level that has none.
bool MayBeNothing(const Message& request) {
  if (const auto* asked = request.As<msg::CSGetCelebrationPersonPassReward>()) return asked->lev == 0;
  if (const auto* asked = request.As<msg::CSGetOrInitPartnerReward>())
    return FieldOr(tablePartnerLevelDao.GetById(asked->level), &TablePartnerLevel::rewards, "").empty();
  return request.Class()->fields.empty();
}

bool HasAny(std::string_view name, std::initializer_list<std::string_view> words) {
  return std::ranges::any_of(words, [&](auto word) { return name.contains(word); });
}

// "SCMails.mails.sendTime" for any mail.
std::string WithoutIds(std::string place) {
  for (size_t at; (at = place.find('[')) != place.npos;) place.erase(at, place.find(']') - at + 1);
  return place;
}

// The items that a reply lists as given.
Goods Named(const Message& reply) {
  Goods items;
  for (const auto& field : reply.Class()->fields) {
    if (field.rule != MessageClass::Rule::List || !field.record || field.record->name != std::string_view("ItemBase"))
      continue;
    for (const auto& record : RecordsOf(&At<char>(reply.Object(), field.offset))) {
      const auto& thing = *static_cast<const msg::ItemBase*>(record.Object());
      if (thing.type == msg::ItemBaseType::ITEM) items[thing.id] += thing.num;
    }
  }
  return items;
}

int64_t Grown(const Goods& before, const Goods& now, int id) {
  const auto amount = [=](const Goods& goods) { return goods.contains(id) ? goods.at(id) : 0; };
  return amount(now) - amount(before);
}

// A captain who plays a little every evening and tries whatever there is; in the last week what they have done before
// and not since. Each has their own luck, and every other one has come far already.
struct ThreeWeeksTest : CallerTest, testing::WithParamInterface<uint32_t> {
  struct Deed {
    Message last;  // that was accepted
    int lastDay = -1;
    Names refusals{};  // since then
  };
  struct End {
    int64_t time;
    int toldOn;
  };
  Curious curious{GetParam()};
  std::mt19937 chance{GetParam()};
  int today = 0;
  std::map<const MessageClass*, Deed> deeds;
  std::map<std::string, End> ends;
  Names renewed, unpaid;

  void Hear(const std::vector<Message>& messages) {
    for (const Message& message : messages) {
      curious.Read(message);
      ForEachNumber(message, [&](const FoundNumber& number) { Note(number); });
    }
  }
  void Note(const FoundNumber& number) {
    const std::string_view field = number.field.name;
    if (!HasAny(field, {"ndTime", "loseTime", "topTime", "deadTime"}) || field.contains("send")) return;
    const auto [end, isNew] = ends.try_emplace(number.path, End{number.value, today});
    if (!isNew && end->second.time < TheClock().UnixMilliseconds() && number.value > end->second.time)
      renewed.insert(WithoutIds(number.path));
    end->second = {number.value, today};
  }

  bool Ask(const Message& request) {
    const Goods before = Owned();
    const auto answers = caller->Ask(request);
    Hear(answers);
    Deed& deed = deeds[request.Class()];
    const int reply = ReplyId(request.Id());
    const auto refusal = std::ranges::find_if(answers, [&](const Message& message) {
      const auto* error = message.As<msg::ErrorMessage>();
      return error && error->opcode == reply;
    });
    const bool isAccepted = refusal == answers.end();
    if (isAccepted) {
      deed = {request, today};
      const auto answer = std::ranges::find(answers, reply, &Message::Id);
      if (answer != answers.end()) CheckPayment(request, *answer, before);
    } else {
      deed.refusals.insert(refusal->As<msg::ErrorMessage>()->msg);
    }
    PassTime();
    return isAccepted;
  }

  Goods Owned() {
    const auto& me = sample::PlayerOf(server);
    Goods goods(me.money.begin(), me.money.end());
    goods[msg::ItemBaseType::DIAMOND] = me.info.diamond;
    goods[msg::ItemBaseType::EXP] = me.info.exp;
    goods[msg::ItemBaseType::HERO] = std::ssize(me.heroes);
    goods[msg::ItemBaseType::SHIP] = std::ssize(me.ships);
    for (const auto& stack : me.bags | std::views::values | std::views::join)
      if (stack) goods[stack->itemId] += stack->itemNumber;
    return goods;
  }

  void CheckPayment(const Message& request, const Message& reply, const Goods& before) {
    const std::string name(request.Name());
    if (!HasAny(name, {"Reward", "Award", "Claim", "Prize"}) ||
        HasAny(name, {"Info", "List", "Enter", "Look", "Open", "Query"}) || std::ranges::count(noClaims, name) > 0)
      return;
    const Goods now = Owned();
    const Goods named = Named(reply);
    const auto hasGrown = [&](const auto& good) { return Grown(before, now, good.first) > 0; };
    if (!MayBeNothing(request) && std::ranges::none_of(now, hasGrown)) unpaid.insert(name + " pays nothing");
    for (const auto& [id, amount] : named)
      if (Grown(before, now, id) < amount) unpaid.insert(fmt::format("{} names {} of {}", name, amount, id));
  }

  void PassTime() {
    TheClock().Advance(0.5);
    Guarded("what happens meanwhile", [&] {
      sample::WorldOf(server).Step();
      sample::SeaFightOf(server).Step();
      sample::TreasureHuntOf(server).Step();
    });
    if (server.Shared<sample::Fights>().isRunning) Hear(caller->Ask(msg::CSFightSkipRequest{}));
  }

  void BeginTheEvening() {
    Hear(ComeAboard(noon + today * day + 5 * hour, GetParam() % 2 == 1));
    Hear(caller->Ask(msg::CSSceneInit{}));
    Prosper();
  }

  // With enough of everything, and a crew that wins.
  void Prosper() {
    auto& me = sample::PlayerOf(server);
    me.strengthens.push_back([](const msg::Hero&, sample::Gains& gains) { gains.Add("1,1000000"); });
    for (auto& [type, amount] : me.money) amount = std::max<int64_t>(amount, 100'000);
    me.info.diamond = std::max<int64_t>(me.info.diamond, 10'000);
    me.Sync();
  }

  // Each evening has some of everything that tasks ask for.
  void BeBusy() {
    using sample::Deeds;
    auto& done = server.Shared<Deeds>();
    for (int way = Deeds::ComeAboard; way <= Deeds::FinishVoyage; ++way) done.Note(way);
    for (int way = Deeds::FightInArena; way <= Deeds::GoOnOuting; ++way) done.Note(way);
  }

  void TryWhatThereIs(size_t most) {
    auto requests = Curious::Requests();
    std::erase_if(requests, [&](const auto* type) {
      return !server.Knows(type->id) || HasAny(type->name, {"CSPlayerLogin", "CSCreatePlayer"});
    });
    std::ranges::shuffle(requests, chance);
    for (const auto* request : requests | std::views::take(most)) Ask(curious.Ask(*request));
  }

  void DoItAgain() {
    for (auto& [type, deed] : deeds) {
      if (deed.lastDay < 0 || deed.lastDay >= lastWeek) continue;
      if (!Ask(Message(deed.last))) Ask(curious.Ask(*type));
    }
  }

  size_t HowManyWerePossible() const {
    return static_cast<size_t>(std::ranges::count_if(deeds, [](const auto& deed) { return deed.second.lastDay >= 0; }));
  }
  Names NoLongerPossible() const {
    Names names;
    for (const auto& [type, deed] : deeds)
      if (deed.lastDay >= 0 && deed.lastDay < lastWeek)
        names.insert(fmt::format("{} since day {}: {}", type->name, deed.lastDay, fmt::join(deed.refusals, " / ")));
    return names;
  }
  // Told in the last week as if they still were to come.
  Names LongOver() const {
    Names names;
    for (const auto& [place, end] : ends) {
      const int64_t over = noon + end.toldOn * day - end.time;
      const bool waits =
          HasAny(place, {"rade", "xpedition", "AllRewards", "Mystery", "ish"});  // who is back, a dish that is done
      if (end.toldOn >= lastWeek && over > day && over < 100 * day && !waits) names.insert(WithoutIds(place));
    }
    return names;
  }
};

// A newcomer who plays a little every evening, and has nothing but what that brings: collects what there is, raises the
// lowest of the crew, and goes on as far as they get.
struct NewcomersWeeksTest : CallerTest {
  static constexpr int aWeek = 7;
  struct Week {
    int64_t power = 0;
    int won = 0, lost = 0, idleEvenings = 0;
  };
  int furthest = 201;        // outing
  std::vector<int> risen{};  // evenings on which the captain has

  template <class Reply>
  Reply Told(const Message& request) {
    for (const Message& message : caller->Ask(request))
      if (const auto* reply = message.As<Reply>()) return *reply;
    return {};
  }
  bool Wins(Week& week, const Message& request) {
    caller->Ask(request);
    caller->Ask(msg::CSFightSkipRequest{});
    const bool isWon = server.Shared<sample::Fights>().referee->Winner() == 0;
    ++(isWon ? week.won : week.lost);
    return isWon;
  }

  void Collect(int today) {
    caller->Ask(msg::CSSignIn{.type = 1});
    caller->Ask(msg::CSGetActivityDailyLoginReward{today % aWeek + 1});
    std::vector<int64_t> letters;
    for (const auto& letter : Told<msg::SCGetMailList>(msg::CSGetMailList{}).mails) letters.push_back(letter->id);
    caller->Ask(msg::CSGetMailItemsAll{letters});
  }
  void Raise() {
    auto& me = sample::PlayerOf(server);
    for (const int book : {215005, 215001}) {
      while (me.Count(sample::Item(book)) > 0) {
        const auto lowest =
            std::ranges::min(me.heroes | std::views::take(5), {}, [](const auto& hero) { return int{hero->level}; });
        const int before = lowest->level, exp = lowest->exp;
        caller->Ask(msg::CSHeroUplevel{lowest->guid, {sample::Item(book)}});
        if (lowest->level == before && lowest->exp == exp) return;  // as high as the captain, or the purse is empty
      }
    }
  }
  // What diamonds buy goes into training, and a crew that is high enough takes its captain along.
  void Train(int today) {
    auto& me = sample::PlayerOf(server);
    constexpr int woodenSwords = 109, price = 60;
    caller->Ask(msg::CSBuyItem{.goodIndex = woodenSwords, .quantity = static_cast<int>(me.info.diamond / price / 2)});
    for (const auto& hero : me.heroes | std::views::take(5)) {
      for (const int kind : {1, 2, 3}) caller->Ask(msg::CSNewHeroTrain{hero->guid, kind});
    }
    const int level = me.info.level;
    caller->Ask(msg::CSBreachPlayerLevel{});
    if (me.info.level > level) risen.push_back(today);
  }
  // Against whoever stands above.
  void FightInArena(Week& week) {
    for (int challenge = 0; challenge < 5; ++challenge) {
      const auto rivals = Told<msg::SCArenaInfo>(msg::CSArenaInfo{}).arenaPlayers;
      const auto rival = rivals.size() > 1 ? rivals[1] : rivals[0];
      Wins(week, msg::CSArenaChallenge{.rank = msg::ArenaRank{rival->rank, rival->information->playerId}});
    }
  }
  // To where great books are won: as far as the crew gets.
  void GoOnOutings(Week& week) {
    constexpr int first = 201, last = 206, aDay = 6;
    for (int outing = 0; outing < aDay; ++outing) {
      const bool isWon = Wins(week, msg::CSActivityRaidEnterFight{furthest});
      furthest = std::clamp(furthest + (isWon ? 1 : -1), first, last);
    }
  }
  void Climb(Week& week) {
    for (int top = 20, next = 0; next <= top;) {
      next = Told<msg::SCEnterCrawlTower>(msg::CSEnterCrawlTower{}).curChapterId + 1;
      if (next > top || !Wins(week, msg::CSStartCrawlTower{next})) return;
    }
  }
  // Section by section, until the crew has lost twice.
  void SetOut(Week& week) {
    for (int lost = 0; lost < 2;) {
      const auto chapters = Told<msg::SCGetRaidInfo>(msg::CSGetRaidInfo{});
      const auto next = Find(chapters.infos, &msg::Episode::state, int{msg::EpisodeState::OPENED});
      if (!next || chapters.curTimes < 1) return;
      lost += !Wins(week, msg::CSRaidEnterFight{next->sweepEpisodeId});
    }
  }
};
}

// Whoever only does what the story's first chapter asks for, and reads what it pays.
TEST_F(NewcomersWeeksTest, TheFirstEveningIsFelt) {
  ComeAboard(noon, true);
  caller->Ask(msg::CSSceneInit{});
  const auto& me = sample::PlayerOf(server);
  const int64_t before = me.info.fightPower;
  Week evening;
  for (const int taskId : {1001, 2002, 1002, 1003}) {
    using enum msg::TaskState;
    caller->Ask(msg::CSTaskInfoUpdate{.taskId = taskId, .toState = TASK_DOING});
    auto& book = sample::TasksOf(server);
    for (const auto& goal : book.tasks.at(taskId).goals) book.Finish(book.tasks.at(taskId), *goal);
    caller->Ask(msg::CSTaskInfoUpdate{.taskId = taskId, .toState = TASK_FINISHED});
    Wins(evening, msg::CSRunMapRaidEnterFight{1});
  }
  Raise();
  if (getenv("FIGURES")) fmt::print("first evening: from {} to {}\n", before, +me.info.fightPower);
  EXPECT_GE(me.info.fightPower, before * 11 / 10);
}

TEST_F(NewcomersWeeksTest, EachBringsStrengthAndNoneIsWonWithoutLosses) {
  std::vector<Week> weeks(getenv("LONG_TESTS") ? 3 : 1);
  for (int today = 0; today < std::ssize(weeks) * aWeek; ++today) {
    Week& week = weeks[today / aWeek];
    ComeAboard(noon + today * day + 5 * hour, true);
    caller->Ask(msg::CSSceneInit{});
    const auto& me = sample::PlayerOf(server);
    if (today == 0) week.power = me.info.fightPower;
    const int64_t before = std::max(week.power, weeks[std::max(today / aWeek - 1, 0)].power);
    const int won = week.won;
    Collect(today);
    Raise();
    GoOnOutings(week);
    Raise();
    SetOut(week);
    Climb(week);
    FightInArena(week);
    Train(today);
    week.idleEvenings += week.won == won;
    week.power = me.info.fightPower;
    EXPECT_GT(week.power, before) << "on day " << today;
    if (getenv("FIGURES"))
      fmt::print("day {}: level {}, crew {} to {}, experience {}, power {}, won {}, lost {}\n", today, +me.info.level,
                 +me.heroes[4]->level, +me.heroes[0]->level, +me.info.exp, week.power, week.won, week.lost);
    server.file.Write();
  }
  ASSERT_GE(risen.size(), 3u);
  EXPECT_EQ(risen[0], 1) << "the captain rises on the second evening";
  for (const Week& week : weeks) {
    EXPECT_GT(week.lost, 0);
    EXPECT_EQ(week.idleEvenings, 0);
  }
}

TEST_P(ThreeWeeksTest, LeaveNobodyWithNothingToDo) {
  if (!getenv("LONG_TESTS")) GTEST_SKIP() << "they take a minute";
  AllowErrors();  // some requests name what does not exist
  for (today = 0; today < days; ++today) {
    BeginTheEvening();
    BeBusy();
    TryWhatThereIs(today < lastWeek ? 80 : 10);
    if (today >= lastWeek) DoItAgain();
    server.file.Write();
  }
  EXPECT_THAT(unpaid, IsEmpty());
  const Names gone = NoLongerPossible();  // some things are bought, or reached, once for good
  EXPECT_LT(gone.size(), HowManyWerePossible() / 20) << fmt::format("{}", fmt::join(gone, "\n"));
  EXPECT_THAT(LongOver(), IsEmpty());
  EXPECT_THAT(renewed, testing::Not(IsEmpty())) << "seasons come and go";
}

INSTANTIATE_TEST_SUITE_P(Captains, ThreeWeeksTest, testing::Range(1u, 5u));
