#pragma once
#include <string_view>

class BagBoxCheck;
class ExtractButtonGroup;

// The actions of the main menu, by the names of its buttons. The sea area's island has some of them too.
class ButtonAction {
 public:
  explicit ButtonAction(const BagBoxCheck* bagBoxCheck = nullptr) : bagBoxCheck(bagBoxCheck) {}
  void CallAction(std::string_view name, ExtractButtonGroup* parent = nullptr) const;  // an unknown name does nothing

 private:
  const BagBoxCheck* bagBoxCheck;
};
