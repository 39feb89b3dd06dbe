/*
 * Reads three numbers parted by commas, all or nothing: one missing or unreadable part discards
 * those already read. Parts after the third are ignored.
 */
#include "data/common/Positions.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"

Vec3 CommonMethod::GetPosition(std::string_view text) {
  const auto parts = text::Split(text, ",");
  Vec3 position;
  for (int i = 0; i < 3; ++i) {
    const auto number = i < static_cast<int>(parts.size()) ? text::Parse<float>(parts[i]) : std::nullopt;
    if (!number) {
      Log::Error("\"{}\" is no position", text);
      return {};
    }
    position[i] = *number;
  }
  return position;
}
