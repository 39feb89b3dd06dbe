/*
 * Asks the server for results of earlier wars and lists them when the answer comes. Opening
 * registers the handler before it sends the request, so the answer finds it in place. The answer
 * then decides between the picture for an empty history and the rows, each filled from one entry
 * of the message.
 */
#include "features/pvp/ladder_war/UILadderWarNiceHistoryPage.h"

#include "data/common/Qualities.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/ladder_war.h"
#include "protocol/player.h"

static PageClass<UILadderWarNiceHistoryPage> niceHistoryEntry{"UILadderWarNiceHistoryPage", PopUp};
static Class<UII_LadderWarNiceHistoryListItem> niceHistoryListItemEntry{"UII_LadderWarNiceHistoryListItem"};

void UII_LadderWarNiceHistoryListItem::Show(const msg::LadderWarNicePlayerInfo& entry) {
  // Lost follows as 2. With another value both icons stay hidden.
  enum { Won = 1, Lost };
  const Date date = ServerTimerTool::Java2CSTimeLocale(entry.dateTime);
  // Absent display information is replaced by a default one, so the fields below can be read
  // without a test each.
  const msg::PlayerDisplayInformation player = entry.displayInfo ? *entry.displayInfo : msg::PlayerDisplayInformation();
  RegionName = entry.progressName;
  DateTime = T("LadderWar_MonthDay", date.Month(), date.Day());
  SuccIcon.SetActive(entry.isWinner == Won);
  FailIcon.SetActive(entry.isWinner == Lost);
  PlayerHeadIcon->SetData(player.icon, TextureType::HERO2D, std::string(CommonMethod::GetFrameNameByItemQuality(5)),
                          "");
  PlayerLevel = player.level;
  PlayerName = player.nickName;
  ServerName = T("Template_ServerName", player.serverId);
}

void UILadderWarNiceHistoryPage::DoOpen() {
  QXPage::DoOpen();
  title = T("LadderWar_NiceHistory");
  // Hidden until the answer is in, so that waiting doesn't look like an empty history.
  bgImg.SetActive(false);
  On(&UILadderWarNiceHistoryPage::Show);
  Ask(msg::CSLadderWarGetNicePointHistory{});
}

void UILadderWarNiceHistoryPage::Show(const msg::SCLadderWarGetNicePointHistory& history) {
  bgImg.SetActive(history.nicePlayerInfo.empty());
  scrollView->Show(history.nicePlayerInfo,
                   [](UII_LadderWarNiceHistoryListItem& row, const auto& entry) { row.Show(*entry); });
}
