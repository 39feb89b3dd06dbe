#include "features/bounty/lists/PlayerTargetList.h"

#include "common/PageShortcuts.h"
#include "common/Purchase.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "features/bounty/TimesLeft.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"
#include "queries/TableRefreshCostBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/shared_pages/ExplainType.h"

static Class<PlayerTargetList> playerTargetListEntry{"PlayerTargetList"};

void PlayerTargetList::OnEnable() {
  On(CommonEvent::SCBountyHuntPersonList, &PlayerTargetList::SetData);
  On(CommonEvent::SCBountyHuntHatePersonList, [this] { publishTarget->CheckHatePersonAndOpen(); });
  zoomInTarget->onAccepted = [this] {
    if (seletedTargetItem) seletedTargetItem->SetAcceptIcon();
    SetAcceptCount();
  };
  noAcceptableTarget.SetActive(false);
  refreshCountText.SetActive(false);
  diamondCost.SetActive(false);
  playerItem.Show(std::vector<BountyTargetCard::Target>(), [](auto&, const auto&) {});
  BountyHuntData::RequestSyncBountyHuntPersonList();
}

void PlayerTargetList::CloseWindows() {
  zoomInTarget->DoClose();
  publishTarget->Hide();
}

void PlayerTargetList::SetData() {
  const auto& data = Data<BountyHuntData>();
  noAcceptableTarget.SetActive(data.WantedPersonList.empty());
  const int limit = TableConfig::bountyhuntRefreshLimit, left = limit - data.RefreshCount;
  refreshCountText.SetActive(left > 0);
  diamondCost.SetActive(left <= 0);
  refreshCountText = T("bountyhunt_refresh_count", left, limit);
  if (const auto cost = NextRefreshCost(); cost.type != 0) diamondCost->SetData(cost, cost.num);
  SetAcceptCount();
  playerItem.Show(data.WantedPersonList, [this](PlayerTargetItem& item, const auto& person) {
    item.SetData(person, false);
    item.onClick = {this, &PlayerTargetList::On_ItemClick};
  });
  BringIn(playerItem);
}

void PlayerTargetList::SetAcceptCount() {
  huntCountText = TimesLeft(msg::TimesType::BOUNTY_HUNT_ACCEPT_TIMES, Data<BountyHuntData>().AcceptCount);
}

msg::ItemBase PlayerTargetList::NextRefreshCost() {
  constexpr int ofBountyHunts = 2, dearest = 12;
  const int paid = Data<BountyHuntData>().RefreshCount - TableConfig::bountyhuntRefreshLimit;
  const auto* row = First(TableRefreshCostBlo::GetRefreshCostByTwoIndex(std::min(paid + 1, dearest), ofBountyHunts));
  return paid >= 0 && row ? CommonMethod::ParseItemBaseOne(row->cost) : msg::ItemBase();
}

void PlayerTargetList::SendRefreshTargetPlayerList() {
  if (Data<BountyHuntData>().RefreshCount < TableConfig::bountyhuntRefreshLimit)
    return BountyHuntData::RequestRefreshBountyHuntPersonList();
  if (const auto cost = NextRefreshCost(); cost.type != 0)
    CommonMethod::BuySomething(cost.type, cost.num, &BountyHuntData::RequestRefreshBountyHuntPersonList);
}

void PlayerTargetList::On_ItemClick(PlayerTargetItem& item) {
  seletedTargetItem = &item;
  zoomInTarget->SetData(item.PlayerTarget());
}

void PlayerTargetList::OpenPublishTarget() { BountyHuntData::RequestSyncTargetList(); }
void PlayerTargetList::OnClickExplian() { CommonMethod::OpenExplainPage(ExplainType::BountyHunt); }
