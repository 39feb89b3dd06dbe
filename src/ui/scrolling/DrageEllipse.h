#pragma once
#include "engine/looks/LineRenderer.h"
#include "ui/scrolling/EnhanceScrollView.h"

// Draws the track of a carousel.
class DrageEllipse : public Component {
 public:
  void OnFrame() override;

 private:
  Maybe<EnhanceScrollView> scrollView{this, "scrollView"};
  Maybe<Node> trans{this, "trans"};        // the centre; else its own node
  Setting<int> angle{this, "angle", 360};  // a point for each degree up to this
  Needs<LineRenderer> line{this};
  std::optional<Vec2> drawnRadii;
};
extern template ClassInfo& ClassInfo::Of<DrageEllipse>();
