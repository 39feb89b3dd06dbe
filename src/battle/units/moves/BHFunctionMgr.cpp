/*
 * Advances a unit's five movements each frame and adds the effects of landing after a drop.
 */
#include "battle/units/moves/BHFunctionMgr.h"

#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "framework/audio/AudioTool.h"

namespace {
constexpr int landingDust = 379;
}

BHFunctionMgr::BHFunctionMgr(BattleHero& hero) : ownHero(hero) {
  dropDownFunction.onHeroDropDownStop = [this] { OnDropDownEnd(); };
}

// Idle movements return at once, so all can be ticked unconditionally.
void BHFunctionMgr::Tick() {
  jumpbFunction.Tick();
  rushFunction.Tick();
  dropDownFunction.Tick();
  forceFunction.Tick();
  forceUnderFunction.Tick();
}

bool BHFunctionMgr::IsFunctionDoing() const {
  return forceUnderFunction.isForceing() || forceFunction.isForceing() || dropDownFunction.IsInDropDown() ||
         jumpbFunction.IsInMovement() || rushFunction.IsInMovement();
}

// Reached only when a fall runs to its end; a forced stop brings no dust or sound.
void BHFunctionMgr::OnDropDownEnd() {
  ownHero.battleHeroCtrl->PlayFloatEnd();
  ownHero.PlayParticle(landingDust);
  AudioTool::Instance().PlayAudioEffect("Bodyfall_Carpet2");
}
