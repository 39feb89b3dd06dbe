#pragma once
#include "engine/looks/Mesh.h"
#include "engine/space/BoxTree.h"
#include "engine/space/Collider.h"

// The ground, and whatever else no simple shape fits. Rays meet its triangles from both sides, triggers the box around
// it.
class MeshCollider : public Collider {
 public:
  const std::shared_ptr<const ::Mesh>& Mesh() const { return *mesh; }
  void SetMesh(std::shared_ptr<const ::Mesh> value);  // again, when the mesh has grown

  ::Shape Shape() const override;
  std::optional<ShapeHit> Hit(const Ray& ray, float length) const override;

 private:
  const BoxTree& Triangles() const;

  Setting<std::shared_ptr<const ::Mesh>> mesh{this, "mesh"};
  mutable BoxTree triangles;
  mutable int64_t revision = -1;  // of the mesh that they are built from
};
extern template ClassInfo& ClassInfo::Of<MeshCollider>();
