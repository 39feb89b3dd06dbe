/*
 * Fills in a fight's player from the server's role or from a summoned unit.
 */
#include "battle/units/BattleRole.h"

#include "data/common/ChatMarkup.h"
#include "protocol/battle.h"

BattleRole::BattleRole(const msg::FightRole& role, FightCampEnum camp)
    : uid(role.pid),
      sid(role.sid),
      nickName(ChatMarkup::OfName(role.nickName)),  // a recording comes from a file
      styleId(role.styleId),
      level(role.level),
      baseCamp(role.camp),
      camp(camp),
      autoState(role.isAuto) {}

// Both camps come from the same number here; name, sid and styleId keep their defaults, and
// autoState is set to 1.
BattleRole::BattleRole(int64_t pid, const msg::FightHero& summoned)
    : uid(pid), level(summoned.level), baseCamp(summoned.camp), camp(FightCampEnum{summoned.camp}), autoState(1) {}
