#pragma once
#include <string>
#include <string_view>

#include "base/maths/Vectors.h"

class Camera;
class GameObj;
enum class SceneObjectType;
struct TableSceneClient;

// Where things lie on the pictures of scenes and what marks them there, the same on every map.
namespace CommonMethod {
Vec2 ScenePosToMiniMapDisplayPos(int sceneId, Vec3 position);  // both zero for an unknown scene
Vec3 MiniMapDisplayPosToScenePos(int sceneId, Vec2 displayPos);
Vec3 WorldPosToUI(const Camera& camera, Vec3 position);  // where the UI's camera sees the same spot

// The home land's picture grows with its lobby.
std::string GetMiniMapName(int sceneType, int sceneId, const TableSceneClient& scene);
std::string GetBigMapName(int sceneType, int sceneId, const TableSceneClient& scene);

// Empty where there is no marker.
std::string_view GetMiniMapObjSpriteName(const GameObj* object);
std::string_view GetMiniMapEntityListSpriteName(const GameObj* object);  // in the list beside the map
std::string_view GetMiniMapDefaultSprite(SceneObjectType type);
int GetMiniMapObjDepth(const GameObj* object);  // higher lies on top
float GetMiniMapObjScale(const GameObj* object);

int GetMiniMapCount();
void ClearMiniMap();
void HideMiniMap();
}
