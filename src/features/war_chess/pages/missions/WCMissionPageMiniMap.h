#pragma once
#include <optional>

#include "engine/widgets/Graphic.h"

// The board of a chapter, small enough to be seen as a whole.
class WCMissionPageMiniMap : public Graphic {
 public:
  void GenerateMapFromTable(int chapterId);        // as it begins
  void GenerateMapFromBattleField(int chapterId);  // of the copy that is being played: who still stands

  void Fill(Quads& quads) override;

 private:
  struct Tile {
    std::string icon;             // of what lies there
    std::optional<int> unitType;  // WarChessUnitType: who stands there
  };
  void InitMap(int chapterId);
  Tile* TileAt(int x, int y);
  void SetGraph(int x, int y, int objectId);
  void SetTerrain(int chapterId, bool hasUnits);

  Setting<float> _maxGridScale{this, "_maxGridScale", 21.f};  // of a cell, at most
  int _xL = 0, _yL = 0;
  std::vector<Tile> tiles;  // column by column
};
