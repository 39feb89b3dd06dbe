/*
 * Gives its node a flat hexagon of water and a shader chosen by the quality setting. Enabling sets
 * the shader, on a new material if the renderer has none; starting builds the mesh unless the
 * scene named one, and hands it to the renderer.
 */
#include "render/ocean/SeaMesh.h"

#include "data/settings/GameSettingData.h"

namespace {
Class<SeaMesh> seaMeshEntry{"SeaMesh"};

struct Facets {
  std::vector<Vec3> corners;
  std::vector<int> triangles;
};

// Cuts each triangle into four at the middles of its sides, keeping the winding. Corners are
// shared only within such a group of four: three passes turn 6 triangles into 384, with 6 * 96 =
// 576 corners.
Facets Quartered(const Facets& coarse) {
  Facets fine;
  for (size_t i = 0; i < coarse.triangles.size(); i += 3) {
    const auto corner = [&](size_t k) { return coarse.corners[coarse.triangles[i + k]]; };
    const Vec3 a = corner(0), b = corner(1), c = corner(2);
    const int first = static_cast<int>(fine.corners.size());
    fine.corners.insert(fine.corners.end(), {a, b, c, (a + b) / 2, (b + c) / 2, (a + c) / 2});
    for (const int k : {0, 3, 5, 3, 1, 4, 3, 4, 5, 5, 4, 2}) fine.triangles.push_back(first + k);
  }
  return fine;
}

std::shared_ptr<Mesh> HexagonOfWater(float side) {
  // With side 1000, the slanted corners lie at x 500 and z about 866, which is again 1000 from the
  // middle.
  const float x = side / 2, z = side * 0.8660254f;
  Facets facets{{{}, {-x, 0, z}, {x, 0, z}, {side, 0, 0}, {x, 0, -z}, {-x, 0, -z}, {-side, 0, 0}},
                {0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6, 0, 6, 1}};
  for (int pass = 0; pass < 3; ++pass) facets = Quartered(facets);

  auto mesh = std::make_shared<Mesh>();
  mesh->name = "SeaMesh";
  mesh->SetNormals(std::vector(facets.corners.size(), Vec3::up));
  mesh->SetTexturePoints(std::vector(facets.corners.size(), Vec2::zero));
  mesh->SetCorners(std::move(facets.corners));
  mesh->SetTriangles(std::move(facets.triangles));
  return mesh;
}
}

void SeaMesh::OnEnable() {
  auto* renderer = node.Get<Renderer>();
  if (!renderer) return;
  if (!renderer->SharedMaterial()) renderer->SetSharedMaterial(std::make_shared<Material>());
  const bool isLow = PerformanceSettings().generalQuality == GeneralQualitySetting::QualityLow;
  renderer->SharedMaterial()->SetShader(Shader::Find(isLow ? "halvoran/MysteriousSeaLow" : "halvoran/MysteriousSea"));
}

void SeaMesh::OnStart() {
  if (!*seaMesh) seaMesh = HexagonOfWater(sideLenght);
  if (auto* renderer = node.Get<MeshRenderer>()) renderer->SetMesh(seaMesh);
}
