/*
 * Sorts bottom-up: neighbouring runs of 1, 2, 4 and more indices are merged into a second buffer,
 * and the two swap after each pass. On a tie the left one goes first, which keeps equal ones in
 * order.
 */
#include "base/Numbers.h"

namespace numbers {
// Merging by hand, since the standard sorts may leave the array when `before` contradicts itself.
void SortIndices(std::vector<uint32_t>& indices, const std::function<bool(uint32_t, uint32_t)>& before) {
  std::vector<uint32_t> merged(indices.size());
  for (size_t width = 1; width < indices.size(); width *= 2) {
    auto out = merged.begin();
    for (size_t start = 0; start < indices.size(); start += 2 * width) {
      // Five indices at width 2: the pair at 4 has its middle and end cut to 5, so its right run
      // is empty.
      auto left = indices.begin() + start, middle = indices.begin() + std::min(start + width, indices.size());
      auto right = middle, end = indices.begin() + std::min(start + 2 * width, indices.size());
      while (left != middle && right != end) *out++ = before(*right, *left) ? *right++ : *left++;
      out = std::copy(right, end, std::copy(left, middle, out));
    }
    indices.swap(merged);
  }
}
}
