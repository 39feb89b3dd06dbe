/*
 * Fills one row of a list of people, friends or not, and acts on its buttons. SetItem keeps the
 * person and the kind, by which OnClickView later decides how to visit; until then presses do
 * nothing.
 */
#include "features/home_land/friends/HomeLandFriendItem.h"

#include "data/common/ChatMarkup.h"
#include "features/home_land/HomeLandData.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<HomeLandFriendItem> homeLandFriendItemEntry{"HomeLandFriendItem"};

void HomeLandFriendItem::SetItem(const Person& info, bool isFriend, OnChosen onClick) {
  heroInfo = info;
  IsFriend = isFriend;
  callback = std::move(onClick);
  heroName = ChatMarkup::OfName(info->name);
  server = isFriend ? "" : fmt::format("({})", T("part_server", info->sid));
  enermyValue = info->val;
  enemyItem.SetActive(!isFriend);
  // Of the two help marks a friend gets the one that oper picks, and anybody else gets neither.
  helpItem.SetActive(isFriend && info->oper);
  noHelpItem.SetActive(isFriend && !info->oper);
  ShowFace(*heroIcon, info->icon);
  viewBtn = T(isFriend ? "HomeLandFriendLook" : "HomeLandFriendVisit");
  // A row that is filled anew may still carry the mark of the person before.
  ShowChosen(false);
}

void HomeLandFriendItem::ShowChosen(bool isChosen) { select.SetActive(isChosen); }

void HomeLandFriendItem::Choose() {
  if (heroInfo) callback(*this, *heroInfo);
}

void HomeLandFriendItem::OnClickView() {
  if (!heroInfo) return;
  auto& home = HomeLandData::Instance();
  if (!IsFriend) return home.OnPreviewEnemyHome(heroInfo->pid, heroInfo->sid);
  // Both must match, the camp and the owner; then the player is already there and gets a tip
  // instead of entering again.
  if (home.Camp == HomelandCamp::Friend && home.Viewed().OwnerId() == heroInfo->pid) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("inTargetScene");
  }
  home.OnPreEnterHomeLand(heroInfo->pid);
}
