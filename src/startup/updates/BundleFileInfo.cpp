#include "startup/updates/BundleFileInfo.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "framework/storage/FileUtils.h"

bool BundleFileInfo::ReadData(std::string_view line) {
  const auto fields = text::Split(line, "\t");
  if (fields.size() != 4 || !FileUtils::IsInside(fields[0]) || fields[0].contains('\\')) return false;
  const auto bytes = text::Parse<int64_t>(fields[2]);
  const auto level = text::Parse<int>(fields[3]);
  if (!bytes || *bytes < 0 || !level) return false;
  *this = {std::string(fields[0]), std::string(fields[1]), *bytes, *level};
  return true;
}

std::string BundleFileInfo::ToString() const { return fmt::format("{}\t{}\t{}\t{}", path, hashCode, size, loadLevel); }
