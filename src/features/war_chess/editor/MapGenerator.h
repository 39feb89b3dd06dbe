#pragma once
#include "engine/nodes/Component.h"
#include "features/war_chess/editor/MapData.h"

struct TableWarChessChapter;

namespace WarChessEditor {
class MapGenerator;

// One cell of a map that is laid out: its ground as a picture, and markers for what stands and happens there.
class MapGrid : public Component {
 public:
  std::optional<Grid> grid;  // a tile without one takes itself away
  Handle<MapGenerator> generator;

  void Init(MapGenerator& mapGenerator, Grid cell);
  void RefreshGraphTexture();
  void SetTileScale(float scale) { node.SetLocalScale(Vec3::one * scale); }
  void DrawMarkers();

 private:
  void DrawUnit(float width);
  static std::shared_ptr<Mesh> Solid(const char* name);
  void DrawShape(std::shared_ptr<Mesh> shape, const Color& color, const Vec3& place, float size);
  void DrawArrow(const Vec3& way, const Color& color);
  void DrawLine(const Vec3& from, const Vec3& to, const Color& color);

  Handle<Node> markers;
};

class MapGenerator : public Component {
 public:
  const TableWarChessChapter* ChapterData = nullptr;
  float outlinePercent = 0.1f;
  CustomEditorConfig editorConfig;
  std::vector<Handle<MapGrid>> GridList;

  void Refresh();
};
}
