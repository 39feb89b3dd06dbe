/*
 * Turns values and node trees back into the text form. Both entry points fill a Writer, whose
 * Write overloads append to one string and call each other for what a value holds, down to numbers
 * and words. A tree is written depth first, one line for each node, with its settings first and
 * then its parts.
 */
#include "engine/templates/Form.h"

namespace form {
bool List::operator==(const List& other) const = default;
bool Record::operator==(const Record& other) const = default;
bool Reference::operator==(const Reference& other) const = default;

namespace {
struct Writer {
  std::string out;

  template <class... A>
  void Add(fmt::format_string<A...> format, A&&... arguments) {
    fmt::format_to(std::back_inserter(out), format, std::forward<A>(arguments)...);
  }

  // Escapes by position in two parallel strings: a line break is at index 0 of `meant`, so the
  // letter at index 0 of `written` follows the backslash. Both strings must keep the same order.
  void Text(std::string_view text) {
    out += '"';
    for (char c : text) {
      constexpr std::string_view meant = "\n\r\t\\\"", written = "nrt\\\"";
      auto which = meant.find(c);
      if (which != std::string_view::npos) out += '\\', c = written[which];
      out += c;
    }
    out += '"';
  }

  void Name(std::string_view name) {
    // A sign matters only in front, where it would look like a part: `-a` is quoted, `a-b` is not.
    if (name.empty() || name[0] == '+' || name[0] == '-' ||
        name.find_first_of(" ,()[]{}=.\"\n\r") != std::string_view::npos)
      return Text(name);
    out += name;
  }

  template <class Items, class Each>
  void Joined(const Items& items, Each each) {
    bool first = true;
    for (auto& item : items) {
      // The exchange hands back the old flag, so no comma comes before the first item.
      if (!std::exchange(first, false)) out += ", ";
      each(item);
    }
  }

  void Settings(const std::vector<Setting>& settings) {
    for (auto& setting : settings) {
      out += ' ';
      Write(setting);
    }
  }
  void Write(const Setting& setting) {
    Name(setting.name);
    out += '=';
    Write(setting.value);
  }

  void Write(const Value& value) {
    std::visit([this](auto& held) { Write(held); }, value.held);
  }
  void Write(bool value) { out += value ? "true" : "false"; }
  void Write(int64_t value) { Add("{}", value); }
  void Write(double value) { Add("{:#}", value); }  // keeps the point of 5.0
  void Write(const std::string& value) { Text(value); }
  void Write(const Word& value) { out += value.text; }
  void Write(const Colour& value) { Add("#{:08X}", value.rgba); }
  void Write(const Asset& value) { out += "asset", Text(value.path); }
  void Write(const Numbers& value) {
    // Only the first `count` numbers are written: 1, 2, 0 with a count of 2 gives (1,2).
    Add("({})", fmt::join(value.values.begin(), value.values.begin() + value.count, ","));
  }
  void Write(const Keys& value) {
    out += "curve(";
    // With an empty `before`, `after` is left out too. The comma depends on keys following.
    if (!value.before.empty()) Add("{} {}{}", value.before, value.after, value.keys.empty() ? "" : ", ");
    Joined(value.keys, [&](auto& key) { Add("{}", fmt::join(key, " ")); });
    out += ')';
  }
  void Write(const List& value) {
    out += '[';
    Joined(value.items, [&](auto& item) { Write(item); });
    out += ']';
  }
  void Write(const Record& value) {
    out += '{';
    Joined(value.fields, [&](auto& field) { Write(field); });
    out += '}';
  }
  void Write(const Reference& value) {
    out += '@';
    // An empty path leaves the bare sign, as in `@.Text`. Name quotes a path with a dot in it,
    // which keeps that dot apart from those before component and operation.
    auto path = (value.fromRoot ? "/" : "") + value.path;
    if (!path.empty()) Name(path);
    if (!value.component.empty()) out += '.', Name(value.component);
    if (!value.operation.empty()) out += '.', Name(value.operation);
    if (!value.arguments.empty()) {
      out += '(';
      Joined(value.arguments, [&](auto& argument) { Write(argument); });
      out += ')';
    }
  }

  void Write(const Node& node, int depth) {
    out.append(2 * depth, ' ');
    Name(node.name);
    // Settings puts a blank before each setting, so this one makes two, the same gap as before a
    // part.
    if (!node.settings.empty()) out += ' ', Settings(node.settings);
    for (auto& part : node.parts) {
      out += part.enabled ? "  +" : "  -";
      Name(part.name);
      Settings(part.settings);
    }
    out += '\n';
    for (auto& child : node.children) Write(child, depth + 1);
  }
};
}

std::string Write(const std::vector<Node>& nodes) {
  Writer writer;
  for (auto& node : nodes) writer.Write(node, 0);
  // A member of a local is not moved by a plain return, so without the move the text would be
  // copied.
  return std::move(writer.out);
}

std::string Write(const Value& value) {
  Writer writer;
  writer.Write(value);
  return std::move(writer.out);
}
}
