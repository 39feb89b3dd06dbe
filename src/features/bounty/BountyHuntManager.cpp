#include "features/bounty/BountyHuntManager.h"

#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"

void BountyHuntManager::RequestSyncAcceptedBountyHuntPersonList(bool block) {
  const msg::CSAcceptedBountyHuntPersonList request;
  block ? void(Ask(request)) : Tell(request);
}
