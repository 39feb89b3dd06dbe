#include "ui/kit/FlowLayout.h"

#include "engine/text/Text.h"

static Class<FlowLayout> flowLayoutEntry{"FlowLayout"};
static Class<FlowItem> flowItemEntry{"FlowItem"};

namespace {
float& OnAxis(Vec2& vector, Axis axis) { return vector[std::to_underlying(axis)]; }
float OnAxis(const Vec2& vector, Axis axis) { return vector[std::to_underlying(axis)]; }

Wanted WantedByContents(const Rect& rect, Axis axis) {
  if (const auto* label = dynamic_cast<const Text*>(rect.graphic)) {
    const float length = std::ceil(label->Wants(axis).preferred);
    return {axis == Axis::Vertical ? length : 0, length, 0};
  }
  const FlowLayout* flow = rect.controls > 0 ? rect.node.GetExact<FlowLayout>() : nullptr;
  return flow ? flow->Wants(axis) : Wanted{0, 0, 0};
}

Wanted WantedByItem(const FlowItem& item, Axis axis) {
  const Wanted said = item.Wants(axis);
  const Wanted own = said.preferred >= 0 ? said : WantedByContents(*item.node.rect, axis);
  const float min = std::max({said.min, own.min, 0.f});
  return {min, std::max(own.preferred, min), std::max(said.flexible, 0.f)};
}

bool HasFixedSize(const FlowItem& item, Axis axis) {
  const Wanted said = item.Wants(axis);
  return said.preferred >= 0 && said.preferred == said.min;
}

// A frame without a caption is nothing without its words.
bool ShowsFramed(const Node& frame) {
  if (frame.Children().empty()) return false;
  const Node& framed = *frame.Children().back();
  const auto* label = dynamic_cast<const Text*>(framed.rect->graphic);
  return framed.Active() && (!label || !label->GetText().empty() || frame.Find(".caption"));
}

void PlaceWithAllBelow(Rect& rect, Axis axis) {
  if (FlowLayout* flow = rect.node.GetExact<FlowLayout>()) flow->Place(axis);
  for (Node* child : rect.node.Children()) {
    if (child->rect) PlaceWithAllBelow(*child->rect, axis);
  }
}
}

Vec2 FlowLayout::NaturalSize(const Rect& rect) {
  const FlowItem* item = rect.node.GetExact<FlowItem>();
  if (!item) return rect.Size();
  return {WantedByItem(*item, Axis::Horizontal).preferred, WantedByItem(*item, Axis::Vertical).preferred};
}

void FlowLayout::LayOut(Rect& rect) {
  PlaceWithAllBelow(rect, Axis::Horizontal);
  PlaceWithAllBelow(rect, Axis::Vertical);
}

float FlowLayout::Inside(Axis axis) const {
  return OnAxis(node.rect->Size(), axis) - Padding().Before(axis) - Padding().After(axis);
}

std::vector<FlowLayout::Child> FlowLayout::Children(Axis axis) const {
  std::vector<Child> children;
  children.reserve(node.Children().size());
  const bool holds = way == Way::Held;
  for (const Node* child : node.Children()) {
    if (!child->rect || !(holds || child->Active())) continue;
    if (const FlowItem* item = child->GetExact<FlowItem>()) {
      if (item->Ignored() || (item->isFrame && !holds && !ShowsFramed(*child))) continue;
      children.push_back({child->rect, WantedByItem(*item, axis), !HasFixedSize(*item, axis), item->hugs});
    } else if (const auto* element = child->Get<LayoutElement>(); takesAll && !(element && element->Ignored())) {
      const float own = OnAxis(child->rect->Size(), axis);
      const Wanted said = element || child->rect->controls > 0 ? SizeWanted(*child->rect, axis) : Wanted{};
      children.push_back({child->rect, said.preferred > 0 ? said : Wanted{own, own, 0}, false, false});
    }
  }
  return children;
}

