#pragma once
#include "render/tools/Tree.h"

// Reads "(a|b)&c": operands are one character; "!", "&" and "|" all join two, are of one rank and group from the left.
struct ParseCondition {
  // Of the characters from `from` to before `to`. None for what is no such expression.
  static std::unique_ptr<_Node<char>> CreateTree(std::string_view info, int from, int to);
};
