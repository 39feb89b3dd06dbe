#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/Text.h"

// What a target says after the name of a feature. Reading one that is not there, or is no number, ends the entering
// with a line in the log.
class ModuleArguments {
 public:
  explicit ModuleArguments(std::string_view arguments) : pieces(text::Split(arguments, ",")) {}
  std::string_view Name() const { return pieces[0]; }
  int Count() const { return static_cast<int>(pieces.size()) - 1; }
  std::string_view Text(int index) const;  // 0: the first after the name
  int Number(int index) const;

 private:
  std::vector<std::string_view> pieces;
};

// How a feature is entered by name. Each one states it beside its page:
//   const ModuleEntrance shop{"ShoppingPage", [](const ModuleArguments& arguments) {
//     OpenPage("ShoppingPage", arguments.Number(0));
//   }};
class ModuleEntrance {
 public:
  using Enter = std::function<void(const ModuleArguments&)>;
  ModuleEntrance(std::string name, Enter enter);
  static const Enter* Find(std::string_view name);
};
