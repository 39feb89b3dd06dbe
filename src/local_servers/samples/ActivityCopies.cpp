#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Skills.h"
#include "protocol/raid.h"
#include "queries/TableRaidActivityCopyBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableModuleTimes.h"

namespace sample::activity_copies {
using enum msg::ActivityRaidType;
using Chapter = TableActivityRaidChapter;

// The copies by their types.
struct Copies {
  std::map<int, msg::ActivityRaidInfo> byType{};
  std::map<int, std::set<int>> paid{};  // chapters of the timed ones, in the hour that is under way
  bool IsTimed(int type) const { return type == COIN || type == EXP; }
};

static Copies Begin(bool isNewcomer) {
  constexpr int attempts = 6, closed = 0, today = 2;
  Copies copies;
  for (const auto* row : tableActivityRaidDao) {
    const auto chapters = TableRaidActivityCopyBlo::GetTableActivityRaidChapterList(row->raidId);
    if (chapters.size() < 3) continue;
    auto& copy = copies.byType[row->raidType];
    copy = {.raidId = row->raidId, .raidType = row->raidType, .openState = row->raidType == BREAK ? closed + 1 : today};
    if (!isNewcomer) copy.passedChapterIds = {chapters[0]->chapterId, chapters[1]->chapterId};
    if (copies.IsTimed(row->raidType)) {
      copy.nextChapterId = chapters[0]->chapterId;
    } else {
      copy.leftTimes = isNewcomer ? attempts : attempts - 2;
      copy.totalTimes = attempts;
      copy.totalBuyTimes = 3;
      copy.totalItemUseTimes = 2;
    }
  }
  return copies;
}

static msg::ActivityRaidInfo& CopyOf(Copies& copies, int raidId) {
  for (auto& [type, copy] : copies.byType) {
    if (copy.raidId == raidId) return copy;
  }
  throw Refusal{"There is no such copy"};
}

// The copies for materials share their attempts.
template <class Change>
static void ForPool(Copies& copies, Change change) {
  for (auto& [type, copy] : copies.byType) {
    if (!copies.IsTimed(type)) change(copy);
  }
}

static void UseAttempt(Copies& copies, const msg::ActivityRaidInfo& copy) {
  if (copies.IsTimed(copy.raidType)) return;
  if (copy.leftTimes < 1) throw Refusal{"No attempts are left today"};
  ForPool(copies, [](auto& other) { other.leftTimes = other.leftTimes - 1; });
}

// Further ahead lies only what a clock has told that was ahead itself.
static bool IsUnderWay(const msg::ActivityRaidInfo& copy) {
  return copy.endChallengeTime > Now() && copy.endChallengeTime <= InHours(1);
}

static void BeginAnew(msg::ActivityRaidInfo& copy, int64_t end) {
  copy.endChallengeTime = end;
  copy.nextChapterId = Needed(First(TableRaidActivityCopyBlo::GetTableActivityRaidChapterList(copy.raidId))).chapterId;
}

static void Unlock(GameServer& server, Copies& copies, msg::ActivityRaidInfo& copy) {
  if (!copies.IsTimed(copy.raidType) || IsUnderWay(copy)) return;
  const auto* row = &Needed(TableRaidActivityCopyBlo::GetTableActivityRaid(copy.raidId));
  PlayerOf(server).Take(CommonMethod::ParseItemBase(row->costItems));
  BeginAnew(copy, InHours(1));
  copies.paid[copy.raidType].clear();
}

static void Pass(GameServer& server, Copies& copies, msg::ActivityRaidInfo& copy, const Chapter& chapter) {
  server.Shared<Deeds>().Note(Deeds::GoOnOuting);
  if (std::ranges::count(copy.passedChapterIds, chapter.chapterId) == 0)
    copy.passedChapterIds.push_back(chapter.chapterId);
  if (!copies.IsTimed(copy.raidType)) return;
  auto& paid = copies.paid[copy.raidType];
  paid.insert(chapter.chapterId);
  const auto chapters = TableRaidActivityCopyBlo::GetTableActivityRaidChapterList(copy.raidId);
  const auto next = std::ranges::find_if(chapters, [&](const auto* row) { return !paid.contains(row->chapterId); });
  copy.nextChapterId = next == chapters.end() ? -1 : (*next)->chapterId;
}

static void Fight(GameServer& server, Copies& copies, int chapterId) {
  const auto* chapter = TableRaidActivityCopyBlo::GetTableActivityRaidChapter(chapterId);
  if (!chapter) throw Refusal{"There is no such chapter"};
  auto& copy = CopyOf(copies, chapter->raidId);
  UseAttempt(copies, copy);
  Unlock(server, copies, copy);
  const bool pays = !copies.paid[copy.raidType].contains(chapterId);
  const auto ended = [&server, &copies, chapter, pays](const Referee& fight) {
    const bool isWon = fight.Winner() == 0;
    if (isWon && pays) Pass(server, copies, CopyOf(copies, chapter->raidId), *chapter);
    const Things found = pays ? CommonMethod::ParseItemBase(chapter->showItems) : Things();
    server.Push(msg::SCActivityRaidEnterSettle{Settle(server, fight, found), isWon});
  };
  StartFight(server, {.foes = BandOf(Waters{chapter->raidId}, chapter->level, LevelOfCrew(5 * chapter->fightPoint)),
                      .ended = ended,
                      .roomType = msg::RoomType::ActivityCopy});
}

static msg::RaidSettleInfo Taught(Player& me) {
  constexpr int experience = 60;
  msg::RaidSettleInfo settled{.heroShouldAddExp = experience};
  for (const auto& hero : me.heroes | std::views::take(5)) {
    settled.beforeHeroInfos.push_back(msg::RaidSettleHeroInfo{hero->heroId, hero->level, hero->exp});
    Teach(me, *hero, experience);
    settled.currentHeroInfos.push_back(msg::RaidSettleHeroInfo{hero->heroId, hero->level, hero->exp});
  }
  return settled;
}

static msg::SCActivityRaidQuickFight Sweep(GameServer& server, Copies& copies,
                                           const msg::CSActivityRaidQuickFight& asked) {
  auto& me = PlayerOf(server);
  const auto found = copies.byType.find(asked.raidType);
  if (found == copies.byType.end()) throw Refusal{"There is no such copy"};
  auto& copy = found->second;
  const bool isTimed = copies.IsTimed(copy.raidType);
  UseAttempt(copies, copy);
  me.Take(CommonMethod::ParseItemBase(isTimed ? TableConfig::activityRaidQuickFightCost
                                              : TableConfig::activityRaidQuickFightCost2));
  Unlock(server, copies, copy);
  msg::SCActivityRaidQuickFight swept;
  const auto sweep = [&](int id) {
    const auto* chapter = TableRaidActivityCopyBlo::GetTableActivityRaidChapter(id);
    if (!chapter || std::ranges::count(copy.passedChapterIds, id) == 0) return false;
    swept.results.push_back(msg::ActivityRaidQuickInfo{
        .level = chapter->level, .rewards = me.Give(CommonMethod::ParseItemBase(chapter->showItems)), .chapterId = id});
    Pass(server, copies, copy, *chapter);
    return true;
  };
  if (!isTimed) sweep(asked.chapterId);
  while (isTimed && sweep(copy.nextChapterId)) {
  }
  if (swept.results.empty()) throw Refusal{"There is nothing to sweep."};
  swept.raidSettleInfo = Taught(me);
  return swept;
}

// With a ticket, as long as the day allows those; else for diamonds.
static void AddAttempts(Copies& copies, Player& me, int timesType, int times) {
  const auto* row = tableModuleTimesDao.GetById(timesType);
  auto& copy = copies.byType.at(SECRET);
  if (!row || times < 1) throw Refusal{"There are no more attempts to be had"};
  const auto ticket = Item(row->itemId, times);
  const bool hasTicket = copy.itemUseTimes + times <= copy.totalItemUseTimes && me.Count(ticket) >= times;
  if (hasTicket) {
    me.Take(ticket);
  } else {
    const auto prices = text::Split(row->coinCostTimesAdd, ";");
    const auto* price = At(prices, copy.raidBuyTimes);
    if (!price) throw Refusal{"There are no more attempts to be had"};
    me.Take(Money(CommonMethod::ParseItemBaseOne(row->buyCost).type, text::ParseOr(*price, 0)));
  }
  ForPool(copies, [=](auto& other) {
    other.leftTimes = other.leftTimes + times;
    if (hasTicket) {
      other.itemUseTimes = other.itemUseTimes + times;
    } else {
      other.raidBuyTimes = other.raidBuyTimes + 1;
    }
  });
}

static void CountAttempts(GameServer& server, Copies& copies) {
  server.EachDay([&] {
    for (const auto& [type, fresh] : Begin(true).byType) {
      auto& copy = copies.byType[type];
      copy.leftTimes = fresh.totalTimes;
      copy.raidBuyTimes = copy.itemUseTimes = 0;
      if (copies.IsTimed(type) && !IsUnderWay(copy)) BeginAnew(copy, 0);
    }
  });
  using Module = msg::DailyActivityModuleType;
  auto& left = server.Shared<Attempts>().left;
  left[Module::ACTIVITY_RAID_TYPE] = [&] { return int{copies.byType.at(SECRET).leftTimes}; };
  for (const auto& [module, type] :
       {std::pair{Module::ACTIVITY_RAID_TYPE_COIN, COIN}, {Module::ACTIVITY_RAID_TYPE_EXP, EXP}}) {
    left[module] = [&, type] { return copies.byType.at(type).endChallengeTime > 0 ? 0 : 1; };
  }
}

static SampleReplies entry{[](GameServer& server) {
  const Copies atFirst = Begin(PlayerOf(server).isNewcomer);
  auto& copies = server.Keep(atFirst);
  copies.byType.insert(atFirst.byType.begin(), atFirst.byType.end());  // there may be new ones
  CountAttempts(server, copies);
  server.Show([&](const msg::CSGetActivityRaidInfo&) {
    msg::SCGetActivityRaidInfo info;
    for (auto [type, copy] : copies.byType) {
      if (copies.IsTimed(type) && !IsUnderWay(copy)) BeginAnew(copy, 0);
      info.infos.push_back(copy);
    }
    return info;
  });
  server.Answer([&](const msg::CSActivityRaidEnterFight& asked) {
    Fight(server, copies, asked.chapterId);
    return msg::SCActivityRaidEnterFight{asked.chapterId};
  });
  server.Answer([&](const msg::CSActivityRaidQuickFight& asked) { return Sweep(server, copies, asked); });
  server.Answer([&](const msg::CSActivityRaidBuy& asked) {
    AddAttempts(copies, PlayerOf(server), asked.raidId, asked.times);
    const auto& copy = copies.byType.at(SECRET);
    return msg::SCActivityRaidBuy{copy.raidId, copy.leftTimes, copy.raidBuyTimes, copy.itemUseTimes};
  });
  server.Answer([&](const msg::CSActivityRaidGiveUp& asked) {
    auto& copy = CopyOf(copies, asked.raidId);
    BeginAnew(copy, 0);
    return msg::SCActivityRaidGiveUp{msg::ActivityRaidInfo(copy)};
  });
}};
}
