/*
 * Connects the ladder war's messages to the state that pages read. The static senders change
 * nothing here; state changes when a reply reaches one of the handlers bound in Listen. Season
 * times and rewards are stored silently, while the other handlers store first and raise their
 * event afterwards, so that listeners find the new state. Ready windows and formation replies may
 * be dropped before either step.
 */
#include "features/pvp/LadderCompetitionManager.h"

#include "common/Formations.h"
#include "features/pvp/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/ladder_war.h"

static const LoginDataEntry<LadderCompetitionManager> ladderCompetitionManagerEntry;

void LadderCompetitionManager::Listen() {
  On(&LadderCompetitionManager::SCLadderWarBaseInfo);
  On(&LadderCompetitionManager::SCLadderWarInfo);
  On(&LadderCompetitionManager::SCLadderWarRewardRequest);
  On(&LadderCompetitionManager::SCOnceLadderCompetitionData);
  On(&LadderCompetitionManager::SCLadderCompetitionSupport);
  On(&LadderCompetitionManager::SCLadderCompetitionSupportRefresh);
  On(&LadderCompetitionManager::SCReadyFightWindow);
  On(&LadderCompetitionManager::SCConfirmReady);
  On(&LadderCompetitionManager::SCStartLadderCompetitionFight);
  On(&LadderCompetitionManager::SCGetCommonFormation);
  On(&LadderCompetitionManager::SCSetCommonFormation);
}

// Clears the pairing in the model and the ready data together, since both describe the same match;
// the war tree, season times and rewards stay.
void LadderCompetitionManager::ForgetPairing() {
  onceLadderCompetitionModel.ClearPairing();
  ladderCompetionReadyData.Clear();
}

void LadderCompetitionManager::SendLadderCompetitionData(int groupId) {
  Tell(msg::CSOnceLadderCompetitionData{.groupId = groupId});
}
void LadderCompetitionManager::SendLadderCompetitionSupport(int64_t playerId, int groupId) {
  Tell(msg::CSLadderCompetitionSupport{.playerId = playerId, .groupId = groupId});
}
void LadderCompetitionManager::SendRefreshCompetSupport(int groupId) {
  Tell(msg::CSLadderCompetitionSupportRefresh{.groupId = groupId});
}
void LadderCompetitionManager::SendReadyFightWindow() { Tell(msg::CSReadyFightWindow{}); }
void LadderCompetitionManager::SendConfirmReady() { Ask(msg::CSConfirmReady{}); }
// The index travels as teamRound.
void LadderCompetitionManager::SendLadderCompetitionFightingEnter(int groupId, int index) {
  Tell(msg::CSLadderCompetitionFightingEnter{.groupId = groupId, .teamRound = index});
}

// Asks for all three bouts in one request, and SCGetCommonFormation then replaces the whole stored
// set.
void LadderCompetitionManager::SendGetCommonFormation() {
  using enum msg::CommonFormationType;
  Ask(msg::CSGetCommonFormation{
      .formationType = {LADDER_COMPETITION_FIGHT1, LADDER_COMPETITION_FIGHT2, LADDER_COMPETITION_FIGHT3}});
}

// Sends the formation without storing it. The local copy changes only once SCSetCommonFormation
// brings it back.
void LadderCompetitionManager::SendSetCommonFormation(CCommonFormationType type, const FormationData& formation) {
  Ask(msg::CSSetCommonFormation{msg::CommonFormationData{
      .formationType = static_cast<int>(type),
      .playerFormation = CommonMethod::GetPlayerFormationData(formation.curArrayId, formation)}});
}

void LadderCompetitionManager::SCLadderWarBaseInfo(const msg::SCLadderWarBaseInfo& times) {
  // Filled by position, so the order must match the fields of LadderWarBaseInfo: season start and
  // end, then race start and end.
  baseInfo = {times.seasonStartTime, times.seasonEndTime, times.raceStartTime, times.raceEndTime};
}

