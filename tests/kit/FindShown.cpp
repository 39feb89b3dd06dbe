/*
 * Finds a node by the exact path first, then by a depth-first search from each top node, which may
 * pass over groups between two steps.
 */
#include "kit/FindShown.h"

#include "base/Text.h"

static Node* FindThroughGroups(Node& node, std::span<const std::string_view> steps) {
  if (steps.empty() || !node.Active()) return nullptr;
  // One node uses up one step at most, and "MailPage(Clone)" counts as "MailPage". The span is a
  // copy, so siblings start from the same steps.
  if (node.Name() == steps[0] || node.Name() == fmt::format("{}(Clone)", steps[0])) steps = steps.subspan(1);
  if (steps.empty()) return &node;
  for (Node* child : node.Children()) {
    if (Node* found = FindThroughGroups(*child, steps)) return found;
  }
  return nullptr;
}

Node* FindShown(std::string_view path) {
  if (Node* exact = Find(path)) return exact;
  const auto steps = text::Split(path, "/", text::Empty::Drop);
  for (Node* top : TopNodes()) {
    if (Node* found = FindThroughGroups(*top, steps)) return found;
  }
  return nullptr;
}
