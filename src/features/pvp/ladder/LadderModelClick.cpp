/*
 * Turns a finished tap on the ladder page's model into a speech bubble and a click effect at the
 * touched point.
 */
#include "features/pvp/ladder/LadderModelClick.h"

#include "engine/input/PointerEvent.h"
#include "features/pvp/ladder/LadderMatchPage.h"
#include "features/pvp/LadderManager.h"
#include "ui/effects/UIEffectManager.h"

static Class<LadderModelClick> ladderModelClickEntry{"LadderModelClick"};

void LadderModelClick::OnUp(PointerEvent& event) {
  const auto& ladder = LadderManager::Instance();
  auto* page = node.GetAbove<LadderMatchPage>();
  // Locked takes both: being in the pinnacle area while it is not open. The tap then does nothing.
  const bool isLocked = ladder.IsInPinnacleArea() && !ladder.IsOpenPinnacle;
  if (!page || event.dragging || event.brokenOff || isLocked) return;
  page->PlayBubble();
  // The point is copied into the callback, which therefore doesn't depend on the event.
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_xiuxian_dianji, &page->node,
                                       [point = event.hit.point](Node& effect) { effect.SetPosition(point); });
}
