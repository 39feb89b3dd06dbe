#include "features/guild_fight/UnionFightBattleCtrl.h"

#include "network/Talk.h"
#include "protocol/union_sea_fight.h"

static const LoginDataEntry<UnionFightBattleCtrl> unionFightBattleCtrlEntry;

void UnionFightBattleCtrl::SendPlayerMove(int targetFortressId, bool isDive) {
  if (!IsViewer) Ask(msg::CSUSFPlayerMove{.targetFortressId = targetFortressId, .isDive = isDive});
}
