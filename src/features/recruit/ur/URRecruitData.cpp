/*
 * Holds the state of the UR pool and exchanges it with the server. Requests carry the current
 * activity's id; replies replace info or records and then tell the page through the callbacks. Won
 * items wait in getResults until OnGetURShowResult opens the reward page, either at once or when
 * the ON_OnGetURShowResult event arrives after the hero's show.
 */
#include "features/recruit/ur/URRecruitData.h"

#include "base/Parse.h"
#include "features/bag/ExtraAttempts.h"
#include "features/recruit/Events.h"
#include "features/recruit/ur/TableURRecruitBlo.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "protocol/recruit.h"
#include "queries/TableItemBlo.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<URRecruitData> urRecruitDataEntry;

void URRecruitData::Listen() {
  On(&URRecruitData::SCGetURRecruitInfo);
  On(&URRecruitData::SCDoURRecruit);
  On(&URRecruitData::SCGetURRecruitSingleReward);
  On(&URRecruitData::SCGetURRecruitRecord);
  On(CommonEvent::ON_OnGetURShowResult, &URRecruitData::OnGetURShowResult);
}

// --- requests

void URRecruitData::CSDoURRecruit(int mode) {
  if (!info) return;
  // The activity's id is copied, because info may have been replaced if the recruit runs later,
  // after an offer.
  const auto recruit = [mode, activity = int64_t{info->activityId}] {
    Ask(msg::CSDoURRecruit{.recruitMode = mode, .activityId = activity});
  };
  const auto cost = First(mode == msg::URRecruitMode::UR_ONE ? info->onceCost : info->tenCost);
  // A true result means that an offer was made, so nothing is sent from here; without a cost the
  // request goes out unchecked.
  const bool isOffered = cost && CommonMethod::CheckItemEnough(cost->id, cost->num, TableConfig::URRecruitPrice,
                                                               TableConfig::URRecruitShopItemGoodIndex, recruit);
  if (!isOffered) recruit();
}

void URRecruitData::CSGetURRecruitSingleReward(int doTimes) const {
  if (info) Ask(msg::CSGetURRecruitSingleReward{.doTimes = doTimes, .activityId = info->activityId});
}
void URRecruitData::CSGetURRecruitRecord() const {
  if (info) Ask(msg::CSGetURRecruitRecord{.activityId = info->activityId});
}

// --- replies

void URRecruitData::SCGetURRecruitInfo(const msg::SCGetURRecruitInfo& reply) {
  // Nothing changes on an empty reply; the page that asked closes itself.
  if (!reply.info) return;
  info = reply.info;
  OnOpenPage();
}

// The hero comes as an item whose extendParams give the hero's id and whose number is exactly
// URRecruitFragments; another number of the same item doesn't start the show.
bool URRecruitData::HasWonHero(const ItemList& get) const {
  return std::ranges::any_of(get, [this](const auto& item) {
    const auto* row = TableItemBlo::GetTableItem(item->id);
    return row && text::Parse<int>(row->extendParams) == HeroId() && item->num == TableConfig::URRecruitFragments;
  });
}

void URRecruitData::SCDoURRecruit(const msg::SCDoURRecruit& reply) {
  if (reply.recruitInfo) info = reply.recruitInfo;
  if (reply.get.empty()) return;
  // Stored before the branch, because the page may trigger OnGetURShowResult from within
  // OnGetURShowUR, when its hero isn't ready.
  getResults = reply.get;
  if (OnGetURShowUR && HasWonHero(reply.get) && SwitchManager::Instance().GetSwitchStates("URRecruitHeroShow")) {
    OnGetURShowUR();
  } else {
    OnGetURShowResult();
  }
  OnRefreshDoTimes();
}

void URRecruitData::OnGetURShowResult() {
  // Taking the results out shows them just once, so the event does no harm when nothing is
  // waiting.
  const ItemList results = std::exchange(getResults, {});
  if (!results.empty())
    OpenPage("ActivityGetPage", GetPageParam{.type = GetPageType::UR, .rewardList = results, .combineItems = false});
}

void URRecruitData::SCGetURRecruitSingleReward(const msg::SCGetURRecruitSingleReward& reply) {
  if (reply.recruitInfo) info = reply.recruitInfo;
  if (reply.rewards.empty()) return;
  ShowReceived(reply.rewards);
  OnRefreshDoTimes();
}

void URRecruitData::SCGetURRecruitRecord(const msg::SCGetURRecruitRecord& reply) {
  records = reply.records;
  OnOpenRecord();
}

// --- what it holds

int URRecruitData::HeroId() const { return info ? int{info->heroId} : 0; }
const TableURRecruitUI* URRecruitData::CurHeroUI() const { return TableURRecruitBlo::GetUIInfoById(HeroId()); }

std::vector<URRecruitReward> URRecruitData::RewardsStates() const {
  std::vector<URRecruitReward> rewards;
  for (const auto* row : TableURRecruitBlo::GetConfigs())
    rewards.push_back({row, info && std::ranges::count(info->hasGets, row->doTimes) > 0});
  return rewards;
}

std::vector<URRecruitReward> URRecruitData::CurrentRewardProgressConfig() const {
  auto rewards = RewardsStates();
  // The partition is stable, so both halves keep the table's order.
  std::ranges::stable_partition(rewards, [](const URRecruitReward& reward) { return !reward.hasGets; });
  return rewards;
}

// Expects the config rows to ascend by doTimes and hasGets to end with the highest one received.
// With rewards at 10 and 30, the first received and 15 recruits done, the next is 30 and the
// progress is (15 - 10) / (30 - 10) = 0.25; from 30 on it can be claimed and the progress is 1.
URRewardProgress URRecruitData::CurrentRewardProgress() const {
  const auto rewards = RewardsStates();
  if (!info || rewards.empty()) return {};
  const int last = info->hasGets.empty() ? 0 : info->hasGets.back();
  const auto* next = Find(rewards, [&](const URRecruitReward& reward) { return reward.config->doTimes > last; });
  const auto* config = next ? next->config : rewards.back().config;
  URRewardProgress result{.progress = 1, .rewardIcon = std::string(config->rewardIcon), .allGet = !next};
  if (!next) return result;
  result.nextDoTimes = config->doTimes;
  result.canGetReward = info->allDoTimes >= config->doTimes;
  // The next reward's doTimes is above last, so the divisor is positive.
  if (!result.canGetReward)
    result.progress = Clamp01(static_cast<float>(info->allDoTimes - last) / static_cast<float>(config->doTimes - last));
  return result;
}

VideoRecruitTableUtility::VideoTable URRecruitData::GetVideoTable() const {
  // Without a row the player sees a message and the caller gets an empty table.
  if (const auto* row = TableURRecruitBlo::GetVideoInfoById(HeroId())) return VideoRecruitTableUtility::VideoOf(*row);
  Tip(fmt::format("tableURRecruitVideoDao no id:{}", HeroId()));
  return {};
}
