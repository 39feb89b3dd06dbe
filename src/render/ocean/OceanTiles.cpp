/*
 * Builds one flat grid mesh and lays copies of it as tiles, either straight under the ocean or
 * under a tree of nested regions. Both ways go through Lay, which also collects the tiles in
 * allTiles. ShowAround then takes that flat list, or descends the tree if one was built, and
 * switches nodes on and off. The radius it hands down is already squared.
 */
#include "render/ocean/OceanTiles.h"

static void ShowTilesAround(std::span<const OceanTile> tiles, Vec2 center, float squareRadius) {
  for (const OceanTile& tile : tiles) tile.Show(tile.rect.IsRectangleWithinTargetRange(center, squareRadius));
}

std::shared_ptr<Mesh> OceanTiles::BuildMeshData(int width, int height, float cellSize) {
  constexpr int mostCorners = 65000;
  // The 1LL widens the product, so huge sizes are refused instead of overflowing an int. 253 by
  // 254 cells need 254 * 255 = 64770 corners and pass; 254 by 254 need 65025 and get no mesh.
  if (width <= 0 || height <= 0 || cellSize <= 0 || (width + 1LL) * (height + 1LL) > mostCorners) return nullptr;

  std::vector<Vec3> corners;
  std::vector<Vec2> points;
  std::vector<int> triangles;
  for (int j = 0; j <= height; ++j) {
    for (int i = 0; i <= width; ++i) {
      corners.push_back({cellSize * i, 0, cellSize * j});
      points.push_back({float(i) / width, float(j) / height});
      // A row holds width + 1 corners, so b is a's neighbour in the next row. With width 2, cell 1
      // of row 0 has a = 1 and b = 4, and its triangles are 1, 4, 2 and 2, 4, 5.
      const int a = j * (width + 1) + i, b = a + width + 1;
      if (i < width && j < height) triangles.insert(triangles.end(), {a, b, a + 1, a + 1, b, b + 1});
    }
  }
  auto mesh = std::make_shared<Mesh>();
  mesh->SetNormals(std::vector(corners.size(), Vec3::forward));
  mesh->SetCorners(std::move(corners));
  mesh->SetTexturePoints(std::move(points));
  mesh->SetTriangles(std::move(triangles));
  constexpr Vec3 sway{10, 0, 10};  // the waves push corners sideways
  mesh->SetBounds({mesh->Bounds().min - sway, mesh->Bounds().max + sway});
  return mesh;
}

RegionRect OceanTiles::RectOf(const Block& block) const {
  return {block.corner, block.corner + Vec2{float(block.columns), float(block.rows)} * look.size};
}

std::vector<OceanTile> OceanTiles::Lay(Node& parent, const Block& block, std::string_view prefix) {
  std::vector<OceanTile> laid;
  for (int row = 0; row < block.rows; ++row) {
    for (int column = 0; column < block.columns; ++column) {
      const Vec2 corner = block.corner + Vec2{float(column), float(row)} * look.size;
      Node& tile = MakeNode(fmt::format("{}Tile_{}_{}", prefix, row + 1, column + 1), &parent);
      // Corners count from the whole sheet's origin, even below a region's node, so region nodes
      // must stay at the ocean's own origin.
      tile.SetLocalPosition({corner.x, 0, corner.y});
      auto& renderer = tile.Add<MeshRenderer>();
      renderer.SetMesh(look.mesh);
      renderer.SetSharedMaterial(look.material);
      renderer.SetCastsShadows(Renderer::Shadows::Off);
      laid.push_back({row + 1, column + 1, tile, RectOf({corner, 1, 1})});
    }
  }
  allTiles.insert(allTiles.end(), laid.begin(), laid.end());
  return laid;
}

void OceanTiles::BuildOceanTiles(Node& ocean, int rows, int columns) { Lay(ocean, {{}, rows, columns}, ""); }

void OceanTiles::BuildOceanTilesWithRegionsRecursively(Node& ocean, int rows, int columns) {
  BuildOceanTileRegionQTreeLayer(0, ocean, {{}, rows, columns});
}

void OceanTiles::BuildOceanTileRegionQTreeLayer(int index, Node& parent, const Block& block) {
  OceanTileRegion& region = tileRegionQTree[index];
  region.object = MakeNode(fmt::format("Reigion_{}", index), &parent);
  region.rect = RectOf(block);
  // With 21 places, regions 0 to 4 have children, the last at 4 * 4 + 4 = 20, and regions 5 to 20
  // hold the tiles.
  region.isParent = 4 * index + 4 < std::ssize(tileRegionQTree);
  if (!region.isParent) {
    region.oceanTiles = Lay(*region.object, block, fmt::format("Region_{}_", index));
    return;
  }
  // The upper and right halves take the odd row or column: 5 rows split into 2 and 3. A count of 1
  // leaves an empty half, for which Lay makes no tiles.
  const int bottom = block.rows / 2, upper = block.rows - bottom;
  const int left = block.columns / 2, right = block.columns - left;
  const Vec2 low = block.corner, middle = RectOf({low, bottom, left}).rightTopPoint;
  const Block quarters[] = {{low, bottom, left},
                            {{middle.x, low.y}, bottom, right},
                            {{low.x, middle.y}, upper, left},
                            {middle, upper, right}};
  for (int k = 0; k < 4; ++k) BuildOceanTileRegionQTreeLayer(4 * index + k + 1, *region.object, quarters[k]);
}

void OceanTiles::ShowAround(Vec2 center, float squareRadius) const {
  if (HasRegions()) return ShowRegion(0, center, squareRadius);
  ShowTilesAround(allTiles, center, squareRadius);
}

void OceanTiles::ShowRegion(int index, Vec2 center, float squareRadius) const {
  const OceanTileRegion& region = tileRegionQTree[index];
  if (!region.isParent) return ShowTilesAround(region.oceanTiles, center, squareRadius);
  for (int child = 4 * index + 1; child <= 4 * index + 4; ++child) {
    const bool isShown = tileRegionQTree[child].rect.IsRectAreaIntersectCircleArea(center, squareRadius);
    // The subtree is brought up to date before its node appears. A hidden region is not descended,
    // so its tiles keep their old flags until it is shown again.
    if (isShown) ShowRegion(child, center, squareRadius);
    tileRegionQTree[child].object->SetActive(isShown);
  }
}
