/*
 * Marks objects as in view by their flat distance to the viewer, then limits how many other
 * players are shown. `Update` gathers the players in view into the crowd, and `ThinCrowd` keeps
 * the nearest. Without a viewer the flags stay as they were.
 */
#include "scene/views/EntityCulling.h"

#include "data/scenes/SceneExtraData.h"
#include "data/settings/GameSettingData.h"
#include "scene/objects/GameObjManager.h"

static bool IsOtherPlayer(const GameObj& object) {
  using enum SceneObjectType;
  return !object.IsHostPlayer() && (object.ObjType == Player || object.ObjType == KraPlayer);
}

void EntityCulling::Update(std::span<GameObjManager* const> managers) {
  const GameObj* viewer = GameObjManager::GetViewer();
  if (!viewer) return;
  crowd.clear();
  for (const GameObjManager* manager : managers) {
    for (GameObj* object : manager->objects) {
      const int64_t distance = object->TPosition().XZSqrMagnitude(viewer->TPosition());
      const bool wasSeen = object->isInView && !object->isCrowdedOut;
      // Where the hiding limit is the larger, an object between the two stays as it was and does
      // not flicker.
      object->isInView = !manager->isCullOn || (object->isInView ? distance <= SceneExtraData::SceneEntityHideDistance
                                                                 : distance < SceneExtraData::SceneEntityShowDistance);
      // Who is seen counts as a little nearer, or two at the same distance would take turns.
      if (object->isInView && IsOtherPlayer(*object))
        crowd.emplace_back(wasSeen ? distance / 10 * 9 : distance, object);
    }
  }
  ThinCrowd();
}

void EntityCulling::ThinCrowd() {
  const size_t most = std::min<size_t>(std::max(PerformanceSettings().maxPlayerNum, 0), crowd.size());
  // With 30 players and a limit of 20, the first 20 places hold the nearest, in no order; the GUID
  // settles equal distances.
  std::ranges::nth_element(crowd, crowd.begin() + most, {},
                           [](auto& one) { return std::pair(one.first, one.second->GUID); });
  for (size_t place = 0; place < crowd.size(); ++place) crowd[place].second->isCrowdedOut = place >= most;
}
