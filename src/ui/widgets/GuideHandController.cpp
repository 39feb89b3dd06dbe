#include "ui/widgets/GuideHandController.h"

#include "engine/input/PointerEvent.h"
#include "ui/effects/UIEffectManager.h"

namespace {
Class<GuideHandController> guideHandControllerEntry{"GuideHandController"};
Class<GuideStencilRender> stencilEntry{"GuideStencilRender"};
Class<ScreenClickEffect> clickEntry{"ScreenClickEffect"};
}

void GuideHandController::SeTween(Vec2 from, Vec2 to, bool isWorld) {
  if (auto* way = node.Get<UGUITweenPosition>()) {
    way->worldSpace = isWorld;
    way->from = {from.x, from.y, 0};
    way->to = {to.x, to.y, 0};
    way->Play();
  }
  if (auto* fading = node.Get<UGUITweenAlpha>()) fading->Play();
}

void ScreenClickEffect::OnDown(PointerEvent& event) {
  lastClickPos = event.position;
  Rect& page = pageTransform ? *pageTransform : node.GetOrAdd<Rect>();
  const Vec3 place = ScreenToWorld(page, event.position, event.pressCamera).value_or(Vec3{});
  UIEffectManager::PlayEffectImmediate(effectId, &page.node, [place](Node& effect) { effect.SetPosition(place); });
}

void ScreenClickEffect::OnUp(PointerEvent& event) {
  if (onClickAction && !event.brokenOff && Distance(event.position, lastClickPos) < 0.3f) onClickAction();
}

template ClassInfo& ClassInfo::Of<GuideHandController>();
template ClassInfo& ClassInfo::Of<GuideStencilRender>();
template ClassInfo& ClassInfo::Of<ScreenClickEffect>();
