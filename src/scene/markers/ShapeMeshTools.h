#pragma once
#include "engine/looks/Mesh.h"

// Simple flat meshes.
namespace ShapeMeshTools {
std::shared_ptr<Mesh> DrawTriangle(const Vec3& start, const Vec3& center, const Vec3& end);
std::shared_ptr<Mesh> DrawRectangle(const Vec3& start, const Vec3& way1, const Vec3& way2, const Vec3& end);
std::shared_ptr<Mesh> DrawCircle(float radius, int segments);  // on the ground, facing up
}
