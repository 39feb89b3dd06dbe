/*
 * Ties the shared page to the messages of the older expedition. Its missions are first turned into
 * the newer one's records, with their states renumbered, so that the lists and cards need to know
 * only one kind. Requests go the other way without translation, because the ids in the records are
 * still those that the older server gave.
 */
#include "features/expeditions/UIExpeditionPage.h"

static PageClass<UIExpeditionPage> uiExpeditionPageEntry{"UIExpeditionPage"};

namespace {
using Missions = std::vector<msg::Ref<msg::ExpeditionMission>>;

// The names don't match one to one: the older CANGETREWARD is the newer FINISH, and the older
// FINISH, with the rewards taken, is the newer REWERD. A state that is not in the table becomes 0.
int StateOf(int state) {
  using Older = msg::ExpeditionState;
  using Newer = msg::NewExpeditionState;
  static constexpr std::pair<int, int> states[] = {{Older::CANACCEPT, Newer::CANACCEPT},
                                                   {Older::DOING, Newer::DOING},
                                                   {Older::CANGETREWARD, Newer::FINISH},
                                                   {Older::FINISH, Newer::REWERD},
                                                   {Older::DROPED, Newer::DROPED}};
  return FieldOr(Find(states, &std::pair<int, int>::first, state), &std::pair<int, int>::second, 0);
}

// Keeps the order of the missions, and an empty list stays empty. A field that is not copied here
// keeps its default and would look unset to the cards.
Expedition::Missions Translated(const Missions& missions) {
  Expedition::Missions translated;
  for (const auto& mission : missions)
    translated.push_back(msg::NewExpeditionMission{.missionId = mission->missionId,
                                                   .missionGuid = mission->missionGuid,
                                                   .state = StateOf(mission->state),
                                                   .endTime = mission->endTime,
                                                   .conditionIds = mission->conditionIds,
                                                   .heroGuids = mission->heroGuids,
                                                   .rewards = mission->rewards});
  return translated;
}
}

void UIExpeditionPage::DoOpen() {
  On(&UIExpeditionPage::SCGetExpeditionInfoFunc);
  On([this](const msg::SCRefreshExpeditionMission& reply) {
    ShowOtherMissions(Translated(reply.canAcceptMission), reply.refreshCount);
  });
  On([this](const msg::SCGetExpeditionRewards& reply) { ShowRewards(reply.rewards); });
  On([this](const msg::SCDropMissionConditions&) { ShowProgress(); });
  // The handlers have to stand before this call, which sends the first request.
  ExpeditionPage::DoOpen();
}

void UIExpeditionPage::SCGetExpeditionInfoFunc(const msg::SCGetExpeditionInfo& reply) {
  // Only the missions need translating; the level and the counts mean the same to the shared page
  // and go over unchanged.
  ShowMissions({.missions = Translated(reply.missions),
                .level = reply.level,
                .refreshCount = reply.refreshCount,
                .todayAcceptNum = reply.todayAcceptNum,
                .doingMissionNum = reply.doingMissionNum});
}

void UIExpeditionPage::AskMissions(ExpeditionType type) {
  // The tab's place in ExpeditionType is what the server gets: 0 for Doing, 1 for Acceptable.
  // Reordering that enum would change the question.
  Ask(msg::CSGetExpeditionInfo{.infoType = std::to_underlying(type)});
}
void UIExpeditionPage::AskOtherMissions() { Ask(msg::CSRefreshExpeditionMission{}); }
void UIExpeditionPage::AskRewards(const Mission& mission) {
  // The mission is a translated record, but both ids were copied unchanged, so the older server
  // recognises them.
  Ask(msg::CSGetExpeditionRewards{.missionGuid = mission->missionGuid, .missionId = mission->missionId});
}
void UIExpeditionPage::AskToGiveUp(int64_t missionGuid) {
  Ask(msg::CSDropMissionConditions{.missionGuid = missionGuid});
}
