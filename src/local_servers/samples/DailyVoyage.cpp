/*
 * Turns the attempts used today into points that open chests, and tells an adventure of nine
 * chapters that are done in order. The points are not stored: AttemptsOfToday works them out from
 * the shared counters for the list and again for each claim, and only the claimed chests are kept.
 * The adventure has no progress of its own either; it reads from the TaskBook which chapters are
 * taken and handed in, and adds one kept day on which the last chapter opens.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Tasks.h"
#include "protocol/activity.h"
#include "protocol/daily.h"
#include "tables/ItemStrings.h"
#include "tables/TableDailyActive.h"
#include "tables/TableDailyActiveReward.h"

msg::SCGetDailyActiveBriefInfoList sample::AttemptsOfToday(GameServer& server) {
  msg::SCGetDailyActiveBriefInfoList day;
  const auto& left = server.Shared<Attempts>().left;
  for (const auto* row : tableDailyActiveDao.CacheList()) {
    const auto known = left.find(row->dailyActiveModule);
    // A row without points per attempt gets a total of 0, which also avoids dividing by zero.
    const int total = row->addActive > 0 ? row->maxActive / row->addActive : 0;
    // A module without a counter counts as untouched. The clamp keeps the points from going below
    // 0 when attempts were added: 11 left of 10 is taken as 10.
    const int open = known == left.end() ? total : std::clamp(known->second(), 0, total);
    // With maxActive 50 and addActive 5 the total is 10; 8 left means 2 used and 10 points.
    const int points = (total - open) * row->addActive;
    day.activeVal = day.activeVal + points;
    day.itemList.push_back(msg::DailyActiveBriefInfo{row->dailyActiveModule, total, open, points});
  }
  return day;
}

namespace sample::daily_voyage {
static SampleReplies today{[](GameServer& server) {
  auto& claimed = server.Keep("chests of the day", std::vector<int>(), ForToday);
  server.Answer([&](const msg::CSGetDailyActiveBriefInfoList&) {
    auto day = AttemptsOfToday(server);
    day.hasGetRewardIds = claimed;
    return day;
  });
  server.Answer([&](const msg::CSGetDailyActiveReward& asked) {
    const auto* chest = tableDailyActiveRewardDao.GetById(asked.rewardId);
    // The missing chest is ruled out first, as the second test reads it. The points are worked out
    // anew, so attempts used since the list was sent count as well.
    if (!chest || chest->needActive > AttemptsOfToday(server).activeVal ||
        std::ranges::count(claimed, int{asked.rewardId}))
      throw Refusal{"This chest stays shut"};
    claimed.push_back(asked.rewardId);
    return msg::SCGetDailyActiveReward{asked.rewardId,
                                       PlayerOf(server).Give(CommonMethod::ParseItemBase(chest->rewards))};
  });
}};

// The adventure. Its last chapter is for another day.
enum State { CanReceive = 1, TimeNotReached, PreviousNotFinished, CanDo, Finished };
// Chapter n has the task id 5001 + n, so the nine chapters run from 5002 to 5010.
constexpr int firstTask = 5001, chapterCount = 9, porter = 100107;

struct Story {
  const char *picture, *name, *words;
};
// Chapters count from 1, so the story of chapter n lies at n - 1.
constexpr Story stories[chapterCount] = {
    {"adventure_ship", "A sail at dawn", "Nobody aboard, and the soup still warm."},
    {"adventure_npc", "The man with two hats", "He will not say what is under the second one."},
    {"adventure_pirate", "The wrong treasure", "It is a treasure. It is only not ours, says its owner."},
    {"adventure_crab", "The crabs march", "All of them, and all the same way."},
    {"adventure_chest", "Do not open", "It says so on both sides."},
    {"adventure_island", "An island too many", "It was not there yesterday. The chart is sure."},
    {"adventure_squid", "Eight arms", "Nine, if you count the one with the teacup."},
    {"adventure_shark", "A fin in the fog", "It has been following since Tuesday."},
    {"adventure_portal", "Where it all went", "Through there, and so must you."}};

// Holds references only, so a task handed in elsewhere shows here at once. The book and the kept
// day have to live at least as long.
struct Adventure {
  TaskBook& book;
  int& lastOpensOn;  // a day

  // Chapters below 1 count as finished, which lets chapter 1 be taken without a special case.
  bool IsFinished(int chapter) const { return chapter < 1 || book.handedIn.contains(firstTask + chapter); }
  // Only the last chapter waits for a day: if it opens in 2 days this gives 2, then 1, and 0 from
  // that day on.
  int DaysUntil(int chapter) const { return chapter == chapterCount ? std::max(lastOpensOn - Deeds::Today(), 0) : 0; }
  // The first state that fits wins, so the order matters. With chapters 1 and 2 handed in and
  // nothing taken, 3 is CanReceive and 4 is PreviousNotFinished, while 9 is TimeNotReached until
  // its day, whatever came before it. The chapter must lie between 1 and 9, as it picks a story.
  msg::AdventureChapterBreif Brief(int chapter) const {
    const int state = IsFinished(chapter)                        ? Finished
                      : DaysUntil(chapter) > 0                   ? TimeNotReached
                      : book.tasks.contains(firstTask + chapter) ? CanDo
                      : IsFinished(chapter - 1)                  ? CanReceive
                                                                 : PreviousNotFinished;
    return {chapter, firstTask + chapter, state, stories[chapter - 1].picture, DaysUntil(chapter)};
  }
  msg::AdventureChapterInfo Chapter(int chapter) const {
    if (chapter < 1 || chapter > chapterCount) throw Refusal{"The book has no such chapter"};
    const Story& story = stories[chapter - 1];
    return {Brief(chapter), story.name, story.words, Rewards(chapter, 3)};
  }
};

static msg::TaskInfo Task(int chapter) {
  const Story& story = stories[chapter - 1];
  auto task = AskThePorter(firstTask + chapter, msg::TaskType::TIMELIMIT_ADVENTURE, porter, story.name, story.words,
                           "Ask Porter Tam what he saw");
  // The same call as in Adventure::Chapter; the two have to agree, or the task would pay something
  // other than the page shows.
  task.rewards = Rewards(chapter, 3);
  return task;
}

static SampleReplies entry{[](GameServer& server) {
  auto& book = TasksOf(server);
  const auto& adventure =
      server.KeepForNow(Adventure{book, server.Keep("day of the adventure's last chapter", Deeds::Today() + 2)});
  for (int chapter = Past(server, 2); chapter > 0; --chapter) book.handedIn.insert(firstTask + chapter);
  server.Show([&](const msg::CSGetTimeLimitAdventureInfo&) {
    // Looks for the first unfinished chapter and stops at the last one, so with all nine done it
    // still shows chapter 9 and does not ask for a tenth.
    int current = 1;
    while (current < chapterCount && adventure.IsFinished(current)) ++current;
    msg::SCGetTimeLimitAdventureInfo told{.currentChapterInfo = adventure.Chapter(current)};
    for (int chapter = 1; chapter <= chapterCount; ++chapter) told.chapterBreifs.push_back(adventure.Brief(chapter));
    return told;
  });
  server.Show([&](const msg::CSTimeLimitAdventureChapter& asked) {
    return msg::SCTimeLimitAdventureChapter{adventure.Chapter(asked.chapterId)};
  });
  server.Answer([&](const msg::CSAcceptAdventureTask& asked) {
    const int chapter = asked.taskId - firstTask;
    // Goes through Chapter and not Brief, because Chapter refuses a number outside the book before
    // a story is looked up. Asking for CanReceive turns away chapters already taken, finished, out
    // of turn or not yet open.
    if (adventure.Chapter(chapter).breif->state != CanReceive) throw Refusal{"Not this one, and not now"};
    const msg::TaskInfo task = Task(chapter);
    book.Take(task);
    return msg::SCAcceptAdventureTask{};
  });
}};
}
