#include "ui/scrolling/DrageEllipse.h"

static Class<DrageEllipse> drageEllipseEntry{"DrageEllipse"};

void DrageEllipse::OnFrame() {
  if (!scrollView) return;
  const Vec2 radii{scrollView->Ellipse_R, scrollView->Ellipse_r};
  if (std::exchange(drawnRadii, radii) == radii) return;
  const Vec3 centre = (trans ? *trans : node).Position();
  std::vector<Vec3> points;
  for (int degrees = 0; degrees < angle; ++degrees) {
    const float at = ToRadians(static_cast<float>(degrees));
    points.push_back(centre + Vec3{radii.x * std::cos(at), radii.y * std::sin(at), 0});
  }
  line->SetPoints(std::move(points));
}

template ClassInfo& ClassInfo::Of<DrageEllipse>();
