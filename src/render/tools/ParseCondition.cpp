/*
 * Builds the tree from the top: splits at the last operator outside brackets, then reads both
 * sides the same way. If either side fails, the whole does.
 */
#include "render/tools/ParseCondition.h"

static int LastOuterOperator(std::string_view info, int from, int to) {
  int last = -1, depth = 0;
  for (int i = from; i < to; ++i) {
    depth += (info[i] == '(') - (info[i] == ')');
    // The last one becomes the root, so a|b&c is read as (a|b)&c.
    if (depth == 0 && std::string_view("!&|").contains(info[i])) last = i;
  }
  return last;
}

std::unique_ptr<_Node<char>> ParseCondition::CreateTree(std::string_view info, int from, int to) {
  if (from < 0 || from >= to || to > std::ssize(info)) return nullptr;
  if (to - from == 1) return std::make_unique<_Node<char>>(info[from]);
  const int at = LastOuterOperator(info, from, to);
  // With nothing to split at, only a bracketed whole can be read: (a|b) goes on as a|b.
  if (at < 0) return info[from] == '(' && info[to - 1] == ')' ? CreateTree(info, from + 1, to - 1) : nullptr;
  auto left = CreateTree(info, from, at), right = CreateTree(info, at + 1, to);
  return left && right ? std::make_unique<_Node<char>>(info[at], std::move(left), std::move(right)) : nullptr;
}
