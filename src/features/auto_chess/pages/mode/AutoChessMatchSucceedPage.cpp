/*
 * Announces the match with a sound and an effect and counts whole seconds down to 0. DoOpen takes
 * the seconds from its parameter, OnFrame counts them, and DoClose clears the effect.
 */
#include "features/auto_chess/pages/mode/AutoChessMatchSucceedPage.h"

#include "features/auto_chess/UtilityHelper.h"
#include "tables/TableConfig.h"

static PageClass<AutoChessMatchSucceedPage> autoChessMatchSucceedPageEntry{"ChessMatchSuccessPage", PopUp};

void AutoChessMatchSucceedPage::DoOpen() {
  QXPage::DoOpen();
  UtilityHelper::PlayUIAudio("ArenaPK_enter");
  matchSuccedParticle =
      UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_AutoChess_Match_Succeed, particleRoot);
  deltaTime = 0;
  if (!Params().Is<AutoChessMatchSucceedPageParam>()) return Close();
  const int left = Param<AutoChessMatchSucceedPageParam>().countDownSeconds;
  SetParams({});  // the match has begun when the page would come back
  // Without a second left to count, the configured time is used, divided by 1000: 5000 gives 5.
  curCounter = left < 1 ? TableConfig::autoChessBattleDelayTime / 1000 : left;
  countdownText = curCounter;
}

void AutoChessMatchSucceedPage::OnFrame() {
  if (curCounter <= 0) return;
  deltaTime += TheClock().delta;
  if (deltaTime < 1) return;
  deltaTime = 0;
  countdownText = --curCounter;
}

void AutoChessMatchSucceedPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // The exchange empties the member, so closing twice clears the effect once.
  if (std::exchange(matchSuccedParticle, nullptr))
    UIEffectManager::ClearUIEffectByResId(UIEffectResId::EffectId_AutoChess_Match_Succeed, particleRoot);
}
