#pragma once
#include "engine/templates/Ui.h"

// The places of a grid's cells in the world: columns along its node's x, rows along z. What a scene puts below it only
// shows the grid to its author, and goes at the start.
class ArtGridComponent : public Component {
 public:
  using Places = std::vector<std::vector<Vec3>>;  // by row, then by column

  const Places& GridPos();
  void CalcPos();  // after a change

  Setting<int> row{this, "row", 1}, column{this, "column", 1};
  Setting<Vec2> Size{this, "Size", Vec2::one};
  Setting<float> RowSpace{this, "RowSpace"}, ColumnSpace{this, "ColumnSpace"};

  void OnStart() override;

 private:
  Places gridPos;
};
