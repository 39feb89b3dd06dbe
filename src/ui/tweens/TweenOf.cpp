#include "ui/tweens/TweenOf.h"

#include "engine/layout/Rect.h"

Vec3 PlaceOf(const Node& node, bool worldSpace) {
  if (node.rect) return node.rect->Anchored3D();
  return worldSpace ? node.Position() : node.LocalPosition();
}

void SetPlace(Node& node, bool worldSpace, const Vec3& value) {
  if (node.rect) {
    node.rect->SetAnchored3D(value);
  } else if (worldSpace) {
    node.SetPosition(value);
  } else {
    node.SetLocalPosition(value);
  }
}

Quat MixAngles(const Vec3& from, const Vec3& to, float t, bool theShortestWay) {
  return theShortestWay ? Slerp(Quat::Euler(from), Quat::Euler(to), t) : Quat::Euler(Lerp(from, to, t));
}
