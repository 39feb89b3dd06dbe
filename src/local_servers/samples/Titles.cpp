#include "protocol/titles.h"
#include "base/Find.h"
#include "local_servers/SampleBelongings.h"
#include "local_servers/SampleFigure.h"
#include "local_servers/SampleHonours.h"
#include "local_servers/SampleReplies.h"
#include "protocol/scene.h"
#include "tables/TableNameFrame.h"
#include "tables/TableTitle.h"

namespace sample::titles {
// Every other one is the player's; some of those end.
static msg::SCTitleInfo Titles() {
  msg::SCTitleInfo info{.curTitleId = 1, .isShow = 1};
  for (const TableTitle* row : tableTitleDao) {
    const int which = static_cast<int>(info.titles.size());
    const bool isOwned = which % 2 == 0;
    const int64_t ends = which % 4 != 2 ? -1 : isOwned ? InHours(75.5) : 240;
    info.titles.push_back(msg::TitleDetail{
        .titleId = row->titleId, .isOwn = isOwned, .current = 1250 * which, .total = 20000, .deadTime = ends});
  }
  return info;
}

static msg::SCNameFrameInfo Frames() {
  msg::SCNameFrameInfo info{.curNameFrameId = 2, .isShow = 1};
  for (const TableNameFrame* row : tableNameFrameDao) {
    if (row->ID % 3 == 0) continue;
    info.nameFrames.push_back(
        msg::NameFrameDetail{.nameFrameId = row->ID, .state = 1, .deadTime = row->ID == 4 ? InHours(29.5) : 0});
  }
  return info;
}

struct Worn {
  msg::SCTitleInfo& titles;
  msg::SCNameFrameInfo& frames;

  void ShowOn(Figure& figure) const {
    figure.titleId = titles.isShow == 1 ? +titles.curTitleId : 0;
    figure.nameFrameId = std::max(+frames.curNameFrameId, 0);
  }
};

// Everybody around sees the change at once.
static void ShowInTown(GameServer& server, const Worn& worn) {
  auto& seen = server.Shared<Figure>();
  worn.ShowOn(seen);
  using enum msg::SceneProType;
  server.PushAfterReply(
      msg::SCSceneProUpdate{.guid = PlayerOf(server).info.playerId,
                            .pros = {msg::ScenePro{.proType = TITLE, .intValue = seen.titleId},
                                     msg::ScenePro{.proType = NAMEFRAME, .intValue = seen.nameFrameId}}});
}

static SampleReplies entry{[](GameServer& server) {
  auto& titles = server.Keep("titles", Titles());
  auto& frames = server.Keep("name frames", Frames());
  auto& worn = server.KeepForNow(Worn{titles, frames});
  worn.ShowOn(server.Shared<Figure>());
  server.Shared<Belongings>().has[Belongings::Title] = [&](int titleId) {
    const auto title = Find(titles.titles, &msg::TitleDetail::titleId, titleId);
    return title && title->isOwn == 1;
  };

  server.Shared<Honours>().grant = [&](int titleId) {
    const auto title = Find(titles.titles, &msg::TitleDetail::titleId, titleId);
    if (title) title->isOwn = 1, title->deadTime = -1;
  };
  server.Answer([&](const msg::CSTitleInfo&) { return titles; });
  server.Answer([&](const msg::CSSwitchTitle& asked) {
    titles.curTitleId = asked.selectTitleId;
    titles.isShow = 1;
    ShowInTown(server, worn);
    return msg::SCSwitchTitle{asked.selectTitleId};
  });
  server.Answer([&](const msg::CSChangeTitleState& asked) {
    titles.isShow = asked.isShow;
    ShowInTown(server, worn);
    return msg::SCChangeTitleState{asked.isShow};
  });
  server.Answer([&](const msg::CSNameFrameInfo&) { return frames; });
  server.Answer([&](const msg::CSSwitchNameFrame& asked) {
    frames.curNameFrameId = asked.selectNameFrameId;
    ShowInTown(server, worn);
    return msg::SCSwitchNameFrame{.selectNameFrameId = asked.selectNameFrameId};
  });
}};
}
