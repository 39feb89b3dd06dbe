#pragma once
#include <filesystem>
#include <source_location>

#include "base/Errors.h"

#include <fmt/format.h>

namespace sample {
// `Needed(tableHeroDao.GetById(7)).maxStar`: a publisher's tables may lack the row. Then the sample is left out, or the
// request refused, and the log says where.
template <class Found>
auto& Needed(const Found& found, std::source_location place = std::source_location::current()) {
  if (found) return *found;
  throw InvalidOperation(fmt::format("{}, line {}: the tables lack a row that this sample counts on",
                                     std::filesystem::path(place.file_name()).filename().string(), place.line()));
}
}
