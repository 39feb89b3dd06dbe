#pragma once
#include "engine/looks/MeshRenderer.h"

// A curve that becomes a ribbon: by default an arc over the ground.
struct CustomMeshArgs {
  // The peak's control point stands `height` above the chord, at `arcVar` (0 to 1) of its length.
  CustomMeshArgs(Vec3 start, Vec3 end, float width, float height, float arcVar, int length);

  std::vector<Vec3> posArray;
  Vec3 nextNodePos;           // where the way goes on behind the last point; zero: nowhere
  Vec3 worldPos = {0, 1, 0};  // what the ribbon lies across
  float meshWidth;

  static Vec3 GetCurvePos(const Vec3& start, const Vec3& end, const Vec3& peak, float ratio);
};

// Meshes made by code: ribbons whose texture keeps its size along the ground, and parts of flat rings.
namespace CustomMeshBuilder {
MeshRenderer& CreateArcMesh(const std::string& name, std::shared_ptr<Material> material, const CustomMeshArgs& args);
void UpdateMesh(MeshRenderer& arc, const CustomMeshArgs& args);  // the same mesh, drawn anew
void DrawMesh(Mesh& mesh, const CustomMeshArgs& args);

// From `degrees` down to 0 around the y axis; none without segments.
std::shared_ptr<Mesh> CreateAnnulusMesh(float radius, float innerRadius, float degrees, int segments);
MeshRenderer* CreateAnnulusMeshObj(const std::string& name, std::shared_ptr<Material> material, float radius,
                                   float innerRadius, int segments, float degrees);
}

// Tells the material the time, so that its texture moves on also while the game stands still.
class MeshUVAnim : public Component {
 public:
  Handle<Renderer> mesh;
  void OnDrawnBy(Camera& camera) override;
};
