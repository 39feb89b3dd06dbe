#include "engine/widgets/BlankLayout.h"

#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"

static Class<BlankLayout> blankLayoutEntry{"BlankLayout"};
static Class<BlankBackdrop> backdrop{"BlankBackdrop"};

namespace {
constexpr float gap = 12, margin = 24, widest = 760;
constexpr Vec2 pictureSize{72, 72};

std::vector<const BlankLayout*> tops;  // the active ones that no other one places

// In the order in which they stand; each kind begins a row.
enum class Kind { Titles, Bars, Choices, Texts, Pictures, Fields, Groups, Buttons, Nothing };

Kind KindOf(const Node& node) {
  if (const auto* inner = node.Get<BlankLayout>(); inner && inner->isBar) return Kind::Bars;
  if (node.Get<Toggle>()) return Kind::Choices;
  if (node.Get<Button>()) return Kind::Buttons;
  if (node.Get<Slider>() || node.Get<InputField>() || node.Get<Dropdown>()) return Kind::Fields;
  if (const Text* text = node.Get<Text>()) return text->Size() >= BlankLook::TitleSize ? Kind::Titles : Kind::Texts;
  if (!node.Children().empty()) return Kind::Groups;
  return node.rect->graphic ? Kind::Pictures : Kind::Nothing;
}

// As wide as the text, in steps, so that a running number pushes nobody about.
Vec2 TextSize(const Text& text, float width) {
  constexpr float step = 24;
  const float wanted = text.PreferredWidth();
  if (wanted <= 0) return {};
  const float across = std::min(std::ceil((wanted + 1) / step) * step, width),
              line = 1.2f * text.Size() * text.LineSpacing();
  const auto breaks = static_cast<float>(std::ranges::count(text.Characters(), U'\n'));
  return {across, line * (std::ceil(wanted / width) + breaks)};
}
}

void BlankLayout::Adopt(Node& parent) {
  if (!parent.rect || !parent.Children().empty() || parent.Get<LayoutGroup>()) return;
  parent.Add<BlankLayout>();
}

bool BlankLayout::Places(const Node& part) { return part.Parent() && part.Parent()->Get<BlankLayout>(); }
bool BlankLayout::IsTop() const { return !Places(node); }

