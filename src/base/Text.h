#pragma once
#include <string>
#include <string_view>
#include <vector>

// Texts are UTF-8. Lengths and places count characters: an emoji is one. Pieces are views into the text that they
// come from; cut from a text that nobody keeps, they are texts of their own.
namespace text {
enum class Empty { Keep, Drop };

size_t Length(std::string_view text);
std::string_view Cut(std::string_view text, size_t start, size_t count = std::string_view::npos);
std::u32string Characters(std::string_view text);  // a broken byte reads as U+FFFD
char32_t TakeCharacter(std::string_view& text);    // the first one, taken off; the text must not be empty
void Append(std::string& out, char32_t character);
std::string FromCharacters(std::u32string_view characters);

bool IsBlank(char32_t character);     // the wide blank U+3000 is one too
bool IsBlank(std::string_view text);  // nothing but blanks
std::string_view Trim(std::string_view text);

std::vector<std::string_view> Split(std::string_view text, std::string_view separator, Empty empty = Empty::Keep);
std::vector<std::string_view> SplitAny(std::string_view text, std::string_view separators, Empty empty = Empty::Keep);
std::vector<std::string_view> Lines(std::string_view text);  // each ends at LF, CR LF or CR
std::string Replace(std::string_view text, std::string_view from, std::string_view to);

std::string Lower(std::string_view text);  // Latin letters only
std::string Upper(std::string_view text);
bool SameIgnoringCase(std::string_view a, std::string_view b);

template <class Range>
std::string Join(const Range& pieces, std::string_view separator) {
  std::string out;
  bool first = true;
  for (const auto& piece : pieces) {
    if (!first) out += separator;
    first = false;
    out += piece;
  }
  return out;
}

template <std::same_as<std::string> S>
std::string Cut(S&& text, size_t start, size_t count = std::string_view::npos) {
  return std::string(Cut(std::string_view(text), start, count));
}
template <std::same_as<std::string> S>
std::string Trim(S&& text) {
  return std::string(Trim(std::string_view(text)));
}
template <std::same_as<std::string> S>
std::vector<std::string> Split(S&& text, std::string_view separator, Empty empty = Empty::Keep) {
  auto pieces = Split(std::string_view(text), separator, empty);
  return {pieces.begin(), pieces.end()};
}
template <std::same_as<std::string> S>
std::vector<std::string> Lines(S&& text) {
  auto pieces = Lines(std::string_view(text));
  return {pieces.begin(), pieces.end()};
}
}
