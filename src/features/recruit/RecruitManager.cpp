/*
 * Sends the recruiting requests and keeps the pools that the replies bring. A request leaves the
 * held pools alone; the handlers set up in Listen change them when the answer arrives. Where a
 * reply has an event of its own, the list is updated before the event is triggered, so a listener
 * that calls the getters sees the new state. The getters look pools up in that list and give an
 * empty result where the pool, or the part they need, is missing.
 */
#include "features/recruit/RecruitManager.h"

#include "base/Find.h"
#include "features/guide/GuideManagerBase.h"
#include "features/recruit/Events.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "protocol/recruit.h"
#include "ui/pages/PageManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

using enum msg::RecruitType;

static const LoginDataEntry<RecruitManager> recruitManagerEntry;

constexpr int recruitGuide = msg::PlayerGuideEnum::GUIDE_RECRUIT;

void RecruitManager::Listen() {
  On(&RecruitManager::SCGetRecruitInfoCallBack);
  On(&RecruitManager::SCDoRecruitCallBack);
  On(&RecruitManager::SCGetAdditionalRewardCallBack);
  On(&RecruitManager::SCGetSpecialRecruitExchangeReward);
  On(&RecruitManager::ReceiveSuperiorReward);
  On(&RecruitManager::SaveClassicCustomRecruitWishlist);
  // This reply and the next bring the pool itself, so listeners get it with the event and need not
  // ask the server again.
  On([this](const msg::SCResetOptionalRecruitHeroGroup& reply) {
    UpdateRecruitInfo(reply.recruitInfo);
    EventManager::TriggerEvent(CommonEvent::RECRUIT_OPTIONAL_RESET, reply.recruitInfo);
  });
  On([this](const msg::SCSelectOptionalRecruitHeroGroup& reply) {
    UpdateRecruitInfo(reply.recruitInfo);
    EventManager::TriggerEvent(CommonEvent::RECRUIT_OPTIONAL_SELECT, reply.recruitInfo);
  });
}

// --- requests

static Routine AskForPools() { co_await Ask(msg::CSGetRecruitInfo{.recruitType = ALL}); }
// RecruitPage awaits the handle before it shows itself, and later uses Done() to tell an empty
// answer from one still on its way.
Running RecruitManager::SendSGetRecruitInfoMsg() { return CoroutineManager::Instance().Run(AskForPools()); }

void RecruitManager::SendDoRecruitMsg(int recruitType, int recruitMode, int64_t recruitActivityGuid) {
  // isPlayerGuide is 1 until the recruit guide is complete. EndRecruitGuide completes it when a
  // draw is answered, so the draws after that carry 0.
  msg::CSDoRecruit request{.recruitType = recruitType,
                           .recruitMode = recruitMode,
                           .isPlayerGuide = GuideManagerBase::IsGuideComplete(recruitGuide) ? 0 : 1};
  const bool isSpecial = recruitType == SPECIALRECRUIT || recruitType == VIDEORECRUIT;
  if (isSpecial || recruitType == OPTIONALRECRUIT) {
    // These three pools are drawn through an activity. Without a positive guid nothing is sent, so
    // the caller gets neither a reply nor an event. For the other types the guid is ignored.
    if (recruitActivityGuid <= 0) return;
    (isSpecial ? request.specialRecruitGuid : request.optionalRecruitGuid) = recruitActivityGuid;
  }
  Ask(request);
}

void RecruitManager::SendGetRewardBoxMsg(const msg::Ref<msg::ItemBase>& item) {
  Ask(msg::CSGetAdditionalReward{.choice = item});
}
void RecruitManager::SendGetSpecialRecruitExchangeReward(int64_t activityAwardId, int heroId) {
  Ask(msg::CSGetSpecialRecruitExchangeReward{.activityAwardId = activityAwardId, .heroId = heroId});
}
void RecruitManager::ResetOptionalRecruitHeroGroup() { Ask(msg::CSResetOptionalRecruitHeroGroup{}); }
void RecruitManager::SelectOptionalRecruitHeroGroup(int64_t groupId) {
  // An id of 0 or less means no group, and nothing is sent.
  if (groupId > 0) Ask(msg::CSSelectOptionalRecruitHeroGroup{.activityAwardId = groupId});
}

// One reply answers all three ways to collect the rewards of a pool.
void RecruitManager::SendSuperiorRewardItem() { Ask(msg::CSGetSuperiorRecruitReward{.recruitType = SUPERIORRECRUIT}); }
void RecruitManager::SendPromoteRewardItem() { Ask(msg::CSGetSuperiorRecruitReward{.recruitType = PROMOTERECRUIT}); }
void RecruitManager::SendGetRecruitSingleRewardItems(int doTimes, int recruitType) {
  // The reply type is named outright, as this request shares its answer with
  // CSGetSuperiorRecruitReward; ReceiveSuperiorReward handles it.
  Ask<msg::SCGetSuperiorRecruitReward>(
      msg::CSGetSuperiorRecruitSingleReward{.recruitType = recruitType, .doTimes = doTimes});
}
void RecruitManager::SendGetRecruitAllRewardsItems(int recruitType) {
  Ask<msg::SCGetSuperiorRecruitReward>(msg::CSGetSuperiorRecruitAllReward{.recruitType = recruitType});
}

