#include "ui/kit/Glyphs.h"

#include "base/Text.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Theme.h"

#include <ft2build.h>
#include FT_FREETYPE_H

namespace {
// Each pixel is the mean of what it covers. The font's pictures are a little wider than high.
Surface ShrunkGlyph(const FT_Bitmap& from, int pixels) {
  const int side = static_cast<int>(from.width), rows = static_cast<int>(from.rows), above = (side - rows) / 2;
  Surface to(pixels, pixels);
  for (int y = 0; y < pixels; ++y) {
    const int top = y * side / pixels - above, bottom = std::max((y + 1) * side / pixels - above, top + 1);
    for (int x = 0; x < pixels; ++x) {
      const int left = x * side / pixels, right = std::max((x + 1) * side / pixels, left + 1);
      int sum[4] = {};
      for (int v = std::max(top, 0); v < bottom && v < rows; ++v) {
        const uint8_t* row = from.buffer + v * from.pitch;
        for (int byte = left * 4; byte < right * 4; ++byte) sum[byte % 4] += row[byte];
      }
      const int count = (bottom - top) * (right - left);
      to.At(x, y) = {sum[2] / count, sum[1] / count, sum[0] / count, sum[3] / count};
    }
  }
  return to;
}

// Dark grey is unseen on glass and wood.
void Colour(Surface& picture, const Color& color) {
  for (Color32& pixel : picture.pixels) {
    const float alpha = float(pixel.a) / 255, light = std::clamp(float(pixel.g) / 110, 0.55f * alpha, alpha);
    pixel = Color32((color * light).WithAlpha(alpha));
  }
}

class EmojiFont {
 public:
  static EmojiFont& Shared() {
    static EmojiFont font;
    return font;
  }

  const std::u32string* GlyphsOf(std::string_view word) const {
    const auto found = words.find(word);
    return found == words.end() ? nullptr : &found->second;
  }

  std::shared_ptr<const Sprite> Draw(char32_t character, int pixels) {
    auto& known = drawn[{character, pixels}];
    if (known) return known;
    if (!face) return known = SpriteOf(Surface(pixels, pixels));  // pages stay usable without their pictures
    const FT_UInt glyph = FT_Get_Char_Index(face, character);
    if (glyph == 0 || FT_Load_Glyph(face, glyph, FT_LOAD_COLOR) != 0) return nullptr;
    if (face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) return nullptr;
    Surface picture = ShrunkGlyph(face->glyph->bitmap, pixels);
    if (character == U'➕') Colour(picture, Lerp(theme::PaleGood, theme::Good, 0.5f));
    if (character == U'♟') Colour(picture, theme::Amber);
    return known = SpriteOf(std::move(picture));
  }

  static std::shared_ptr<const Sprite> SpriteOf(Surface surface) {
    return std::make_shared<Sprite>(Sprite{"", std::make_shared<Surface>(std::move(surface)), {}, {}});
  }

 private:
  EmojiFont() {
    constexpr const char* file = "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf";
    if (FT_Init_FreeType(&library) == 0 && FT_New_Face(library, file, 0, &face) == 0) {
      FT_Select_Size(face, 0);
    } else {
      Log::Warning("The font {} is missing", file);
    }
    const auto table = BuiltIn<TextAsset>("glyphs");
    for (const auto line : text::Lines(table ? std::string_view(table->bytes) : "")) {
      const auto cells = text::Split(line, " ", text::Empty::Drop);
      for (size_t i = 1; i < cells.size(); ++i) words.emplace(cells[i], text::Characters(cells[0]));
    }
  }
  ~EmojiFont() { FT_Done_FreeType(library); }

  FT_Library library = nullptr;
  FT_Face face = nullptr;
  std::map<std::string, std::u32string, std::less<>> words;
  std::map<std::pair<char32_t, int>, std::shared_ptr<const Sprite>> drawn;
};

Surface SkyAndSea(int width, int height) {
  const int sky = height * 5 / 9;
  Surface surface(width, height);
  for (int y = 0; y < height; ++y) {
    const Color color = y < sky ? Lerp(theme::Sky, theme::Haze, float(y) / float(sky))
                                : Lerp(theme::Lagoon, theme::Deep, float(y - sky) / float(height - sky));
    std::fill_n(&surface.At(0, y), width, Color32(color));
  }
  return surface;
}

// In place of a background: a glyph would be blown up beyond recognition.
std::shared_ptr<const Sprite> Horizon() {
  static const auto horizon = EmojiFont::SpriteOf(SkyAndSea(128, 72));
  return horizon;
}

void Paste(const Surface& glyph, Surface& ground, Vec2 middle) {
  const int left = int(middle.x) - glyph.width / 2, top = int(middle.y) - glyph.height / 2;
  for (int y = std::max(0, -top); y < std::min(glyph.height, ground.height - top); ++y) {
    for (int x = std::max(0, -left); x < std::min(glyph.width, ground.width - left); ++x) {
      const Color32 over = glyph.At(x, y);
      Color32& under = ground.At(left + x, top + y);
      const auto mix = [&](int upper, int lower) { return upper + lower * (255 - over.a) / 255; };
      under = {mix(over.r, under.r), mix(over.g, under.g), mix(over.b, under.b), mix(over.a, under.a)};
    }
  }
}
}

