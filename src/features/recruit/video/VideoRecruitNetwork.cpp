/*
 * Holds the pool the server last sent and the index of the group that is shown, and recruits from
 * that group. The getters go through VideoRecruitItemData, so they fall back to 0 or an empty list
 * while there is no group. Both handlers store the pool and correct the index before they trigger
 * their event, because the listeners read the new state from here at once.
 */
#include "features/recruit/video/VideoRecruitNetwork.h"

#include "base/Find.h"
#include "features/bag/ExtraAttempts.h"
#include "features/recruit/Events.h"
#include "features/recruit/RecruitManager.h"
#include "framework/audio/AudioManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "tables/TableConfig.h"

static const LoginDataEntry<VideoRecruitNetwork> videoRecruitNetworkEntry;

void VideoRecruitNetwork::Listen() { On(&VideoRecruitNetwork::SCChangeSelectedHeroId); }

msg::Ref<msg::VideoRecruitItem> VideoRecruitNetwork::VideoRecruitItemData() const {
  return recruitInfo ? At(recruitInfo->videoItem, index) : nullptr;
}
std::vector<int> VideoRecruitNetwork::HeroIds() const {
  return FieldOr(VideoRecruitItemData(), &msg::VideoRecruitItem::heroIds, {});
}
int VideoRecruitNetwork::HeroId(int member) const {
  const auto heroes = HeroIds();
  const int* hero = At(heroes, member);
  return hero ? *hero : 0;
}
int64_t VideoRecruitNetwork::ActivityAwardId() const {
  return FieldOr(VideoRecruitItemData(), &msg::VideoRecruitItem::activityAwardId, 0);
}
int VideoRecruitNetwork::State() const { return FieldOr(VideoRecruitItemData(), &msg::VideoRecruitItem::state, 0); }
int VideoRecruitNetwork::SelectHeroId() const {
  return FieldOr(VideoRecruitItemData(), &msg::VideoRecruitItem::selectHeroId, 0);
}

void VideoRecruitNetwork::SC_Refresh(const msg::Ref<msg::RecruitInfo>& info) {
  // An empty answer leaves the earlier pool in place.
  if (!info || info->videoItem.empty()) return;
  recruitInfo = info;
  if (index >= Count()) index = 0;
  EventManager::TriggerEvent(CommonEvent::VideoRecruit_SC_Refresh);
}

void VideoRecruitNetwork::ChangeGroup(int add) {
  // Adding count before the last remainder keeps the index from going negative: with 3 groups, -1
  // from index 0 gives (0 - 1 + 3) % 3 = 2.
  if (const int count = Count()) index = (index + add % count + count) % count;
}

// The groups keep their places, so that the player stays with the same one.
void VideoRecruitNetwork::SCChangeSelectedHeroId(const msg::SCChangeSelectedHeroId& reply) {
  if (!reply.recruitInfo || reply.recruitInfo->videoItem.empty()) return;
  // Finds where a group stood in the old list by its award id. A new group gets the old list's
  // size and so goes behind the known ones.
  const auto place = [before = recruitInfo](const auto& group) {
    const auto& groups = before->videoItem;
    return std::ranges::find_if(groups,
                                [&](const auto& old) { return old->activityAwardId == group->activityAwardId; }) -
           groups.begin();
  };
  // This must happen before recruitInfo is replaced. If the old order was A, B, C and the reply
  // has C, A, B, D, the places are 2, 0, 1, 3 and the result is A, B, C, D, so index still means
  // the same group.
  if (recruitInfo) std::ranges::stable_sort(reply.recruitInfo->videoItem, {}, place);
  recruitInfo = reply.recruitInfo;
  if (index >= Count()) index = 0;
  EventManager::TriggerEvent(CommonEvent::VideoRecruit_SC_Change);
}

void VideoRecruitNetwork::Card(int mode) {
  if (!recruitInfo) return;
  const auto cost = First(mode == msg::RecruitMode::ONE ? recruitInfo->onceCost : recruitInfo->tenCost);
  if (!cost) return;
  // The award id is taken at the press, so the recruit stays with this group even if it runs after
  // the player has turned to another.
  const auto recruit = [mode, guid = ActivityAwardId()] {
    RecruitManager::Instance().SendDoRecruitMsg(msg::RecruitType::VIDEORECRUIT, mode, guid);
  };
  const bool isOffered = CommonMethod::CheckItemEnough(cost->id, cost->num, TableConfig::videoRecruitPrice,
                                                       TableConfig::videoRecruitShopItemGoodIndex, recruit);
  // Where an offer was made, recruit is left to it as the callback; calling it here too would send
  // the request at once.
  if (!isOffered) recruit();
}

void VideoRecruitNetwork::OnCloseResult() const {
  if (isMe) EventManager::TriggerEvent(CommonEvent::VideoRecruit_Video_Play);
}

void VideoRecruitNetwork::BeginBGM() {
  for (const auto& [type, channel] : AudioManager::Instance().Channels())
    if (channel) channel->Pause(false);
}
