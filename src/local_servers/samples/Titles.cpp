#include "protocol/titles.h"

#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Belongings.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/Honours.h"
#include "protocol/scene.h"
#include "tables/TableNameFrame.h"
#include "tables/TableTitle.h"

namespace sample::titles {
// What earns a title; its row says the same in words. Others are given by those who promise them.
static constexpr struct Deserts {
  int titleId, way, needed;
} deserts[] = {{3, Deeds::FinishVoyage, 100},  {4, Deeds::WinInField, 1000}, {5, Deeds::DoErrand, 100},
               {6, Deeds::SendExpedition, 50}, {7, Deeds::CatchFish, 200},   {8, Deeds::Recruit, 200},
               {9, Deeds::TeachHero, 300}};

// Those that the player was given. Whoever begins is a landlubber; the sample player has every other one.
static msg::SCTitleInfo Given(GameServer& server) {
  const auto title = [](int id, int64_t ends = -1) {
    return msg::TitleDetail{.titleId = id, .isOwn = 1, .deadTime = ends};
  };
  msg::SCTitleInfo info{.curTitleId = 1, .isShow = 1, .titles = {title(1)}};
  if (!PlayerOf(server).isNewcomer)
    info.titles = {title(1), title(3, InHours(75.5)), title(5), title(7, InHours(75.5)), title(9)};
  return info;
}

static msg::TitleDetail Told(const msg::SCTitleInfo& given, const Deeds& deeds, int titleId) {
  const auto own = Find(given.titles, &msg::TitleDetail::titleId, titleId);
  if (own && own->isOwn == 1 && (own->deadTime < 0 || own->deadTime > Now())) return *own;
  const auto* desert = Find(deserts, &Deserts::titleId, titleId);
  const int done = desert ? deeds.Count(desert->way) : 0, needed = desert ? desert->needed : 1;
  return {
      .titleId = titleId, .isOwn = done >= needed, .current = std::min(done, needed), .total = needed, .deadTime = -1};
}

static msg::SCTitleInfo All(GameServer& server, const msg::SCTitleInfo& given) {
  msg::SCTitleInfo told{.curTitleId = given.curTitleId, .isShow = given.isShow};
  for (const TableTitle* row : tableTitleDao) told.titles.push_back(Told(given, server.Shared<Deeds>(), row->titleId));
  return told;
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

// A new row is for everybody.
static void AddNew(msg::SCNameFrameInfo& frames) {
  for (const auto& frame : Frames().nameFrames) {
    const bool isKnown =
        Find(frames.nameFrames, &msg::NameFrameDetail::nameFrameId, int{frame->nameFrameId}) != nullptr;
    if (!isKnown && frame->deadTime == 0) frames.nameFrames.push_back(frame);
  }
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
  auto& me = PlayerOf(server);
  auto& titles = server.Keep("titles", Given(server));
  auto& frames = server.Keep("name frames", Frames());
  auto& worn = server.KeepForNow(Worn{titles, frames});
  AddNew(frames);
  worn.ShowOn(server.Shared<Figure>());
  server.Shared<Belongings>().has[Belongings::Title] = [&](int titleId) {
    return Told(titles, server.Shared<Deeds>(), titleId).isOwn == 1;
  };

  me.strengthens.push_back([&](const msg::Hero&, Gains& gains) {
    for (const TableTitle* row : tableTitleDao)
      if (Told(titles, server.Shared<Deeds>(), row->titleId).isOwn == 1) gains.Add(row->addProp);
  });
  server.Shared<Honours>().grant = [&](int titleId) {
    std::erase_if(titles.titles, [=](const auto& title) { return title->titleId == titleId; });
    titles.titles.push_back(msg::TitleDetail{.titleId = titleId, .isOwn = 1, .deadTime = -1});
    me.SyncStrength();
  };
  server.Show([&](const msg::CSTitleInfo&) { return All(server, titles); });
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
  server.Answer([&](const msg::CSNameFrameInfo&) {
    std::erase_if(frames.nameFrames, [](const auto& frame) { return frame->deadTime > 0 && frame->deadTime <= Now(); });
    if (!Find(frames.nameFrames, &msg::NameFrameDetail::nameFrameId, int{frames.curNameFrameId}))
      frames.curNameFrameId = -1;
    return frames;
  });
  server.Answer([&](const msg::CSSwitchNameFrame& asked) {
    frames.curNameFrameId = asked.selectNameFrameId;
    ShowInTown(server, worn);
    return msg::SCSwitchNameFrame{.selectNameFrameId = asked.selectNameFrameId};
  });
}};
}
