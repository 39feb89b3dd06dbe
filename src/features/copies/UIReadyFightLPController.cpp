/*
 * Fills the ready window from the data of LadderCompetitionManager, which is read anew on each
 * call and not kept here. An event renews the two ready marks, while Update shows the countdown
 * and, once it has run out, closes the window after a delay.
 */
#include "features/copies/UIReadyFightLPController.h"

#include "data/player/PlayerData.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static const LadderCompetionReadyData& ReadyData() {
  return LadderCompetitionManager::Instance().ladderCompetionReadyData;
}

static UIReadyFightBaseController::Side SideOf(const LadderCompetionReadyPlayerData* player, bool isReady) {
  // A side without player data still shows its ready mark; the other fields keep their defaults.
  if (!player) return {.isReady = isReady};
  return {.icon = player->icon, .name = player->name, .serverId = player->displayServerId, .isReady = isReady};
}

void UIReadyFightLPController::Open() {
  UIReadyFightBaseController::Open();
  const auto& data = ReadyData();
  const std::string words = T("ReadyFight");
  InitInfo(words, words, SideOf(data.GetSelfPlayerData(Me().playerId), data.isSelfReady),
           SideOf(data.GetOtherPlayerData(Me().playerId), data.isEnemyReady));
}

void UIReadyFightLPController::RegisterEvent() {
  On(CommonEvent::ON_LADDER_COMPETITION_CONFIRM_READY_UPDATE, &UIReadyFightLPController::OnConfirmReadyUpdate);
}

void UIReadyFightLPController::SendConfirmReadyRequest() { LadderCompetitionManager::SendConfirmReady(); }

void UIReadyFightLPController::OnConfirmReadyUpdate() {
  UpdateConfirmReadyState(ReadyData().isSelfReady, ReadyData().isEnemyReady);
}

void UIReadyFightLPController::Update(float deltaTime) {
  const int seconds = ReadyData().GetReadyCountDownSecond();
  UpdateTime(std::to_string(seconds));
  if (seconds > 0) return;
  // Loaded on the first frame without time left; later frames only subtract. A delay of 1 with
  // frames of 0.25 leaves 0.75, 0.5, 0.25 and 0, so the fourth closes the window.
  if (mDelayCloseTime <= 0) mDelayCloseTime = TableConfig::ladderCompetitionReadyWindowDelayTime;
  mDelayCloseTime -= deltaTime;
  if (mDelayCloseTime <= 0) Close();
}
