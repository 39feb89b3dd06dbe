#include "features/bounty/lists/CaptainTargetList.h"

#include "common/PageShortcuts.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "framework/events/EventManager.h"
#include "ui/pages/PageManager.h"
#include "ui/shared_pages/ExplainType.h"

static Class<CaptainTargetList> captainTargetListEntry{"CaptainTargetList"};

void CaptainTargetList::OnEnable() {
  On(CommonEvent::SCBountyHuntBossList, &CaptainTargetList::SetData);
  BountyHuntData::RequestSyncBountyHuntBossList();
}

void CaptainTargetList::SetData() {
  const auto& data = Data<BountyHuntData>();
  captain.Show(data.WantedBossList, [&](CaptainTargetListItem& item, const auto& boss, int nth) {
    item.SetData(boss, nth, boss->bossId == data.wantedBossId);
  });
  BringIn(captain);
}

void CaptainTargetList::OnClickRank() { OpenPage("BountyBossRankPage"); }
void CaptainTargetList::OnClickExplian() { CommonMethod::OpenExplainPage(ExplainType::BountyHunt); }
