/*
 * Plays a ship's voyage as a progress display while tasks are swept. DoOpen checks the parameter,
 * registers for the sweep's answer and starts the effects, then SailAway times the rest and closes
 * the page.
 */
#include "features/tasks/pages/dispatch/DisPatchStartPage.h"

#include "ui/effects/FightPowerEffectManager.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<DisPatchStartPage> disPatchStartPageEntry{"DisPatchStartPage", PopUp};

void DisPatchStartPage::DoOpen() {
  QXPage::DoOpen();
  // Without the right parameter the page closes before an effect or the routine starts.
  if (!Params().Is<DisPatchStartPageParam>()) return Close();
  On(&DisPatchStartPage::ReceiveSCDailyTaskSweep);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_PaiQianLa, waterAnchor);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_PaiQianLa_XiaoCuuan, shipAnchor);
  Run(SailAway(Param<DisPatchStartPageParam>().taskType));
}

// The server has done a team's tasks already; a single player's are asked for when the ship has arrived.
Routine DisPatchStartPage::SailAway(msg::TaskType taskType) {
  constexpr float progressSeconds = 5, answerSeconds = 5;
  ShowProgress(0);
  co_await RealSeconds(0.5f);
  UGUITweenValue::Begin(node, progressSeconds, 0, 1, [this](UGUITweenValue&, float value) { ShowProgress(value); });
  // Waits 0.1 seconds longer than the tween, so that it can reach the end first.
  co_await RealSeconds(progressSeconds + 0.1f);
  if (taskType == msg::TaskType::TEAMONE) {
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_paiqianwancheng);
    co_return Close();
  }
  // Only LOOPONE sends the request. Other types still wait the 5 seconds before the page closes,
  // about 10.6 seconds after the start.
  if (taskType == msg::TaskType::LOOPONE) Ask(msg::CSDailyTaskSweep{});
  co_await RealSeconds(answerSeconds);
  Close();
}

void DisPatchStartPage::ShowProgress(float value) {
  // The fraction is cut off, not rounded: 0.999 shows 99%, and 100% appears only at 1.
  progressText = fmt::format("{}%", static_cast<int>(value * 100));
  progressSlider = value;
  SetPlace(*shipAnchor, false, Mix(PlaceOf(*shipEffectMinPos, false), PlaceOf(*shipEffectMaxPos, false), value));
}

void DisPatchStartPage::DoClose(bool immediately) {
  // Fight power effects are switched on again whenever the page closes, before the base class does
  // its part.
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  QXPage::DoClose(immediately);
}
