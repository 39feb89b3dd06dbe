/*
 * Plays the opening talk if the battle has one, then the round-start sign for one second, and then
 * moves on to the fight. The steps run Plot, ShowEffect, Done; the talk's end leads to the second
 * through a callback, and Update drives the rest.
 */
#include "battle/states/BattlePlotState.h"

#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "framework/events/EventManager.h"
#include "queries/TablePlotBlo.h"
#include "story/plot/PlotEpisodeManager.h"

bool BattlePlotState::IsPlotIdValid(int plotId) { return !TablePlotBlo::GetTablePlotEpisodeStep(plotId).empty(); }

void BattlePlotState::Enter() {
  if (!IsPlotIdValid(viewCtrl.plotId)) return ShowEffect();
  curStep = BattlePlotStep::Plot;
  PlotEpisodeManager::Instance().PlayPlotEpisode(viewCtrl.plotId, {}, {this, &BattlePlotState::ShowEffect});
}

void BattlePlotState::ShowEffect() {
  EventManager::TriggerEvent(CommonEvent::ON_SHOW_ROUND_START);
  curStep = BattlePlotStep::ShowEffect;
  showEffectDelta = 1;
}

void BattlePlotState::Update() {
  // Checked before the steps, so a waiting packet ends the state in whichever step it is.
  if (viewCtrl.Layer().IsHaveNextPacket()) return SkipPlotState();
  if (curStep == BattlePlotStep::Done) return viewCtrl.Fight();
  if (curStep != BattlePlotStep::ShowEffect) return;
  showEffectDelta -= TheClock().delta;
  // Fight follows in the next Update, not in this one.
  if (showEffectDelta <= 0) curStep = BattlePlotStep::Done;
}

void BattlePlotState::SkipPlotState() {
  if (curStep == BattlePlotStep::Plot) PlotEpisodeManager::Instance().Skip();
  viewCtrl.Fight();
}
