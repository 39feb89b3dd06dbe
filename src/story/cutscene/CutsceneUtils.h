#pragma once
#include <string_view>

#include "base/maths/Vectors.h"

class Canvas;
class Node;
class Shot;
class TrackGroup;

// What the game's own items of a cutscene ask of it, and of the scene around it.
struct CutsceneUtils {
  static Shot* GetShotAtTime(const TrackGroup* group, float time);  // of its first track of shots
  static Node* GetGameObjectAtPath(std::string_view path);          // "/Top/Below": only the top one has to be active
  static Vec2 GetAdjustedScreenSizeForUI(const Canvas& canvas);     // covers it, in the shape of the screen
};
