#pragma once
#include "features/auto_chess/views/BaseRenderer.h"

class GridUnit;

enum class GridRenderType { Normal, Selected };

// A cell of the board in the world: where it is, and what the finger touches. The stage draws the cells.
class GridUnitRenderer : public BaseRenderer {
 public:
  void OnConnect(BaseUnit* data) override;
  void OnDisconnect() override;
  void RefreshRenderer() override {}

  // A cell of the shop goes up to the slot of a page, or down and out of sight.
  void RefreshRoot(Node& newRoot, bool upDown);
  void UpdatePostion();

  GridUnit* Grid() const;  // none while it rests
  void SetGridRenderType(GridRenderType type);

 private:
  GridRenderType gridRenderType = GridRenderType::Normal;
};