void LadderCompetitionManager::SCLadderWarInfo(const msg::SCLadderWarInfo& tree) {
  warTreeData.UpdateData(tree);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_WAR_TREE_INFO_UPDATE);
}

void LadderCompetitionManager::SCLadderWarRewardRequest(const msg::SCLadderWarRewardRequest& rewards) {
  // Keeps the whole reply and raises no event.
  rewardData = rewards;
}

void LadderCompetitionManager::SCOnceLadderCompetitionData(const msg::SCOnceLadderCompetitionData& reply) {
  onceLadderCompetitionModel.SetMainData(reply);
  EventManager::TriggerEvent(CommonEvent::ON_ONCE_LADDER_COMPETITION_DATA_UPDATE);
}

void LadderCompetitionManager::SCLadderCompetitionSupport(const msg::SCLadderCompetitionSupport& reply) {
  // A reply to the player's own support goes through AddPlayerSupportNum, whereas a refresh goes
  // through SetPlayerSupportNum and raises a different event.
  onceLadderCompetitionModel.AddPlayerSupportNum(reply);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_SUPPORT);
}

void LadderCompetitionManager::SCLadderCompetitionSupportRefresh(const msg::SCLadderCompetitionSupportRefresh& reply) {
  onceLadderCompetitionModel.SetPlayerSupportNum(reply);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_SUPPORT_UPDATE);
}

void LadderCompetitionManager::SCReadyFightWindow(const msg::SCReadyFightWindow& window) {
  // Earlier ready data stays as it was, and no event is raised.
  if (window.playerReadyDatas.empty()) return;  // no fight is due
  ladderCompetionReadyData.SetReadyData(window.readyTime, window.isSelfReady, window.isEnemyReady,
                                        window.playerReadyDatas);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_READY_FIGHT);
}

void LadderCompetitionManager::SCConfirmReady(const msg::SCConfirmReady& reply) {
  // Only the two flags change; the start time and the players remain from the last ready window.
  ladderCompetionReadyData.UpdateReadyStateData(reply.isSelfReady, reply.isEnemyReady);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_CONFIRM_READY_UPDATE);
}

void LadderCompetitionManager::SCStartLadderCompetitionFight(const msg::SCStartLadderCompetitionFight& fight) {
  // The line-ups and the enemy's name must be in place before the event, whose listeners get no
  // payload.
  onceLadderCompetitionModel.ladderCompetitionPKPlayerData.SetData(fight);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_FIGHT);
}

// Other modes' formations come by the same messages.
void LadderCompetitionManager::SCGetCommonFormation(const msg::SCGetCommonFormation& reply) {
  // One record of another mode rejects the whole reply. The check runs over all records before
  // anything is stored, because SetFormationData begins by clearing the old set. An empty reply
  // passes, and so leaves no formations.
  for (const auto& record : reply.commonFormations) {
    if (!OnceLadderCompetitionModel::IsLadderCompetitionFormation(record->formationType)) return;
  }
  onceLadderCompetitionModel.ladderCompetitionFormationData.SetFormationData(reply.commonFormations);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_FORMATION);
}

void LadderCompetitionManager::SCSetCommonFormation(const msg::SCSetCommonFormation& reply) {
  const auto& record = reply.commonFormation;
  // A reply without a formation is ignored, which keeps the stored one from being replaced by an
  // empty one.
  if (!record || !record->playerFormation) return;
  if (!OnceLadderCompetitionModel::IsLadderCompetitionFormation(record->formationType)) return;
  auto& formations = onceLadderCompetitionModel.ladderCompetitionFormationData;
  // Compares the old line-up with the new one, so it must run before UpdateFormaitonData
  // overwrites the old. The call to curFormationData also creates a missing entry, without which
  // that update would do nothing.
  const auto change =
      CommonMethod::CheckUpdateFormationChange(*formations.curFormationData(), record->playerFormation->formationItems);
  formations.UpdateFormaitonData(*record);
  // Only the added heroes are passed on.
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_COMPETITION_FORMATION_UPDATE, change.addHeroIds);
}
