#pragma once

// The corners and the middles of the sides of the square around a boat's circle of view.
struct BoatProbePoints {
  BoatProbePoints(Vec2 boat, float r)
      : circleUpPoint(boat + Vec2{0, r}),
        circleBottomPoint(boat + Vec2{0, -r}),
        circleLeftPoint(boat + Vec2{-r, 0}),
        circleRightPoint(boat + Vec2{r, 0}),
        circleUpperLeftPoint(boat + Vec2{-r, r}),
        circleUpperRightPoint(boat + Vec2{r, r}),
        circleBottomLeftPoint(boat + Vec2{-r, -r}),
        circleBottomRightPoint(boat + Vec2{r, -r}) {}

  Vec2 circleUpPoint, circleBottomPoint, circleLeftPoint, circleRightPoint;
  Vec2 circleUpperLeftPoint, circleUpperRightPoint, circleBottomLeftPoint, circleBottomRightPoint;
};
