#pragma once
#include <compare>
#include <optional>
#include <string>
#include <string_view>

// "2.13.0.5"
struct QXAppVersion {
  int majorVersionNumber = 0, middleVersionNumber = 0, minorVersionNumber = 0, revisionNumber = 0;

  static std::optional<QXAppVersion> TryParse(std::string_view text);
  // The first two numbers together: where they change, or are not known, downloaded content is of no use any more.
  static bool IsMajorChanged(std::string_view currentVersion, std::string_view previousVersion);

  std::string ToString() const;
  auto operator<=>(const QXAppVersion&) const = default;
};
