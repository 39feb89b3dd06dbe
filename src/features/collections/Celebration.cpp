#include "features/collections/Celebration.h"

#include "startup/loading/LoadingPanel.h"
#include "ui/effects/FightPowerEffectController.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/pages/PageManager.h"

void ShowActiveValue(int activeValue) {
  UIEffectManager::PlayEffectImmediate(
      UIEffectResId::EffectId_PokedexReview_ActivateValue, nullptr,
      [activeValue](Node& effect) { effect.GetOrAdd<FightPowerEffectController>().SetTargetValue(activeValue); });
}

void DrawCurtain() {
  if (auto* curtain = LoadingPanel::Instance(); curtain && curtain->IsSweepMarkShow()) curtain->HideSweepMask();
}

Routine OpenBehindCurtain(std::string pageName, float seconds) {
  if (auto* curtain = LoadingPanel::Instance()) curtain->ShowSweepMask();
  co_await Seconds(seconds);
  DrawCurtain();
  OpenPage(pageName);
}

Routine CloseBehindCurtain(Page& page) {
  if (auto* curtain = LoadingPanel::Instance()) curtain->ShowSweepMask();
  co_await Seconds(0.5f);
  DrawCurtain();
  page.Close();
}
