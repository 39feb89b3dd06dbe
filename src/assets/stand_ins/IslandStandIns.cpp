/*
 * Paints the islands of the world map from nothing but their names. IslandFor accepts or refuses a
 * name and leaves the painting to paintLater. PaintIsland then finds a climate by the words in the
 * name and a coast by its hash, colours each pixel by how far inland it lies, and stamps three
 * glyphs on top. Distances are in halves of the picture, so the island is as oblong as the picture
 * is.
 */
#include <random>

#include "assets/stand_ins/NameWords.h"
#include "engine/bundles/StandInFor.h"
#include "engine/looks/Texture.h"
#include "engine/widgets/Theme.h"
#include "ui/kit/Glyphs.h"

namespace {
struct Climate {
  std::string_view words;
  Color shore, land, height;
  std::array<std::string_view, 3> sights;  // glyphs that stand on it
};
using theme::Rgb;
// The first row with a matching word wins, even inside a longer word: "spice_harbour_island"
// contains "ice" and gets snow.
constexpr Climate climates[] = {
    {"ice frost snow", Rgb(0xE4ECE8), Rgb(0xF7FBFC), Rgb(0xA9C6D8), {"🏔", "🐧", "🌲"}},
    {"fire ember volcano", Rgb(0x8C6A55), Rgb(0x6E504A), Rgb(0xC45A33), {"🌋", "🔥", "🌵"}},
    {"pirate reef smuggler", Rgb(0xE0C995), Rgb(0x9A9C62), Rgb(0x7B6B55), {"☠", "⚓", "🌴"}},
    {"harbour town port", Rgb(0xEED8A0), Rgb(0xA9C26E), Rgb(0xC79A62), {"🏘", "⚓", "🌳"}},
    {"sea atoll amber", Rgb(0xF3DFA8), Rgb(0x9FCB8A), Rgb(0x7FB074), {"🌴", "🐚", "🦀"}},
    {"notdoit", Rgb(0xD9D4C4), Rgb(0xCFCFC8), Rgb(0xBBBFC0), {"☁", "☁", "☁"}},
    {"", Rgb(0xF1DCA4), Rgb(0x93BE66), Rgb(0x6C9A52), {"🌴", "⛰", "🌴"}},
};

// How far a shore lies from the middle, by the direction: the same for one name always.
class Coast {
 public:
  explicit Coast(const std::string& name) {
    // The hash is up to the standard library, so another library may draw another coast for the
    // same name.
    std::minstd_rand chance(static_cast<unsigned>(std::hash<std::string>()(name)) | 1);
    for (auto& [size, turn] : bays) {
      // Sizes run from 0 to 0.99 and turns from 0 to 6.27, almost a full circle in radians.
      size = static_cast<float>(chance() % 100) / 100;
      turn = static_cast<float>(chance() % 628) / 100;
    }
  }
  float Reach(float angle) const {
    float reach = 0.74f;
    for (size_t i = 0; i < bays.size(); ++i) {
      // Whole numbers of waves, 2 to 8, make the coast meet itself where the angle jumps from pi
      // to -pi. The sizes add up to at most 0.29, so the reach stays between about 0.45 and 1.03.
      const float waves = static_cast<float>(i + 2);
      reach += bays[i].first * 0.17f / waves * std::sin(waves * angle + bays[i].second);
    }
    return reach;
  }

 private:
  std::array<std::pair<float, float>, 7> bays;
};

Color IslandAt(const Climate& climate, float inland, float light) {
  constexpr Color ink = Color32(0x55, 0x33, 0x19), wave = Color32(0x3F, 0x7D, 0x8C);
  if (inland < 0) {  // rings of water around it
    // Rings lie 0.05, 0.125 and 0.2 off the shore and fade outwards, from a strength of 0.44 to
    // 0.09. The limit of 0.24 cuts off the next one at 0.275.
    const float ring = std::abs(std::fmod(-inland, 0.075f) - 0.05f);
    return ring < 0.007f && inland > -0.24f ? wave * (0.55f * (1 + inland / 0.24f)) : Color::clear;
  }
  // Shore up to 0.09, then plain land up to 0.2, then a blend that reaches the full height colour
  // at about 0.65.
  const Color ground =
      inland < 0.09f ? climate.shore : Lerp(climate.land, climate.height, Clamp01((inland - 0.2f) * 2.2f));
  return Lerp((ground * light).WithAlpha(1), ink, inland < 0.02f ? 0.85f : 0);
}

void Stamp(Surface& picture, std::string_view sight, Vec2 middle, int size) {
  const auto glyph = glyphs::OfWord(sight, size);
  if (!glyph || !glyph->texture) return;
  const Surface& stamp = *glyph->texture;
  for (int y = 0; y < stamp.height; ++y) {
    for (int x = 0; x < stamp.width; ++x) {
      const int left = x + ToInt<int>(middle.x) - stamp.width / 2, top = y + ToInt<int>(middle.y) - stamp.height / 2;
      if (left < 0 || top < 0 || left >= picture.width || top >= picture.height) continue;
      const Color over(stamp.At(x, y));
      // The glyph's colour is added without being multiplied by its alpha, so it has to be
      // premultiplied.
      picture.At(left, top) = Color32(over + Color(picture.At(left, top)) * (1 - over.a));
    }
  }
}

void PaintIsland(Surface& picture, const std::string& name) {
  // Used unchecked, so the climates must keep a row that takes any name.
  const Climate& climate = *RowByWords(climates, name);
  const Coast coast(name);
  const Vec2 half{picture.width / 2.f, picture.height / 2.f};
  const auto inlandAt = [&](Vec2 pixel) {
    const Vec2 place{pixel.x / half.x - 1, pixel.y / half.y - 1};
    return coast.Reach(std::atan2(place.y, place.x)) - Length(place);
  };
  for (int y = 0; y < picture.height; ++y) {
    for (int x = 0; x < picture.width; ++x) {
      const Vec2 pixel{static_cast<float>(x), static_cast<float>(y)};
      const float inland = inlandAt(pixel);
      // Compares with the spot three pixels up and left. On a round coast, a pixel halfway out to
      // the west gets a light of about 1.09, one to the east 0.92.
      const float rise = inland > 0 ? inland - inlandAt(pixel - Vec2{3, 3}) : 0;  // the sun stands in the north-west
      picture.At(x, y) = Color32(IslandAt(climate, inland, std::clamp(1 + rise * 4, 0.8f, 1.12f)));
    }
  }
  constexpr Vec2 places[] = {{0, -0.12f}, {-0.32f, 0.14f}, {0.3f, 0.18f}};
  for (size_t i = 0; i < climate.sights.size(); ++i)
    Stamp(picture, climate.sights[i], half + half * places[i], i == 0 ? picture.height / 3 : picture.height / 5);
}

std::shared_ptr<Asset> IslandFor(const std::string& path) {
  constexpr int width = 280, height = 220;
  const std::string name = LastName(path);
  if (!name.contains("island") && name != "notDoIt") return nullptr;
  auto picture = std::make_shared<Texture>(Surface(width, height));
  // The name is copied in, because the painting may run after the path is gone.
  picture->paintLater = [name](Surface& surface) { PaintIsland(surface, name); };
  return picture;
}

StandInFor islands{AssetType::Texture, "uipicture/worldmap/", &IslandFor};
}
