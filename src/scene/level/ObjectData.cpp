/*
 * Fills the flat number fields of the records from vectors.
 */
#include "scene/level/ObjectData.h"

#include <tuple>

void ObjectData::Init(std::string id, bool isVisible) {
  objectId = std::move(id);
  visible = isVisible;
}

void ObjectData::SetPosition(const Vec3& position) {
  // Assigns pairwise, so both sides must name their components in the same order.
  std::tie(posX, posY, posZ) = std::tie(position.x, position.y, position.z);
}

// Takes the rotation as it comes; whether it is a direction or Euler angles depends on the
// record's type.
void ObjectData::SetRotation(const Vec3& rotation, const Vec3& scale) {
  std::tie(rotX, rotY, rotZ) = std::tie(rotation.x, rotation.y, rotation.z);
  std::tie(scaleX, scaleY, scaleZ) = std::tie(scale.x, scale.y, scale.z);
}

void AreaData::SetAreaSize(const Vec3& size, float circleRadius, bool circle) {
  std::tie(sizeX, sizeY, sizeZ) = std::tie(size.x, size.y, size.z);
  radius = circleRadius;
  isCircle = circle;
}

void SimpleCameraTrackData::SetAreaSize(const Vec3& size) {
  std::tie(sizeX, sizeY, sizeZ) = std::tie(size.x, size.y, size.z);
}
