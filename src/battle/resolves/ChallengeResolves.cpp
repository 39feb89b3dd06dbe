// The fights in the field, and the challenges that only wait for their result.
#include "battle/Events.h"
#include "battle/resolves/BattleResolveBase.h"
#include "features/prison/PrisonManager.h"
#include "framework/events/EventManager.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/challenges.h"
#include "protocol/explore.h"
#include "protocol/integral_arena.h"
#include "protocol/raid.h"
#include "protocol/scene.h"

namespace {
// Won or lost, the player goes on where the fight began.
template <class M>
class FieldResolve : public ResolveOf<M> {
 public:
  using ResolveOf<M>::ResolveOf;
  // `param` is dropped, so a page chosen by the caller has no effect. A win leads to the town, as
  // the table in GetSkipType has none of the types reported here; a defeat takes the page of value
  // 0.
  void OnBattleOver(bool isWin, const Any&) override {
    BattleResolveBase::OnBattleOver(isWin, {});
    // Sent after a win and a defeat alike, once the return has been requested but without waiting
    // for the server's scene message.
    EventManager::TriggerEvent(CommonEvent::ON_BOT_ACTION_FINISH);
  }
};
using FieldPveResolve = FieldResolve<msg::SCSceneBattleResult>;
using FieldPvPResolve = FieldResolve<msg::SCScenePvPBattleResult>;

// Keeps the result in PrisonManager too, beside the `resultData` that ResolveOf has set just
// before OnResult.
class ChallengerWardenResolve : public ResolveOf<msg::SCWardenFightResult> {
 public:
  ChallengerWardenResolve() : ResolveOf(FightType::ChallengeWarden, settlementResult) {}

 private:
  void OnResult(const msg::SCWardenFightResult& result) override {
    auto& kept = PrisonManager::Instance().wardenFightResult;
    // Filled only while nothing is kept: a second result does not replace the first until someone
    // has cleared it.
    if (!kept) kept = PrisonManager::FightResult{result, true};
  }
};

constexpr auto toSettlement = BattleResolveBase::settlementResult, toBothSides = BattleResolveBase::arenaResult;

// The first type is the one a resolve is entered under, the second the one it reports from
// GetFightType. MSea and ChallengeWorldBoss thus report FieldPveCopy, while the `Entry` rows use
// one type for both. The warden's resolve sets its own type and panel, so it takes no arguments
// here.
const ResolveEntry challengeResolves[] = {
    ResolveEntry::Of<FieldPveResolve>(FightType::FieldPveCopy, FightType::FieldPveCopy, toSettlement),
    ResolveEntry::Of<FieldPveResolve>(FightType::MSea, FightType::FieldPveCopy, toSettlement),
    ResolveEntry::Of<FieldPveResolve>(FightType::ChallengeWorldBoss, FightType::FieldPveCopy, toSettlement),
    ResolveEntry::Of<FieldPvPResolve>(FightType::FieldPvP, FightType::FieldPvP, toBothSides),
    ResolveEntry::Of<FieldPvPResolve>(FightType::DiscussFight, FightType::DiscussFight, toBothSides),
    ResolveEntry::Of<ChallengerWardenResolve>(FightType::ChallengeWarden),
    ResolveOf<msg::SCActivityRaidEnterSettle>::Entry(FightType::ActivityCopy, toSettlement),
    ResolveOf<msg::SCArenaFightResult>::Entry(FightType::Challenge, toBothSides),
    ResolveOf<msg::SCCrawlTowerFightSettle>::Entry(FightType::CrawlTower, toSettlement),
    ResolveOf<msg::SCExploreFightSettle>::Entry(FightType::ExploreSystemFight, "UI/FightResult/ExploreSystemResult"),
};
}
