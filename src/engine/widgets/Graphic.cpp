#include "engine/widgets/Graphic.h"

Graphic::Graphic() : rect(node.GetOrAdd<::Rect>()) { rect.graphic = this; }

Graphic::~Graphic() {
  if (node.rect && node.rect->graphic == this) node.rect->graphic = nullptr;
}

void Graphic::SetColor(const ::Color& value) {
  if (*color == value) return;
  color = value;
  MarkVertices();
}

void Graphic::SetMaterial(std::shared_ptr<::Material> value) {
  material = std::move(value);
  MarkMaterial();
}

const Quads& Graphic::Shown(float pixelsPerUnit) {
  if (!std::exchange(stale, false) && quads.pixelsPerUnit == pixelsPerUnit) return quads;
  quads.Clear();
  quads.pixelsPerUnit = pixelsPerUnit;
  Fill(quads);
  for (MeshEffect* effect : node.GetAll<MeshEffect>()) {
    if (effect->IsActive()) effect->Change(quads);
  }
  return quads;
}

void MeshEffect::MarkVertices() {
  for (Graphic* graphic : node.GetAll<Graphic>()) graphic->MarkVertices();
}
