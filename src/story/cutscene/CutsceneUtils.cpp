/*
 * Answers questions of cutscene items about the shot at a time, a node at a path and a canvas's
 * size against the screen.
 */
#include "story/cutscene/CutsceneUtils.h"

#include "engine/animation/Shot.h"
#include "engine/device/Screen.h"
#include "engine/layout/Canvas.h"

Shot* CutsceneUtils::GetShotAtTime(const TrackGroup* group, float time) {
  const ShotTrack* track = group ? group->node.GetBelow<ShotTrack>(true) : nullptr;
  if (!track) return nullptr;
  for (TimedItem* item : track->Items()) {
    auto* shot = dynamic_cast<Shot*>(item);
    // The end is exclusive: with shots of 0 to 2 and 2 to 5 seconds, time 2 gives the second.
    if (shot && shot->FireTime() <= time && time < shot->EndTime()) return shot;
  }
  return nullptr;
}

Node* CutsceneUtils::GetGameObjectAtPath(std::string_view path) {
  if (path.starts_with('/')) path.remove_prefix(1);
  if (path.empty() || path.starts_with('/') || path.ends_with('/')) return nullptr;
  const size_t slash = path.find('/');
  for (Node* top : TopNodes()) {
    if (!top->Active() || top->Name() != path.substr(0, slash)) continue;
    // The first active top node of that name decides. If the rest of the path is not below it, no
    // namesake is tried.
    return slash == path.npos ? top : top->Find(path.substr(slash + 1));
  }
  return nullptr;
}

Vec2 CutsceneUtils::GetAdjustedScreenSizeForUI(const Canvas& canvas) {
  const Vec2 size = canvas.node.rect->Size();
  const Screen& screen = TheScreen();
  const float scale = std::min(size.x / static_cast<float>(screen.width), size.y / static_cast<float>(screen.height));
  return scale > 0 ? size / scale : size;
}