bool FlowLayout::IsFull() const {
  if (!wraps || way != Way::Row) return false;
  float least = -gap;
  for (const Child& child : Children(Axis::Horizontal)) least += child.wants.min + gap;
  return least > Inside(Axis::Horizontal) + 1;
}

Wanted FlowLayout::Wants(Axis axis) const {
  if (way == Way::Grid || (axis == Axis::Vertical && IsFull())) return GridWants(axis);
  Wanted all{0, 0, 0};
  float between = 0;
  for (const Child& child : way == Way::Free ? std::vector<Child>() : Children(axis)) {
    if (!IsAlong(axis)) {
      all = {std::max(all.min, child.wants.min), std::max(all.preferred, child.wants.preferred), 0};
    } else if (child.wants.preferred > 0 || child.wants.flexible > 0) {
      const float min = wraps ? std::max(all.min, child.wants.min) : all.min + between + child.wants.min;
      all = {min, all.preferred + between + child.wants.preferred, 0};
      between = gap;
    }
  }
  const float around = Padding().Before(axis) + Padding().After(axis);
  return {all.min + around, all.preferred + around, 0};
}

void FlowLayout::Place(Axis axis) {
  if (axis == Axis::Horizontal) FollowFramed();
  if (way == Way::Held) return;  // its child stretches with it, and stays where code has moved it
  FitFloating(axis);
  if (way == Way::Free) return;
  if (way == Way::Grid || IsFull()) {
    PlaceGrid(axis);
  } else if (IsAlong(axis)) {
    PlaceAlong(axis);
  } else {
    PlaceAcross(axis);
  }
}

void FlowLayout::FollowFramed() {
  const FlowItem* item = node.GetExact<FlowItem>();
  if (!item || !item->isFrame) return;
  const bool shows = ShowsFramed(node);
  if (node.rect->graphic) node.rect->graphic->SetEnabled(shows);
  for (const Node* child : node.Children()) {
    if (child != node.Children().back() && child->rect->graphic) child->rect->graphic->SetEnabled(shows);
  }
}

void FlowLayout::FitFloating(Axis axis) {
  for (const Node* child : node.Children()) {
    const FlowItem* item = child->GetExact<FlowItem>();
    if (!item || !(item->floats || (way == Way::Free && !item->Ignored())) || HasFixedSize(*item, axis)) continue;
    Rect& rect = *child->rect;
    if (OnAxis(rect.AnchorMin(), axis) != OnAxis(rect.AnchorMax(), axis)) continue;
    Vec2 size = rect.SizeDelta();
    OnAxis(size, axis) = WantedByItem(*item, axis).preferred;
    if (OnAxis(size, axis) > 0) rect.SetSizeDelta(size);
  }
}

void FlowLayout::PlaceAcross(Axis axis) {
  const float inside = Inside(axis);
  for (const auto& [rect, wants, stretches, hugs] : Children(axis)) {
    const bool keepsLeft = hugs && !centers && axis == Axis::Horizontal && way == Way::Column;
    const bool isLabel = way != Way::Row && dynamic_cast<const Text*>(rect->graphic);
    const bool fills = stretches && !hugs && (!centers || wants.flexible > 0 || isLabel);
    const float length = fills ? inside : std::max(std::min(wants.preferred, inside), wants.min);
    Put(*rect, axis, std::round(Padding().Before(axis) + (keepsLeft ? 0 : (inside - length) / 2)), length);
  }
}

