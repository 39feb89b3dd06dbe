/*
 * Cuts the compiler's spelling of a list of values into names with their numbers, and searches
 * such tables from either side, where the first match wins. The numbers are not read from the text
 * but counted up from -1, so they must match the order in which `SpelledRange` lists the values.
 */
#include "base/EnumText.h"

#include <deque>
#include <vector>

namespace enum_text {
static size_t EndOfValue(std::string_view spelled) {
  int depth = 0;  // of the arguments of a class template around the enumeration
  for (size_t i = 0; i < spelled.size(); ++i) {
    if (depth == 0 && (spelled[i] == ',' || spelled[i] == '>')) return i;
    depth += (spelled[i] == '<') - (spelled[i] == '>');
  }
  return spelled.size() - 1;
}

// Written as "... [Values = <(Colour)-1, Colour::Red, game::Colour::Green, (Colour)2>]"
std::span<const EnumName> Read(std::string_view spelled) {
  // A deque leaves its elements in place as it grows at the end, so spans handed out earlier stay
  // valid.
  static std::deque<std::vector<EnumName>> tables;
  static std::mutex guard;
  std::vector<EnumName> names;
  spelled.remove_prefix(spelled.find("[Values = <") + 11);
  for (int64_t value = -1; !spelled.empty(); ++value) {
    auto end = EndOfValue(spelled);
    auto piece = spelled.substr(0, end);
    auto bracket = piece.rfind(')');  // a value without a name is a number behind its type in brackets
    // "(Colour)2" has a digit behind its last bracket; a named value in an anonymous namespace has
    // a colon there.
    bool named = bracket == std::string_view::npos || piece[bracket + 1] == ':';
    if (named) names.push_back({piece.substr(piece.rfind(':') + 1), value});
    spelled = spelled[end] == '>' ? std::string_view() : spelled.substr(end + 2);
  }
  std::scoped_lock lock(guard);
  return tables.emplace_back(std::move(names));
}

std::string_view Text(std::span<const EnumName> names, int64_t value) {
  auto found = std::ranges::find(names, value, &EnumName::value);
  return found == names.end() ? std::string_view() : found->name;
}

const EnumName* Find(std::span<const EnumName> names, std::string_view text) {
  auto found = std::ranges::find(names, text, &EnumName::name);
  return found == names.end() ? nullptr : &*found;
}
}
