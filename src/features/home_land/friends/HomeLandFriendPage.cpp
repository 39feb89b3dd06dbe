/*
 * Asks the server for three lists of people and shows them under three tabs, with details of the
 * chosen person at the left. The answer replaces the lists, forgets which tabs were built and
 * opens the friends. A tab's rows are made when it is first opened after an answer. Choosing a
 * row, by tap or by the page itself, ends in OnClickItem, which moves the mark and fills the left
 * side.
 */
#include "features/home_land/friends/HomeLandFriendPage.h"

#include "data/common/ChatMarkup.h"
#include "ui/pictures/ShowPicture.h"

using enum HomeLandFriendTabType;

static PageClass<HomeLandFriendPage> homeLandFriendPageEntry{"HomeLandFriendPage"};

void HomeLandFriendPage::DoOpen() {
  QXPage::DoOpen();
  On(&HomeLandFriendPage::SCGetHomeLandFriend);
  On(&HomeLandFriendPage::SCDetectCanRobPlayer);
  Ask(msg::CSGetHomeLandFriend{});
}

void HomeLandFriendPage::SCGetHomeLandFriend(const msg::SCGetHomeLandFriend& lists) {
  friendList = lists.friendList;
  // Pairs compare by oper first, and false sorts before true, then by rising wv: (true, 5),
  // (false, 9), (false, 3) becomes (false, 3), (false, 9), (true, 5). Equal pairs keep the
  // server's order.
  std::ranges::stable_sort(friendList, {},
                           [](const auto& player) { return std::pair(bool{player->oper}, int{player->wv}); });
  enemyList = lists.enemyList;
  friendWantedList = lists.friendWantedList;
  wantedPlayerId = lists.wantedPlayer;
  // Without this the tabs opened earlier would keep rows of the old lists.
  built.clear();
  toggles[std::to_underlying(Friend)].SetQuiet(true);
  OnClickTab(Friend);
}

void HomeLandFriendPage::OnClickTab(HomeLandFriendTabType tab) {
  currTab = tab;
  const auto roots = Roots();
  Node* shown = roots[std::to_underlying(tab)];
  for (Node* root : roots) root->SetActive(root == shown);
  const bool isEmpty = ShowEmptyContent();
  // The insertion succeeds once per tab until built is cleared. Rows are built before the check
  // for emptiness, so that an empty list also replaces rows from an earlier answer.
  if (built.insert(tab).second) BuildRows();
  if (isEmpty) return;
  // The offers count as present by wantedPlayerId alone, yet that person may be missing from
  // enemyList, so there may be no row to choose.
  if (auto* first = shown->GetBelow<HomeLandFriendItem>(false)) first->Choose();
}

bool HomeLandFriendPage::ShowEmptyContent() {
  const bool hasOffer = !friendWantedList.empty() || wantedPlayerId > 0;
  const auto [isEmpty, key] = currTab == Friend   ? std::pair(friendList.empty(), "home_noFriends")
                              : currTab == Enermy ? std::pair(enemyList.empty(), "home_noEnemy")
                                                  : std::pair(!hasOffer, "home_noOffer");
  emptyContent.SetActive(isEmpty);
  normalContent.SetActive(!isEmpty);
  emptyContentText = T(key);
  return isEmpty;
}

void HomeLandFriendPage::BuildRows() {
  switch (currTab) {
    case Friend: return ShowRows(friendPref, friendList);
    case Enermy: return ShowRows(enemyPref, enemyList);
    case OfferToFight: {
      const auto wanted = WantedPlayer();
      myoffer.SetActive(static_cast<bool>(wanted));
      ShowRows(myofferPref, wanted ? People{wanted} : People{});
      friendOffer.SetActive(!friendWantedList.empty());
      return ShowRows(friendOfferPref, friendWantedList);
    }
  }
}

void HomeLandFriendPage::ShowRows(Cell<HomeLandFriendItem>& cell, const People& people) {
  cell.Show(people, [this](HomeLandFriendItem& row, const auto& player) {
    row.SetItem(player, currTab == Friend, {this, &HomeLandFriendPage::OnClickItem});
  });
}

// The answer names the wanted player by id alone, so the details come from enemyList. The result
// is null when the id is below 1 or no enemy has it.
HomeLandFriendItem::Person HomeLandFriendPage::WantedPlayer() const {
  if (wantedPlayerId < 1) return {};
  const auto found =
      std::ranges::find(enemyList, wantedPlayerId, [](const auto& enemy) { return int64_t{enemy->pid}; });
  return found == enemyList.end() ? nullptr : *found;
}

void HomeLandFriendPage::OnClickItem(HomeLandFriendItem& item, const msg::RelatedPlayerInfo& info) {
  // The old mark goes first, so that choosing the same row twice leaves it marked.
  if (lastSelectItem) lastSelectItem->ShowChosen(false);
  item.ShowChosen(true);
  lastSelectItem = item;
  SetLeftInfo(info, item.IsFriend);
}

void HomeLandFriendPage::SetLeftInfo(const msg::RelatedPlayerInfo& info, bool isFriend) {
  ShowFace(*heroIcon, info.icon);
  heroName = ChatMarkup::OfName(info.name);
  warValue = info.wv;
  proptity = info.pv;
  lobbyLevel = info.lv;
  stateName = T(isFriend ? "helpState" : "HomeLandPlunderNum");
  state = isFriend ? T(info.oper ? "HomeLandFriendLabel" : "HomeLandFriendLabel2") : fmt::to_string(info.cg);
}
