#include "engine/layout/LayoutSource.h"

#include "engine/layout/Rebuild.h"
#include "engine/templates/Class.h"

static Class<LayoutElement> layoutSourceEntry{"LayoutElement"};

Wanted SizeWanted(const Rect& rect, Axis axis) {
  Wanted all;
  Wanted by{std::numeric_limits<float>::lowest(), all.min, all.min};  // whose word each is
  by.preferred = by.flexible = by.min;
  const auto hear = [](float value, float priority, float& held, float& holder) {
    if (value < 0 || priority < holder) return;
    held = priority > holder ? value : std::max(held, value);
    holder = priority;
  };
  for (const Component* component : rect.node.Components()) {
    const auto* source = component->Enabled() ? dynamic_cast<const LayoutSource*>(component) : nullptr;
    if (!source) continue;
    const Wanted wants = source->Wants(axis);
    const auto priority = static_cast<float>(source->Priority());
    hear(wants.min, priority, all.min, by.min);
    hear(wants.preferred, priority, all.preferred, by.preferred);
    hear(wants.flexible, priority, all.flexible, by.flexible);
  }
  all.min = std::max(all.min, 0.f);
  return {all.min, std::max(all.preferred, all.min), std::max(all.flexible, 0.f)};
}

Wanted LayoutElement::Wants(Axis axis) const {
  const int i = static_cast<int>(axis);
  return {(*min)[i], (*preferred)[i], (*flexible)[i]};
}

void LayoutElement::Change(Setting<Vec2>& setting, Vec2 value) {
  setting = value;
  OnEnable();
}

void LayoutElement::SetIgnored(bool value) {
  ignored = value;
  OnEnable();
}

void LayoutElement::OnEnable() {
  if (node.rect) MarkForLayout(*node.rect);
}

template ClassInfo& ClassInfo::Of<LayoutElement>();
