#include "engine/device/Captures.h"

#include "base/The.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Surface.h"

namespace {
Picture Cut(const Picture& whole, const Area& area) {
  const int left = std::clamp(static_cast<int>(area.x), 0, whole.width);
  const int right = std::clamp(static_cast<int>(area.x + area.width), left, whole.width);
  const int low = std::clamp(static_cast<int>(area.y), 0, whole.height);
  const int high = std::clamp(static_cast<int>(area.y + area.height), low, whole.height);
  Picture part{right - left, high - low, {}};
  for (int row = whole.height - high; row < whole.height - low; ++row) {
    const auto first = whole.pixels.begin() + 4 * (std::ptrdiff_t{row} * whole.width + left);
    part.pixels.insert(part.pixels.end(), first, first + std::ptrdiff_t{4} * part.width);
  }
  return part;
}
}

Captures& TheCaptures() { return The<Captures>(); }

Picture CaptureScreen(std::optional<Area> area) {
  const Screen& screen = TheScreen();
  const Area whole{0, 0, static_cast<float>(screen.width), static_cast<float>(screen.height)};
  TheCaptures().taken.push_back(area.value_or(whole));
  const Picture picture = TheCaptures().drawScreen ? TheCaptures().drawScreen() : PaintFrame().ToPicture();
  return area ? Cut(picture, *area) : picture;
}