void RecruitManager::ChangeHeroSelectStates(std::vector<int> heroIds) {
  // The held wishlist stays as it was until SaveClassicCustomRecruitWishlist gets the reply.
  Tell(msg::CSSaveClassicCustomRecruitWishlist{.heroIds = std::move(heroIds)});
}

// --- replies

void RecruitManager::SCGetRecruitInfoCallBack(const msg::SCGetRecruitInfo& reply) {
  // The video pool is passed on only when it comes alone.
  if (reply.infos.size() == 1 && reply.infos[0]->recruitType == VIDEORECRUIT)
    VideoRecruitNetwork::Instance().SC_Refresh(reply.infos[0]);
  // Replaced, not merged: a pool that the reply leaves out counts as closed from here on.
  recruits = reply.infos;
}

void RecruitManager::UpdateRecruitInfo(const RecruitPool& info) {
  // A reply without a pool leaves the list alone. Otherwise the old entry goes before the new one
  // is added, which keeps one for each type: A, B, C with a new B becomes A, C, B.
  if (!info) return;
  std::erase_if(recruits, [&](const RecruitPool& held) { return held->recruitType == info->recruitType; });
  recruits.push_back(info);
}

// Unlike UpdateRecruitInfo it adds nothing: a pool whose type is not held is dropped.
void RecruitManager::ReplaceRecruitInfo(const RecruitPool& info) {
  for (auto& held : recruits)
    if (held->recruitType == info->recruitType) held = info;
}

static void EndRecruitGuide() {
  // Checked first, since this runs on each draw and exchange but the guide is to be completed
  // once.
  if (!GuideManagerBase::IsGuideComplete(recruitGuide)) GuideManagerBase::SetGuideComplete(recruitGuide);
}

void RecruitManager::SCDoRecruitCallBack(const msg::SCDoRecruit& reply) {
  // RecruitPage sets isMe according to whether it was opened for the video pool; only while it is
  // set does the draw go to VideoRecruitNetwork too.
  if (VideoRecruitNetwork::Instance().isMe) VideoRecruitNetwork::Instance().SC_Refresh(reply.recruitInfo);
  EndRecruitGuide();
  UpdateRecruitInfo(reply.recruitInfo);
  EventManager::TriggerEvent(CommonEvent::RECRUIT_GET_RESULT, reply.get, reply.recruitInfo);
  RedPointCheckMethod::CheckBagRedPoint(false, msg::RedPointType::ADVANCED_RECRUIT);
}

void RecruitManager::SCGetAdditionalRewardCallBack(const msg::SCGetAdditionalReward& reply) {
  UpdateRecruitInfo(reply.recruitInfo);
  EventManager::TriggerEvent(CommonEvent::RECRUIT_GET_HERO, reply.get);
}

void RecruitManager::SCGetSpecialRecruitExchangeReward(const msg::SCGetSpecialRecruitExchangeReward& reply) {
  const Page* page = PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr;
  // Closed before the event, on which RecruitPage opens the result page.
  if (page && page->Name() == "RecruiteExchangePage") ClosePage(page->Name());
  EndRecruitGuide();
  UpdateRecruitInfo(reply.recruitInfo);
  EventManager::TriggerEvent(CommonEvent::RECRUIT_EXCHANGE_GET_RESULT, reply.get, reply.recruitInfo);
}

void RecruitManager::ReceiveSuperiorReward(const msg::SCGetSuperiorRecruitReward& reply) {
  ShowReceived(reply.rewards);
  // The rewards are shown even where no pool comes with them; only the update and its event are
  // left out then.
  if (!reply.recruitInfo) return;
  ReplaceRecruitInfo(reply.recruitInfo);
  EventManager::TriggerEvent(CommonEvent::RRECRUIT_SUPERIOR_REWARD_RESULT, reply.recruitInfo);
}

void RecruitManager::SaveClassicCustomRecruitWishlist(const msg::SCSaveClassicCustomRecruitWishlist& reply) {
  const auto pool = GetRecruitInfoByType(CLASSIC_CUSTOM);
  // Only the wishes change, and no event is triggered, so nothing here makes a page draw them
  // again.
  if (pool && pool->classicCustomRecruitItem) pool->classicCustomRecruitItem->recruitWishlists = reply.wishlists;
}

// --- what the pools hold

