/*
 * Moves one card of the fan. ChangeIndex sets the goal slot and either takes its pose at once or
 * lets OnFrame glide there within the duration; both go through Take, which remembers the pose
 * last applied.
 */
#include "features/ships/factory/ShipScrollItem.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<ShipScrollItem> shipScrollItemEntry{"ShipScrollItem"};

ShipScrollItem::Pose ShipScrollItem::PoseOf(int slot) {
  // Slot 1 lies 90 to the right, turned by -5 and visible; slot 2 lies at 180, turned by -10 and
  // unseen.
  return {{90.f * static_cast<float>(slot), 0}, -5.f * static_cast<float>(slot), std::abs(slot) <= 1 ? 1.f : 0.f};
}

void ShipScrollItem::ChangeIndex(int slot, bool immediate) {
  index = slot;
  // Starts from the present pose, even in mid-glide, so quick leafing makes no jump.
  from = now;
  passed = immediate ? duration : 0;
  if (immediate) Take(PoseOf(slot));
}

void ShipScrollItem::OnFrame() {
  if (passed >= duration) return;
  const float before = passed / duration;
  passed += TheClock().delta;
  const float at = Clamp01(passed / duration);
  const Pose to = PoseOf(index);
  Take({Lerp(from.place, to.place, at), Lerp(from.turn, to.turn, at), Lerp(from.alpha, to.alpha, at)});
  // True in just the one frame that passes the middle, for example from 0.48 to 0.52.
  if (index == 0 && before <= 0.5f && at > 0.5f) node.SetIndex(-1);  // above the others, half way there
}

void ShipScrollItem::Take(const Pose& pose) {
  now = pose;
  node.rect->SetAnchored(pose.place);
  node.SetLocalEuler({0, 0, pose.turn});
  group->SetAlpha(pose.alpha);
  // Unseen cards must not catch presses meant for others.
  group->SetTakesPointer(pose.alpha > 0);
}

template ClassInfo& ClassInfo::Of<ShipScrollItem>();
