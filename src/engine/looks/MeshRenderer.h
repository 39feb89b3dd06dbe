#pragma once
#include "engine/looks/Mesh.h"
#include "engine/looks/Renderer.h"

class MeshRenderer : public Renderer {
 public:
  const std::shared_ptr<::Mesh>& Mesh() const { return mesh; }
  void SetMesh(std::shared_ptr<::Mesh> value) { mesh = std::move(value); }
  Box LocalBounds() const override { return *mesh ? (*mesh)->Bounds() : Box(); }
  std::string_view PlainShader() const override { return "halvoran/Diffuse"; }

 private:
  Setting<std::shared_ptr<::Mesh>> mesh{this, "mesh"};
};
