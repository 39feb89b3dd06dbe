/*
 * Parses the text form one line at a time. Read turns the leading blanks into a depth and picks
 * the list that the node joins; a LineReader then consumes the line from the left, so what is
 * tried first decides what a piece of text means. ReadValue and ReadEntries call each other for
 * nested values. Trouble within a line is thrown as Wrong, and Read adds the line number and
 * returns it as a failure.
 */
#include "engine/templates/Form.h"

#include "base/Errors.h"
#include "base/Text.h"

#include <charconv>

namespace form {
namespace {
// Nested values are read by recursion and nested nodes are destroyed by it, so these bounds limit
// the use of the stack.
constexpr int DeepestValue = 32, DeepestNode = 200;

struct Wrong : Error {
  using Error::Error;
};

// Reads one line from left to right.
class LineReader {
 public:
  explicit LineReader(std::string_view line) : rest(line) {}

  Node ReadNode() {
    Node node;
    node.name = ReadName(" ");
    // Settings before the first component belong to the node, later ones to the latest component.
    // The pointer is set anew with each added part, so it never points into a vector that has
    // since moved its elements.
    auto* settings = &node.settings;
    while (SkipToNext()) {
      if (rest[0] == '+' || rest[0] == '-') {
        bool enabled = Take() == '+';
        settings = &node.parts.emplace_back(ReadName(" "), enabled).settings;
      } else {
        settings->push_back(ReadSetting());
      }
    }
    return node;
  }

 private:
  std::string_view rest;
  int depth = 0;

  std::string Found(std::string_view wanted) const {
    auto found = rest.empty() ? "the line ends" : fmt::format("there is \"{}\"", text::Cut(rest, 0, 12));
    return fmt::format("{} where {} belongs", found, wanted);
  }

  // The line must not be at its end; callers look at the rest first.
  char Take() {
    char c = rest[0];
    rest.remove_prefix(1);
    return c;
  }
  bool TakeIf(std::string_view wanted) {
    if (!rest.starts_with(wanted)) return false;
    rest.remove_prefix(wanted.size());
    return true;
  }
  void Expect(char wanted) {
    if (rest.empty() || rest[0] != wanted) throw Wrong(Found(fmt::format("\"{}\"", wanted)));
    rest.remove_prefix(1);
  }
  bool SkipToNext() {
    // Entries need a blank between them: a="x"b=2 stops here at the b.
    if (!rest.empty() && rest[0] != ' ') throw Wrong(Found("a blank"));
    SkipBlanks();
    return !rest.empty();
  }
  // With nothing but blanks left the search gives npos, which min cuts down to the length.
  void SkipBlanks() { rest.remove_prefix(std::min(rest.find_first_not_of(' '), rest.size())); }

  std::string_view TakeUntil(std::string_view ends) {
    auto end = std::min(rest.find_first_of(ends), rest.size());
    auto taken = rest.substr(0, end);
    rest.remove_prefix(end);
    return taken;
  }

  std::string ReadName(std::string_view ends) {
    // A name in quotes may hold the characters that would otherwise end it, such as blanks.
    if (rest.starts_with('"')) return ReadText();
    auto name = TakeUntil(ends);
    if (name.empty()) throw Wrong(Found("a name"));
    return std::string(name);
  }

  std::string ReadText() {
    Expect('"');
    std::string text;
    for (;;) {
      text += TakeUntil("\"\\");
      if (rest.empty()) throw Wrong("a text is not closed");
      if (Take() == '"') return text;
      constexpr std::string_view written = "nrt\\\"", meant = "\n\r\t\\\"";
      // The letter's position in written picks the character at the same position in meant: n is
      // at 0 and gives a line break.
      auto which = rest.empty() ? std::string_view::npos : written.find(rest[0]);
      if (which == std::string_view::npos) throw Wrong(Found("one of n r t \\ \" after a backslash"));
      text += meant[which];
      Take();
    }
  }

  Setting ReadSetting() {
    Setting setting{ReadName(" =,}"), {}};
    Expect('=');
    setting.value = ReadValue();
    return setting;
  }

  // What stands between brackets, entries parted by commas.
  template <class ReadEntry>
  void ReadEntries(char end, ReadEntry readEntry) {
    // A throw skips the counting down, which does no harm, as each line has its own reader.
    if (++depth > DeepestValue) throw Wrong("values are nested too deeply");
    SkipBlanks();
    // Empty brackets are fine, but a comma must be followed by an entry, so [1,] is refused.
    if (!rest.starts_with(end)) {
      for (;;) {
        readEntry();
        SkipBlanks();
        if (!TakeIf(",")) break;
        SkipBlanks();
      }
    }
    Expect(end);
    --depth;
  }

  Value ReadValue() {
    if (rest.empty()) throw Wrong(Found("a value"));
    if (TakeIf("asset\"")) {
      // Steps back onto the quote that TakeIf has just consumed, because ReadText expects to open
      // the text itself.
      rest = {rest.data() - 1, rest.size() + 1};
      return {Asset{ReadText()}};
    }
    // This and the asset form begin like plain words, so both are tried before ReadPlain can take
    // them.
    if (TakeIf("curve(")) return {ReadKeys()};
    switch (rest[0]) {
      case '"': return {ReadText()};
      case '(': return {ReadNumbers()};
      case '#': return {ReadColour()};
      case '@': return {ReadReference()};
      case '[': {
        List list;
        Take();
        ReadEntries(']', [&] { list.items.push_back(ReadValue()); });
        return {std::move(list)};
      }
      case '{': {
        Record record;
        Take();
        ReadEntries('}', [&] { record.fields.push_back(ReadSetting()); });
        return {std::move(record)};
      }
    }
    return ReadPlain();
  }

