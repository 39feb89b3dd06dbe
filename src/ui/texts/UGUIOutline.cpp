#include "ui/texts/UGUIOutline.h"

static Class<UGUIOutline> uGUIOutlineEntry{"UGUIOutline"};

void UGUIOutline::Change(Quads& quads) {
  static constexpr Vec2 ways[] = {{1, 1}, {1, -1}, {-1, 1}, {-1, -1}, {0, -1}, {0, 1}, {-1, 0}, {1, 0}};
  const std::span<const Vec2> all = ways, used = highQualityOutline ? all : diagonal ? all.first(4) : all.last(4);
  const size_t count = quads.Size();
  quads.Reserve(count * (used.size() + 1));
  for (const Vec2& way : used) ApplyShadow(quads, count, way * EffectDistance());
}

template ClassInfo& ClassInfo::Of<UGUIOutline>();
