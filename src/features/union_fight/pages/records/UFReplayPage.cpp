/*
 * Lists past union fights, newest first, and plays the one chosen. The page asks for the list on
 * opening; each row settles which side is its own and keeps the address and camp that playing
 * needs. A click hands these to the Watch() routine, which starts a download if the file is not
 * cached, asks the player to confirm, and passes the file to the replay reader.
 */
#include "features/union_fight/pages/records/UFReplayPage.h"

#include "data/common/ChatMarkup.h"
#include "data/union/UnionData.h"
#include "features/union_fight/replays/ReadZipFileToReplayManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/time/ServerTimerTool.h"

static PageClass<UFReplayPage> ufReplayPageEntry{"UFReplayPage"};
static Class<UFReplayItem> ufReplayItemEntry{"UFReplayItem"};

// A row.

static std::string NameOf(const msg::USFUnionReplayInfo& side) {
  return T("UfCombatPagePlayerName", ChatMarkup::OfName(side.unionName), int{side.displayServerId});
}

static std::string_view FlagOf(int camp) {
  return camp == msg::USFCampType::USF_CAMP_RED ? "UI_gonghui_war_hongfan" : "UI_gonghui_war_lanfang";
}

// Whoever has changed unions since finds both sides as the server names them.
void UFReplayItem::SetItem(const msg::USFReplayItem& item, Callback<void(const UFReplayItem&)> click) {
  const int64_t ownId = Data<UnionData>().unionId;
  auto own = Find(item.unions, &msg::USFUnionReplayInfo::unionId, ownId);
  if (!own) own = First(item.unions);
  // Compared by address, so it also works when the first side stands in for the own one. With a
  // single side there is no other, and the right name stays empty.
  const auto other = Find(item.unions, [&](const msg::USFUnionReplayInfo& side) { return &side != own.get(); });
  replayUrl = item.replayUrl;
  onClick = std::move(click);
  camp = msg::USFCampType(own ? int{own->campType} : 0);
  if (camp == msg::USFCampType::USF_CAMP_NEUTRAL) Log::Error("Replay Camp Error!!!");

  const Date time = ServerTimerTool::Java2CSTimeLocale(item.fightTime);
  fightTime = fmt::format("{} {:02}:{:02}", T("monthAndDay", time.Month(), time.Day()), time.Hour(), time.Minute());
  leftName = own ? NameOf(*own) : "";
  rightName = other ? NameOf(*other) : "";
  leftCamp = FlagOf(own ? int{own->campType} : 0);
  rightCamp = FlagOf(other ? int{other->campType} : 0);
  // The marks on both sides follow the left side's result alone; without any side it counts as
  // lost.
  const bool isWon = own && own->isWin;
  for (Node* mark : {&*leftWin, &*rightLose}) mark->SetActive(isWon);
  for (Node* mark : {&*leftLose, &*rightWin}) mark->SetActive(!isWon);
}

// The page.

void UFReplayPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFReplayPage::ShowList);
  // Hidden until the reply tells whether the list is empty.
  noReplay.SetActive(false);
  Ask(msg::CSLookUSFReplayList{});
}

void UFReplayPage::ShowList(const msg::SCLookUSFReplayList& reply) {
  // A copy, as the reply is const and sorting moves the entries.
  auto items = reply.items;
  std::ranges::stable_sort(items, std::greater(), [](const auto& item) { return int64_t{item->fightTime}; });
  noReplay.SetActive(items.empty());
  layout.Show(items, [this](UFReplayItem& row, const auto& item) {
    // Watch() has two overloads; the cast picks the one that takes a row.
    row.SetItem(*item, {this, static_cast<void (UFReplayPage::*)(const UFReplayItem&)>(&UFReplayPage::Watch)});
  });
}

// What has been fetched once stays in the cache. The question leaves time for the rest.
Routine UFReplayPage::Watch(std::string url, msg::USFCampType camp) {
  const std::string file = CDNFileTool::CachedPathOf(url);
  if (url.empty() || file.empty()) co_return Tip(T("replayError"));
  if (!std::filesystem::exists(file)) {
    // A failed task is removed first, so that the one created below takes its place.
    if (downloads.GetDownloadState(url) == DownloadState::Fail) downloads.RemoveCDNDownload(url);  // another try
    downloads.CreateDownloadTask(url, file, {});
    downloads.BeginDownloadTask(url);
  }
  const auto isSure = Confirm(
      {.title = T("Tip"), .content = T("arena_LookBattle"), .destorySame = true, .boxType = BoxType::TwoButtom});
  // The download has been started already, so saying no only ends this routine.
  if (!co_await isSure) co_return;
  // Confirmed before the file was there: the player gets the error tip and can choose the row
  // again.
  if (!std::filesystem::exists(file)) co_return Tip(T("replayError"));
  ReadZipFileToReplayManager::Instance().ReadUFFile(file, camp);
}
