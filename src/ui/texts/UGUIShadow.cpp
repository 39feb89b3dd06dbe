#include "ui/texts/UGUIShadow.h"

static Class<UGUIShadow> uGUIShadowEntry{"UGUIShadow"};

void UGUIShadow::SetEffectColor(const Color& value) {
  effectColor = value;
  MarkVertices();
}

void UGUIShadow::Change(Quads& quads) { ApplyShadow(quads, quads.Size(), effectDistance); }

void UGUIShadow::ApplyShadow(Quads& quads, size_t count, Vec2 offset) const {
  const Color32 color(*effectColor);
  const size_t end = quads.Size();
  quads.Reserve(end + count);
  for (size_t i = end - count; i < end; ++i) {
    quads.Add(quads[i]);
    for (Vertex& corner : quads[i].corners) {
      corner.position += offset;
      corner.color = {color.r, color.g, color.b, useGraphicAlpha ? corner.color.a * color.a / 255 : color.a};
    }
  }
}

template ClassInfo& ClassInfo::Of<UGUIShadow>();
