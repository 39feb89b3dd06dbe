/*
 * Answers questions about the platform the game runs on, from the device and the configured
 * constants. The editor counts as a PC, yet has a key of its own in the switch text.
 */
#include "data/common/Platforms.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "engine/device/Device.h"
#include "tables/TableConfig.h"

static std::string_view KeyOf(Platform platform) {
  switch (platform) {
    case Platform::Android: return "android";
    case Platform::Ios: return "ios";
    case Platform::Windows: return "pc";
    case Platform::Editor: return "editor";
  }
  return "";
}

bool CommonMethod::IsPCPlatform() {
  return TheDevice().platform == Platform::Windows || TheDevice().platform == Platform::Editor;
}

// "pc:1;android:0"
bool CommonMethod::GetQQGameSwitch() {
  for (const auto entry : text::Split(std::string_view(TableConfig::QQGameSwitch), ";")) {
    const auto parts = text::Split(entry, ":");
    // The first entry for this platform decides. "pc:1;android:0" is on for Windows and off for
    // Android; a platform without an entry, or a value that is no number, is off.
    if (parts.size() == 2 && parts[0] == KeyOf(TheDevice().platform)) return text::ParseOr(parts[1], 0) > 0;
  }
  return false;
}
