#include "framework/config/QXAppVersion.h"

#include "base/Parse.h"
#include "base/Text.h"

std::optional<QXAppVersion> QXAppVersion::TryParse(std::string_view text) {
  const auto pieces = text::Split(text, ".", text::Empty::Drop);
  if (pieces.size() != 4) return {};
  std::array<int, 4> numbers;
  for (size_t i = 0; i < 4; ++i) {
    const auto number = text::Parse<int>(pieces[i]);
    if (!number) return {};
    numbers[i] = *number;
  }
  return QXAppVersion{numbers[0], numbers[1], numbers[2], numbers[3]};
}

bool QXAppVersion::IsMajorChanged(std::string_view currentVersion, std::string_view previousVersion) {
  const auto current = TryParse(currentVersion), previous = TryParse(previousVersion);
  return !current || !previous || current->majorVersionNumber != previous->majorVersionNumber ||
         current->middleVersionNumber != previous->middleVersionNumber;
}

std::string QXAppVersion::ToString() const {
  return fmt::format("{}.{}.{}.{}", majorVersionNumber, middleVersionNumber, minorVersionNumber, revisionNumber);
}
