#pragma once
#include "engine/nodes/Component.h"

// Walks over a node and all below it, active or not.
namespace TransformEx {
void GetChildOnAction(Node& parent, const std::function<void(Node&)>& func);          // depth first
void BFS(Node& parent, const std::function<void(Node&)>& func);                       // level by level
void PlaceInParent(Node& object, const Vec3& position = {}, const Vec3& euler = {});  // at scale 1
void ShowRenderer(Node& object);
void HideRenderer(Node& object);

// Destroys what acts on the node itself, but for components of exactly these classes. What it looks like and what it
// is solid with stays.
void CleanUpComponent(Node& root, const std::type_info& exclude, const std::type_info& exclude2 = typeid(void));
}
