#include "features/bounty/lists/AcceptedTargetList.h"

#include "common/PageShortcuts.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "framework/events/EventManager.h"
#include "ui/shared_pages/ExplainType.h"

static Class<AcceptedTargetList> acceptedTargetListEntry{"AcceptedTargetList"};

void AcceptedTargetList::OnEnable() {
  On(CommonEvent::SCAcceptedBountyHuntPersonList, &AcceptedTargetList::SetData);
  taskFilterToggles[PlayerTarget].SetQuiet(true);
  taskFilterType = PlayerTarget;
  playerPage.SetActive(false);
  noneTarget.SetActive(false);
  BountyHuntData::RequestSyncAcceptedBountyHuntPersonList(true);
}

void AcceptedTargetList::SelectFilter(int type) {
  taskFilterType = type;
  SetData();
}

void AcceptedTargetList::SetData() {
  const auto& accepted = Data<BountyHuntData>().AcceptedPersonList;
  const bool hasAny = taskFilterType == PlayerTarget && !accepted.empty();
  playerPage.SetActive(hasAny);
  noneTarget.SetActive(!hasAny);
  if (!hasAny) return;
  acceptedItem.Show(accepted, [](PlayerTargetItem& item, const auto& person) { item.SetData(person, true); });
  BringIn(acceptedItem);
}

void AcceptedTargetList::OnClickExplian() { CommonMethod::OpenExplainPage(ExplainType::BountyHunt); }
