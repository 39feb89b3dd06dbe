/*
 * Answers the release of a touch: a tap plays a random action and calls onClickEmpty, while the
 * end of a drag gets only the sparkle. A touch that was broken off gets neither.
 */
#include "features/heroes/stage/UIFormationClick.h"

#include "engine/input/PointerEvent.h"
#include "features/heroes/UIFormationPage.h"
#include "ui/effects/UIEffectManager.h"

static Class<UIFormationClick> uiFormationClickEntry{"UIFormationClick"};

void UIFormationClick::OnUp(PointerEvent& event) {
  auto* page = node.GetAbove<UIFormationPage>();
  if (!page || event.brokenOff) return;
  if (!event.dragging) {
    page->RandomPlayAnim();
    page->onClickEmpty();
  }
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_xiuxian_dianji, &page->node,
                                       [point = event.hit.point](Node& effect) { effect.SetPosition(point); });
}
