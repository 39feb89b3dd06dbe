/*
 * Shows the round, its phase and a clock for it. RefreshState sets the whole panel from the cached
 * match data, while the events from OnEnable start and stop the fight clock in between. Both
 * clocks are coroutines held in the one handle countDown, which is stopped before another starts,
 * so two never write to the same label.
 */
#include "features/auto_chess/panels/players/RoundStatePanel.h"

#include "battle/Events.h"
#include "data/common/ChatMarkup.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/fight/FightEntityCtr.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "ui/kit/Dress.h"

static Class<RoundStatePanel> roundStatePanelEntry{"RoundStatePanel"};

// Without a field or a fight controller this is 0, which the callers take as a fight with no time
// left.
static float FightTimeLeft() {
  const auto& field = AutoChessManager::Ins().currentField;
  return field && field->fightCtr ? field->fightCtr->CurFightPassTime() : 0;
}

void RoundStatePanel::OnEnable() {
  On(CommonEvent::ON_AUTOCHESS_BEGIN_FIGHT_COUNT_DOWN, [this] {
    if (FightTimeLeft() > 0) BeginFightCountDown();  // a fight of the past has no clock
  });
  On(CommonEvent::ON_AUTOCHESS_END_FIGHT_COUNT_DOWN, &RoundStatePanel::EndFightCountDown);
  On(CommonEvent::ON_CUR_FIGHT_END, &RoundStatePanel::OnCurFightEnd);
}

void RoundStatePanel::RefreshState() {
  const auto& data = AutoChessManager::Ins().cacheData;
  round = data.roundNum;
  waitFightEnd.SetActive(false);
  if (data.curServerDataState == msg::AutoChessStateType::AUTO_CHESS_STATE_FIGHTING) {
    stateText = dress::Caption("战斗阶段");
    BeginFightCountDown();
    // This has to follow BeginFightCountDown, which hides waitFightEnd again.
    if (FightTimeLeft() < 1) {
      time = 0;
      waitFightEnd.SetActive(true);
    }
    ShowRivals(true);
  } else if (data.curServerDataState == msg::AutoChessStateType::AUTO_CHESS_STATE_ADJUST) {
    stateText = dress::Caption("调整阶段");
    countDown.Stop();
    countDown = Run(CountAdjust(data.adjustEndTime));
    ShowRivals(false);
  }
  // The names need a full pairing. If a side is missing, the rivals are hidden even during a
  // fight.
  const auto& pairing = data.curPlayerData ? data.curPlayerData->oneMatchRes : nullptr;
  if (!pairing || !pairing->left || !pairing->right) return ShowRivals(false);
  leftPlayerName = ChatMarkup::OfName(pairing->left->name);
  RightPlayerName = ChatMarkup::OfName(pairing->right->name);
}

void RoundStatePanel::ShowRivals(bool isShown) {
  VSRoot.SetActive(isShown);
  fightNameRoot.SetActive(isShown);
  fightTimeRoot.SetActive(!isShown);
}

void RoundStatePanel::BeginFightCountDown() {
  countDown.Stop();
  waitFightEnd.SetActive(false);
  countDown = Run(CountFight());
}

// The clock is stopped first, or its next tick would go on writing seconds beside the waiting
// sign.
void RoundStatePanel::OnCurFightEnd() {
  countDown.Stop();
  waitFightEnd.SetActive(true);
}

// The last seconds are red, and each of them is seen.
void RoundStatePanel::ShowSeconds(int left) {
  // With 6 seconds left the number is plain; with 5 it turns red and the effect plays.
  constexpr int fewSeconds = 6;
  time = fmt::format(fmt::runtime(left < fewSeconds ? "<color=red>{}</color>" : "{}"), left);
  if (left < fewSeconds) {
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UI_150_zizhouqi_jishi, &time->node);
  }
}

// The time is read anew on each tick instead of being counted down here, so the label follows the
// controller. Fractions are cut off: 5.9 shows as 5.
Routine RoundStatePanel::CountFight() {
  for (float left = FightTimeLeft(); left > 0; left = FightTimeLeft()) {
    ShowSeconds(static_cast<int>(left));
    co_await RealSeconds(1);
  }
  // Reached only when the time has run out by itself; a stopped countdown does not get here.
  waitFightEnd.SetActive(true);
}

// Counts towards a fixed end on the server's clock, so a late tick does not add up to an error.
// Rounding up shows 4.2 seconds as 5, and 0 stays until a whole second past the end.
Routine RoundStatePanel::CountAdjust(Date end) {
  while (true) {
    const int left = static_cast<int>(std::ceil((end - ServerTimerTool::CurrentTime()).TotalSeconds()));
    if (left < 0) break;
    ShowSeconds(left);
    co_await RealSeconds(1);
  }
  time = "<color=red>0</color>";
}
