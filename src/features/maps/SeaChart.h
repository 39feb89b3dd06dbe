#pragma once
#include "engine/widgets/Graphic.h"

// The paper that a chart is drawn on, with its lines, a compass rose and the routes between the islands.
class SeaChart : public Graphic {
 public:
  void SetRoute(std::vector<Vec2> islands);  // from the middle
  void Fill(Quads& quads) override;

 private:
  std::vector<Vec2> route;
};
