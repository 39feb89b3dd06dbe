#include "features/guild_fight/UnionFightBattleCtrl.h"

static const LoginDataEntry<UnionFightBattleCtrl> unionFightBattleCtrlEntry;
