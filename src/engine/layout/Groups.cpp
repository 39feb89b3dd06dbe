#include "engine/layout/Groups.h"

#include "engine/layout/Rebuild.h"
#include "engine/templates/Class.h"

static Class<RowLayout> row{"RowLayout"};
static Class<ColumnLayout> column{"ColumnLayout"};
static Class<GridLayout> grid{"GridLayout"};
static Class<SizeFitter> fitter{"SizeFitter"};

static float Along(Vec2 v, Axis axis) { return v[static_cast<int>(axis)]; }

LayoutGroup::LayoutGroup() { ++node.GetOrAdd<Rect>().controls; }
LayoutGroup::~LayoutGroup() {
  if (node.rect) --node.rect->controls;
}

void LayoutGroup::Mark() {
  if (node.rect) MarkForLayout(*node.rect);
}

std::vector<Rect*> LayoutGroup::Members() const {
  std::vector<Rect*> members;
  for (const Node* child : node.Children()) {
    if (!child->Active() || !child->rect) continue;
    const auto* element = child->Get<LayoutElement>();
    if (!element || !element->Enabled() || !element->Ignored()) members.push_back(child->rect);
  }
  return members;
}

float LayoutGroup::Rest(Axis axis, float used) const {
  const float inside = Along(node.rect->Size(), axis) - padding->Before(axis) - padding->After(axis);
  const int place = static_cast<int>(*alignment);
  const int step = axis == Axis::Horizontal ? place % 3 : place / 3;
  return padding->Before(axis) + (inside - used) * static_cast<float>(step) / 2;
}

void LayoutGroup::Put(Rect& child, Axis axis, float from, std::optional<float> size) {
  const int i = static_cast<int>(axis);
  Vec2 min = child.AnchorMin(), max = child.AnchorMax(), delta = child.SizeDelta(), at = child.Anchored();
  const float length = size.value_or(child.Size()[i]);
  min[i] = max[i] = axis == Axis::Horizontal ? 0.f : 1.f;
  delta[i] = length;
  at[i] = axis == Axis::Horizontal ? from + length * child.Pivot().x : -from - length * (1 - child.Pivot().y);
  child.SetAnchors(min, max);
  child.SetSizeDelta(delta);
  child.SetAnchored(at);
}

Wanted LineLayout::Of(const Rect& child, Axis axis) const {
  if (Controls(axis)) return SizeWanted(child, axis);
  const float size = Along(child.Size(), axis);
  return {size, size, 0};
}

Wanted LineLayout::Wants(Axis axis) const {
  const auto members = Members();
  Wanted all{0, 0, 0};
  for (const Rect* child : members) {
    const Wanted each = Of(*child, axis);
    if (axis == along) {
      all = {all.min + each.min, all.preferred + each.preferred, all.flexible + each.flexible};
    } else {
      all = {std::max(all.min, each.min), std::max(all.preferred, each.preferred),
             std::max(all.flexible, each.flexible)};
    }
  }
  float around = Padding().Before(axis) + Padding().After(axis);
  if (axis == along && !members.empty()) around += spacing * static_cast<float>(members.size() - 1);
  return {all.min + around, all.preferred + around, all.flexible};
}

void LineLayout::Place(Axis axis) {
  const float around = Padding().Before(axis) + Padding().After(axis);
  const float inside = Along(node.rect->Size(), axis) - around;
  if (axis != along) {
    for (Rect* child : Members()) {
      const Wanted wants = Of(*child, axis);
      const float length = Controls(axis) ? (wants.flexible > 0 ? std::max(inside, wants.min)
                                                                : std::clamp(inside, wants.min, wants.preferred))
                                          : wants.preferred;
      Put(*child, axis, Rest(axis, length), length);
    }
    return;
  }
  const Wanted all = Wants(axis);
  const float space = inside + around;
  const float growth = all.preferred > all.min ? Clamp01((space - all.min) / (all.preferred - all.min)) : 0;
  const float share = all.flexible > 0 ? std::max(space - all.preferred, 0.f) / all.flexible : 0;
  const float used = std::max(all.min + (all.preferred - all.min) * growth + share * all.flexible - around, 0.f);
  float at = Rest(axis, std::min(used, inside));  // what is too long begins at the padding
  for (Rect* child : Members()) {
    const Wanted wants = Of(*child, axis);
    const float length = wants.min + (wants.preferred - wants.min) * growth + wants.flexible * share;
    Put(*child, axis, at, length);
    at += length + spacing;
  }
}

