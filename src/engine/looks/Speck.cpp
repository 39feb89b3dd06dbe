#include "engine/looks/Speck.h"

#include "base/maths/Vectors.h"

namespace {
float Fading(float value, float from, float to) {
  const float t = Clamp01((value - to) / (from - to));
  return t * t * (3 - 2 * t);
}

// How much is covered at a point between -1 and 1, y up.
using Cover = float (*)(Vec2 p);
constexpr std::pair<Speck, Cover> covers[] = {
    {Speck::Glow, [](Vec2 p) { return std::pow(Clamp01(1 - Length(p)), 1.4f); }},
    {Speck::Disc, [](Vec2 p) { return Fading(Length(p), 0.88f, 0.97f); }},
    {Speck::Square, [](Vec2 p) { return Fading(std::max(std::abs(p.x), std::abs(p.y)), 0.9f, 0.97f); }},
    {Speck::Ring,
     [](Vec2 p) { return Fading(Length(p), 0.9f, 0.97f) * std::pow(Fading(Length(p), 0.88f, 0.6f), 2.f); }},
    {Speck::Bubble,
     [](Vec2 p) {
       const float shine = 0.6f * Fading(Distance(p, {-0.4f, 0.45f}), 0.03f, 0.25f);
       return Fading(Length(p), 0.93f, 0.98f) * (0.12f + 0.88f * std::pow(Length(p), 6.f) + shine);
     }},
    {Speck::Star, [](Vec2 p) { return Fading(std::sqrt(std::abs(p.x)) + std::sqrt(std::abs(p.y)), 0.7f, 1.02f); }},
    {Speck::Streak, [](Vec2 p) { return Fading(std::abs(p.x) + p.y * p.y, 0.2f, 0.97f); }},
    {Speck::Smoke,
     [](Vec2 p) {
       const float angle = std::atan2(p.y, p.x);
       return Fading(Length(p) * (1.15f + 0.08f * std::sin(angle * 5) + 0.06f * std::sin(angle * 3 + 1)), 0.45f, 1);
     }},
    {Speck::Flame,
     [](Vec2 p) { return Fading(Length(Vec2{p.x * (1.6f + std::max(p.y + 0.3f, 0.f) * 2), p.y}), 0.5f, 0.97f); }},
    {Speck::Cross,
     [](Vec2 p) {
       const auto [thin, wide] = std::minmax({std::abs(p.x), std::abs(p.y)});
       return Fading(thin, 0.22f, 0.32f) * Fading(wide, 0.82f, 0.92f);
     }},
    {Speck::Crescent,
     [](Vec2 p) { return Fading(Length(p), 0.92f, 0.97f) * Fading(Distance(p, {0, -0.4f}), 1.25f, 0.98f); }},
    {Speck::Band, [](Vec2 p) { return Fading(std::abs(p.y), 0.2f, 1); }},
};

Surface Drawn(Cover cover) {
  constexpr int size = 96;
  Surface surface(size, size);
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      const float part = Clamp01(cover({(2.f * x + 1) / size - 1, 1 - (2.f * y + 1) / size}));
      surface.At(x, y) = Color32(Color{part, part, part, part});
    }
  }
  return surface;
}
}

const std::shared_ptr<const Surface>& PictureOf(Speck speck) {
  static std::map<Speck, std::shared_ptr<const Surface>> pictures;
  auto& picture = pictures[speck];
  if (!picture) {
    const auto found = std::ranges::find(covers, speck, &std::pair<Speck, Cover>::first);
    picture = std::make_shared<Surface>(Drawn((found == std::end(covers) ? covers : found)->second));
  }
  return picture;
}
