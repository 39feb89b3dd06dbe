/*
 * Runs a skill button's cooldown against the real clock. CoolDown stores start and length, OnFrame
 * works out what is left, and Show draws it; presses are ignored until it ends.
 */
#include "features/open_sea/hud/KraSkillButton.h"

#include "base/Clock.h"
#include "ui/effects/UIEffectManager.h"

static Class<KraSkillButton> kraSkillButtonEntry{"KraSkillButton"};

void KraSkillButton::OnCreate() {
  Show(0);
  SetOutOfReach(false);
  press->onClick.Add([this] {
    if (!isCooling) use();
  });
}

void KraSkillButton::CoolDown(int milliseconds) {
  // Set before Show, which hides the veil when nothing is cooling.
  isCooling = true;
  startTime = TheClock().Real();
  coolingTime = milliseconds / 1000.0;
  Show(coolingTime);
}

void KraSkillButton::SetOutOfReach(bool isOut) {
  if (redMask->Active() != isOut) redMask.SetActive(isOut);
}

void KraSkillButton::OnFrame() {
  if (!isCooling) return;
  const double left = startTime + coolingTime - TheClock().Real();
  isCooling = left > 0;
  Show(left);
  if (!isCooling && !std::exchange(hasFlashed, true)) UIEffectManager::PlayEffectImmediate(readyEffect, effectAnchor);
}

void KraSkillButton::Show(double left) {
  mask.SetActive(isCooling);
  maskText.SetActive(isCooling);
  if (!isCooling) return;
  // With 2 of 8 seconds left the veil has a quarter of its size. Seconds round up, so 1.2 reads
  // "2s".
  mask->node.SetLocalScale(Vec3::one * (coolingTime > 0 ? static_cast<float>(left / coolingTime) : 0));
  maskText = fmt::format("{}s", static_cast<int>(std::ceil(left)));
}
