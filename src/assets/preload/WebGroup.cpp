/*
 * Waits for its nodes in turn, then marks itself loaded and handled and calls completed; killing
 * the group kills its nodes and stops the wait.
 */
#include "assets/preload/WebGroup.h"

#include "assets/AssetManager.h"

WebGroup::WebGroup(std::optional<WebNodes> given, Action completed)
    : nodes(std::move(given).value_or(WebNodes{EmptyWebNode::Instance()})) {
  waiting = AssetManager::Instance().Run(Wait(std::move(completed)));
}

Routine WebGroup::Wait(Action completed) {
  const size_t count = nodes.size();
  for (size_t i = 0; i < nodes.size(); ++i) {
    if (const auto node = nodes[i]) co_await Until([&] { return node->isUseless(); });
  }
  // A list that has shrunk counts as cleared, and completed is not called.
  if (nodes.size() < count) {
    co_return Log::Info("[_CoLoadItems()] _nodes list may be cleared, old={}, new={}", count, nodes.size());
  }
  // Lets go of this routine first, so that a group destroyed by completed does not stop it midway.
  waiting = {};
  nodeState.isLoaded = nodeState.isHandled = true;
  completed(*this);  // last of all: it may let go of the group
}

void WebGroup::Kill() {
  if (std::exchange(nodeState.isKilled, true)) return;
  for (const auto& node : nodes) {
    if (node) node->Kill();
  }
  waiting.Stop();
}
