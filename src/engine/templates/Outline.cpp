/*
 * Reads the short text of a page into a tree of entries. Each line is cut into words, a word
 * starts an entry or adds to the one before it, and the blanks in front of the line decide which
 * open entry takes it in. The first failure ends the reading and is passed up, where the line
 * number is put before it.
 */
#include "engine/templates/Outline.h"

#include "base/Text.h"

namespace {
// Levels count from 0, so the deepest line allowed has level 39, with 78 blanks. This bounds how
// deep entries nest.
constexpr size_t deepestLine = 40;
constexpr std::string_view pagesFolder = "restobundle/pages/";

// Up to the next blank that stands neither in quotes nor in brackets.
Result<std::string_view> TakeOutlineWord(std::string_view& rest) {
  bool quoted = false;
  int brackets = 0;
  size_t end = 0;
  // From `size=(1, 2) "Claim"` this takes `size=(1, 2)`, as the blank after the comma stands in
  // brackets, and leaves the rest with its blank in front.
  for (; end < rest.size() && (rest[end] != ' ' || quoted || brackets > 0); ++end) {
    const char c = rest[end];
    // Skips the escaped character, so that \" does not close the quote. A backslash at the very
    // end moves `end` past the text, but the quote is still open then and the word is refused
    // before `end` is used.
    if (quoted && c == '\\') ++end;
    if (c == '"') quoted = !quoted;
    if (!quoted) brackets += int{std::string_view("([{").contains(c)} - int{std::string_view(")]}").contains(c)};
  }
  if (quoted || brackets > 0) return Failure("a {} is not closed in {}", quoted ? "quote" : "bracket", rest);
  const std::string_view word = rest.substr(0, end);
  rest.remove_prefix(word.size());
  return word;
}

Result<form::Setting> ReadOutlineSetting(std::string_view word) {
  // Borrows the template reader by making the word the setting of a throwaway node: `size=2` is
  // read as `_ size=2`. Exactly one node with one setting must come out.
  auto read = form::Read(fmt::format("_ {}", word));
  if (!read || read->size() != 1 || read->front().settings.size() != 1) return Failure("{} cannot be read", word);
  return std::move(read->front().settings.front());
}

Result<> AddToEntry(Outline& entry, std::string_view word) {
  // Drops the sign. For captions and settings, which use the whole word, it only serves to refuse
  // a word of one character.
  const std::string name(word.substr(1));
  if (name.empty()) return Failure("nothing follows {}", word);
  if (word[0] == '"') {
    const auto read = ReadOutlineSetting(fmt::format("caption={}", word));
    if (!read) return Failure("{} is no caption", word);
    entry.caption = *read->value.As<std::string>();
  } else if (word[0] == ':') {
    entry.icon = name;
  } else if (word[0] == '$') {
    entry.key = name;
  } else if (word[0] == '&') {
    entry.sharers.push_back(name);
  } else if (word[0] == '@') {
    // `@Top` gets the pages folder in front; `@/Common/Top` becomes `Common/Top`.
    entry.copied = name[0] == '/' ? name.substr(1) : std::string(pagesFolder) + name;
  } else if (word[0] == '+' || word[0] == '-') {
    entry.parts.push_back({name, word[0] == '+', {}});
  } else {
    // In `a x=1 +B x=2` the first setting goes to the entry and the second to part B.
    auto setting = ReadOutlineSetting(word);
    if (!setting) return std::unexpected(setting.error());
    (entry.parts.empty() ? entry.settings : entry.parts.back().settings).push_back(std::move(*setting));
  }
  return {};
}

Result<Outline> ReadEntry(std::string_view word, int line) {
  // `a.b.c` gives field a with styles b and c. Both `_` and an empty first name mean a group.
  const auto names = text::Split(word, ".");
  Outline entry;
  entry.field = names[0] == "_" ? "" : names[0];
  entry.styles = {names.begin() + 1, names.end()};
  entry.line = line;
  if (entry.Is("")) return Failure("{} has a dot without a style", word);
  return entry;
}

Result<Outline> ReadOutlineLine(std::string_view rest, int line) {
  std::vector<Outline> entries;
  // TakeOutlineWord leaves the blank before the next word. Trimming it each time keeps the word
  // from being empty, which `front` relies on.
  while (!(rest = text::Trim(rest)).empty()) {
    const auto word = TakeOutlineWord(rest);
    if (!word) return std::unexpected(word.error());
    if (!std::string_view("\":$&@+-").contains(word->front()) && !word->contains('=')) {
      auto entry = ReadEntry(*word, line);
      if (!entry) return entry;
      entries.push_back(std::move(*entry));
    } else if (entries.empty()) {
      return Failure("{} belongs to no field or group", *word);
    } else if (const auto added = AddToEntry(entries.back(), *word); !added) {
      return std::unexpected(added.error());
    }
  }
  // There is a first entry here, as the caller skips blank lines and a first word that starts no
  // entry has already failed.
  std::move(entries.begin() + 1, entries.end(), std::back_inserter(entries[0].children));
  return std::move(entries[0]);
}
}

Result<Outline> Outline::Read(std::string_view text) {
  Outline file;
  std::vector<Outline*> open{&file};
  int number = text.starts_with(FileMark) ? -1 : 0;
  for (const auto line : text::Lines(text)) {
    ++number;
    if (text::IsBlank(line) || text::Trim(line).starts_with('#')) continue;
    if (line.contains('\t')) return Failure("line {}: there is a tab where blanks belong", number);
    const size_t blanks = line.find_first_not_of(' '), level = blanks / 2;
    // A line may go at most one level deeper than the one before: after a line without blanks, 2
    // blanks fit and 4 do not.
    if (blanks % 2 != 0 || level >= std::min(open.size(), deepestLine)) {
      return Failure("line {}: its {} blanks fit no level", number, blanks);
    }
    if (level == 0 && !file.children.empty()) return Failure("line {}: only the first line has no blanks", number);
    auto read = ReadOutlineLine(line, number);
    if (!read) return Failure("line {}: {}", number, read.error());
    // Must come before the new entry is added. Adding may move the siblings in memory, and this
    // drops the pointers to them and to what lies below them.
    open.resize(level + 1);
    open.push_back(&open.back()->children.emplace_back(std::move(*read)));
  }
  if (file.children.empty()) return Failure("line 1: the name of its class is missing");
  return std::move(file.children[0]);
}
