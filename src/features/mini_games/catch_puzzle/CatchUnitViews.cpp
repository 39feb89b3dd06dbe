/*
 * Plays the effects of the runaway and of the mines and keeps their pictures in step. The runaway
 * swims from Init on; each SetPostion fades it out, waits, and brings it up in the middle of its
 * cell, and either end of the game clears the swimming and fades it out. A mine drops first and
 * floats a second later, until its blast clears the floating.
 */
#include "features/mini_games/catch_puzzle/CatchUnitViews.h"

#include "common/Sounds.h"
#include "tables/TableConfig.h"
#include "ui/tweens/UGUITweens.h"

static Class<CatchUnitUIAI> catchUnitUIAIEntry{"CatchUnitUIAI"};
static Class<CatchUnitUINavy> catchUnitUINavyEntry{"CatchUnitUINavy"};

using namespace UIEffectResId;

void CatchUnitUIAI::Init() {
  isInited = false;
  moveTime = TableConfig::AIMoveTime;
  PlayNormalEffect();
}

void CatchUnitUIAI::PlayNormalEffect() {
  normalEffect =
      UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_SeaAnimal, &node, {this, &CatchUnitUIAI::OnSwims});
}

void CatchUnitUIAI::ShowNormal(bool isShown) const {
  // Null until the swimming effect has handed its node to OnSwims.
  if (normalObj) normalObj->SetActive(isShown);
}

void CatchUnitUIAI::Fade(float alpha) {
  constexpr float seconds = 0.2f;
  UGUITweenAlpha::Begin(node, seconds, alpha);
}

void CatchUnitUIAI::SetPostion() {
  // A newer move takes over, so that two routines do not fade the same node.
  move.Stop();
  move = Run(SmoothMove());
}

Routine CatchUnitUIAI::SmoothMove() {
  // Read before the end sets it: the first placement only fades in, later ones dive and surface
  // too.
  const bool dives = isInited;
  Fade(0);
  if (dives)
    UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_Down_Fast, &node, {this, &CatchUnitUIAI::HideNormal});
  co_await Seconds(moveTime);
  Fade(1);
  // Moved only now, after the wait under water, so that the jump to the middle of the parent is
  // not seen.
  node.SetLocalPosition({});
  if (dives) {
    const auto surfacing = UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_Up, &node);
    // The swimming picture returns half a second into the surfacing, which is then cleared.
    co_await Seconds(0.5f);
    ShowNormal(true);
    surfacing->Clear();
  }
  isInited = true;
}

void CatchUnitUIAI::PlayFailEffect() {
  UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_Fail_Down, &node, {this, &CatchUnitUIAI::Vanish});
}

void CatchUnitUIAI::PlaySuccessEffect() { CallLater(testTime, {this, &CatchUnitUIAI::InvokePlayEffect}); }

void CatchUnitUIAI::InvokePlayEffect() {
  CommonMethod::PlayUIAudio("Catching_Explo");
  UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_Black, &node, {this, &CatchUnitUIAI::Vanish});
}

void CatchUnitUIAI::Vanish() {
  if (normalEffect) normalEffect->Clear();
  Fade(0);
}

void CatchUnitUINavy::PlayDownEffect() {
  UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_MineDown, &node);
  CallLater(1, {this, &CatchUnitUINavy::PlayFloatEffect});
}

void CatchUnitUINavy::PlayFloatEffect() {
  normalEffect = UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_MineFloat, &node);
}

void CatchUnitUINavy::PlayBoomEffect() {
  UIEffectManager::PlayEffectImmediate(EffectId_CatchAction_Boom, &node, {this, &CatchUnitUINavy::OnBoom});
}

void CatchUnitUINavy::OnBoom() {
  if (!normalEffect) return;
  blueImage.SetActive(false);
  normalEffect->Clear();
}
