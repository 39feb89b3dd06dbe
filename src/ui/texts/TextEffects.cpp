#include "ui/texts/TextEffects.h"

#include "base/Log.h"
#include "base/Text.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"

static Class<VerticalTextVariety> textEffectsVertical{"VerticalTextVariety"};
static Class<TextSpacing> spacing{"TextSpacing"};
static Class<Gradient> gradient{"Gradient"};

namespace {
// Calls `visit(quad, line, place)` for all that is drawn of a text; blanks are not, but some effects give them a place.
template <class F>
void EachLetter(const Text& text, Quads& quads, bool blanksHavePlaces, F&& visit) {
  size_t quad = 0;
  const auto& lines = text.Lines();
  for (size_t line = 0; line < lines.size(); ++line) {
    int place = 0;
    for (int i = lines[line].first; i < lines[line].end; ++i) {
      const bool isBlank = text::IsBlank(text.Characters()[i]);
      if (!isBlank && quad < quads.Size()) visit(quads[quad++], lines[line], static_cast<int>(line), place);
      if (!isBlank || blanksHavePlaces) ++place;
    }
  }
}

void Move(Quad& quad, Vec2 by) {
  for (Vertex& corner : quad.corners) corner.position += by;
}

Color32 Mix(const Color32& from, const Color32& to, float t) {
  const auto mix = [t](uint8_t a, uint8_t b) {
    return static_cast<uint8_t>(static_cast<float>(a) + (static_cast<float>(b) - static_cast<float>(a)) * t);
  };
  return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}
}

void VerticalTextVariety::SetText(std::string_view value) {
  if (lineCount < 1) return text->SetText(std::string(value));
  std::vector<std::string_view> columns;
  for (auto rest = value; !rest.empty();) {
    const auto column = text::Cut(rest, 0, *lineCount);
    columns.push_back(column);
    rest.remove_prefix(column.size());
  }
  text->SetText(text::Join(columns, "\n"));
}

void VerticalTextVariety::Change(Quads& quads) {
  const float size = text->Size(), half = std::floor(size / 2);
  const Vec2 first = text->Rect().SizeDelta() / 2 - Vec2(half, half);
  const float column = text->LineSpacing() * size * (arrangeType == ArrangeType::Left2Right ? 1 : -1);
  EachLetter(*text, quads, false, [&](Quad& quad, const TextLayout::Line&, int line, int place) {
    const Vec2 middle = (quad.corners[0].position + quad.corners[2].position) / 2;
    const Vec2 cell(static_cast<float>(line) * column, -static_cast<float>(place) * spacing * size);
    Move(quad, first + cell - middle);
  });
}

void TextSpacing::Change(Quads& quads) {
  const auto* text = node.Get<Text>();
  if (!text) return Log::Error("Missing Text component");
  EachLetter(*text, quads, true, [&](Quad& quad, const TextLayout::Line& line, int, int place) {
    const float added = static_cast<float>(line.end - line.first - 1) * textSpacing;
    Move(quad, {static_cast<float>(place) * textSpacing - (alignment == Alignment::center ? added / 2 : 0), 0});
  });
}

void Gradient::SetColor(const Color32& top, const Color32& bottom) {
  topColor = top;
  bottomColor = bottom;
  MarkVertices();
}

void Gradient::Change(Quads& quads) {
  float lowest = std::numeric_limits<float>::max(), highest = std::numeric_limits<float>::lowest();
  for (const Quad& quad : quads) {
    for (const Vertex& corner : quad.corners) {
      lowest = std::min(lowest, corner.position.y);
      highest = std::max(highest, corner.position.y);
    }
  }
  for (Quad& quad : quads) {
    for (Vertex& corner : quad.corners) {
      const float height = highest > lowest ? (corner.position.y - lowest) / (highest - lowest) : 1;
      corner.color = Mix(*bottomColor, *topColor, height);
    }
  }
}

template ClassInfo& ClassInfo::Of<Gradient>();
template ClassInfo& ClassInfo::Of<TextSpacing>();
template ClassInfo& ClassInfo::Of<VerticalTextVariety>();
