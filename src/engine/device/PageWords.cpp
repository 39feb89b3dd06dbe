#include "engine/device/PageWords.h"

#include <charconv>

#include "base/Text.h"

namespace {
constexpr std::string_view unseen[] = {"script", "style", "title"};
constexpr std::string_view blocks[] = {"p", "br", "div", "li", "tr", "hr", "h1", "h2", "h3", "h4", "h5", "h6"};
constexpr std::pair<std::string_view, char32_t> named[] = {
    {"amp", '&'},    {"lt", '<'},     {"gt", '>'},     {"quot", '"'},   {"apos", '\''},  {"nbsp", ' '},  {"copy", U'©'},
    {"ldquo", U'“'}, {"rdquo", U'”'}, {"lsquo", U'‘'}, {"rsquo", U'’'}, {"mdash", U'—'}, {"ndash", U'–'}};

bool IsAmong(std::span<const std::string_view> names, std::string_view name) {
  return std::ranges::find(names, name) != names.end();
}

// "amp", "#38" or "#x26"; 0 for what is not known.
char32_t CharacterOf(std::string_view entity) {
  if (!entity.starts_with('#')) {
    const auto found = std::ranges::find(named, entity, &std::pair<std::string_view, char32_t>::first);
    return found == std::end(named) ? 0 : found->second;
  }
  const bool isHex = entity.starts_with("#x");
  uint32_t code = 0;
  std::from_chars(entity.data() + 1 + isHex, entity.data() + entity.size(), code, isHex ? 16 : 10);
  return code <= 0x10FFFF ? code : 0;
}

class Reader {
 public:
  explicit Reader(std::string_view page) : page(page), lower(text::Lower(page)) {}

  std::string Words() {
    while (at < page.size()) {
      if (!TakeTag() && !TakeEntity()) TakeLetter();
    }
    return std::string(text::Trim(words));
  }

 private:
  std::string_view Rest() const { return std::string_view(lower).substr(at); }
  void SkipPast(std::string_view end) {
    const size_t found = lower.find(end, at);
    at = found == lower.npos ? page.size() : found + end.size();
  }

  bool TakeTag() {
    if (Rest().starts_with("<!--")) {
      SkipPast("-->");
      return true;
    }
    if (Rest().size() < 2 || Rest()[0] != '<') return false;
    const bool closes = Rest()[1] == '/';
    const auto inside = Rest().substr(1 + closes);
    if (!closes && inside[0] != '!' && !std::islower(static_cast<unsigned char>(inside[0]))) return false;
    const std::string name(inside.substr(0, inside.find_first_of(" \t\r\n/>")));
    if (!closes && IsAmong(unseen, name)) SkipPast("</" + name);
    SkipPast(">");
    if (IsAmong(blocks, name)) EndLine();
    return true;
  }

  bool TakeEntity() {
    constexpr size_t longest = 10;
    const size_t end = Rest().starts_with('&') ? Rest().substr(0, longest).find(';') : lower.npos;
    const char32_t character = end == lower.npos ? 0 : CharacterOf(Rest().substr(1, end - 1));
    if (!character) return false;
    text::Append(words, character);
    at += end + 1;
    return true;
  }

  void TakeLetter() {
    const char letter = page[at++];
    if (static_cast<unsigned char>(letter) > ' ') {
      words += letter;
    } else if (!words.ends_with(' ') && !words.ends_with('\n')) {
      words += ' ';
    }
  }

  void EndLine() {
    if (words.ends_with(' ')) words.pop_back();
    if (!words.ends_with("\n\n")) words += '\n';
  }

  std::string_view page;
  std::string lower;  // the same bytes, since markup knows no letter case
  size_t at = 0;
  std::string words;
};
}

std::string PageWords(std::string_view page) { return page.contains("</") ? Reader(page).Words() : std::string(page); }
