/*
 * Either reply hands its detail to Refresh when it has one; a reward reply without a detail leaves
 * the list alone and still shows what was received.
 */
#include "features/welfare/recharging/OPPOPrerogative.h"

#include "features/rewards/ShowReceived.h"

static Class<OPPOPrerogative> oppoPrerogativeEntry{"OPPOPrerogative"};

void OPPOPrerogative::Register() {
  On(&OPPOPrerogative::Show);
  On(&OPPOPrerogative::GetReward);
}

void OPPOPrerogative::Show(const msg::SCPayPrivilegeInfo& reply) {
  if (reply.detail) Refresh(*reply.detail);
}

void OPPOPrerogative::GetReward(const msg::SCPayPrivilegeGet& reply) {
  if (reply.detail) Refresh(*reply.detail);
  ShowReceived(reply.getResources);
}
