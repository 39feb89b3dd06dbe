/*
 * Recognises a battle message by the type it holds and either scans it for summoned units or hands
 * it to the battle's controller. Both methods try the types in turn, act on the first that fits
 * and pass over a message that fits none. PrepareSummons only asks the unit manager to get units
 * ready, while Deliver makes the controller act on the record, so a layer that queues its messages
 * can call one on arrival and the other when the message is played.
 */
#include "battle/layers/IBattleMessageLayer.h"

#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/counters/DamageStatisticManager.h"
#include "protocol/battle.h"
#include "protocol/Message.h"

IBattleMessageLayer::IBattleMessageLayer(BattleViewManager& manager) : viewCtrl(*manager.viewCtrl) {}

void IBattleMessageLayer::PrepareSummons(const Message& message) const {
  // With no unit manager there is nobody to prepare the units, so the scan is skipped. Deliver
  // doesn't depend on this check.
  if (!viewCtrl.unitManager) return;
  const auto prepare = [this](const std::vector<msg::Ref<msg::FightSummonExport>>& summons) {
    for (const auto& summon : summons) {
      if (summon->state == SummonExport::Summoned) viewCtrl.unitManager->SummonHeroPrepare(summon->summonTarget);
    }
  };
  const auto inCell = [&](const msg::Ref<msg::SkillCellExport>& cell) {
    // A turn or an action may come without a cell or a skill, so these references are tested
    // before they are followed.
    if (cell) prepare(cell->summonExports);
  };
  const auto inSkill = [&](const msg::Ref<msg::SkillExport>& skill) {
    if (skill) std::ranges::for_each(skill->cellExports, inCell);
  };

  if (const auto* round = message.As<msg::SCNextRoundExport>()) {
    if (round->roundExport) prepare(round->roundExport->summonExport);
  } else if (const auto* turn = message.As<msg::SCNextActionReady>()) {
    inCell(turn->actionBeforeExport);
    inSkill(turn->skillExport);
  } else if (const auto* action = message.As<msg::SCFightUnitAction>()) {
    inSkill(action->skillExport);
  } else if (const auto* done = message.As<msg::SCFightUnitActionDone>()) {
    inCell(done->actionAfterExport);
  } else if (const auto* common = message.As<msg::SCCommonFightExport>()) {
    inCell(common->skillCellExport);
  }
}

void IBattleMessageLayer::Deliver(const Message& message) const {
  if (const auto round = message.Share<msg::SCNextRoundExport>()) {
    viewCtrl.OnNotifyNextRound(round);
  } else if (const auto* turn = message.As<msg::SCNextActionReady>()) {
    viewCtrl.OnNotifyNextAction(*turn);
  } else if (const auto* action = message.As<msg::SCFightUnitAction>()) {
    viewCtrl.OnNotifyHeroAction(*action);
  } else if (const auto* done = message.As<msg::SCFightUnitActionDone>()) {
    viewCtrl.OnNotifyHeroActionDone(*done);
  } else if (const auto* common = message.As<msg::SCCommonFightExport>()) {
    viewCtrl.OnNotifyCommonFightExport(*common);
  } else if (const auto* result = message.As<msg::SCFightResult>()) {
    // The winning camp is set before the statistics are given the result.
    viewCtrl.SetWinCamp(result->winCamp);
    DamageStatisticManager::Instance().OnBattleResult(*result);
  }
}
