#include "features/guild_fight/UnionFightBattleCtrl.h"

#include "network/Talk.h"
#include "protocol/system.h"
#include "protocol/union_sea_fight.h"

static const LoginDataEntry<UnionFightBattleCtrl> unionFightBattleCtrlEntry;

void UnionFightBattleCtrl::SendPlayerMove(int targetFortressId, bool isDive) {
  if (!IsViewer) Ask(msg::CSUSFPlayerMove{.targetFortressId = targetFortressId, .isDive = isDive});
}

void UnionFightBattleCtrl::SendGM() {
  NOT_BUILT("the handlers of the union fight");
  Tell(msg::CSGm{.text = "enterusf"});
}
