/*
 * Reads, writes, cuts and splits UTF-8. Work by characters rests on `TakeCharacter`, which takes
 * at least one byte each time, so loops over it end on broken text too. Splitting and changing
 * case go by bytes, which works because ASCII bytes never occur inside a longer character. The
 * views returned point into the caller's text and hold only as long as it does.
 */
#include "base/Text.h"

namespace text {
namespace {
constexpr char32_t Broken = 0xFFFD;

bool Continues(char byte) { return (byte & 0xC0) == 0x80; }

char LowerLetter(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; }
char UpperLetter(char c) { return c >= 'a' && c <= 'z' ? static_cast<char>(c - 32) : c; }

// The separator may be found with `find` (whole) or `find_first_of` (any of its bytes).
template <class Find>
std::vector<std::string_view> SplitWith(std::string_view text, size_t width, Empty empty, Find find) {
  std::vector<std::string_view> pieces;
  // `at` may equal the size, so "a," split at "," gives "a" and an empty piece, and an empty text
  // gives one empty piece. `Empty::Drop` leaves these out.
  for (size_t at = 0; at <= text.size();) {
    auto end = std::min(find(at), text.size());
    if (end > at || empty == Empty::Keep) pieces.push_back(text.substr(at, end - at));
    at = end + width;
    if (end == text.size()) break;
  }
  return pieces;
}
}

char32_t TakeCharacter(std::string_view& text) {
  auto first = static_cast<unsigned char>(text[0]);
  // 0 marks a byte that cannot begin a character: a continuation byte, 0xC0 and 0xC1, which begin
  // only overlong forms, and 0xF5 upwards.
  size_t size = first < 0x80 ? 1 : first < 0xC2 ? 0 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : first < 0xF5 ? 4 : 0;
  // Keeps the value bits of the first byte; each further byte adds six. E2 82 AC: 0xE2 & 0x0F is
  // 2, then 0x82, then 0x20AC.
  char32_t value = size == 1 ? first : first & (0x7F >> size);
  bool whole = size > 0 && size <= text.size();
  for (size_t i = 1; whole && i < size; ++i) {
    whole = Continues(text[i]);
    value = value << 6 | (text[i] & 0x3F);
  }
  constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
  // Besides cut-off characters this refuses overlong forms, values above U+10FFFF and surrogates.
  if (!whole || value < smallest[size] || value > 0x10FFFF || (value >= 0xD800 && value < 0xE000)) {
    // Only one byte goes, so a good character behind a cut-off one is still read: E2 41 gives
    // U+FFFD, then "A".
    text.remove_prefix(1);
    return Broken;
  }
  text.remove_prefix(size);
  return value;
}

size_t Length(std::string_view text) {
  size_t length = 0;
  while (!text.empty()) {
    if (static_cast<unsigned char>(text[0]) < 0x80) {
      text.remove_prefix(1);
    } else {
      TakeCharacter(text);
    }
    ++length;
  }
  return length;
}

std::string_view Cut(std::string_view text, size_t start, size_t count) {
  while (start-- > 0 && !text.empty()) TakeCharacter(text);
  // `text` now begins at `start`, or is empty if that lies past the end. `rest` runs on over the
  // characters to keep, and the bytes between the two are the answer.
  auto rest = text;
  while (count-- > 0 && !rest.empty()) TakeCharacter(rest);
  return text.substr(0, text.size() - rest.size());
}

std::u32string Characters(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) characters += TakeCharacter(text);
  return characters;
}

void Append(std::string& out, char32_t character) {
  // Keeps the output valid UTF-8 whatever number comes in.
  if (character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) character = Broken;
  auto tail = [&](int shift) { out += static_cast<char>(0x80 | (character >> shift & 0x3F)); };
  if (character < 0x80) {
    out += static_cast<char>(character);
  } else if (character < 0x800) {
    out += static_cast<char>(0xC0 | character >> 6), tail(0);
  } else if (character < 0x10000) {
    out += static_cast<char>(0xE0 | character >> 12), tail(6), tail(0);
  } else {
    out += static_cast<char>(0xF0 | character >> 18), tail(12), tail(6), tail(0);
  }
}

std::string FromCharacters(std::u32string_view characters) {
  std::string out;
  for (auto character : characters) Append(out, character);
  return out;
}

bool IsBlank(char32_t c) {
  return c == ' ' || (c >= 9 && c <= 13) || c == 0x85 || c == 0xA0 || c == 0x1680 || (c >= 0x2000 && c <= 0x200A) ||
         c == 0x2028 || c == 0x2029 || c == 0x202F || c == 0x205F || c == 0x3000;
}

bool IsBlank(std::string_view text) { return Trim(text).empty(); }

std::string_view Trim(std::string_view text) {
  // `rest` goes one character ahead, and `text` follows only when that was a blank.
  for (auto rest = text; !rest.empty() && IsBlank(TakeCharacter(rest));) text = rest;
  while (!text.empty()) {
    // Steps back over continuation bytes to where the last character should begin.
    auto last = text.size() - 1;
    while (last > 0 && Continues(text[last])) --last;
    auto tail = text.substr(last);
    // If something is left in `tail`, stray continuation bytes follow the blank; they are not
    // blank, so trimming ends.
    if (!IsBlank(TakeCharacter(tail)) || !tail.empty()) break;
    text.remove_suffix(text.size() - last);
  }
  return text;
}

std::vector<std::string_view> Split(std::string_view text, std::string_view separator, Empty empty) {
  // An empty separator would be found at every place with width 0, and the loop would never move
  // on.
  if (separator.empty()) return {text};
  return SplitWith(text, separator.size(), empty, [&](size_t at) { return text.find(separator, at); });
}

std::vector<std::string_view> SplitAny(std::string_view text, std::string_view separators, Empty empty) {
  // Matches single bytes, so the separators must be ASCII; a byte of a longer character could
  // match inside another one.
  return SplitWith(text, 1, empty, [&](size_t at) { return text.find_first_of(separators, at); });
}

std::vector<std::string_view> Lines(std::string_view text) {
  std::vector<std::string_view> lines;
  while (!text.empty()) {
    auto end = std::min(text.find_first_of("\r\n"), text.size());
    lines.push_back(text.substr(0, end));
    // CR LF is one end, and an end at the very end adds no empty line: "a\r\n" gives just "a".
    bool pair = text.substr(end).starts_with("\r\n");
    text.remove_prefix(std::min(end + (pair ? 2 : 1), text.size()));
  }
  return lines;
}

std::string Replace(std::string_view text, std::string_view from, std::string_view to) {
  // Needs the empty pieces that `Split` keeps by default: "aXbX" splits into "a", "b" and "",
  // which joined with "Y" give "aYbY".
  return Join(Split(text, from), to);
}

std::string Lower(std::string_view text) {
  std::string out(text);
  std::ranges::transform(out, out.begin(), LowerLetter);
  return out;
}

std::string Upper(std::string_view text) {
  std::string out(text);
  std::ranges::transform(out, out.begin(), UpperLetter);
  return out;
}

bool SameIgnoringCase(std::string_view a, std::string_view b) {
  // Must fold the same letters as `PathHash`, since `SamePath` relies on this: equal keys need
  // equal hashes.
  return std::ranges::equal(a, b, {}, LowerLetter, LowerLetter);
}
}
