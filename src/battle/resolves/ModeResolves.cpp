// The resolves of the modes that only keep their result, or do one thing more.
#include "battle/BattleManager.h"
#include "battle/Events.h"
#include "battle/resolves/BattleResolveBase.h"
#include "data/player/Me.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/guide/GuideManagerBase.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "framework/events/EventManager.h"
#include "protocol/activity.h"
#include "protocol/bloody_fight.h"
#include "protocol/carnival.h"
#include "protocol/challenges.h"
#include "protocol/integral_arena.h"
#include "protocol/kra.h"
#include "protocol/ladder_war.h"
#include "protocol/raid.h"
#include "protocol/scene.h"
#include "protocol/sea_treasure.h"
#include "protocol/secret_place.h"
#include "protocol/task.h"
#include "protocol/union_buildings.h"

namespace {
// Carries the result over into the role data, so that code reading Role() finds the passed episode
// and the new counts without looking at the battle's result.
class SweepCopyResolve : public ResolveOf<msg::SCRaidFinishFight> {
 public:
  SweepCopyResolve() : ResolveOf(FightType::Copy_ReSweep, settlementResult) {}
  void OnResult(const msg::SCRaidFinishFight& result) override {
    Role().passEpisodeId = result.episodeId;
    Role().SetChapterInfo(result.episode, result.totalTimes, result.curTimes, -1);
  }
};

class SailLogResolve : public ResolveOf<msg::SCSailLogEnterSettle> {
 public:
  SailLogResolve() : ResolveOf(FightType::SailLog, settlementResult) {}
  void OnResult(const msg::SCSailLogEnterSettle& result) override {
    Role().SetPassIds(result.episodeId);
    Role().surplusTimes = result.surplusTimes;
  }
};

// Two kinds of fight share this resolve, each with its own settle message. Both end in the sea
// treasure scene, won or lost, so OnBattleOver ignores its arguments.
class SeaTreasureResolve : public ResolveOf<msg::SCHideTreasureFightSettle> {
 public:
  SeaTreasureResolve() : ResolveOf(FightType::TreasureSeaFight, arenaResult) {}
  void RegistSocketHandler() override {
    // The override replaces the base method, so this call is what keeps the base's own
    // registration; the handler below comes on top of it.
    ResolveOf::RegistSocketHandler();
    On([this](const msg::SCShipFightSettle& searched) {  // of the other mode on this map
      // Repacks the other mode's message as the type this resolve is declared with. A result
      // screen can then ask for SCHideTreasureFightSettle in both cases; with the original type
      // stored, it would have to tell the two apart.
      resultData = msg::Ref<msg::SCHideTreasureFightSettle>(
          msg::SCHideTreasureFightSettle{searched.isSuccess, searched.getResources});
    });
  }
  void OnBattleOver(bool, const Any&) override {
    // Only a finished battle needs End here. The rest of the way out is the same as for a retreat,
    // so OnRetreat unloads the battle scene and enters the next one.
    BattleManager::Instance().End();
    OnRetreat();
  }
  void OnRetreat() override {
    // The battle scene goes before the sea treasure scene is entered.
    BattleManager::Instance().UnloadBattleScene();
    SeaTreasureCtrl::Instance().EnterSeaTreasureScene();
  }
};

class PersonCanivalResolve : public ResolveOf<msg::SCCelebrationPersonTrailSettle> {
 public:
  PersonCanivalResolve() : ResolveOf(FightType::PersonCanival, settlementResult) {}
  void RegistSocketHandler() override {
    ResolveOf::RegistSocketHandler();
    // Starts the stage's guide from the first round that begins in this mode, not from the
    // settlement.
    On(CommonEvent::ON_ROUND_BEGIN, [](int, int, bool) {
      // The event carries no fight type, so the handler asks the manager and leaves rounds of
      // other modes alone. Returning before the exchange also keeps the guide id for the right
      // battle.
      if (BattleManager::Instance().GetFightType() != FightType::PersonCanival) return;
      // Reading the id also clears it. With a stage guide of 12, the first round takes 12 and
      // leaves 0, so later rounds cannot start guide 12 again unless the login data is given a new
      // id.
      const int guide = std::exchange(Root().login.personCanivalStageGuide, 0);  // of the stage
      if (!GuideManagerBase::IsGuideComplete(guide)) GuideManagerBase::StartGuide(guide);
    });
  }
  bool IsSkipSpecialCamSkill() const override { return false; }
};

// Builds an entry for a mode that needs no code of its own: M is the settle message it waits for,
// and the page is the common settlement one.
template <class M>
ResolveEntry Settled(FightType fightType) {
  return ResolveOf<M>::Entry(fightType, BattleResolveBase::settlementResult);
}
// The same for fights between players, which differ from Settled only in using the arena result
// page.
template <class M>
ResolveEntry Duelled(FightType fightType) {
  return ResolveOf<M>::Entry(fightType, BattleResolveBase::arenaResult);
}

// Ties each fight type to its resolve. A mode with extra behaviour needs a class above; one that
// just keeps a message needs a line with Settled or Duelled, or an Entry with its own page path.
// The two test types use the plain base resolve, which is given no message type here.
const ResolveEntry modeResolves[] = {
    ResolveEntry::Of<SweepCopyResolve>(FightType::Copy_ReSweep),
    ResolveEntry::Of<SailLogResolve>(FightType::SailLog),
    ResolveEntry::Of<SeaTreasureResolve>(FightType::TreasureSeaFight),
    ResolveEntry::Of<PersonCanivalResolve>(FightType::PersonCanival),
    Settled<msg::SCBloodyFightBattleSettle>(FightType::BloodyFight),
    Settled<msg::SCTaskEnterSettle>(FightType::TaskFight),
    Settled<msg::SCLimitChallengeLevelReward>(FightType::TheRoadOfTheStrong),
    Settled<msg::SCSceneBattleResult>(FightType::yearActivity),
    Settled<msg::SCCelebrationPersonNewTrailSettle>(FightType::PersonCanivalNewTrial),
    Duelled<msg::SCArenaFightResult>(FightType::LadderArena),
    Duelled<msg::SCTRStrongerChallengeResult>(FightType::GreatGod),
    Duelled<msg::SCScenePvPBattleResult>(FightType::RescueFight),
    Duelled<msg::SCLadderCompetitionFightResult>(FightType::LadderCompetition),
    ResolveOf<msg::SCSecretPlaceFightSettle>::Entry(FightType::SecretPlaceFight, "UI/FightResult/SecretPlaceResult"),
    ResolveOf<msg::SCKraPlaceBattleSettle>::Entry(FightType::KRAHangUp, "UI/FightResult/SeaSettlementPage"),
    ResolveOf<msg::SCUltimateFightResult>::Entry(FightType::UltimateChallenge,
                                                 "Pages/Challenge/UltimateChallengeResult"),
    ResolveEntry::Of<BattleResolveBase>(FightType::PvpTest, FightType::PvpTest),
    ResolveEntry::Of<BattleResolveBase>(FightType::PveTest, FightType::PveTest),
};
}
