/*
 * Builds the marker nodes of a `SceneArea`. The three public methods pass through `CreateMarker`,
 * which makes a mesh or the material when it is first needed and shares it among later markers.
 * Size is therefore a matter of the node's scale, not of the mesh.
 */
#include "scene/markers/SceneArea.h"

#include "engine/looks/MeshRenderer.h"
#include "engine/templates/Class.h"
#include "scene/markers/ShapeMeshTools.h"

static Class<AreaPosition> areaPositionEntry{"AreaPosition"};
static Class<SceneArea> sceneAreaEntry{"SceneArea"};

// The quad has side 1 and the circle radius 1, so a scale of 2.5 on both axes gives a circle of
// radius 2.5.
static std::shared_ptr<Mesh> MarkerMesh(bool isQuad) {
  auto mesh =
      isQuad ? ShapeMeshTools::DrawRectangle({-0.5f, 0, 0.5f}, {0.5f, 0, 0.5f}, {0.5f, 0, -0.5f}, {-0.5f, 0, -0.5f})
             : ShapeMeshTools::DrawCircle(1, 36);
  mesh->SetNormals(std::vector(mesh->Corners().size(), Vec3::up));
  mesh->SetTexturePoints(std::vector(mesh->Corners().size(), Vec2::zero));
  return mesh;
}

Node& SceneArea::CreateMarker(AreaPosition::Type type, int position, Vec2 scale) {
  const bool isQuad = type == AreaPosition::Quad;
  auto& mesh = isQuad ? quadMesh : circleMesh;
  if (!mesh) mesh = MarkerMesh(isQuad);
  if (!shareMaterial) shareMaterial = std::make_shared<Material>(Shader::Find("Diffuse"));

  // Indexed by `AreaPosition::Type`, so both must keep the same order; a quad at position 4 is
  // named "Quad_4".
  constexpr const char* names[] = {"Point", "Circle", "Quad"};
  Node& marker = MakeNode(fmt::format("{}_{}", names[type], position), &node);
  marker.SetLocalScale({scale.x, 1, scale.y});
  auto& renderer = marker.Add<MeshRenderer>();
  renderer.SetMesh(mesh);
  renderer.SetSharedMaterial(shareMaterial);
  auto& area = marker.Add<AreaPosition>();
  area.position = position;
  area.type = type;
  // A point also gets a radius, its scale of 0.1.
  area.radius = isQuad ? 0 : scale.x;
  area.wl = isQuad ? scale : Vec2::zero;
  return marker;
}

Node& SceneArea::CreateCircle(int position, float radius) {
  return CreateMarker(AreaPosition::Circle, position, {radius, radius});
}

Node& SceneArea::CreateQuad(int position, Vec2 wl) { return CreateMarker(AreaPosition::Quad, position, wl); }
Node& SceneArea::CreatePoint(int position) { return CreateMarker(AreaPosition::Point, position, {0.1f, 0.1f}); }