int GridLayout::Columns(int members) const {
  if (constraint == Constraint::Columns) return std::max(*count, 1);
  if (constraint == Constraint::Rows) return std::max((members + *count - 1) / std::max(*count, 1), 1);
  const float inside = node.rect->Size().x - Padding().left - Padding().right;
  return std::max(static_cast<int>((inside + spacing->x + 0.001f) / std::max(cellSize->x + spacing->x, 0.001f)), 1);
}

Wanted GridLayout::Wants(Axis axis) const {
  const int members = static_cast<int>(Members().size());
  int columns = Columns(members), least = columns;
  if (constraint == Constraint::Flexible && axis == Axis::Horizontal) {
    least = 1;
    columns = static_cast<int>(std::ceil(std::sqrt(members)));
  }
  const int rows = (members + columns - 1) / columns;
  const auto length = [&](int cells) {
    const float gap = Along(*spacing, axis);
    return Padding().Before(axis) + Padding().After(axis) +
           std::max((Along(*cellSize, axis) + gap) * static_cast<float>(cells) - gap, 0.f);
  };
  if (axis == Axis::Vertical) return {length(rows), length(rows), -1};
  return {length(std::min(least, members)), length(std::min(columns, std::max(members, 0))), -1};
}

void GridLayout::Place(Axis axis) {
  const auto members = Members();
  const int columns = Columns(static_cast<int>(members.size()));
  const bool downwards = columnsFirst && constraint == Constraint::Rows;
  const int rows = downwards ? std::max(*count, 1) : (static_cast<int>(members.size()) + columns - 1) / columns;
  const int cells = axis == Axis::Horizontal ? std::min(columns, static_cast<int>(members.size())) : rows;
  const float size = Along(*cellSize, axis), step = size + Along(*spacing, axis);
  const float first = Rest(axis, std::max(step * static_cast<float>(cells) - Along(*spacing, axis), 0.f));
  for (size_t i = 0; i < members.size(); ++i) {
    const int index = static_cast<int>(i);
    const int column = downwards ? index / rows : index % columns, row = downwards ? index % rows : index / columns;
    Put(*members[i], axis, first + step * static_cast<float>(axis == Axis::Horizontal ? column : row), size);
  }
}

SizeFitter::SizeFitter() { ++node.GetOrAdd<Rect>().controls; }
SizeFitter::~SizeFitter() {
  if (node.rect) --node.rect->controls;
}

void SizeFitter::SetHorizontal(Fit value) {
  horizontal = value;
  OnEnable();
}
void SizeFitter::SetVertical(Fit value) {
  vertical = value;
  OnEnable();
}
void SizeFitter::OnEnable() { MarkForLayout(*node.rect); }

void SizeFitter::Place(Axis axis) {
  if ((axis == Axis::Horizontal ? *horizontal : *vertical) == Fit::Free) return;
  Rect& rect = *node.rect;
  Vec2 size = rect.Size();
  size[static_cast<int>(axis)] = PreferredSize(rect, axis);
  rect.SetSize(size);
}

template ClassInfo& ClassInfo::Of<ColumnLayout>();
template ClassInfo& ClassInfo::Of<GridLayout>();
template ClassInfo& ClassInfo::Of<RowLayout>();
template ClassInfo& ClassInfo::Of<SizeFitter>();
