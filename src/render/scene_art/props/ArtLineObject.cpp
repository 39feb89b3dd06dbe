/*
 * Puts a model midway between two points, turns its x axis along them and scales it to reach both,
 * so its origin has to be at its middle.
 */
#include "render/scene_art/props/ArtLineObject.h"

static Class<ArtLineObject> lineObjectEntry{"ArtLineObject"};

void ArtLineObject::SetEndpoints(const Vec3& start, const Vec3& end, bool worldSpace) {
  const Vec3 way = end - start, middle = start + way / 2;
  const Quat turn = FromTo(Vec3::right, way);
  if (worldSpace) {
    node.SetPosition(middle);
  } else {
    node.SetLocalPosition(middle);
  }
  if (worldSpace) {
    node.SetRotation(turn);
  } else {
    node.SetLocalRotation(turn);
  }
  // A model of length 2 between points 5 apart gets scale 2.5; without a length it shrinks to
  // nothing along x.
  node.SetLocalScale({length > 0 ? Length(way) / length : 0, 1, 1});
}
