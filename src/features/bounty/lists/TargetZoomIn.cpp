#include "features/bounty/lists/TargetZoomIn.h"

#include "data/player/PlayerData.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"

static Class<TargetZoomIn> targetZoomInEntry{"TargetZoomIn"};

void TargetZoomIn::OnEnable() { On(CommonEvent::SCAcceptABountyHunt, &TargetZoomIn::SuccessedAcceptTarget); }

void TargetZoomIn::SetData(const Target& shown) {
  if (!shown) return;
  node.SetActive(true);
  ShowTarget(shown, {});
  publisher = shown->createrName;
}

// Nobody may hunt far above their own strength.
void TargetZoomIn::AcceptBountyHunt() {
  const auto& target = *PlayerTarget();
  const double own = static_cast<double>(Me().playerFightPoint);
  const double power = target.playerInfo ? static_cast<double>(target.playerInfo->fightPower) : 0;
  const auto accept = [id = int64_t{target.bountyHuntPersonId}] { BountyHuntData::AcceptABountyHunt(id); };
  if (own * 1.5 < power) return MessageBoxManager::CreatePopupWordTip(T("bountyHunt_PowerTooHigh"));
  if (power <= own * 1.2) return accept();
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("BountyHunt_TargetOverTop"),
                                       .callback = IfConfirmed(accept),
                                       .boxType = BoxType::TwoButtom});
}

void TargetZoomIn::SuccessedAcceptTarget() {
  onAccepted();
  DoClose();
}
