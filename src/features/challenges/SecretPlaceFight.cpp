/*
 * Holds the state of a scored group challenge for one login, fills it from server messages and
 * sends the player's requests. Both the full info and the answer to a reset pass through ShowInfo,
 * which rebuilds the groups and the hero bindings and then triggers the events. The state push is
 * separate and decides whether the town button is shown. Static helpers read the same shared
 * instance.
 */
#include "features/challenges/SecretPlaceFight.h"

#include "battle/BattleViewManager.h"
#include "battle/FightType.h"
#include "data/formations/FormationData.h"
#include "features/challenges/Events.h"
#include "features/rewards/ShowReceived.h"
#include "features/town/buttons/TownButton.h"
#include "framework/events/EventManager.h"
#include "queries/SecretPlaceFightBlo.h"
#include "startup/GameMain.h"
#include "ui/MessageBoxManager.h"

static const LoginDataEntry<SecretPlaceFight> secretPlaceFightEntry;
static const TownButton secretPlaceButton{
    TownPlace::Events,
    "secritBtn",
    "portal",
    "Secret",
    {.leads = "SecretFight",
     .when = [] { return SecretPlaceFight::Instance().secretState == msg::SecretPlaceState::START; },
     .changesWith = {CommonEvent::SECRET_STATE_CHANGE},
     .before = "teamBossActivityBtn"}};

void SecretPlaceFight::Listen() {
  On([this](const msg::SCGetSecretPlaceInfo& info) {
    // Only this message brings the settlement time; after a reset the stored one stays.
    existTime = info.settlementTimeStr;
    ShowInfo(info);
  });
  On([this](const msg::SCResetSecretPlaceInfo& info) { ShowInfo(info); });
  On([this](const msg::SCStartSecretPlaceFight&) {
    ClosePage("FormationSPFOperatePage");
    GameMain::ToBattle(FightType::SecretPlaceFight);
    isFighted = true;
  });
  On([](const msg::SCGetSecretPlaceReward& reply) {
    ShowReceived(reply.rewards);
    // A claim changes what can still be claimed, so the score rewards are asked for again.
    CSGetSecretPlaceScoreRewardInfo();
  });
  On([this](const msg::SCPushSecretPlaceFightState& push) {
    secretState = push.isOpen;
    EventManager::TriggerEvent(CommonEvent::SECRET_STATE_CHANGE);
  });
}

// The last group comes first.
template <class M>
void SecretPlaceFight::ShowInfo(const M& info) {
  openId = info.openId;
  isOpenRankRewardNum = info.isOpenRankRewardNum;
  openRankRewardNum = info.openRankRewardNum;
  historyMaxScore = info.historyMaxScore;
  rankPercent = info.rank;
  todayScore = info.todayScore;
  // Both containers are emptied first, because a reset can free heroes and their old bindings must
  // not survive it.
  levelInfo.clear();
  groupHeroDict.clear();
  for (const auto& group : info.infos | std::views::reverse) {
    // The index is the position in the reversed list: of groups 1, 2 and 3, group 3 gets index 0
    // and group 1 gets index 2.
    levelInfo.emplace_back(group, static_cast<int>(levelInfo.size()));
    for (const int hero : group->heroIds) groupHeroDict[hero] = group->groupId;
  }
  EventManager::TriggerEvent(CommonEvent::SECRET_RESE_GROUP_INFO);
  // The exchange hands out the old percentage while storing the new one for next time. From the
  // initial 100, a first rank of 40 sends 100 and 40, and a following 35 sends 40 and 35.
  EventManager::TriggerEvent(CommonEvent::SECRET_SCORE_CHANGE, std::exchange(lastPercent, rankPercent), rankPercent);
}

void SecretPlaceFight::GetSecretPlaceFightInfo() { Ask(msg::CSGetSecretPlaceInfo{}); }
void SecretPlaceFight::ResetSecretPlaceInfo(int groupId) { Ask(msg::CSResetSecretPlaceInfo{.groupId = groupId}); }
void SecretPlaceFight::CSGetSecretPlaceScoreRewardInfo() { Ask(msg::CSGetSecretPlaceScoreRewardInfo{}); }
void SecretPlaceFight::CSGetSecretPlaceReward(int id) { Ask(msg::CSGetSecretPlaceReward{.id = id}); }
Reply<msg::SCGetSecretPlaceRankInfo> SecretPlaceFight::GetSecretPlaceRankInfo(int type) {
  return Ask(msg::CSGetSecretPlaceRankInfo{.rankType = type});
}

void SecretPlaceFight::CSStartSecretPlaceFight(const FormationData& formation, int groupId, int chapterId) {
  Ask(msg::CSStartSecretPlaceFight{.groupId = groupId,
                                   .chapterId = chapterId,
                                   .formationId = formation.curArrayId,
                                   .heroInfos = HeroInfos(formation)});
}

// Empty slots are skipped, so the result can be shorter than the formation; posId keeps each
// hero's real place.
std::vector<msg::Ref<msg::FightHeroInfo>> SecretPlaceFight::HeroInfos(const FormationData& formation) {
  std::vector<msg::Ref<msg::FightHeroInfo>> infos;
  for (const auto& slot : formation.battleHeros) {
    if (const auto& hero = slot->battleHero)
      infos.push_back(msg::FightHeroInfo{.heroGuid = hero->heroGuid, .heroId = hero->heroId, .posId = slot->battlePos});
  }
  return infos;
}

int SecretPlaceFight::GetHeroGroupId(int heroId) {
  const auto& bound = Instance().groupHeroDict;
  const auto found = bound.find(heroId);
  return found == bound.end() ? -1 : found->second;
}

// Does nothing without a known condition or an enabled battle view, since the wave numbers are
// read from the running battle.
void SecretPlaceFight::ShowGroupConditionDesc() {
  const auto* condition = SecretPlaceFightBlo::GetConditionById(Instance().curSelectConditionId);
  if (!condition || !BattleViewManager::enabled()) return;
  const auto& battle = BattleViewManager::Instance();
  MessageBoxManager::CreateMessageBox(
      {.title = std::string(condition->desc),
       .content = fmt::format("{}\nCurrent wave count: {}/{}", TableTextBlo::TransferText(condition->descDetial),
                              battle.RightWaveNum(), battle.MaxRightWaveNum())});
}
