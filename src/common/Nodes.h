#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "base/maths/Vectors.h"

class Animator;
class Node;
class Rect;
struct Curve;

// Finding nodes by their paths and putting them back in place. Nodes that are switched off are found too.
namespace CommonMethod {
// "/A/B/C" without a root; "B/C" below A, "." for A itself, and none for a node that is not below it.
std::optional<std::string> GetHierarchyPath(const Node& node, const Node* root = nullptr);
Node* GetGameObjectAtPath(std::string_view path);  // from a top node on
Node* GetGameObjectAtPath(std::string_view path, Node* root);
bool SetGameObjectActiveAtPath(std::string_view path, bool active);  // whether it is there
Node* GetSubTransformByName(Node& node, std::string_view name);      // depth first, itself first
void DestroySceneObjectAuto(Node* node, bool immediately);

// All put the node at zero, unturned and at scale 1.
void ResetTransform(Node& node);
void AttachToTransform(Node& node, Node* parent, bool resetTransform = true);
void Reset(Node* node, bool isLocal = true, bool isActive = true, Node* parent = nullptr);
void ResetRect(Rect& rect, bool isActive = true, Node* parent = nullptr);  // and as large as its anchors

void ChangeLayer(Node& node, int layer);  // with all below
void ChangeLayer(Node& node, std::string_view layerName);
void SetLayoutGroupStyle(Rect& group, int itemCount, int targetCount);  // centred while its items fit

// Switches on the node at the path and poses its camera; `ResetCamera` undoes both.
void ChangeCamera(std::string_view path, Vec3 position, Vec3 rotation, Vec3 scale);
void ResetCamera(std::string_view path);

inline std::string_view GetMaterialShaderVariableName(std::string_view name) { return name; }
float GetFloatMod(float value, float duration);  // 0 without a duration
float GetCurveDuration(const Curve& curve);      // -1 without keys
float GetClipLength(const Animator* animator, std::string_view clipName);
}
