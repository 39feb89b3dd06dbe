#include "data/player/SceneInfoData.h"

#include "network/Talk.h"
#include "protocol/scene.h"

static const LoginDataEntry<SceneInfoData> sceneInfoDataEntry;

void SceneInfoData::Listen() { On(&SceneInfoData::SCSyncSceneInfoHandler); }

void SceneInfoData::Reset() {
  visitedSceneIds = openSceneMapIds = privateSceneMapIds = {};
  serverCount = serverIndex = KillNum = 0;
}

void SceneInfoData::SCSyncSceneInfoHandler(const msg::SCSyncSceneInfo& message) {
  visitedSceneIds = message.visitedSceneMapIds;
  openSceneMapIds = message.openSceneMapIds;
  privateSceneMapIds = message.privateSceneMapIds;
  serverCount = message.serverCount;
  serverIndex = message.serverIndex;
  KillNum = message.killPlayerCount;
}

bool SceneInfoData::IsCrossServerLineId(int sceneId, int lineId) const {
  if (!std::ranges::count(privateSceneMapIds, sceneId)) return false;
  if (lineId < 1) return true;
  return (serverCount == 0 ? lineId - 1 : (lineId - 1) % serverCount) != serverIndex;
}
