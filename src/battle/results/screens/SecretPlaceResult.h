/*
 * Keeps no copy of the settle message: ShowResult hands it to SetData, which writes it into the
 * widgets, and Celebrate later works only from them.
 */
#pragma once
#include "battle/results/BattleResultBase.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

namespace msg {
struct SCSecretPlaceFightSettle;
}

// The score of a fight in the secret place, beside those of the week.
class SecretPlaceResult : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;

 private:
  void SetData(const msg::SCSecretPlaceFightSettle& settle);
  Routine Celebrate();

  Ui<Text> curScore{this, "curScore"}, roundNum{this, "roundNum"};
  Ui<Text> weekMaxScore{this, "weekMaxScore"}, weekAllScore{this, "weekAllScore"};
  // Switched by SetData and read back by Celebrate, so they also serve as the memory of which
  // records fell.
  Ui<Node> curScoreNew{this, "curScoreNew"}, weekMaxNew{this, "weekMaxNew"}, WeekAllScoreNew{this, "WeekAllScoreNew"};
  Ui<Node> winRoot{this, "winRoot"};
  Ui<Button> winNextButton{this, "winNextButton", &SecretPlaceResult::NextClick};
};
