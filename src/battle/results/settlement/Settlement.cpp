/*
 * Brings the different result messages into one form, a raid record with optional star conditions.
 * Settlement::Of picks the message type by the type of fight, SettleAs fetches it, and the
 * matching Settle overload converts it. Some messages carry a whole record, while others only lead
 * to a list of items, which OfDrops wraps into one. Where there is no message, the settlement
 * stays empty.
 */
#include "battle/results/settlement/Settlement.h"

#include "base/EnumText.h"
#include "battle/Events.h"
#include "battle/resolves/IBattleTypeResolve.h"
#include "framework/events/EventManager.h"
#include "protocol/activity.h"
#include "protocol/bloody_fight.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/carnival.h"
#include "protocol/challenges.h"
#include "protocol/raid.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "queries/TableBloodyFightBlo.h"
#include "queries/TableCrawlTowerBlo.h"
#include "queries/TableRaidSailLogBlo.h"
#include "queries/TableRaidSweepEpisodeBlo.h"
#include "story/FightMessage.h"
#include "tables/TableCelebrationPersonNewTrialStage.h"
#include "tables/TableCelebrationPersonTrialStage.h"
#include "tables/TableConfig.h"

namespace {
// Null when the text holds no items.
msg::Ref<msg::ItemBase> FirstItemOf(std::string_view items) {
  const ItemList list = CommonMethod::ParseItemBase(items);
  return list.empty() ? nullptr : list.front();
}

// Even an empty list makes a record here, so a fight without prizes differs from one without a
// result.
Settlement OfDrops(ItemList items) { return {msg::RaidSettleInfo{.dropItems = std::move(items)}}; }

// Item texts not yet parsed. A fight names the ones it has: a sweep gives only the coin, the sail
// log all three, a bloody fight none.
struct StarPrizes {
  std::string_view coin{}, firstPass{}, threeStars{};
};

Settlement WithStars(const msg::Ref<msg::RaidSettleInfo>& record, std::string_view conditions, StarPrizes prizes) {
  // The finish lists are read from the record below, so a null one has to leave first.
  if (!record) return {};
  RaidStarContion stars;
  stars.InitDictData(conditions);
  stars.InitInstData(record->finishList, record->oldFinishList, FirstItemOf(prizes.coin),
                     CommonMethod::ParseItemBase(prizes.firstPass), FirstItemOf(prizes.threeStars));
  return {record, stars};
}

// Most messages bring the record as it is.
Settlement Settle(const auto& result) { return {result.raidSettleInfo}; }

// This and the overloads below win over the template above, since a plain function is preferred
// when both fit equally well. A message whose record has another name, or that needs more work,
// gets its own overload.
Settlement Settle(const msg::SCWardenFightResult& result) { return {result.settleInfo}; }

Settlement Settle(const msg::SCLimitChallengeLevelReward& result) { return OfDrops(result.items); }

Settlement Settle(const msg::SCRaidFinishFight& result) {
  const auto* episode = TableRaidSweepEpisodeBlo::GetRaidSweepEpisode(result.episodeId);
  // An episode that is not in the table costs only the stars; the record is still shown.
  if (!episode) return {result.raidSettleInfo};
  return WithStars(result.raidSettleInfo, episode->starCondition, {TableConfig::sweepRaidStarReward1});
}

Settlement Settle(const msg::SCSailLogEnterSettle& result) {
  const auto* episode = TableRaidSailLogBlo::GetTableRaidSailLogEpisode(result.episodeId);
  if (!episode) return {result.raidSettleInfo};
  // Unlike a sweep, this also brings the prizes for the first pass and for three stars, both from
  // the episode's row.
  return WithStars(result.raidSettleInfo, episode->starCondition,
                   {TableConfig::SailLogStarReward, episode->reward, episode->star3reward});
}

Settlement Settle(const msg::SCBloodyFightBattleSettle& result) {
  const auto* tollgate =
      result.tollgateData ? TableBloodyFightBlo::GetBloodyFightTollgateById(result.tollgateData->tollgateId) : nullptr;
  return tollgate ? WithStars(result.raidSettleInfo, tollgate->starConditions, {}) : Settlement{result.raidSettleInfo};
}

Settlement Settle(const msg::SCTaskEnterSettle& result) {
  // Converting this message also announces the end of the fight, so each call of Settlement::Of
  // for a task fight triggers the event again.
  EventManager::TriggerEvent(CommonEvent::On_Fight, FightMessage{.taskId = result.taskId,
                                                                 .targetId = result.targetId,
                                                                 .fightState = FightMessage::FightState::OnFightEnd});
  return {result.raidSettleInfo};
}

Settlement Settle(const msg::SCCrawlTowerFightSettle& result) {
  const auto* chapter = TableCrawlTowerBlo::GetTowerChapter(result.chapterId);
  // A lost fight or an unknown chapter gives a record with no drops.
  if (result.isWin != 1 || !chapter) return OfDrops({});
  return OfDrops(CommonMethod::ParseItemBase(
      result.isFirstPass == 1 ? fmt::format("{};{}", chapter->firstReward, chapter->reward) : chapter->reward));
}

// Prizes are paid for the first pass alone, and an unknown stage pays none. The stage is a
// template parameter because the two trials have tables of different types.
Settlement OfTrial(bool isFirstPass, const auto* stage) {
  return OfDrops(isFirstPass && stage ? CommonMethod::ParseItemBase(stage->rewards) : ItemList());
}

Settlement Settle(const msg::SCCelebrationPersonTrailSettle& result) {
  return OfTrial(result.isFisrPass == 1, tableCelebrationPersonTrialStageDao.GetById(result.stageId));
}

Settlement Settle(const msg::SCCelebrationPersonNewTrailSettle& result) {
  return OfTrial(result.isFisrPass == 1, tableCelebrationPersonNewTrialStageDao.GetById(result.stageId));
}

template <class M>
Settlement SettleAs(const IBattleTypeResolve& resolve) {
  const auto result = resolve.ResultAs<M>();
  // A missing message gives an empty settlement, which NormalBattleResult logs before it moves on.
  return result ? Settle(*result) : Settlement();
}
}