// What is too long is squeezed towards its least size. Those that grow get equal shares, but no less than their least.
void FlowLayout::PlaceAlong(Axis axis) {
  std::vector<Child> children = Children(axis);
  const auto takesRoom = [](const Child& child) { return child.wants.preferred > 0 || child.wants.flexible > 0; };
  const float inside = Inside(axis);
  float left = inside + gap, slack = 0, weights = 0, least = 0;
  for (const auto& [rect, wants, stretches, hugs] : children | std::views::filter(takesRoom)) {
    left -= gap + (wants.flexible > 0 ? 0 : wants.preferred);
    slack += wants.flexible > 0 ? 0 : wants.preferred - wants.min;
    least += wants.flexible > 0 ? wants.min : 0;
    weights += wants.flexible;
  }
  const float squeeze = left < least && slack > 0 ? std::min((least - left) / slack, 1.f) : 0;
  float at = Rest(axis, weights > 0 || left < 0 ? inside : inside - left);

  for (bool again = true; std::exchange(again, false);) {
    for (Child& child : children) {
      Wanted& wants = child.wants;
      if (wants.flexible <= 0 || wants.min * weights <= left * wants.flexible) continue;
      left -= wants.min;
      weights -= wants.flexible;
      wants = {wants.min, wants.min, 0};
      again = true;
    }
  }
  for (const Child& child : children) {
    const auto& [min, preferred, flexible] = child.wants;
    const float length = flexible > 0 ? left * flexible / weights : preferred - (preferred - min) * squeeze;
    Put(*child.rect, axis, std::round(at), std::round(at + length) - std::round(at));
    if (length > 0) at += length + gap;
  }
}

FlowLayout::Cells FlowLayout::GridCells(const std::vector<Child>& children) const {
  float widest = 1;
  for (const Child& child : children) widest = std::max(widest, child.wants.preferred);
  const float room = Inside(Axis::Horizontal) + gap;
  const float count = columns > 0 ? static_cast<float>(*columns) : std::max(std::floor(room / (widest + gap)), 1.f);
  const bool spreads = columns > 0 || (!centers && std::ranges::any_of(children, &Child::stretches));
  return {static_cast<size_t>(count), spreads ? std::floor(room / count - gap) : widest};
}

std::vector<float> FlowLayout::GridRows(const std::vector<Child>& children, size_t count) const {
  std::vector<float> heights((children.size() + count - 1) / count);
  for (size_t i = 0; i < children.size(); ++i) {
    heights[i / count] = std::max(heights[i / count], children[i].wants.preferred);
  }
  return heights;
}

Wanted FlowLayout::GridWants(Axis axis) const {
  const auto across = Children(Axis::Horizontal);
  const float around = Padding().Before(axis) + Padding().After(axis);
  if (across.empty()) return {around, around, 0};
  if (axis == Axis::Vertical) {
    float height = around - gap;
    for (const float row : GridRows(Children(axis), GridCells(across).count)) height += row + gap;
    return {height, height, 0};
  }
  Wanted cell{0, 0, 0};
  for (const Child& child : across) {
    cell = {std::max(cell.min, child.wants.min), std::max(cell.preferred, child.wants.preferred), 0};
  }
  const auto row = [&](float width, size_t count) { return around + static_cast<float>(count) * (width + gap) - gap; };
  if (columns > 0) return {row(cell.min, *columns), row(cell.preferred, *columns), 0};
  return {row(cell.preferred, 1), row(cell.preferred, across.size()), 0};
}

void FlowLayout::PlaceGrid(Axis axis) {
  const auto [count, width] = GridCells(Children(Axis::Horizontal));
  const auto children = Children(axis);
  const auto heights = axis == Axis::Vertical ? GridRows(children, count) : std::vector<float>();
  float at = 0;
  for (size_t i = 0; i < children.size(); ++i) {
    if (axis == Axis::Horizontal && i % count == 0) {
      at = Rest(axis, static_cast<float>(std::min(count, children.size() - i)) * (width + gap) - gap);
    } else if (i == 0) {
      at = Rest(axis,
                std::accumulate(heights.begin(), heights.end(), 0.f) + gap * static_cast<float>(heights.size() - 1));
    }
    const float cell = axis == Axis::Horizontal ? width : heights[i / count];
    const float length = children[i].stretches ? cell : children[i].wants.preferred;
    Put(*children[i].rect, axis, std::round(at + (cell - length) / 2), length);
    if (axis == Axis::Horizontal || i % count == count - 1) at += cell + gap;
  }
}
