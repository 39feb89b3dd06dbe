/*
 * Keeps one mesh of 80 quads, and lends out marks that each stand for one of them. Ships change
 * the marks they hold; each frame the marks in activeList are written into vertices and colors,
 * which then go to the mesh. A faded mark moves to cacheList, and is lent again before a new one
 * is made.
 */
#include "render/ocean/SpindriftManager.h"

#include "engine/looks/Speck.h"

namespace {
Class<SpindriftManager> spindriftManagerEntry{"SpindriftManager"};

constexpr std::array<Vec3, 4> foamCorners{{{-1, 0, 1}, {1, 0, 1}, {-1, 0, -1}, {1, 0, -1}}};

std::shared_ptr<Material> PlainFoam() {
  auto foam = std::make_shared<Material>(Shader::Find("Particles/Alpha Blended"));
  foam->SetTexture("_MainTex", PictureOf(Speck::Smoke));
  foam->SetColor("_Color", Color::white.WithAlpha(0.4f));
  return foam;
}
}

void SpindriftManager::OnStart() {
  instance = this;
  for (int quad = 0; quad < MostMarks; ++quad) vertices.insert(vertices.end(), foamCorners.begin(), foamCorners.end());
  colors.assign(vertices.size(), Color::clear);
  // BuildMesh copies vertices and colors, so both must be filled by now.
  if (!*spindriftMesh) spindriftMesh = BuildMesh();
  auto* renderer = node.Get<MeshRenderer>();
  if (!renderer) return;
  renderer->SetMesh(spindriftMesh);
  if (!renderer->SharedMaterial()) renderer->SetSharedMaterial(PlainFoam());
}

std::shared_ptr<Mesh> SpindriftManager::BuildMesh() const {
  std::vector<Vec2> points;
  std::vector<int> triangles;
  for (int first = 0; first < 4 * MostMarks; first += 4) {
    points.insert(points.end(), {{1, 1}, {0, 1}, {1, 0}, {0, 0}});
    for (const int corner : {0, 1, 3, 0, 3, 2}) triangles.push_back(first + corner);
  }
  auto mesh = std::make_shared<Mesh>();
  mesh->name = "SpindriftMesh";
  mesh->SetCorners(vertices);
  mesh->SetColors(colors);
  mesh->SetTexturePoints(std::move(points));
  mesh->SetTriangles(std::move(triangles));
  return mesh;
}

SpindriftManager::Mark SpindriftManager::GetSpindriftVertex() {
  const int active = static_cast<int>(activeList.size());
  if (!cacheList.empty()) {
    activeList.splice(activeList.end(), cacheList, cacheList.begin());
  } else if (active < MostMarks) {
    // Marks stay in one of the two lists for good, so with an empty cache all of them are active,
    // and their count is the next unused quad.
    activeList.push_back(std::make_shared<SpindriftVertex>(SpindriftVertex{.VertexIndex = active}));
  } else {
    return activeList.front();
  }
  return activeList.back();
}

void SpindriftManager::Shape(const SpindriftVertex& mark) {
  const Vec3 middle = mark.position - node.Position();
  for (size_t corner = 0; corner < foamCorners.size(); ++corner) {
    const size_t index = 4 * mark.VertexIndex + corner;
    vertices[index] = middle + mark.rotation * (foamCorners[corner] * mark.scale * 0.75f);
    // Once faded, a mark leaves activeList and is not shaped again until it is reused, so this
    // last write must hide its quad.
    colors[index] = mark.HasFaded() ? Color::clear : mark.color;
  }
}

void SpindriftManager::OnFrame() {
  if (activeList.empty() || !*spindriftMesh) return;
  for (auto next = activeList.begin(); next != activeList.end();) {
    // The step comes before the splice, which carries the list node into cacheList; an iterator
    // still on it would go on there.
    const auto mark = next++;
    Shape(**mark);
    if ((*mark)->HasFaded()) cacheList.splice(cacheList.end(), activeList, mark);
  }
  (*spindriftMesh)->SetCorners(vertices);
  (*spindriftMesh)->SetColors(colors);
}
