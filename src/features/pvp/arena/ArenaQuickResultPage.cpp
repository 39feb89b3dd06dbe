/*
 * Plays back the results of several arena fights. OpenPageEffect copies a row for each result,
 * waits until its rewards have popped in, scrolls to it and goes on to the next. While this lasts
 * isLoading holds off the close button. DoClose stops the run and destroys the copied rows.
 */
#include "features/pvp/arena/ArenaQuickResultPage.h"

#include "battle/results/PopIn.h"
#include "data/common/ChatMarkup.h"
#include "local_servers/state/Player.h"
#include "ui/scrolling/UIScrollRectMethod.h"

static Class<ArenaQuickPlayer> arenaQuickPlayerEntry{"ArenaQuickPlayer"};
static Class<ArenaQuickItem> arenaQuickItemEntry{"ArenaQuickItem"};
static PageClass<ArenaQuickResultPage> arenaQuickResultPageEntry{"ArenafastRewardPage", PopUp};
// The same class serves a second page, and GetTitle tells the two apart by the name under which
// the page was opened.
static PageClass<ArenaQuickResultPage> arenaSweepPageEntry{"ArenaSweepPage", PopUp};

void ArenaQuickPlayer::SetPlayerData(const msg::Ref<msg::ArenaFightPlayerData>& player) {
  // A side without a player or without information is hidden whole, and nothing below may then be
  // read.
  node.SetActive(player && player->information);
  if (!node.Active()) return;
  playerIcon = player->information->icon;
  playerName = ChatMarkup::OfName(player->information->nickName);
  playerLv = int{player->information->level};
  win.SetActive(player->isWin);
  lose.SetActive(!player->isWin);
}

// The arguments are taken by value because the routine goes on over many frames, after the
// caller's own may be gone.
Routine ArenaQuickItem::SetData(msg::Ref<msg::ArenaSweepResult> result, std::string heading) {
  title = heading;
  win.SetActive(result->isWin);
  lose.SetActive(!result->isWin);
  player1->SetPlayerData(result->mine);
  player2->SetPlayerData(result->other);
  for (const auto& thing : result->arenaReward) {
    co_await Seconds(0.1f);
    CommonIcon& icon = reward.Copy();
    icon.SetMain(*thing);
    PopIn(icon.node);
  }
}

std::string ArenaQuickResultPage::GetTitle(int index) const {
  constexpr const char* titles[] = {"First reward", "Second reward", "Third reward", "Fourth reward", "Fifth reward"};
  if (Name() == "ArenaSweepPage") return T("arenaSweepItemIndex", index + 1);
  // Index 0 gives the first title and 4 the last. Beyond these five there is none, and the general
  // title is used.
  const char* title = At(titles, index);
  return title ? title : "Quick battle reward";
}

void ArenaQuickResultPage::DoOpen() {
  QXPage::DoOpen();
  effectRoot.SetActive(false);
  Run(OpenPageEffect(Param<ArenaQuickResultArgs>().results));
}

Routine ArenaQuickResultPage::OpenPageEffect(ArenaResults results) {
  isLoading = true;
  co_await Seconds(0.4f);
  for (int i = 0; const auto& result : results) {
    ArenaQuickItem& row = quickResult.Copy();
    // Remembered before the row is filled, so that DoClose can remove it even if the run is
    // stopped halfway.
    cacheIrem.emplace_back(row);
    const Running filling = row.Run(row.SetData(result, GetTitle(i++)));
    co_await filling;  // it grows by its rewards
    // The frame in between lets the list take the row's new size into account before it is
    // scrolled.
    co_await NextFrame{};
    UIScrollRectMethod::ScrollToItem(scrollRect, &row.node);
    co_await Seconds(0.6f);
  }
  effectRoot.SetActive(true);  // which takes room below the last row
  co_await NextFrame{};
  // No results mean no last row, and then nothing is scrolled.
  if (const auto last = cacheIrem.empty() ? nullptr : cacheIrem.back())
    UIScrollRectMethod::ScrollToItem(scrollRect, &last->node);
  isLoading = false;
}

void ArenaQuickResultPage::ClosePage() {
  // A press during the run is ignored rather than put off; the player has to press again once the
  // last row is in.
  if (!isLoading) Close();
}

void ArenaQuickResultPage::DoClose(bool immediately) {
  // The run must end first, since it would go on adding rows and scrolling to them while they are
  // destroyed.
  StopAll();
  for (const auto& row : std::exchange(cacheIrem, {})) {
    if (row) Destroy(&row->node);
  }
  QXPage::DoClose(immediately);
}

ArenaQuickResultArgs ArenaQuickResultPage::Sample() {
  ArenaResults results;
  for (int i = 0; i < 3; ++i) {
    // Three fights, won, lost and won, show both outcomes; the rival's flag is the reverse of the
    // player's.
    const bool isWon = i != 1;
    results.push_back(msg::ArenaSweepResult{.isWin = isWon,
                                            .mine = msg::ArenaFightPlayerData{sample::Other(9), isWon},
                                            .other = msg::ArenaFightPlayerData{sample::Other(12 + i), !isWon},
                                            .arenaReward = sample::Rewards(i, isWon ? 3 : 1)});
  }
  return {results};
}
