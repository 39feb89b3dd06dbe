#include "engine/text/Fonts.h"

#include "base/Log.h"
#include "base/Text.h"
#include "engine/drawing/Quads.h"

namespace {
struct FontFile {
  const char *plain, *bold;
  int index = 0;  // in a file of several fonts
};
constexpr FontFile files[] = {
    {"opentype/noto/NotoSansCJK-Regular.ttc", "opentype/noto/NotoSansCJK-Bold.ttc", 2},
    {"truetype/tlwg/Loma.ttf", "truetype/tlwg/Loma-Bold.ttf"},
    {"truetype/dejavu/DejaVuSans.ttf", "truetype/dejavu/DejaVuSans-Bold.ttf"},
};
constexpr std::string_view folder = "/usr/share/fonts/";

constexpr size_t longestWord = 64, mostWords = 20'000;
constexpr float largestPicture = 256;  // pixels; what is larger is stretched

// Characters that neither change their neighbours nor lean on them.
bool StandsAlone(char32_t c) { return (c >= 0x2E80 && c < 0xFB00) || c == MarkedText::spriteMark; }
}

Fonts::Fonts() {
  for (const FontFile& file : files) {
    auto plain = Face::Open(fmt::format("{}{}", folder, file.plain), file.index);
    if (!plain) {
      Log::Warning("The font {} is missing", file.plain);
      continue;
    }
    faces.push_back(std::move(plain));
    faces.push_back(Face::Open(fmt::format("{}{}", folder, file.bold), file.index));
  }
}

ShapedText Fonts::Shape(const MarkedText& text, float size) {
  ShapedText shaped;
  shaped.letters.reserve(text.characters.size());
  text.EachStyle([&](int first, int end, const TextStyle& style) {
    const float scale = style.size > 0 ? style.size : size;
    const auto scaled = [scale](Letter letter) {
      letter.width *= scale;
      letter.shift = letter.shift * scale;
      return letter;
    };
    std::u32string_view rest = std::u32string_view(text.characters).substr(first, end - first);
    while (!rest.empty()) {
      if (StandsAlone(rest[0]) || text::IsBlank(rest[0])) {
        shaped.letters.push_back(scaled(LetterOf(rest[0], style.bold)));
        rest.remove_prefix(1);
        continue;
      }
      size_t length = 1;
      while (length < std::min(rest.size(), longestWord) && !StandsAlone(rest[length]) &&
             !text::IsBlank(rest[length])) {
        ++length;
      }
      const ShapedText& word = WordOf(rest.substr(0, length), style.bold);
      const int place = static_cast<int>(shaped.letters.size());
      for (const Letter& letter : word.letters) shaped.letters.push_back(scaled(letter));
      for (const auto& extra : word.extras) shaped.extras.push_back({place + extra.character, scaled(extra.letter)});
      rest.remove_prefix(length);
    }
  });
  return shaped;
}

const Letter& Fonts::LetterOf(char32_t character, bool bold) {
  const auto [found, isNew] = letters[bold].try_emplace(character);
  if (!isNew) return found->second;
  if (character == MarkedText::spriteMark) {
    found->second.width = 1;
  } else if (character >= ' ') {
    found->second = ShapeWord({&character, 1}, bold).letters[0];
    if (text::IsBlank(character)) found->second.face = -1;
  }
  return found->second;
}

const ShapedText& Fonts::WordOf(std::u32string_view word, bool bold) {
  Words& known = words[bold];
  if (const auto found = known.find(std::u32string(word)); found != known.end()) return found->second;
  if (known.size() >= mostWords) known.clear();
  return known[std::u32string(word)] = ShapeWord(word, bold);
}

// The first face that has all of the word; else each character finds its own.
ShapedText Fonts::ShapeWord(std::u32string_view word, bool bold) const {
  if (faces.empty()) return PlainLetters().Shape({std::u32string(word), {{}}, {}, {}}, 1);
  const int face = FaceFor(word, bold);
  if (face >= 0 || word.size() == 1) {
    const int used = std::max(face, 0);
    ShapedText shaped = faces[static_cast<size_t>(used)]->Shape(word);
    for (Letter& letter : shaped.letters) {
      if (letter.face >= 0) letter.face = static_cast<int16_t>(used);  // the others are in the picture before them
    }
    for (auto& extra : shaped.extras) extra.letter.face = static_cast<int16_t>(used);
    return shaped;
  }
  ShapedText all;
  for (const char32_t& character : word) all.letters.push_back(ShapeWord({&character, 1}, bold).letters[0]);
  return all;
}

int Fonts::FaceFor(std::u32string_view word, bool bold) const {
  for (size_t i = 0; i < faces.size(); i += 2) {
    const size_t face = bold && faces[i + 1] ? i + 1 : i;
    if (std::ranges::all_of(word, [&](char32_t c) { return faces[face]->GlyphOf(c) != 0; }))
      return static_cast<int>(face);
  }
  return -1;
}

void Fonts::Draw(const Letter& letter, Vec2 pen, float size, const TextStyle& style, const Color32& color,
                 Quads& quads) {
  if (letter.face < 0) {
    quads.Add(pen, pen, color);
    return;
  }
  const float scale = quads.pixelsPerUnit, pixels = std::clamp(size * scale, 1.f, largestPicture);
  const float unit = size / pixels;  // of one pixel of the picture
  const Vec2 at = (pen + letter.shift) / unit;
  const bool narrow = pixels < 24;
  const float left = std::floor(narrow ? at.x * 4 + 0.5f : 4 * std::floor(at.x + 0.5f)) / 4;
  const float whole = std::floor(left);
  const auto& glyph =
      cache.Find({faces[static_cast<size_t>(letter.face)].get(), letter.glyph, static_cast<uint16_t>(pixels * 4 + 0.5f),
                  static_cast<uint8_t>((left - whole) * 4), style.italic});
  const Vec2 min{whole + static_cast<float>(glyph.left),
                 std::floor(at.y + 0.5f) + static_cast<float>(glyph.top - glyph.height)};
  const Vec2 max = min + Vec2{static_cast<float>(glyph.width), static_cast<float>(glyph.height)};
  if (!glyph.surface) {
    quads.Add(pen, pen, color);
    return;
  }
  const auto across = static_cast<float>(glyph.surface->width), down = static_cast<float>(glyph.surface->height);
  quads.Add(min * unit, max * unit, color, glyph.surface,
            {static_cast<float>(glyph.x) / across, 1 - static_cast<float>(glyph.y + glyph.height) / down},
            {static_cast<float>(glyph.x + glyph.width) / across, 1 - static_cast<float>(glyph.y) / down});
}
