#include "ui/kit/SeaBackdrop.h"

#include "engine/widgets/Theme.h"
#include "startup/device/NotchScreenManager.h"

static Class<SeaBackdrop> seaBackdropEntry{"SeaBackdrop"};

static constexpr int crestWidth = 160, crestHeight = 24;

static std::shared_ptr<const Surface> WaveCrest() {
  static const auto crest = [] {
    auto made = std::make_shared<Surface>(crestWidth, crestHeight);
    for (int x = 0; x < crestWidth; ++x) {
      const float water =
          crestHeight / 2 + 8 * std::sin(static_cast<float>(x) * 2 * std::numbers::pi_v<float> / crestWidth);
      for (int y = 0; y < crestHeight; ++y) {
        const int cover = static_cast<int>(255 * Clamp01(static_cast<float>(y) - water));
        made->At(x, y) = {cover, cover, cover, cover};
      }
    }
    return made;
  }();
  return crest;
}

// Pages keep clear of the screen's margins, the sea does not.
static Area WithMargins(const Area& page) {
  const auto* screen = NotchScreenManager::Instance();
  if (!screen || !NotchScreenManager::IsNotchScreenEnabled()) return page;
  const auto [left, top, right, bottom] = screen->SafeAreaInsets();
  return {page.x - left, page.y - bottom, page.width + left + right, page.height + top + bottom};
}

void SeaBackdrop::Fill(Quads& quads) {
  constexpr int waves = 6;
  const Area all = WithMargins(Rect().Area());
  const auto levelOf = [&](int wave) {
    return std::round(all.y + all.height * (0.52f - 0.1f * static_cast<float>(wave)));
  };

  for (Vertex& corner : quads.Add({all.x, levelOf(0)}, all.Max(), {}).corners) {
    corner.color = Color32(corner.position.y > levelOf(0) ? theme::Sky : Lerp(theme::Sky, theme::Haze, 0.6f));
  }
  for (int wave = 0; wave < waves; ++wave) {
    const bool isLast = wave == waves - 1;
    const float level = levelOf(wave);
    const Color32 water(Lerp(theme::Lagoon, theme::Deep, static_cast<float>(wave) / (waves - 1)));
    for (float x = all.x - static_cast<float>(53 * wave); x < all.Max().x; x += crestWidth) {
      quads.Add({x, level}, {x + crestWidth, level + crestHeight}, water, WaveCrest());
    }
    quads.Add({all.x, isLast ? all.y : levelOf(wave + 1)}, {all.Max().x, level + 1}, water);
  }
}
