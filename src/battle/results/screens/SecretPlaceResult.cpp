/*
 * Puts the numbers of the settle message into the texts, brings in the panel, then stamps the
 * marks of beaten records and at last brings in the button that leads on. Without a settle message
 * the screen is skipped.
 */
#include "battle/results/screens/SecretPlaceResult.h"

#include "battle/results/PopIn.h"
#include "common/Sounds.h"
#include "engine/templates/Class.h"
#include "protocol/secret_place.h"
#include "ui/texts/LabelNumRoll.h"

static Class<SecretPlaceResult> secretPlaceResultEntry{"SecretPlaceResult"};

void SecretPlaceResult::ShowResult(bool isWin) {
  win = isWin;
  const auto settle = ResultAs<msg::SCSecretPlaceFightSettle>();
  if (!settle) return NextClick();
  SetData(*settle);
  node.SetActive(true);
  PopIn(*winRoot);
  CommonMethod::PlayUIAudio("Scroll_detals");
  Run(Celebrate());
}

void SecretPlaceResult::SetData(const msg::SCSecretPlaceFightSettle& settle) {
  LabelNumRoll::Of(*curScore).RollUpTo(settle.score);
  roundNum = settle.round;
  // The week's best in the message can lie below this score, so the higher one is shown: 120
  // against 100 shows 120 with both marks, while an equal score sets no mark.
  weekMaxScore = std::max(settle.weekMaxScore, settle.score);
  weekAllScore = settle.weekTotalScore;
  curScoreNew.SetActive(settle.score > settle.weekMaxScore);
  weekMaxNew.SetActive(settle.score > settle.weekMaxScore);
  WeekAllScoreNew.SetActive(settle.weekTotalScore > settle.oldWeekTotalScore);
}

Routine SecretPlaceResult::Celebrate() {
  co_await Seconds(1);
  // SetData must have run before, as it decides which marks are active; the others get no stamp.
  for (Node* mark : {curScoreNew.Get(), weekMaxNew.Get(), WeekAllScoreNew.Get()}) {
    if (mark->Active()) StampRecord(*mark);
  }
  co_await Seconds(2);
  PopIn(winNextButton->node);
}
