#pragma once
#include "battle/replays/files/ReadZipTimeCtrlTool.h"
#include "features/union_fight/replays/CDNUSFNetTrigger.h"
#include "framework/core/Singleton_Enjin.h"
#include "protocol/Enumerations.h"

// Plays a sea war between unions from a file:
//   ReadZipFileToReplayManager::Instance().ReadUFFile(path, USF_CAMP_BLUE);  // seen from that side
class ReadZipFileToReplayManager : public Singleton_Enjin<ReadZipFileToReplayManager> {
 public:
  void ReadUFFile(const std::string& path, msg::USFCampType camp);
  void StopRead();
  void OnFrame() override { readTool.Update(); }

 private:
  CDNUSFNetTrigger trigger;
  ReadZipTimeCtrlTool readTool;
};
