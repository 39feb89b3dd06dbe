#pragma once
#include <optional>
#include <string_view>
#include <unordered_set>
#include <vector>

// A set of ids as tables write it: "1001-1005,1010".
class IdRange {
 public:
  struct Range {
    int low, high;  // both included; as written, so 9-3 holds nothing
  };

  // None, with a line in the log, where a piece is not a number.
  static std::optional<IdRange> TryParse(std::string_view data);

  bool IdInRange(int id) const;
  bool IsEmpty() const { return idRanges.empty() && singleIds.empty(); }
  int LowerBound() const { return lowerBound; }  // the smallest and the largest id that the text names
  int UpperBound() const { return upperBound; }
  const std::vector<Range>& IdRanges() const { return idRanges; }
  const std::unordered_set<int>& SingleIds() const { return singleIds; }

 private:
  std::vector<Range> idRanges;
  std::unordered_set<int> singleIds;
  int lowerBound = 0, upperBound = 0;

  bool AddSegment(std::string_view segment);
  void CalculateBounds();
};
