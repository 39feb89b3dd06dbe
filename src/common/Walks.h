#pragma once
#include <optional>

#include "scene/auto_path/AutoPathManager.h"

class GameObj;
struct TableSceneNpc;

// Sending the player somewhere. What is to happen on arrival happens only if the player really got there.
namespace CommonMethod {
void AutoGoToNpc(int npcId, const AutoPathRule& rule, Callback<void()> arriveCallback);
void AutoGoToNpc(int npcId, Callback<void()> arriveCallback = {});
void AutoGoToNpcAndClick(int npcId, const AutoPathRule& rule = AutoPathRule::WorldMapDefaultRule);

// Which NPCs of a type count when the nearest is looked for.
struct NpcSearch {
  bool onlyCurrentScene = false;
  bool onlyTeleportable = false;  // in scenes that were visited
  bool checkLevelRange = false;   // those who hand out daily tasks for the level, or else for the nearest below it
  std::optional<int> levelOverride = {};
};
const TableSceneNpc* GetTableNearestNpcByType(int npcType, const NpcSearch& search = {});
const TableSceneNpc* GetTableNearestNpcByType(int npcType, int sceneId, float x, float z, const NpcSearch& search = {});
void AutoGotoNearestNpcOfType(int npcType, bool checkLevelRange, const AutoPathRule& rule,
                              std::optional<int> levelOverride, Callback<void()> arriveCallback);
void AutoGotoNearestNpcOfTypeAndClick(int npcType, bool checkLevelRange = false,
                                      const AutoPathRule& rule = AutoPathRule::WorldMapDefaultRule,
                                      std::optional<int> levelOverride = {});

// To the area where the player is not to be found; -1 is the scene's default one.
void AutoGoToPlayer(int64_t playerId, int sceneId, int fallbackSceneAreaId, Callback<void()> onArriveCallback);
void AutoGoToPlayerAndClick(int64_t playerId, int sceneId, int fallbackSceneAreaId);

// To a scene's default area. `breakAutoPath` ends what the tasks do by themselves.
void TransferPlayerAutoPath(int sceneId, const AutoPathRule& rule = AutoPathRule::WorldMapDefaultRule,
                            AutoPathCallback resultCallback = {}, bool breakAutoPath = false);
// At once if it was visited or that is not checked; else on foot, and only then is the callback called.
void Transfer2SceneWithBar(int sceneId, AutoPathCallback resultCallback = {}, bool breakAutoPath = false,
                           bool checkVisited = true);
void AutoGotoSeaAreaScene(int sceneId, Callback<void()> callback = {});  // after a count-down
bool UnitTransferJump(GameObj& unit, int transferId, Vec3 startPos);     // false without such a transfer point

void StopTaskAutomation();
void OpenPageAndLoadScene();  // stops whatever moves the player
}
