#include "engine/layout/Rect.h"

#include "base/Log.h"
#include "engine/layout/Rebuild.h"
#include "engine/templates/Class.h"

static Class<Rect> rectEntry{"Rect"};

Rect::Rect() {
  node.rect = this;
  Place();
}

Rect::~Rect() {
  if (node.rect == this) node.rect = nullptr;
}

// Its components hear that the rectangle's corners, as seen from its pivot, are others.
static void TellChanged(const Node& node) {
  for (const Handle<Component> component :
       std::vector<Handle<Component>>(node.Components().begin(), node.Components().end())) {
    if (!component || !component->Class().Overrides(Call::OnRectChanged) || !component->IsActive()) continue;
    Guarded(component->Class().name, [&] { component->OnRectChanged(); });
  }
}

Vec2 Rect::ParentSize() const {
  const Node* parent = node.Parent();
  return parent && parent->rect ? parent->rect->size : Vec2{};
}

Vec2 Rect::Reference() const {
  const Node* parent = node.Parent();
  if (!parent || !parent->rect) return {};
  const Rect& outer = *parent->rect;
  return outer.size * (*anchorMin + (*anchorMax - *anchorMin) * *pivot - *outer.pivot);
}

void Rect::Change(Setting<Vec2>& setting, Vec2 value) {
  if (*setting == value) return;
  const bool pivotMoved = &setting == &pivot;
  const Vec2 before = size;
  setting = value;
  Place(pivotMoved);  // children are seen from the pivot
  if (pivotMoved && size == before) TellChanged(node);
}

void Rect::Place(bool below) {
  const Vec2 before = size;
  size = ParentSize() * (*anchorMax - *anchorMin) + *sizeDelta;
  const Vec2 at = Reference() + *anchored;
  if (node.localPosition.XY() != at) {
    node.localPosition = {at.x, at.y, node.localPosition.z};
    node.MarkMoved();
  }
  const bool resized = size != before;
  if (!resized && !below) return;
  for (size_t i = 0; i < node.children.size(); ++i) {
    if (Rect* inner = node.children[i]->rect) inner->Place(below);
  }
  if (!resized) return;
  MarkForLayout(*this);
  TellChanged(node);
}

void Rect::Moved() { anchored = node.localPosition.XY() - Reference(); }

Vec3 Rect::Anchored3D() const { return {anchored->x, anchored->y, node.LocalPosition().z}; }

void Rect::SetAnchored3D(const Vec3& value) {
  SetAnchored(value.XY());
  const Vec3& at = node.LocalPosition();
  node.SetLocalPosition({at.x, at.y, value.z});
}

void Rect::SetOffsetMin(Vec2 value) {
  const Vec2 change = value - OffsetMin();
  sizeDelta = *sizeDelta - change;
  anchored = *anchored + change * (Vec2::one - *pivot);
  Place();
}

void Rect::SetOffsetMax(Vec2 value) {
  const Vec2 change = value - OffsetMax();
  sizeDelta = *sizeDelta + change;
  anchored = *anchored + change * *pivot;
  Place();
}

void Rect::SetAnchors(Vec2 min, Vec2 max) {
  anchorMin = min;
  anchorMax = max;
  Place();
}

void Rect::Stretch() {
  anchorMin = Vec2::zero;
  anchorMax = Vec2::one;
  sizeDelta = anchored = Vec2::zero;
  Place(true);
  SetPivot(Vec2::one / 2);
}

void Rect::SetSize(Vec2 value) { SetSizeDelta(value - ParentSize() * (*anchorMax - *anchorMin)); }

std::array<Vec3, 4> Rect::Corners() const {
  const ::Area area = Area();
  const Vec2 min = area.Min(), max = area.Max();
  return {node.ToWorld({min.x, min.y, 0}), node.ToWorld({min.x, max.y, 0}), node.ToWorld({max.x, max.y, 0}),
          node.ToWorld({max.x, min.y, 0})};
}

// The node's axes are at right angles, so there is no need to invert its matrix.
Vec2 Rect::FromWorld(const Vec3& point) const {
  const Mat4& pose = node.ToWorldMatrix();
  const Vec3 way = point - pose.columns[3].XYZ(), x = pose.columns[0].XYZ(), y = pose.columns[1].XYZ();
  return {Dot(way, x) / std::max(SqrLength(x), 1e-12f), Dot(way, y) / std::max(SqrLength(y), 1e-12f)};
}

template ClassInfo& ClassInfo::Of<Rect>();
