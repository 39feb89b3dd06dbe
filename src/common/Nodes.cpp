/*
 * Finds scene nodes by slash-separated paths and moves, resets, switches or destroys them. The
 * activation and camera functions look their node up from the top through the one-argument
 * GetGameObjectAtPath, and the placing functions build on ResetTransform. A path that leads
 * nowhere is answered by a null, a false or a silent return.
 */
#include "common/Nodes.h"

#include "base/EnumText.h"
#include "base/Find.h"
#include "engine/animation/Curve.h"
#include "engine/cameras/Camera.h"
#include "engine/layout/Rect.h"
#include "ui/animation/AniExtension.h"

std::optional<std::string> CommonMethod::GetHierarchyPath(const Node& node, const Node* root) {
  if (!root) return node.Path();
  // Settled first, as the cut below needs a path longer than the root's.
  if (&node == root) return ".";
  if (!node.IsBelow(*root)) return std::nullopt;
  // Cuts off the root's path and the slash after it: with "/A" as root, "/A/B/C" is cut at index 3
  // and leaves "B/C".
  return node.Path().substr(root->Path().size() + 1);
}

Node* CommonMethod::GetGameObjectAtPath(std::string_view path) {
  if (path.starts_with('/')) path.remove_prefix(1);
  const size_t slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  // The first segment is sought among the top nodes, the remainder below that one: "/A/B/C" gives
  // "A", then "B/C". An empty path or a lone "/" has no first segment and finds nothing.
  Node* top = first.empty() ? nullptr : Find(TopNodes(), &Node::Name, first);
  if (slash == path.npos) return top;
  // A trailing slash, as in "A/", leaves nothing to look for and gives null, not A.
  return top && slash + 1 < path.size() ? top->Find(path.substr(slash + 1)) : nullptr;
}

Node* CommonMethod::GetGameObjectAtPath(std::string_view path, Node* root) {
  if (!root || path.empty()) return nullptr;
  // "." is what GetHierarchyPath gives for the root itself, so its paths lead back here.
  return path == "." ? root : root->Find(path);
}

bool CommonMethod::SetGameObjectActiveAtPath(std::string_view path, bool active) {
  Node* node = GetGameObjectAtPath(path);
  if (node) node->SetActive(active);
  return node;
}

Node* CommonMethod::GetSubTransformByName(Node& node, std::string_view name) {
  return node.Name() == name ? &node : node.FindDeep(name);
}

void CommonMethod::DestroySceneObjectAuto(Node* node, bool immediately) {
  if (!node) return;
  if (immediately) return DestroyNow(node);
  Destroy(node);
}

void CommonMethod::ResetTransform(Node& node) {
  node.SetLocalPosition({});
  node.SetLocalRotation({});
  node.SetLocalScale(Vec3::one);
}

void CommonMethod::AttachToTransform(Node& node, Node* parent, bool resetTransform) {
  node.SetParent(parent);
  if (resetTransform) ResetTransform(node);
}

void CommonMethod::Reset(Node* node, bool isLocal, bool isActive, Node* parent) {
  if (!node) return;
  if (parent) node->SetParent(parent);
  ResetTransform(*node);
  // World values are set after the new parent and the local reset, so that they win. The scale
  // stays local.
  if (!isLocal) {
    node->SetPosition({});
    node->SetRotation({});
  }
  node->SetActive(isActive);
}

void CommonMethod::ResetRect(Rect& rect, bool isActive, Node* parent) {
  if (parent) rect.node.SetParent(parent);
  rect.SetSizeDelta({});
  Reset(&rect.node, true, isActive);
}

void CommonMethod::ChangeLayer(Node& node, int layer) { node.SetLayerBelow(layer); }

void CommonMethod::ChangeLayer(Node& node, std::string_view layerName) {
  const auto layer = text::FindEnum<layers::Layer>(layerName);
  if (!layer) return Log::Error("there is no layer \"{}\"", layerName);
  node.SetLayerBelow(*layer);
}

void CommonMethod::SetLayoutGroupStyle(Rect& group, int itemCount, int targetCount) {
  // Pivot x is 0 for 6 items where 5 are the target, which holds the left edge, and 0.5 for 5 of
  // 5.
  group.SetPivot({targetCount < itemCount ? 0 : 0.5f, 1});
}

void CommonMethod::ChangeCamera(std::string_view path, Vec3 position, Vec3 rotation, Vec3 scale) {
  Node* node = GetGameObjectAtPath(path);
  if (!node) return;
  node->SetActive(true);
  // A node without a camera is still switched on, but keeps its pose.
  if (!node->Get<Camera>()) return;
  node->SetLocalPosition(position);
  node->SetLocalEuler(rotation);
  node->SetLocalScale(scale);
}

void CommonMethod::ResetCamera(std::string_view path) {
  Node* node = GetGameObjectAtPath(path);
  if (!node) return;
  if (node->Get<Camera>()) ResetTransform(*node);
  node->SetActive(false);
}

// The result keeps the sign of the value: 7.5 over 2 gives 1.5, and -1 over 3 gives -1.
float CommonMethod::GetFloatMod(float value, float duration) { return duration == 0 ? 0 : std::fmod(value, duration); }
float CommonMethod::GetCurveDuration(const Curve& curve) { return curve.keys.empty() ? -1 : curve.Length(); }

float CommonMethod::GetClipLength(const Animator* animator, std::string_view clipName) {
  return AniExtension::GetAniLength(animator, clipName);
}
