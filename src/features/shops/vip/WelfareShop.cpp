/*
 * Lists the VIP levels with their rewards, lets the player claim those reached, and shows how far
 * away the next level is. Open registers both message handlers; WelfareList sorts the levels,
 * fills the rows and sets the title. A click on a row sends the claim, but the answer goes to the
 * shop, which marks the row and clears the red point when nothing is left to claim. The rows share
 * one popup for privileges.
 */
#include "features/shops/vip/WelfareShop.h"

#include "base/Find.h"
#include "common/UICommonMethod.h"
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/recharge/RechargePageNew.h"
#include "features/rewards/ShowReceived.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"
#include "tables/TableVip.h"
#include "tables/TableVipPrivilege.h"

static Class<WelfareItemTips> welfareItemTipsEntry{"WelfareItemTips"};
static Class<WelfareItem> welfareItemEntry{"WelfareItem"};
static Class<WelfareShop> welfareShopEntry{"WelfareShop"};

void WelfareItemTips::Init(int privilegeId) {
  const TableVipPrivilege* privilege = tableVipPrivilegeDao.GetById(privilegeId);
  if (!privilege) return;
  icon = privilege->VipPrivilegeIcon;
  titleText = T(privilege->VipPrivilegeName);
  Context = T(privilege->VipPrivilegeDesc);
  node.SetActive(true);
}

// --- a level

int WelfareItem::Level() const { return vipData->level; }

std::string WelfareItem::FormatNeedDiamond(int diamonds) {
  if (diamonds < 10000) return fmt::to_string(diamonds);
  // For 12345 the division gives 123.45, rounded 123, and a tenth of that is "12.3K".
  return fmt::format("{}K", Round(diamonds / 100.) / 10);
}

void WelfareItem::SetItem(const TableVip& vip, int claimed, int vipExp, WelfareItemTips& tips) {
  vipData = &vip;
  state = claimed;
  ItemTips = tips;
  const bool isReached = vipExp >= vip.needExp;
  rank = vip.level;
  needDiamond = FormatNeedDiamond(vip.needExp);
  // One of three shows: the bar while the level isn't reached, the button once it is, or the done
  // mark after claiming.
  progressBar.SetActive(!isReached && state != Claimed);
  progressBar = Ratio(vipExp, vip.needExp);
  progress = fmt::format("{}/{}", vipExp, vip.needExp);
  rdy2Get.SetActive(isReached && state == NotClaimed);
  done.SetActive(state == Claimed);
  UpdateIcon();
}

// A privilege is worth more than any item.
void WelfareItem::UpdateIcon() {
  ItemList items = CommonMethod::ParseItemBase(vipData->levelReward);
  const TableVipPrivilege* privilege = tableVipPrivilegeDao.GetById(vipData->VipPrivilege);
  VipBtn.SetActive(privilege);
  ComIcon.SetActive(!privilege && !items.empty());
  if (privilege) {
    VipIcon = privilege->VipPrivilegeIcon;
  } else if (!items.empty()) {
    ComIcon = *items[0];
    // The first item is already the big icon, so it leaves the small ones. With a privilege as the
    // big icon, the items all stay small.
    items.erase(items.begin());
  }
  smallIcons = items;
}

void WelfareItem::OnClickPrivilege() { ItemTips->Init(vipData->VipPrivilege); }

void WelfareItem::OnReceiveClick() {
  if (state == NotClaimed) Ask(msg::CSGetVipLevelReward{.vipLevel = Level()});
}

void WelfareItem::OnAwardReceived() {
  state = Claimed;
  progressBar.SetActive(false);
  rdy2Get.SetActive(false);
  done.SetActive(true);
}

// --- all of them

void WelfareShop::Open() {
  On(&WelfareShop::WelfareList);
  On(&WelfareShop::SCUpdateWelfareList);
  SlideIn();
}

void WelfareShop::WelfareList(const msg::SCVipLevelReward& list) {
  const int vipExp = Me().vipExp;
  struct Shown {
    const TableVip* vip;
    int status;
  };
  std::vector<Shown> levels;
  for (const auto& each : list.rewards) {
    const TableVip* vip = tableVipDao.GetById(each->vipLevel);
    // Levels missing from the table, or with any other status, are left out.
    if (vip && (each->status == WelfareItem::NotClaimed || each->status == WelfareItem::Claimed)) {
      levels.push_back({vip, each->status});
    }
  }
  // The key is 0 for ready, 1 for not yet reached and 2 for claimed: with 500 points, an unclaimed
  // level needing 300 gets 0 and one needing 800 gets 1.
  SortBy(levels,
         [=](const Shown& level) { return level.status == WelfareItem::Claimed ? 2 : vipExp < level.vip->needExp; });
  welfareItem.Show(levels, [&](WelfareItem& item, const Shown& level) {
    item.SetItem(*level.vip, level.status, vipExp, *itemTips);
  });
  SetTitle(levels.size());
}

void WelfareShop::SetTitle(size_t levels) {
  const TableVip* next = tableVipDao.GetById(Me().vip + 1);
  // The number of rows stands for the top level: with 12 rows, VIP 12 counts as highest even if
  // the table goes on.
  const bool isHighest = !next || Me().vip >= static_cast<int>(levels);
  title.SetActive(!isHighest);
  goToPay.SetActive(!isHighest);
  congratulation.SetActive(isHighest);
  if (isHighest) return;
  // needExp is compared with the player's whole vipExp, so 1000 needed and 640 owned leave 360.
  needNum = next->needExp - Me().vipExp;
  goNum = next->level;
}

void WelfareShop::SCUpdateWelfareList(const msg::SCGetVipLevelReward& claimed) {
  bool isAnyLeft = false;
  for (WelfareItem* item : welfareItem.Shown()) {
    if (claimed.reward && item->Level() == claimed.reward->vipLevel) item->OnAwardReceived();
    // IsReady looks at the button, so it is asked after OnAwardReceived has hidden it.
    isAnyLeft = isAnyLeft || item->IsReady();
  }
  if (!isAnyLeft) ShowRedPoint(msg::RedPointType::RECHARGE_WELFARE, false);
  ShowReceived(claimed.rewards);
}

void WelfareShop::OnValueChanged() { UICommonMethod::UpdateScrollerArrows(*scrollRect, huadong_L, huadong_R, false); }

void WelfareShop::ShowRechargeShop() {
  if (auto* page = Host()) page->OnTabClick(RechargeEnum::Recharge);
}
