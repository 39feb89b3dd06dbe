#pragma once
#include "engine/looks/MeshRenderer.h"
#include "render/ocean/RegionRect.h"

struct OceanTile {
  int row = 0, column = 0;  // from 1, within its region
  Handle<Node> object;
  RegionRect rect;

  Vec2 GetTileLocalPositionXZ() const { return rect.leftBottomPoint; }
  void Show(bool value) const { object->SetActive(value); }
};

struct OceanTileRegion {
  bool isParent = false;  // of four regions; else it holds tiles
  RegionRect rect;
  std::vector<OceanTile> oceanTiles;
  Handle<Node> object;
};

// Copies of one mesh, laid out below a node. They never move; only which of them are shown changes.
class OceanTiles {
 public:
  struct Look {
    std::shared_ptr<Mesh> mesh;
    std::shared_ptr<Material> material;
    Vec2 size;
  };

  static std::shared_ptr<Mesh> BuildMeshData(int width, int height, float cellSize);  // none for unfit sizes

  explicit OceanTiles(Look look) : look(std::move(look)) {}
  void BuildOceanTiles(Node& ocean, int rows, int columns);
  void BuildOceanTilesWithRegionsRecursively(Node& ocean, int rows, int columns);
  bool HasRegions() const { return tileRegionQTree[0].isParent; }
  void ShowAround(Vec2 center, float squareRadius) const;

  const Look look;
  std::vector<OceanTile> allTiles;
  std::array<OceanTileRegion, 21> tileRegionQTree;  // the children of region p are 4 p + 1 to 4 p + 4

 private:
  struct Block {
    Vec2 corner;
    int rows, columns;
  };

  RegionRect RectOf(const Block& block) const;
  std::vector<OceanTile> Lay(Node& parent, const Block& block, std::string_view prefix);
  void BuildOceanTileRegionQTreeLayer(int index, Node& parent, const Block& block);
  void ShowRegion(int index, Vec2 center, float squareRadius) const;
};
