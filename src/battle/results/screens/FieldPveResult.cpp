/*
 * Lists the drops of a field fight and ignores attempts to close it until the cooldown allows a
 * click.
 */
#include "battle/results/screens/FieldPveResult.h"

#include "engine/templates/Class.h"
#include "protocol/scene.h"

static Class<FieldPveResult> fieldPveResultEntry{"FieldPveResult"};

void FieldPveResult::ShowResult(bool isWin) {
  win = isWin;
  node.SetActive(true);
  if (const auto result = ResultAs<msg::SCSceneBattleResult>()) {
    prefab.Show(result->dropItems, [](RewardItemInfo& cell, const auto& item) { cell.Init(*item); });
  }
  // Restarted on every showing, so the wait counts from the moment the screen appears.
  cd->ResetCD();
}

void FieldPveResult::NextClick() {
  if (cd->CanClick()) BattleResultBase::NextClick();
}
