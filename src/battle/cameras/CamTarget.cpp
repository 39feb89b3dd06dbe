/*
 * Works out where a camera should look and how far back it must be to hold a set of targets.
 * Models are measured live through their kit, places from stored values, and models that are gone
 * are skipped. GetDistance first finds the focus, then the largest half extents around it, and
 * turns these into a distance.
 */
#include "battle/cameras/CamTarget.h"

#include "battle/presentation/ViewPositionCalc.h"
#include "engine/cameras/Camera.h"

CamTarget::CamTarget(const PositionItem& item, float weight)
    : weight(weight), position(item.worldPosition), width(item.width), height(item.height) {}

// A block always counts as 2 by 2, whatever size the item gives. Its position is relative to the
// centre and is turned into world space if there is one.
CamTarget::CamTarget(const BlockItem& item, const Node* centre)
    : position(ViewPositionCalc::GetPositionByRowAndCol(item.row, item.col, item.camp)), width(2), height(2) {
  if (centre) position = centre->ToWorld(position);
}

float CamTarget::GetViewWidth() const { return modelKit ? 2 * modelKit->ModelRaidus() : width; }
float CamTarget::GetViewHeight() const { return modelKit ? modelKit->ModelHeight() : height; }
Vec3 CamTarget::GetPosition() const { return modelKit ? modelKit->GetDefaultFoundBone()->Position() : position; }

Vec3 CamTarget::GetFocusPos(std::span<const CamTarget> targets, const Node* centre) {
  const Vec3 middle = centre ? centre->Position() : Vec3::zero;
  Vec3 sum;
  float weights = 0;
  for (const CamTarget& target : targets) {
    if (target.IsGone()) continue;
    // The offset is not multiplied by the weight, which enters only the divisor: a lone target 4
    // from the centre with weight 0.5 puts the focus 4 / 0.5 = 8 away.
    sum += target.GetPosition() - middle;
    weights += target.weight;
  }
  // Without targets, or with weights that add up to 0, this avoids a division by zero.
  return weights > 0 ? middle + sum / weights : middle;
}

float CamTarget::GetDistance(std::span<const CamTarget> targets, const Camera& camera, const Node* centre) {
  const Vec3 focus = GetFocusPos(targets, centre);
  float halfWidth = 0, halfHeight = 0;
  for (const CamTarget& target : targets) {
    if (target.IsGone()) continue;
    const Vec3 off = target.GetPosition() - focus;
    // Half the target's own size is added, so that its outer edge fits and not just its middle.
    // Depth is not counted.
    halfWidth = std::max(halfWidth, std::abs(off.x) + target.GetViewWidth() / 2);
    halfHeight = std::max(halfHeight, std::abs(off.y) + target.GetViewHeight() / 2);
  }
  return GetDistance0(halfWidth, halfHeight, camera.Aspect(), camera.Fov());
}

float CamTarget::GetDistance0(float halfWidth, float halfHeight, float cameraAspect, float cameraFov) {
  // Dividing by the aspect turns the width into the height it needs. With halves of 8 and 3, an
  // aspect of 16:9 and a field of view of 90 degrees, that is max(4.5, 3) / tan(45°) = 4.5.
  return std::max(halfWidth / cameraAspect, halfHeight) / std::tan(ToRadians(cameraFov / 2));
}

void CamTarget::RemoveFirst(std::vector<CamTarget>& targets, int64_t uid) {
  // Only the first match goes, so a uid that was added twice has to be removed twice.
  const auto found = std::ranges::find(targets, uid, &CamTarget::uid);
  if (found != targets.end()) targets.erase(found);
}
