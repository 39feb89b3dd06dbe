#pragma once
#include "data/LoginData.h"

namespace msg {
struct SCSyncSceneInfo;
}

// The maps that the player has seen and may enter, and which server has which line of the private ones.
class SceneInfoData : public LoginData {
 public:
  std::vector<int> visitedSceneIds, openSceneMapIds, privateSceneMapIds;
  int serverCount = 0, serverIndex = 0;  // that share the private maps, and this one's place among them

  int KillNum = 0;  // players whom the player has beaten

  void Listen() override;
  void Reset() override;

  void SCSyncSceneInfoHandler(const msg::SCSyncSceneInfo& message);
  bool IsCrossServerLineId(int sceneId, int lineId) const;  // whether reaching it means a change of server
};
