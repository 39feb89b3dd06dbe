#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/Tasks.h"
#include "queries/TableRaidSailLogBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableHero.h"
#include "tables/TableModuleTimes.h"

namespace sample::biographies {
using Stars = std::vector<int>;

struct Reader {
  static constexpr int aDay = 10;
  std::map<int, Stars> won;  // by episode
  std::map<int, int> fights;
  std::set<int> opened, claimed;  // heroes, and milestones
  int challenges;
  Attempts* attempts;

  // Mira's first chapter is read, and Sefa's begun.
  explicit Reader(GameServer& server)
      : won(Past(server, std::map<int, Stars>{{11200111, {1, 1, 1}},
                                              {11200112, {1, 1, 1}},
                                              {11200113, {1, 1, 1}},
                                              {11200311, {1, 1, 1}},
                                              {11200312, {1, 0, 1}}})),
        opened(Past(server, std::set{112001, 112003})),
        challenges(aDay - Past(server, 2)),
        attempts(&server.Shared<Attempts>()) {}
  auto Saved() { return std::tie(won, opened, claimed, fights, challenges); }
  int Left() const { return challenges + attempts->added[msg::TimesType::RAID_SAIL_LOG_TIMES]; }
  bool HasRead(int chapterId) const {
    return std::ranges::all_of(TableRaidSailLogBlo::GetAllEpisodeByChapterId(chapterId),
                               [&](const auto* row) { return won.contains(row->sailLogEpisodeId); });
  }
  bool IsOpen(const TableRaidSailLogChapter& chapter) const {
    const auto* before = TableRaidSailLogBlo::GetChapterByChapterId(chapter.sailLogChapterId - 1);
    return !before || before->heroId != chapter.heroId || HasRead(before->sailLogChapterId);
  }
};

static msg::SailLogChaterInfo Chapter(const Reader& reader, const TableRaidSailLogChapter& row) {
  msg::SailLogChaterInfo chapter{.chapterId = row.sailLogChapterId, .isOpen = reader.IsOpen(row), .heroId = row.heroId};
  bool isNext = chapter.isOpen == 1;
  for (const auto* episode : TableRaidSailLogBlo::GetAllEpisodeByChapterId(row.sailLogChapterId)) {
    const int id = episode->sailLogEpisodeId;
    const auto won = reader.won.find(id);
    const auto fights = reader.fights.find(id);
    const bool isPassed = won != reader.won.end();
    chapter.sailLogEpisodeInfos.push_back(
        msg::SailLogEpisodeInfo{.episodeId = id,
                                .finishedList = isPassed ? won->second : Stars(3),
                                .openState = isPassed || std::exchange(isNext, false) ? 2 : 0,
                                .isPass = isPassed,
                                .fightCount = fights == reader.fights.end() ? 0 : fights->second});
  }
  return chapter;
}

static msg::SCSailLogInfo Shelf(const Reader& reader) {
  std::map<int, msg::SailLogInfo> books;
  for (const auto* row : TableRaidSailLogBlo::GetAllChapter()) {
    auto& book = books[row->heroId];
    const auto chapter = Chapter(reader, *row);
    if (book.heroId == 0) book = {.heroId = row->heroId, .isNew = !reader.opened.contains(row->heroId), .isOpen = 1};
    if (chapter.isOpen == 1) book.openedChaterId = book.curChaterId = row->sailLogChapterId;
    for (const auto& episode : chapter.sailLogEpisodeInfos) {
      book.totalStar = book.totalStar + 3;
      book.star = book.star + static_cast<int>(std::ranges::count(episode->finishedList, 1));
    }
  }
  msg::SCSailLogInfo shelf{.surplusTimes = reader.Left()};
  for (const auto& [heroId, book] : books) {
    shelf.infos.push_back(book);
    shelf.unlockNum = shelf.unlockNum + 1;
    shelf.totalNum = shelf.totalNum + 1;
    shelf.finishNum = shelf.finishNum + (book.star == book.totalStar);
    shelf.totalGetStar = shelf.totalGetStar + book.star;
  }
  return shelf;
}

// Books that have all their stars, and stars: of all heroes, or of those of that quality.
struct Count {
  int books = 0, stars = 0;
};
static Count CountOf(const msg::SCSailLogInfo& shelf, std::optional<int> quality = {}) {
  Count count;
  for (const auto& book : shelf.infos) {
    if (quality && FieldOr(tableHeroDao.GetById(book->heroId), &TableHero::quality, 0) != *quality) continue;
    count.books += book->star == book->totalStar;
    count.stars += book->star;
  }
  return count;
}

static msg::SCRaidSailLogStarRewardInfo Milestones(const Reader& reader) {
  using enum msg::SailLogRewardType;
  using enum msg::HeroQuality;
  const auto shelf = Shelf(reader);
  const Count all = CountOf(shelf), fine = CountOf(shelf, ultrarare), great = CountOf(shelf, sp);
  const struct {
    int type, total, reached;
  } milestones[] = {{TOTAL_STAR, 10, all.stars}, {TOTAL_STAR, 30, all.stars}, {SR_NUM, 3, fine.books},
                    {SSR_NUM, 2, great.books},   {SR_STAR, 12, fine.stars},   {SSR_STAR, 15, great.stars},
                    {TOTAL_NUM, 5, all.books}};
  msg::SCRaidSailLogStarRewardInfo list;
  for (const auto& [type, total, reached] : milestones) {
    const int id = static_cast<int>(list.rewards.size()) + 1;
    const int state = reader.claimed.contains(id) ? 0 : reached >= total ? 2 : 1;
    list.rewards.push_back(
        msg::SailLogStarRewardItem{id, total, std::min(reached, total), state, Rewards(id, 1), type});
  }
  return list;
}

static void Use(Reader& reader, int episodeId) {
  if (!TableRaidSailLogBlo::GetTableRaidSailLogEpisode(episodeId)) throw Refusal{"There is no such story"};
  if (reader.Left() < 1) throw Refusal{"No challenges are left today"};
  --reader.challenges;
  ++reader.fights[episodeId];
}

static void Win(GameServer& server, Reader& reader, int episodeId, const Referee& fight, msg::RaidSettleInfo& settled) {
  Player& me = PlayerOf(server);
  server.Shared<Deeds>().Note(Deeds::ReadOldLog);
  const auto& row = Needed(TableRaidSailLogBlo::GetTableRaidSailLogEpisode(episodeId));
  if (!reader.won.contains(episodeId)) me.Give(CommonMethod::ParseItemBase(row.reward));
  auto& stars = reader.won[episodeId];
  settled.oldFinishList = stars;
  settled.finishList = sample::Stars(fight, row.starCondition);
  const int fresh = KeepStars(stars, settled.finishList);
  for (int i = 0; i < fresh; ++i) me.Give(CommonMethod::ParseItemBase(TableConfig::SailLogStarReward));
  if (fresh > 0 && std::ranges::count(stars, 0) == 0) me.Give(CommonMethod::ParseItemBase(row.star3reward));
  TasksOf(server).Note(msg::TargetType::PASS_SAIL_LOG_TIMES, 0);
}

static void Fight(GameServer& server, Reader& reader, int episodeId) {
  Use(reader, episodeId);
  const auto ended = [&, episodeId](const Referee& fight) {
    auto settled = Settle(server, fight, Rewards(episodeId, 2));
    if (fight.Winner() == 0) Win(server, reader, episodeId, fight, settled);
    server.Push(msg::SCSailLogEnterSettle{settled, episodeId, reader.Left()});
  };
  constexpr int ofChapter = 10;  // an episode's number is its chapter's, and its own
  const int level = LevelOfCrew(Needed(TableRaidSailLogBlo::GetTableRaidSailLogEpisode(episodeId)).difficulty);
  StartFight(server, {.foes = BandOf(Waters{episodeId / ofChapter}, episodeId, level),
                      .ended = ended,
                      .roomType = msg::RoomType::SailLog});
}

static void ServeBooks(GameServer& server, Reader& reader) {
  server.Show([&](const msg::CSSailLogInfo&) { return Shelf(reader); });
  server.Answer([&](const msg::CSSailLogChapterInfo& asked) {
    msg::SCSailLogChapterInfo book;
    reader.opened.insert(asked.heroId);
    for (const auto* row : TableRaidSailLogBlo::GetAllChapterByHeroId(asked.heroId))
      book.infos.push_back(Chapter(reader, *row));
    return book;
  });
  server.Answer([&](const msg::CSSailLogEnterFight& asked) {
    Fight(server, reader, asked.episodeId);
    return msg::SCSailLogEnterFight{};
  });
  server.Answer([&](const msg::CSSaillogFastFight& asked) {
    PlayerOf(server).Take(CommonMethod::ParseItemBaseOne(TableConfig::SweepRaidQuickFightCost));
    Use(reader, asked.episodeId);
    server.Shared<Deeds>().Note(Deeds::ReadOldLog);
    return msg::SCSaillogFastFight{asked.episodeId, Sweep(server, Rewards(asked.episodeId, 4)), reader.Left()};
  });
}

static void ServeMilestones(GameServer& server, Reader& reader) {
  server.Shared<RedDots>().of[msg::RedPointType::SAIL_LOG_REWARD] = [&] {
    return static_cast<int>(All(Milestones(reader).rewards, &msg::SailLogStarRewardItem::state, 2).size());
  };
  server.Show([&](const msg::CSRaidSailLogStarRewardInfo&) { return Milestones(reader); });
  server.Answer([&](const msg::CSGetRaidSailStarReward& asked) {
    const auto reward = Find(Milestones(reader).rewards, &msg::SailLogStarRewardItem::id, int{asked.id});
    if (!reward || reward->state != 2) throw Refusal{"That is not yours yet"};
    reader.claimed.insert(asked.id);
    return msg::SCGetRaidSailStarReward{PlayerOf(server).Give(reward->rewards)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& reader = server.Keep("biographies", Reader(server));
  server.EachDay([&] { reader.challenges = Reader::aDay, reader.fights.clear(); });
  reader.attempts->left[msg::DailyActivityModuleType::SAIL_LOG_TYPE] = [&] { return reader.Left(); };
  if (const auto* mode = tableModuleTimesDao.GetById(msg::TimesType::RAID_SAIL_LOG_TIMES)) {
    server.Shared<Shop>().goods[TableConfig::saillogChallengeIndex] = {Money(msg::ItemBaseType::DIAMOND, 20),
                                                                       Item(mode->itemId)};
  }
  ServeBooks(server, reader);
  ServeMilestones(server, reader);
}};
}
