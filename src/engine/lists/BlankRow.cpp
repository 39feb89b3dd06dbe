#include "engine/lists/BlankRow.h"

#include "engine/templates/Class.h"
#include "engine/templates/Outline.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLayout.h"
#include "engine/widgets/Selectable.h"

static Class<BlankRow> blankRowEntry{"BlankRow"};

static constexpr float lineHeight = 44, gap = 10;

float BlankRow::Dress(Node& row, float width) {
  for (BlankLayout* layout : row.GetAllBelow<BlankLayout>(true)) {
    Node& node = layout->node;
    DestroyNow(layout);
    node.Add<BlankRow>();
  }
  for (Text* text : row.GetAllBelow<Text>(true)) {
    if (!text->node.GetAbove<Selectable>()) text->SetAlignment(Alignment::MiddleLeft);
    text->SetBestFit(true);
  }
  const auto* layout = row.Get<BlankRow>();
  const size_t lines = layout ? std::max<size_t>(layout->Lines(width).size(), 1) : 1;
  return static_cast<float>(lines) * (lineHeight + gap) + gap;
}

std::optional<float> BlankRow::Become(Node& row, ClassInfo& rowClass, float width) {
  if (outlineKit.makeRow && outlineKit.makeRow(row, rowClass)) return {};
  const auto isRow = [&](const Component* component) { return &component->Class() == &rowClass; };
  if (std::ranges::any_of(row.Components(), isRow)) return {};
  const bool isBlank = row.Children().empty() && !row.rect->graphic;
  if (isBlank && rowClass.blank) rowClass.blank(row);
  Component& made = row.Add(rowClass);
  if (!isBlank) return {};
  BindFields(made);
  return Dress(row, width);
}

void BlankRow::SetSize(Node& row, Vec2 size) {
  row.rect->SetAnchors({0, 1}, {0, 1});
  row.rect->SetSize(size);
  auto& element = row.GetOrAdd<LayoutElement>();
  element.SetPreferred(size);
  element.SetFlexible({1, 0});
}

std::vector<std::vector<BlankRow::Part>> BlankRow::Lines(float width) const {
  std::vector<Part> parts;
  for (Rect* rect : Members()) {
    const Node& node = rect->node;
    if (node.Get<Selectable>()) {
      parts.push_back({rect, 2, 110, false});
    } else if (node.Get<Text>() || !node.Children().empty()) {
      parts.push_back({rect, 1, 120, true});
    } else if (rect->graphic) {
      parts.push_back({rect, 0, lineHeight, false});
    }
  }
  std::ranges::stable_sort(parts, {}, &Part::kind);
  std::vector<std::vector<Part>> lines;
  float at = width;
  for (const Part& part : parts) {
    if (lines.empty() || at + part.width + gap > width) {
      lines.emplace_back();
      at = gap;
    }
    lines.back().push_back(part);
    at += part.width + gap;
  }
  return lines;
}

void BlankRow::Place(Axis axis) {
  const Vec2 whole = node.rect->Size();
  const auto lines = Lines(whole.x);
  const float height = (whole.y - gap) / static_cast<float>(std::max<size_t>(lines.size(), 1)) - gap;
  float y = gap;
  for (const auto& line : lines) {
    float rest = whole.x - gap, growing = 0;
    for (const Part& part : line) {
      rest -= part.width + gap;
      growing += part.grows ? 1.f : 0.f;
    }
    float x = gap;
    for (const Part& part : line) {
      const float width = part.width + (part.grows ? std::max(rest, 0.f) / growing : 0);
      if (axis == Axis::Horizontal) {
        Put(*part.rect, axis, x, width);
      } else {
        Put(*part.rect, axis, y, std::max(height, 1.f));
      }
      x += width + gap;
    }
    y += height + gap;
  }
}

template ClassInfo& ClassInfo::Of<BlankRow>();
