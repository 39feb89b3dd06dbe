#include "engine/text/TextBox.h"

#include "base/Text.h"
#include "base/The.h"
#include "engine/bundles/FindAsset.h"
#include "engine/drawing/Surface.h"
#include "engine/text/SpriteSheet.h"
#include "engine/widgets/Image.h"

namespace {
constexpr float middleOfLetters = 0.37f;  // capitals and Chinese characters stand in the middle of their line

// Walks through the styles of a text, whose characters come in order.
class StyleWalk {
 public:
  explicit StyleWalk(const MarkedText& text) : stretches(text.stretches) {}
  const TextStyle& At(int character) {
    while (next < stretches.size() && stretches[next].first <= character) ++next;
    return stretches[next - 1].style;
  }

 private:
  const std::vector<MarkedText::Stretch>& stretches;
  size_t next = 1;
};

Color32 ColorOf(const TextStyle& style, const Color32& own) {
  if (!style.color) return own;
  return {style.color->r, style.color->g, style.color->b, style.color->a * own.a / 255};
}

// What texts show that have no pictures of their own.
struct UsualSprites {
  std::shared_ptr<const SpriteSheet> sheet = FindAsset<SpriteSheet>("Atlas/Currencies");
};

Area UvOf(const Sprite& sprite) {
  if (sprite.part.width <= 0) return {0, 0, 1, 1};
  const auto width = static_cast<float>(sprite.texture->width), height = static_cast<float>(sprite.texture->height);
  return {sprite.part.x / width, sprite.part.y / height, sprite.part.width / width, sprite.part.height / height};
}

void Underline(Vec2 from, float width, float size, const Color32& color, Quads& quads) {
  const float thickness = std::max(size / 16, 1 / quads.pixelsPerUnit);
  const Vec2 top = from - Vec2{0, size * 0.1f};
  quads.Add(top - Vec2{0, thickness}, top + Vec2{width, 0}, color);
}
}

std::span<const TextLayout::Line> TextBox::ShownLines() const {
  if (overflow) return layout.lines;
  const auto fits = [&](const TextLayout::Line& line) { return line.top + line.height <= area.height + 0.01f; };
  const auto end = std::ranges::partition_point(layout.lines, fits);
  return {layout.lines.begin(), std::max(end, layout.lines.begin() + 1)};
}

Vec2 TextBox::StartOf(const TextLayout::Line& line) const {
  const TextLayout::Line& last = ShownLines().back();
  const Vec2 free = area.Size() - Vec2{line.width, last.top + last.height};
  const float top = area.y + area.height - free.y * (1 - alignment.y) - line.top;
  return {area.x + free.x * alignment.x, top - line.height / 2 - line.size * middleOfLetters};
}

void TextBox::Fill(const Color32& color, Quads& quads) const {
  Letters& letters = Letters::Current();
  Quads besides;
  besides.pixelsPerUnit = quads.pixelsPerUnit;
  StyleWalk styles(text);
  auto extra = shaped.extras.begin();
  for (const TextLayout::Line& line : ShownLines()) {
    Vec2 pen = StartOf(line);
    for (int i = line.first; i < line.end; ++i) {
      const Letter& letter = shaped.letters[static_cast<size_t>(i)];
      const TextStyle& style = styles.At(i);
      const float letterSize = style.size > 0 ? style.size : size;
      const Color32 letterColor = ColorOf(style, color);
      const char32_t character = text.characters[static_cast<size_t>(i)];
      if (character == MarkedText::spriteMark) {
        DrawSprite(i, pen, letterSize, letterColor, quads);
      } else if (!text::IsBlank(character)) {
        letters.Draw(letter, pen, letterSize, style, letterColor, quads);
      }
      for (; extra != shaped.extras.end() && extra->character <= i; ++extra) {
        if (extra->character == i) letters.Draw(extra->letter, pen, letterSize, style, letterColor, besides);
      }
      if (style.underlined) Underline(pen, letter.width, letterSize, letterColor, besides);
      pen.x += letter.width;
    }
  }
  for (const Quad& quad : besides) quads.Add(quad);
}

// Where the sheet has none, a pale field keeps its place.
void TextBox::DrawSprite(int character, Vec2 pen, float letterSize, const Color32& color, Quads& quads) const {
  const Vec2 min = pen - Vec2{0, letterSize * (0.5f - middleOfLetters)}, max = min + Vec2{letterSize, letterSize};
  const auto found = std::ranges::lower_bound(text.sprites, character, {}, &MarkedText::Sprite::place);
  const auto number = found == text.sprites.end() || found->place != character ? -1 : found->number;
  const SpriteSheet* sheet = sprites ? sprites : The<UsualSprites>().sheet.get();
  const ::Sprite* sprite = sheet && number >= 0 && number < std::ssize(sheet->sprites)
                               ? sheet->sprites[static_cast<size_t>(number)].get()
                               : nullptr;
  if (sprite && sprite->texture) {
    const Area uv = UvOf(*sprite);
    quads.Add(min, max, {255, 255, 255, color.a}, sprite->texture, uv.Min(), uv.Max());
  } else {
    const Vec2 inset = Vec2::one * (letterSize * 0.1f);
    quads.Add(min + inset, max - inset, {color.r, color.g, color.b, color.a / 3});
  }
}

int TextBox::CharacterAt(Vec2 point) const {
  for (const TextLayout::Line& line : ShownLines()) {
    const Vec2 start = StartOf(line);
    const float middle = start.y + line.size * middleOfLetters;
    if (std::abs(point.y - middle) > line.height / 2) continue;
    float x = start.x;
    for (int i = line.first; i < line.end; ++i) {
      const float end = x + shaped.letters[static_cast<size_t>(i)].width;
      if (point.x >= x && point.x < end) return i;
      x = end;
    }
  }
  return -1;
}

Vec2 TextBox::PlaceOf(int character) const {
  const auto after = std::ranges::upper_bound(layout.lines, character, {}, &TextLayout::Line::first);
  const TextLayout::Line& line = after == layout.lines.begin() ? *after : *std::prev(after);
  Vec2 place = StartOf(line);
  for (int i = line.first; i < std::min(character, line.end); ++i)
    place.x += shaped.letters[static_cast<size_t>(i)].width;
  return place;
}
