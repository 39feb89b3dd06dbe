/*
 * Helpers that walk over a node's subtree, switch its renderers, reset its placement or strip its
 * components. Both walks keep handles instead of plain pointers, so that the function they call
 * may destroy nodes on the way.
 */
#include "render/tools/TransformEx.h"

#include "engine/layout/Rect.h"
#include "engine/looks/Renderer.h"
#include "engine/space/Collider.h"

static void SwitchRenderers(Node& object, bool on) {
  TransformEx::GetChildOnAction(object, [=](Node& node) {
    if (auto* renderer = node.Get<Renderer>()) renderer->SetEnabled(on);
  });
}

// The node's own rect counts as looks, like renderers and colliders, so CleanUpComponent leaves it
// in place.
static bool IsBehaviour(const Component& component) {
  return !dynamic_cast<const Renderer*>(&component) && !dynamic_cast<const Collider*>(&component) &&
         &component != component.node.rect;
}

void TransformEx::GetChildOnAction(Node& parent, const std::function<void(Node&)>& func) {
  for (std::vector<Handle<Node>> stack{parent}; !stack.empty();) {
    const auto node = stack.back();
    stack.pop_back();
    if (node) func(*node);
    // The handle is tested again because func may have destroyed the node. Children go on in
    // reverse, so that the first one is on top of the stack and is visited first.
    if (node) stack.insert(stack.end(), node->Children().rbegin(), node->Children().rend());
  }
}

void TransformEx::BFS(Node& parent, const std::function<void(Node&)>& func) {
  std::vector<Handle<Node>> queue{parent};
  // Goes by index, since the insert below can move the queue's storage and would invalidate
  // iterators.
  for (size_t next = 0; next < queue.size(); ++next) {
    const auto node = queue[next];
    if (node) func(*node);
    if (node) queue.insert(queue.end(), node->Children().begin(), node->Children().end());
  }
}

void TransformEx::PlaceInParent(Node& object, const Vec3& position, const Vec3& euler) {
  object.SetLocalPosition(position);
  object.SetLocalEuler(euler);
  object.SetLocalScale(Vec3::one);
}

void TransformEx::ShowRenderer(Node& object) { SwitchRenderers(object, true); }
void TransformEx::HideRenderer(Node& object) { SwitchRenderers(object, false); }

void TransformEx::CleanUpComponent(Node& root, const std::type_info& exclude, const std::type_info& exclude2) {
  // A copy, because destroying components changes the node's own list. A handle that has become
  // empty in the meantime is skipped.
  const std::vector<Handle<Component>> all(root.Components().begin(), root.Components().end());
  for (const auto& component : all) {
    if (!component || !IsBehaviour(*component)) continue;
    const std::type_info& type = *component->Class().type;
    if (type != exclude && type != exclude2) DestroyNow(component.Get());
  }
}