Area BlankLayout::OnScreen(const Area& area) const {
  const Vec2 min = node.ToWorld({area.x, area.y, 0}).XY(), max = node.ToWorld({area.Max().x, area.Max().y, 0}).XY();
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

// From the upper left corner: in the middle, or beside what other blank pages show where there is room for both.
Vec2 BlankLayout::FreePlace(Vec2 size) const {
  static constexpr Vec2 places[] = {{0.5f, 0.5f}, {0, 0},    {1, 0},    {0, 1},   {1, 1},
                                    {0.5f, 0},    {0.5f, 1}, {0, 0.5f}, {1, 0.5f}};
  const Vec2 around{2 * margin, 2 * margin}, room = node.rect->Size() - size - around;
  const Area own = node.rect->Area();
  for (const Vec2& place : places) {
    const Vec2 from = room * place;
    const Area area = OnScreen(
        {own.x + from.x, own.y + own.height - from.y - size.y - around.y, size.x + around.x, size.y + around.y});
    const auto covers = [&](const BlankLayout* other) {
      // One that was made before its parent was arranged may stand in the list and be placed all the same.
      if (other == this || !other->IsTop() || other->used.width <= 0) return false;
      const Area taken = other->OnScreen(other->used);
      return taken.x < area.Max().x && area.x < taken.Max().x && taken.y < area.Max().y && area.y < taken.Max().y;
    };
    if (std::ranges::none_of(tops, covers)) return from + around / 2;
  }
  return (room + around) / 2;
}

void BlankLayout::OnEnable() {
  LayoutGroup::OnEnable();
  if (IsTop()) tops.push_back(this);
}
void BlankLayout::OnDisable() {
  LayoutGroup::OnDisable();
  std::erase(tops, this);
}

Vec2 BlankLayout::SizeOf(const Rect& part, float width, float scale) const {
  switch (KindOf(part.node)) {
    case Kind::Choices: return BlankLook::Choice.size * scale;
    case Kind::Buttons: return BlankLook::Accent.size * scale;
    case Kind::Fields: return BlankLook::Field.size * scale;
    case Kind::Pictures: return pictureSize * scale;
    case Kind::Titles:
    case Kind::Texts: return TextSize(*part.node.Get<Text>(), width / scale) * scale;
    case Kind::Bars:
    case Kind::Groups: {
      const auto* inner = part.node.Get<BlankLayout>();
      return inner ? inner->Arrange(width, scale).size : part.Size();
    }
    case Kind::Nothing: break;
  }
  return {};
}

BlankLayout::Arranged BlankLayout::Arrange(float width, float scale) const {
  std::vector<std::pair<Kind, Rect*>> parts;
  for (Rect* member : Members()) parts.emplace_back(KindOf(member->node), member);
  std::ranges::stable_sort(parts, {}, &std::pair<Kind, Rect*>::first);

  Arranged arranged;
  Vec2 at;
  float rowHeight = 0;
  Kind last = Kind::Nothing;
  const float space = gap * scale;
  for (const auto& [kind, rect] : parts) {
    const Vec2 size = SizeOf(*rect, width, scale);
    if (size.x > 0 && at.x > 0 && (kind != last || at.x + size.x > width + 0.01f)) {
      at = {0, at.y + rowHeight + space};
      rowHeight = 0;
    }
    arranged.items.push_back({rect, size, at});
    if (size.x <= 0) continue;
    last = kind;
    rowHeight = std::max(rowHeight, size.y);
    arranged.size = {std::max(arranged.size.x, at.x + size.x), at.y + rowHeight};
    at.x += size.x + space;
  }
  return arranged;
}

Wanted BlankLayout::Wants(Axis axis) const {
  const Vec2 size = Arrange(axis == Axis::Horizontal ? widest : node.rect->Size().x, 1).size;
  return {-1, size[static_cast<int>(axis)], -1};
}

void BlankLayout::Place(Axis axis) {
  if (axis == Axis::Horizontal) return;  // widths and heights depend on each other: all is done at once
  // What a page fills with copies arranges them too.
  for (Rect* member : Members()) {
    if (member->node.Components().size() == 1) member->node.Add<BlankLayout>();
  }
  const Vec2 whole = node.rect->Size();
  Arranged arranged;
  Vec2 from;
  if (IsTop()) {
    const Vec2 room = whole - Vec2{margin, margin} * 2;
    scale = 1;
    for (float width = std::min(widest, room.x);; scale *= 0.85f, width = room.x) {
      arranged = Arrange(width, scale);
      if (arranged.size.y <= room.y || scale < 0.2f) break;
    }
    from = FreePlace(arranged.size);
  } else {
    scale = node.Parent()->Get<BlankLayout>()->scale;
    arranged = Arrange(whole.x, scale);
  }
  for (const Item& item : arranged.items) {
    Put(*item.rect, Axis::Horizontal, from.x + item.at.x, item.size.x);
    Put(*item.rect, Axis::Vertical, from.y + item.at.y, item.size.y);
  }
  const Area area = node.rect->Area();
  used = {area.x + from.x, area.y + area.height - from.y - arranged.size.y, arranged.size.x, arranged.size.y};
  if (Graphic* graphic = node.rect->graphic) graphic->MarkVertices();
}

BlankBackdrop::BlankBackdrop() { SetTakesPointer(false); }

void BlankBackdrop::Fill(Quads& quads) {
  const auto* layout = node.Get<BlankLayout>();
  if (!layout || layout->Used().width <= 0 || BlankLayout::Places(node)) return;
  const Area& used = layout->Used();
  const auto add = [&](const BlankLook::Panel& panel, float beyond, float lower) {
    const Area area{used.x - beyond, used.y - beyond - lower, used.width + 2 * beyond, used.height + 2 * beyond};
    FillSliced(*BlankSprite(panel.shape), area, Color32(panel.color), quads);
  };
  add(BlankLook::PageShadow, margin + 12, 4);
  add(BlankLook::Page, margin, 0);
}

template ClassInfo& ClassInfo::Of<BlankBackdrop>();
template ClassInfo& ClassInfo::Of<BlankLayout>();
