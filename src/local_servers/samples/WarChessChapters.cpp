/*
 * Lists the war chess chapters with their progress and tells which training grounds are open. A
 * turn number, made from the day and the refresh hours passed, decides which half of the grounds
 * that is.
 */
#include "base/Cells.h"
#include "base/WallClock.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/WarChessProgress.h"
#include "protocol/war_chess.h"
#include "tables/TableWarChessChapter.h"

namespace sample::war_chess_chapters {
// Which training grounds are open changes at the hours that clients count to.
static int TurnOfGrounds() {
  const auto* group = TableWarChessBlo::GetWarChessChapterGroup(1);
  const auto hours = Numbers(FieldOr(group, &TableWarChessChapterGroup::refreshTime, ""));
  const int now = OnTheWall().Hour();
  const auto passed = std::ranges::count_if(hours, [=](int hour) { return hour <= now; });
  // With 3 hours, day 10 ends at 33 and day 11 begins at 33, so the grounds change at the listed
  // hours and not between days.
  return static_cast<int>(Deeds::Today() * std::ssize(hours) + passed);
}

static msg::SCWarChessInfo Chapters(const WarChessProgress& progress) {
  msg::SCWarChessInfo info{.curTrainTimes = progress.SparringsToday()};
  const int turn = TurnOfGrounds();
  for (const TableWarChessChapter* row : tableWarChessChapterDao.CacheList()) {
    const bool isTraining = row->isTrainChapter != 0;
    // An odd turn opens the even chapter ids, an even turn the odd ones.
    const bool isToday = isTraining && (row->chapterId + turn) % 2 != 0;
    const int state = progress.passed.contains(row->chapterId);
    (isTraining ? info.trainInfos : info.infos).push_back(msg::WarChessInfo{row->chapterId, state, isToday});
  }
  return info;
}

static SampleReplies entry{[](GameServer& server) {
  auto& progress = server.Shared<WarChessProgress>();
  // Forgetting the sparrings lets them be won again, while other chapters stay passed.
  server.EachDay([&] { std::erase_if(progress.passed, WarChessProgress::IsSparring); });
  server.Show([&](const msg::CSWarChessInfo&) { return Chapters(progress); });
}};
}
