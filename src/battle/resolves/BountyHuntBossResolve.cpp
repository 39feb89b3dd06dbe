/*
 * Enters the resolve for its fight type and copies rank and boss name from the settle message into
 * public fields.
 */
#include "battle/resolves/BountyHuntBossResolve.h"

#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"

static const auto bountyHuntBossResolveEntry = ResolveEntry::Of<BountyHuntBossResolve>(FightType::BountyHuntBoss);

void BountyHuntBossResolve::RegistSocketHandler() {
  On([this](const msg::SCBountyHuntBossSettle& settled) {
    myRank = settled.rank;
    bossname = settled.bossName;
  });
}
