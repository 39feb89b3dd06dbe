#pragma once
#include "base/Result.h"

#include <array>
#include <string>
#include <variant>
#include <vector>

// The text form of templates, scenes and data assets, as a tree of plain records: one node a line, two blanks a level.
//
//   MessageBoxWindow  rect=stretch  +MessageBoxWindow titleTxt=@Title/Text
//     Title  pos=(0,120,0) active=false
//     Ok  +Image sprite="btn_ok" -Button onClick=@/.MessageBoxWindow.ClickYes(1)
namespace form {
struct Value;
struct Setting;

struct Word {  // a value of an enumeration
  std::string text;
  bool operator==(const Word&) const = default;
};
struct Numbers {  // (x,y,z)
  std::array<float, 4> values{};
  uint8_t count = 0;
  bool operator==(const Numbers&) const = default;
};
struct Colour {  // #RRGGBBAA
  uint32_t rgba = 0;
  bool operator==(const Colour&) const = default;
};
struct Asset {  // asset"path"
  std::string path;
  bool operator==(const Asset&) const = default;
};
struct Keys {  // curve(time value in out, ...); a first entry of two words says what holds before and after
  std::string before, after;
  std::vector<std::array<float, 4>> keys;
  bool operator==(const Keys&) const = default;
};
struct List {  // [a, b]
  std::vector<Value> items;
  bool operator==(const List&) const;
};
struct Record {  // {name=a, other=b}
  std::vector<Setting> fields;
  bool operator==(const Record&) const;
};
struct Reference {  // @path from the component's node, @/path from the root; then .Class and .Operation(arguments)
  std::string path, component, operation;
  std::vector<Value> arguments;
  bool fromRoot = false;
  bool operator==(const Reference&) const;
};

struct Value {
  std::variant<bool, int64_t, double, std::string, Word, Numbers, Colour, Asset, Keys, List, Record, Reference> held;

  template <class T>
  const T* As() const {
    return std::get_if<T>(&held);
  }
  bool operator==(const Value&) const = default;
};

struct Setting {
  std::string name;
  Value value;
  bool operator==(const Setting&) const = default;
};

struct Part {  // a component: "+Class", or "-Class" for a disabled one
  std::string name;
  bool enabled = true;
  std::vector<Setting> settings;
  bool operator==(const Part&) const = default;
};

struct Node {
  std::string name;
  int line = 0;
  std::vector<Setting> settings;
  std::vector<Part> parts;
  std::vector<Node> children;
  bool operator==(const Node& other) const {  // wherever it stands in its file
    return std::tie(name, settings, parts, children) ==
           std::tie(other.name, other.settings, other.parts, other.children);
  }
};

Result<std::vector<Node>> Read(std::string_view text);  // the top nodes, or "line 3: what is wrong"
std::string Write(const std::vector<Node>& nodes);
std::string Write(const Value& value);
}
