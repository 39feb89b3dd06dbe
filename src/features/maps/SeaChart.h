#pragma once
#include "engine/widgets/Graphic.h"

// The paper that a chart is drawn on, with its lines, a compass rose and the routes between the islands.
class SeaChart : public Graphic {
 public:
  void SetRoute(std::vector<Vec2> islands);    // from the middle
  std::vector<Vec3> Leg(size_t number) const;  // the course from that island to the next one
  void Fill(Quads& quads) override;

 private:
  Vec2 OnCourse(size_t leg, float part) const;
  void Course(Quads& quads, size_t leg) const;

  std::vector<Vec2> route;
};
