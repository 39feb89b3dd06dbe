#include "framework/containers/IdRange.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"

std::optional<IdRange> IdRange::TryParse(std::string_view data) {
  IdRange range;
  if (data.empty()) return range;
  for (auto segment : text::Split(data, ",", text::Empty::Drop)) {
    if (range.AddSegment(segment)) continue;
    Log::Warning("\"{}\" is not a list of ids such as 1001-1005,1010", data);
    return {};
  }
  range.CalculateBounds();
  return range;
}

bool IdRange::AddSegment(std::string_view segment) {
  const auto pieces = text::Split(segment, "-", text::Empty::Drop);
  if (pieces.empty()) return true;
  const auto first = text::Parse<int>(pieces[0]);
  const auto last = pieces.size() > 1 ? text::Parse<int>(pieces[1]) : first;
  if (!first || !last) return false;
  if (pieces.size() > 1) {
    idRanges.push_back({*first, *last});
  } else {
    singleIds.insert(*first);
  }
  return true;
}

bool IdRange::IdInRange(int id) const {
  return singleIds.contains(id) ||
         std::ranges::any_of(idRanges, [id](const Range& range) { return range.low <= id && id <= range.high; });
}

void IdRange::CalculateBounds() {
  lowerBound = upperBound = -1;
  if (IsEmpty()) return;
  lowerBound = std::numeric_limits<int>::max();
  upperBound = std::numeric_limits<int>::min();
  const auto include = [this](int low, int high) {
    lowerBound = std::min(lowerBound, low);
    upperBound = std::max(upperBound, high);
  };
  for (const auto& range : idRanges) include(range.low, range.high);
  for (int id : singleIds) include(id, id);
}
