#pragma once
#include <string>

// The text with a few places changed, cut out or doubled, as bad files are.
template <class Random>
std::string Mutated(std::string text, Random& random) {
  auto below = [&](size_t end) { return std::uniform_int_distribution<size_t>(0, end - 1)(random); };
  for (auto changes = 1 + below(4); changes > 0 && !text.empty(); --changes) {
    auto at = below(text.size());
    switch (below(4)) {
      case 0: text[at] = static_cast<char>(below(256)); break;
      case 1: text.erase(at, 1 + below(8)); break;
      case 2: text.insert(at, text.substr(below(text.size()), 1 + below(12))); break;
      case 3: text[at] = " \"()[]{}=,.@#+-\\\n1a"[below(20)]; break;
    }
  }
  return text;
}
