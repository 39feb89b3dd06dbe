#include "engine/widgets/Slider.h"

#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

static Class<Slider> slider{"Slider"};
static Class<Scrollbar> scrollbar{"Scrollbar"};

// Where along a bar a pointer is, 0 to 1.
static Vec2 PlaceOn(const Rect& rect, const PointerEvent& event) {
  const auto at = ScreenToLocal(rect, event.position, event.pressCamera);
  if (!at) return {};
  const Area area = rect.Area();
  return {Clamp01((at->x - area.x) / std::max(area.width, 0.001f)),
          Clamp01((at->y - area.y) / std::max(area.height, 0.001f))};
}

void Slider::SetMin(float wanted) {
  min = wanted;
  SetValue(value);
  ShowValue();
}
void Slider::SetMax(float wanted) {
  max = wanted;
  SetValue(value);
  ShowValue();
}
void Slider::SetWhole(bool wanted) {
  whole = wanted;
  SetValue(value);
}

void Slider::SetValue(float wanted) {
  wanted = std::max(std::min(wanted, *max), *min);
  if (whole) wanted = std::nearbyint(wanted);
  if (*value == wanted || std::isnan(wanted)) return;
  value = wanted;
  ShowValue();
  onChange.Fire(wanted);
}

void Slider::ShowValue() {
  const float part = *max > *min ? Clamp01((*value - *min) / (*max - *min)) : 0;
  if (fill) fill->Rect().SetAnchors({0, fill->Rect().AnchorMin().y}, {part, fill->Rect().AnchorMax().y});
  if (handle) handle->Rect().SetAnchors({part, handle->Rect().AnchorMin().y}, {part, handle->Rect().AnchorMax().y});
}

void Slider::Follow(const PointerEvent& event) {
  if (TakesInput()) SetValue(*min + (*max - *min) * PlaceOn(*node.rect, event).x);
}
void Slider::OnDown(PointerEvent& event) {
  Selectable::OnDown(event);
  Follow(event);
}
void Slider::OnDrag(PointerEvent& event) { Follow(event); }

void Slider::Blank(Node& node) {
  BlankPanel(node, {Color::clear, BlankLook::Field.size});  // takes the pointer beside the thin track too
  Node& bar = MakeNode("bar", &node);                       // half a knob shorter at both ends
  bar.rect->Stretch();
  bar.rect->SetSizeDelta({-BlankLook::Knob.size.x, 0});
  for (const auto& [name, panel] : {std::pair{"track", BlankLook::Track}, {"fill", BlankLook::Filled}}) {
    Rect& rect = BlankPart(bar, name, panel).Rect();
    rect.SetAnchors({0, 0.5f}, {1, 0.5f});
    rect.SetSizeDelta({0, 16});
  }
  Rect& handle = BlankPart(bar, "handle", BlankLook::Knob).Rect();
  handle.SetAnchors({0, 0.5f}, {0, 0.5f});
}

void Scrollbar::SetSize(float wanted) {
  size = Clamp01(wanted);
  ShowValue();
}
void Scrollbar::SetVertical(bool wanted) {
  vertical = wanted;
  ShowValue();
}
void Scrollbar::SetValue(float wanted) {
  wanted = Clamp01(wanted);
  if (*value == wanted) return;
  value = wanted;
  ShowValue();
  onChange.Fire(wanted);
}

void Scrollbar::ShowValue() {
  if (!handle) return;
  const float from = (1 - *size) * *value, to = from + *size;
  if (vertical) {
    handle->Rect().SetAnchors({0, from}, {1, to});
  } else {
    handle->Rect().SetAnchors({from, 0}, {to, 1});
  }
}

void Scrollbar::Follow(const PointerEvent& event) {
  if (!TakesInput() || *size >= 1) return;
  const Vec2 at = PlaceOn(*node.rect, event);
  SetValue(((vertical ? at.y : at.x) - *size / 2) / (1 - *size));
}
void Scrollbar::OnDown(PointerEvent& event) {
  Selectable::OnDown(event);
  Follow(event);
}
void Scrollbar::OnDrag(PointerEvent& event) { Follow(event); }

void Scrollbar::Blank(Node& node) {
  BlankPanel(node, BlankLook::Track);
  BlankPart(node, "handle", BlankLook::Handle);
}

template ClassInfo& ClassInfo::Of<Scrollbar>();
template ClassInfo& ClassInfo::Of<Slider>();
