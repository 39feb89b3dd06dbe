#include "local_servers/SampleReplies.h"
#include "local_servers/SampleWarChessProgress.h"
#include "protocol/war_chess.h"
#include "tables/TableWarChessChapter.h"

namespace sample::war_chess_chapters {

// Every other training ground is open today.
static msg::SCWarChessInfo Chapters(const WarChessProgress& progress) {
  msg::SCWarChessInfo info{.curTrainTimes = progress.SparringsToday()};
  for (const TableWarChessChapter* row : tableWarChessChapterDao.CacheList()) {
    const bool isTraining = row->isTrainChapter != 0, isToday = isTraining && row->chapterId % 2 != 0;
    const int state = progress.passed.contains(row->chapterId);
    (isTraining ? info.trainInfos : info.infos).push_back(msg::WarChessInfo{row->chapterId, state, isToday});
  }
  return info;
}

static SampleReplies entry{[](GameServer& server) {
  auto& progress = server.Shared<WarChessProgress>();
  server.EachDay([&] { std::erase_if(progress.passed, WarChessProgress::IsSparring); });
  server.Answer([&](const msg::CSWarChessInfo&) { return Chapters(progress); });
}};
}