RecruitPool RecruitManager::GetRecruitInfoByType(int recruitType) const {
  // The callers rely on a null result for a type that is not held.
  return Find(recruits, &msg::RecruitInfo::recruitType, recruitType);
}

msg::Ref<msg::PromoteRecruitItem> RecruitManager::GetAwakeRecruitHeroItem(const RecruitPool& info) {
  // The first item with isSelectHero at 1 is the chosen one; without a pool or a choice the result
  // is null.
  return info ? Find(info->newPromoteItem, &msg::PromoteRecruitItem::isSelectHero, 1) : nullptr;
}

ItemList RecruitManager::HeroesOf(int recruitType) const {
  const auto pool = GetRecruitInfoByType(recruitType);
  return pool ? pool->rewardsShow : ItemList();
}
ItemList RecruitManager::GetOptionalRecruitHeros() const { return HeroesOf(OPTIONALRECRUIT); }
ItemList RecruitManager::GetSuperiorRecruitHeros() const { return HeroesOf(SUPERIORRECRUIT); }
ItemList RecruitManager::GetPromoteRecruitHeros() const { return HeroesOf(PROMOTERECRUIT); }
ItemList RecruitManager::GetClassicCustomRecruitHeros() const { return HeroesOf(CLASSIC_CUSTOM); }

ItemList RecruitManager::GetClassicLimitedRecruitHeros() const {
  ItemList heroes = HeroesOf(CLASSIC_LIMITED);
  // The featured hero is added only if rewardsShow lacks it. Such an entry has just its id, and
  // its other fields keep their defaults.
  for (const int featured : GetClassicLimitedUPHeroId())
    if (!Find(heroes, &msg::ItemBase::id, featured)) heroes.push_back(msg::ItemBase{.id = featured});
  return heroes;
}

static msg::Ref<msg::OptionalRecrtHeroGroup> ChosenGroup(const RecruitPool& pool) {
  // Until hasSelected is above 0 the flags of the groups are not looked at. The null result then
  // becomes an empty list of heroes and an activity id of 0 in the two getters below.
  if (!pool || !pool->optionItem || pool->optionItem->hasSelected <= 0) return nullptr;
  return Find(pool->optionItem->groups, [](const auto& group) { return group.isSelectedGroup >= 1; });
}
std::vector<int> RecruitManager::GetOptionalRecruitUpHeroIds() const {
  return FieldOr(ChosenGroup(GetRecruitInfoByType(OPTIONALRECRUIT)), &msg::OptionalRecrtHeroGroup::heroIds, {});
}
int64_t RecruitManager::GetCurOptionalRecruitActivityId() const {
  // The 0 for "nothing chosen" fits SendDoRecruitMsg, which refuses to draw from the optional pool
  // with it.
  return FieldOr(ChosenGroup(GetRecruitInfoByType(OPTIONALRECRUIT)), &msg::OptionalRecrtHeroGroup::activityAwardId, 0);
}

std::vector<int> RecruitManager::GetAllUPHeroId() const {
  std::vector<int> heroes;
  if (const auto pool = GetRecruitInfoByType(PROMOTERECRUIT))
    for (const auto& item : pool->newPromoteItem) heroes.push_back(item->heroId);
  return heroes;
}

static msg::Ref<msg::ClassicCustomRecruitItem> CustomPool(const RecruitManager& manager) {
  return FieldOr(manager.GetRecruitInfoByType(CLASSIC_CUSTOM), &msg::RecruitInfo::classicCustomRecruitItem, nullptr);
}
std::vector<int> RecruitManager::GetClassicCustomUPHeroId() const {
  std::vector<int> heroes;
  // Wishes with hero id 0 are left out here but kept by GetHeroSelectStates, so the two lists can
  // differ in length.
  for (const auto& state : GetHeroSelectStates())
    if (state.heroId != 0) heroes.push_back(state.heroId);
  return heroes;
}
std::vector<int> RecruitManager::GetClassicCustomSelectHeros() const {
  return FieldOr(CustomPool(*this), &msg::ClassicCustomRecruitItem::heroIds, {});
}
std::vector<CustomSelectHeroState> RecruitManager::GetHeroSelectStates() const {
  std::vector<CustomSelectHeroState> states;
  // The order of the wishes is kept, as ShowPosters goes by position. A getNum of 0 gives state 1,
  // and 1 or more gives state 2.
  if (const auto pool = CustomPool(*this))
    for (const auto& wish : pool->recruitWishlists) states.push_back({wish->heroId, wish->getNum < 1 ? 1 : 2});
  return states;
}

std::vector<int> RecruitManager::GetClassicLimitedUPHeroId() const {
  const auto pool = GetRecruitInfoByType(CLASSIC_LIMITED);
  if (!pool || !pool->classicLimitedRecruitItem) return {};
  // A list of one, so that callers can treat it like the featured heroes of the other pools.
  return {pool->classicLimitedRecruitItem->upHeroId};
}