  Value ReadPlain() {  // a number, a truth or a word
    auto word = TakeUntil(" ,()[]{}=\"");
    if (word.empty()) throw Wrong(Found("a value"));
    if (word == "true" || word == "false") return {word == "true"};
    // Anything that does not begin with a digit, a minus or a point is a word, so +5 is one too.
    if (!std::isdigit(static_cast<unsigned char>(word[0])) && word[0] != '-' && word[0] != '.') {
      return {Word{std::string(word)}};
    }
    int64_t whole;
    // 1.5 fails here, as the parse stops at the point, and is read as a double. So is a whole
    // number too large for int64_t.
    if (ReadWhole(word, whole)) return {whole};
    double real;
    if (ReadWhole(word, real) && std::isfinite(real)) return {real};
    throw Wrong(fmt::format("\"{}\" is not a number", word));
  }

  template <class T>
  static bool ReadWhole(std::string_view word, T& value) {
    auto end = word.data() + word.size();
    auto [stop, error] = std::from_chars(word.data(), end, value);
    // The whole word must be used up, so 12ab is not taken for 12.
    return error == std::errc() && stop == end;
  }

  float ReadFloat() {
    auto word = TakeUntil(" ,()[]{}=\"");
    float value;
    // Infinity is let through here, unlike in a plain value.
    if (!ReadWhole(word, value) || std::isnan(value)) throw Wrong(fmt::format("\"{}\" is not a number", word));
    return value;
  }

  Numbers ReadNumbers() {
    Numbers numbers;
    Take();
    ReadEntries(')', [&] {
      // Checked before the write, so a fifth number cannot run past the array.
      if (numbers.count == numbers.values.size()) throw Wrong("a vector has at most 4 numbers");
      numbers.values[numbers.count++] = ReadFloat();
    });
    return numbers;
  }

  Colour ReadColour() {
    Take();
    auto digits = TakeUntil(" ,()[]{}=\"");
    uint32_t value = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    // Parsing stops at the first character that is no hex digit: FFEECCGG has eight characters,
    // but ends after six.
    if (digits.size() != 8 || error != std::errc() || end != digits.data() + digits.size()) {
      throw Wrong(fmt::format("\"#{}\" is not a colour like #FFEECCFF", digits));
    }
    return {value};
  }

  bool StartsWord() const { return !rest.empty() && std::isupper(static_cast<unsigned char>(rest[0])); }

  Keys ReadKeys() {
    Keys curve;
    ReadEntries(')', [&] {
      // The two words may only come first. A capital letter marks them, since a key begins with a
      // number.
      if (curve.keys.empty() && curve.before.empty() && StartsWord()) {
        curve.before = TakeUntil(" ,)");
        SkipBlanks();
        if (!StartsWord()) throw Wrong(Found("what holds after the curve"));
        curve.after = TakeUntil(" ,)");
        return;
      }
      auto& key = curve.keys.emplace_back();
      // A key is four numbers parted by blanks, as in 0 1 0 0; a comma ends the key.
      for (auto& number : key) {
        SkipBlanks();
        number = ReadFloat();
      }
    });
    return curve;
  }

  Reference ReadReference() {
    constexpr std::string_view ends = " ,()[]{}=.\"";
    Reference reference;
    Take();
    // A point ends the path, so a node name that contains one needs quotes.
    reference.path = rest.starts_with('"') ? ReadText() : std::string(TakeUntil(ends));
    // For @/.Page.Click(1) the path is "/", which leaves an empty path from the root: the root
    // itself. Page is then the component, Click the operation and 1 its argument.
    if (reference.path.starts_with('/')) reference.fromRoot = true, reference.path.erase(0, 1);
    if (TakeIf(".")) reference.component = ReadName(ends);
    if (TakeIf(".")) reference.operation = ReadName(ends);
    if (!reference.operation.empty() && TakeIf("(")) {
      ReadEntries(')', [&] { reference.arguments.push_back(ReadValue()); });
    }
    return reference;
  }
};
}

Result<std::vector<Node>> Read(std::string_view text) {
  std::vector<Node> tops;
  std::vector<std::vector<Node>*> levels{&tops};  // where a node of each depth goes
  int number = 0;
  for (auto line : text::Lines(text)) {
    ++number;
    auto blanks = line.find_first_not_of(' ');
    // Blank lines are skipped but still counted, so that messages name the right line.
    if (blanks == std::string_view::npos) continue;
    if (line.contains('\t'))
      return Failure("line {}: tabs are written as \\t in texts and are nothing elsewhere", number);
    // A node may be at most one level below the line before. After a node with 2 blanks there are
    // three levels, so 4 blanks fit and 6 do not.
    if (blanks % 2 != 0 || blanks / 2 >= levels.size()) {
      return Failure("line {}: {} blanks before \"{}\" fit no level", number, blanks, text::Cut(line, blanks, 12));
    }
    if (blanks / 2 > DeepestNode) return Failure("line {}: nodes are nested too deeply", number);
    try {
      // Deeper levels are dropped before the node is added: adding may move its older siblings,
      // and pointers to their children would then lead nowhere.
      levels.resize(blanks / 2 + 1);
      auto& node = levels.back()->emplace_back(LineReader(line.substr(blanks)).ReadNode());
      node.line = number;
      levels.push_back(&node.children);
    } catch (const Wrong& wrong) {
      return Failure("line {}: {}", number, wrong.what());
    }
  }
  return tops;
}
}