std::shared_ptr<const Sprite> glyphs::OfWord(std::string_view word, int pixels) {
  if (word.empty()) return nullptr;
  if (auto currency = BuiltIn<Sprite>(fmt::format("Frames/UI_icon_{}_s", word))) return currency;
  auto& font = EmojiFont::Shared();
  const std::u32string* named = font.GlyphsOf(word);
  const char32_t character = named ? named->front() : text::TakeCharacter(word);
  return character < 128 ? nullptr : font.Draw(character, pixels <= Largest / 2 ? Largest / 2 : Largest);
}

// The shape of a glyph, wider by its rim on all sides.
static Surface RimAround(const Surface& glyph, int rim) {
  Surface shape(glyph.width + 2 * rim, glyph.height + 2 * rim);
  for (int y = 0; y < shape.height; ++y) {
    for (int x = 0; x < shape.width; ++x) {
      uint8_t alpha = 0;
      for (int v = std::max(y - 2 * rim, 0); v <= std::min(y, glyph.height - 1); ++v) {
        for (int u = std::max(x - 2 * rim, 0); u <= std::min(x, glyph.width - 1); ++u) {
          const int across = u + rim - x, up = v + rim - y;
          if (across * across + up * up <= rim * rim) alpha = std::max(alpha, glyph.At(u, v).a);
        }
      }
      const float part = float(alpha) / 255;
      shape.At(x, y) = Color32((theme::Cream * part).WithAlpha(part));
    }
  }
  return shape;
}

std::shared_ptr<const Sprite> glyphs::Rimmed(std::shared_ptr<const Sprite> glyph) {
  static std::map<std::shared_ptr<const Sprite>, std::shared_ptr<const Sprite>> known;
  if (!glyph || !glyph->name.empty()) return glyph;  // a built-in picture has a rim of its own
  auto& rimmed = known[glyph];
  if (rimmed) return rimmed;
  Surface ground = RimAround(*glyph->texture, glyph->texture->width / 18);
  Paste(*glyph->texture, ground, {float(ground.width) / 2, float(ground.height) / 2});
  return rimmed = EmojiFont::SpriteOf(std::move(ground));
}

// The check of all pages hears it: one of several pictures would only puzzle the player.
static void TellOfVagueName(std::string_view path) {
  static std::set<std::string, std::less<>> told;
  if (told.emplace(path).second) Log::Warning("{}{}", glyphs::VagueName, path);
}

std::shared_ptr<const Sprite> glyphs::OfPath(std::string_view path) {
  auto& font = EmojiFont::Shared();
  bool isVague = false;  // it has words that say more than the known one
  uint32_t hash = 0;
  for (const char c : path) hash = hash * 31 + static_cast<uint8_t>(c);
  const auto pieces = text::SplitAny(path, "/0123456789", text::Empty::Drop);
  for (const std::string_view piece : pieces | std::views::reverse) {
    const auto words = text::Split(text::Lower(ReadableName(piece)), " ");
    for (const std::string& word : words | std::views::reverse) {
      if (word == "bg" || word == "background" || word == "banner" || word == "xuanchuan") return Horizon();
      if (const std::u32string* found = font.GlyphsOf(word)) {
        if (isVague && found->size() > 1) TellOfVagueName(path);
        return font.Draw((*found)[hash % found->size()], Largest);
      }
      isVague = isVague || (word.size() > 2 && word != "icon");
    }
  }
  TellOfVagueName(path);
  const std::u32string* any = font.GlyphsOf("anything");
  return any ? font.Draw((*any)[hash % any->size()], Largest) : nullptr;
}

// Things in a heap, from left to right and row by row, none of them quite in its place.
static std::shared_ptr<const Surface> Heap(const std::vector<std::string_view>& words, Vec2 frame) {
  constexpr int columns = 7;
  const float rows = std::ceil(float(words.size()) / columns);
  auto heap = std::make_shared<Surface>(SkyAndSea(int(frame.x), int(frame.y)));
  for (size_t i = 0; i < words.size(); ++i) {
    const auto glyph = glyphs::OfWord(words[i]);
    if (!glyph) continue;
    const float at = float(i), column = float(i % columns), row = float(i / columns);
    Paste(*glyph->texture, *heap,
          {(column + .5f + .18f * std::sin(at * 2.4f)) / columns * frame.x,
           (row + .5f + .16f * std::cos(at * 1.7f)) / rows * frame.y});
  }
  return heap;
}

std::shared_ptr<const Surface> glyphs::OfPath(std::string_view path, Vec2 frame) {
  if (path.contains('+')) return Heap(text::SplitAny(path.substr(path.rfind('/') + 1), "+."), frame);
  const auto glyph = OfPath(path);
  if (!glyph) return nullptr;
  const float shorter = std::min(frame.x, frame.y), longer = std::max(frame.x, frame.y);
  const bool isLarge = longer > 2.5f * Largest;
  if (glyph == Horizon() || shorter * 16 <= longer || (!isLarge && longer < shorter * 1.2f)) return glyph->texture;
  const Vec2 pixels = frame * ((isLarge ? 1.75f : 1.f) * Largest / shorter);
  const int width = int(pixels.x), height = int(pixels.y);
  auto poster = std::make_shared<Surface>(isLarge ? SkyAndSea(width, height) : Surface(width, height));
  Paste(*glyph->texture, *poster, pixels / 2);
  return poster;
}
