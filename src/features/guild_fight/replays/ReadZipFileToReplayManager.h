#pragma once
#include "battle/replays/files/ReadZipTimeCtrlTool.h"
#include "features/guild_fight/replays/CDNUSFNetTrigger.h"
#include "framework/core/Singleton_Enjin.h"

// Plays a sea war between unions from a file:
//   UnionFightBattleCtrl::Instance().replayCampType = USF_CAMP_BLUE;
//   ReadZipFileToReplayManager::Instance().ReadUFFile(path);
class ReadZipFileToReplayManager : public Singleton_Enjin<ReadZipFileToReplayManager> {
 public:
  void ReadUFFile(const std::string& path);
  void StopRead();
  void OnFrame() override { readTool.Update(); }

 private:
  CDNUSFNetTrigger trigger;
  ReadZipTimeCtrlTool readTool;
};