Settlement Settlement::Of(const IBattleTypeResolve& resolve) {
  // A new type of fight needs a case here, and an overload of Settle too unless its message holds
  // a `raidSettleInfo`.
  switch (resolve.GetFightType()) {
    using enum FightType;
    case Copy_ReSweep: return SettleAs<msg::SCRaidFinishFight>(resolve);
    case Raid_Run_Copy: return SettleAs<msg::SCRunMapRaidSettle>(resolve);
    case SailLog: return SettleAs<msg::SCSailLogEnterSettle>(resolve);
    case FieldPveCopy: return SettleAs<msg::SCSceneBattleResult>(resolve);
    case ChallengeWarden: return SettleAs<msg::SCWardenFightResult>(resolve);
    case ActivityCopy: return SettleAs<msg::SCActivityRaidEnterSettle>(resolve);
    case BloodyFight: return SettleAs<msg::SCBloodyFightBattleSettle>(resolve);
    case TaskFight: return SettleAs<msg::SCTaskEnterSettle>(resolve);
    case TheRoadOfTheStrong: return SettleAs<msg::SCLimitChallengeLevelReward>(resolve);
    case CrawlTower: return SettleAs<msg::SCCrawlTowerFightSettle>(resolve);
    case PersonCanival: return SettleAs<msg::SCCelebrationPersonTrailSettle>(resolve);
    case PersonCanivalNewTrial: return SettleAs<msg::SCCelebrationPersonNewTrailSettle>(resolve);
    // The same message as for FieldPveCopy, but here only its drops are used, so it cannot go
    // through SettleAs.
    case yearActivity: {
      const auto result = resolve.ResultAs<msg::SCSceneBattleResult>();
      return result ? OfDrops(result->dropItems) : Settlement();
    }
    // These are known to have no settlement here, so they stay apart from the default and its
    // warning.
    case SecretPlaceFight:
    case ExploreSystemFight: return {};
    default: Log::Warning("FightType not valid!! {}", text::Of(resolve.GetFightType())); return {};
  }
}
