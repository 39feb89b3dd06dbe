/*
 * Computes every pixel from its place and a set of colours, without any art file. DeckFor picks
 * the colours by a word in the file name, and ColorAt chooses sky, sea or deck by height and then
 * lays glow, rail and shade over it. Places are shares of the picture from 0 to 1, with y counting
 * down from the top. Chance comes from Hash alone, so a picture looks the same each time.
 */
#include "base/Text.h"
#include "engine/bundles/StandInFor.h"
#include "engine/looks/Texture.h"
#include "engine/widgets/Theme.h"

// Backgrounds for heroes: the deck of a ship with the open sea behind it, in the light that the picture's name asks for.
namespace {
struct Light {
  std::string_view word;
  Color sky, haze, cloud, glow, farSea, nearSea, wood;
};
// clang-format off
constexpr Light lights[] = {
    {"deck",  theme::Rgb(0x2F7FC1), theme::Rgb(0xFFE3B0), theme::Rgb(0xFFF6E2), theme::Rgb(0xFFD27A), theme::Rgb(0x5FB4CF), theme::Rgb(0x1B6C9E), theme::Rgb(0xA8713F)},
    {"dusk",  theme::Rgb(0x3B2F6B), theme::Rgb(0xFF9E63), theme::Rgb(0xFFB58C), theme::Rgb(0xFFB04A), theme::Rgb(0xB7657A), theme::Rgb(0x3C3A78), theme::Rgb(0x8C5138)},
    {"night", theme::Rgb(0x0A1838), theme::Rgb(0x34588F), theme::Rgb(0x4C6CA0), theme::Rgb(0xB8D4FF), theme::Rgb(0x24477A), theme::Rgb(0x0C2146), theme::Rgb(0x4C4A5C)},
    {"storm", theme::Rgb(0x1E2B3A), theme::Rgb(0x6F8C92), theme::Rgb(0x45555F), theme::Rgb(0x9FE3D8), theme::Rgb(0x3E6A70), theme::Rgb(0x142F3C), theme::Rgb(0x5B5148)},
};
// clang-format on

constexpr int pictureWidth = 480, pictureHeight = 270;
// Heights must keep this order: SeaAt divides by deckEdge - horizon, and the rail fills the strip
// from railTop to deckEdge.
constexpr float sunX = 0.41f, horizon = 0.46f, railTop = 0.555f, deckEdge = 0.64f;

// Scrambles a grid point into a number from 0 to 1. The sums are unsigned because they are meant
// to wrap around; negative points, as left of the sun on the deck, work too.
float Hash(int x, int y) {
  uint32_t mixed = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u;
  mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
  return static_cast<float>((mixed ^ (mixed >> 16)) & 0xFFFF) / 65535.f;
}

// Eases from 0 to 1 between the two bounds: Smooth(0, 1, 0.25) is 0.156. The bounds may be swapped
// to fall instead of rise, but must not be equal.
float Smooth(float from, float to, float value) {
  const float t = Clamp01((value - from) / (to - from));
  return t * t * (3 - 2 * t);
}

// Blends the hashes of the four grid points around a place, so the result is smooth and stays
// within 0 to 1. Rounding down with floor keeps the cells even below zero.
float Noise(float x, float y) {
  const float left = std::floor(x), low = std::floor(y);
  const int i = static_cast<int>(left), j = static_cast<int>(low);
  const float u = Smooth(0, 1, x - left), v = Smooth(0, 1, y - low);
  return Lerp(Lerp(Hash(i, j), Hash(i + 1, j), u), Lerp(Hash(i, j + 1), Hash(i + 1, j + 1), u), v);
}

Color Lit(const Color& color, float by) { return Color(color.r * by, color.g * by, color.b * by, 1); }

Color SkyAt(const Light& light, float x, float y) {
  const float height = y / horizon;
  // The weights add up to 1, so cover stays within 0 to 1. The larger factors for y make the
  // clouds flat.
  const float cover = Noise(x * 7, y * 16) * 0.6f + Noise(x * 15 + 9, y * 34) * 0.4f;
  const Color clear = Lerp(light.sky, light.haze, height * height);
  return Lerp(clear, light.cloud, Smooth(0.5f, 0.8f, cover) * 0.7f * Smooth(0, 0.3f, height));
}

Color SeaAt(const Light& light, float x, float y) {
  const float nearness = (y - horizon) / (deckEdge - horizon);
  const float path = std::exp(-std::pow((x - sunX) / (0.05f + 0.2f * nearness), 2.f));
  // Dividing by nearness widens the glints towards the viewer, from cells of about 3 pixels at the
  // horizon to 12 at the deck.
  const float glint = Smooth(0.62f, 0.8f, Noise(x * 50 / (0.3f + nearness), y * 190));
  return Lerp(Lerp(light.farSea, light.nearSea, nearness), light.glow, glint * (0.12f + 0.7f * path));
}

// Planks that run towards the sun.
Color DeckAt(const Light& light, float x, float y) {
  // Planks meet at a point 0.4 down, above the deck. As the deck starts at 0.64, depth is at least
  // 0.24 and never divides by zero. A plank is 34 pixels wide there and 85 at the bottom.
  const float depth = y - 0.4f, across = (x - sunX) / depth * 3.4f, plank = std::floor(across);
  const float edge = std::min(across - plank, plank + 1 - across);
  const float tone = 0.82f + 0.3f * Hash(static_cast<int>(plank), 7) + 0.12f * Noise(across * 9, 1.5f / depth * 8);
  // What a seam gains in width it loses in darkness: 0.085 wide and 0.59 dark at the rail, 0.064
  // and 0.78 at the bottom.
  const float seam = 0.05f + 4 / (pictureWidth * depth), dark = 0.05f / seam;  // far seams are finer than a pixel
  const float pool = std::exp(-std::pow((x - sunX) / 0.24f, 2.f) - std::pow((y - 0.79f) / 0.12f, 2.f));
  return Lerp(Lit(light.wood, tone * (1 - dark * 0.75f * (1 - Smooth(0, seam, edge)))), light.glow, 0.38f * pool);
}

bool IsRail(float x, float y) {
  const bool isBeam = (y > railTop && y < railTop + 0.022f) || (y > deckEdge - 0.018f && y < deckEdge);
  // Gives 26 posts across the picture, each about 4 pixels wide in a step of 18.
  const float post = x * 26 - std::floor(x * 26);
  return isBeam || (y > railTop && y < deckEdge && post < 0.22f);
}

Color ColorAt(const Light& light, float x, float y) {
  Color color = y < horizon ? SkyAt(light, x, y) : y < deckEdge ? SeaAt(light, x, y) : DeckAt(light, x, y);
  const float away = std::hypot((x - sunX) * 16 / 9, y - 0.37f);
  // Laid on before the rail, which therefore stands dark against the sun. The 16 / 9 keeps the
  // glow round in a wide picture.
  if (y < deckEdge) color = Lerp(color, light.glow, 0.75f * std::exp(-away * away * 20));
  if (IsRail(x, y)) color = Lit(light.wood, 0.5f + 0.25f * Smooth(railTop + 0.022f, railTop, y));
  // Comes last so that it darkens everything alike, down to 0.6 at the far corners.
  return Lit(color, 1 - 0.4f * Smooth(0.45f, 1.1f, std::hypot((x - sunX) * 1.3f, y - 0.55f)));
}

std::shared_ptr<Asset> DeckFor(const std::string& path) {
  const std::string name = text::Lower(path.substr(path.rfind('/') + 1));
  const auto* light = std::ranges::find_if(lights, [&](const Light& each) { return name.contains(each.word); });
  // A name without any of the words gets the first light.
  if (light == std::end(lights)) light = std::begin(lights);
  auto picture = std::make_shared<Texture>(Surface(pictureWidth, pictureHeight));
  // The pointer leads into the constant table, so it still holds whenever the painting runs.
  picture->paintLater = [light](Surface& surface) {
    for (int y = 0; y < surface.height; ++y) {
      for (int x = 0; x < surface.width; ++x) {
        // Half a pixel is added to take the colour at the pixel's middle.
        surface.At(x, y) = Color32(ColorAt(*light, (static_cast<float>(x) + 0.5f) / pictureWidth,
                                           (static_cast<float>(y) + 0.5f) / pictureHeight));
      }
    }
  };
  return picture;
}

StandInFor shipDecks{AssetType::Texture, "uipicture/formationbg/", &DeckFor};
}
