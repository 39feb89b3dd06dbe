/*
 * Stores the camp to watch from, ends any earlier reading, then starts the new file with the
 * trigger as its receiver.
 */
#include "features/union_fight/replays/ReadZipFileToReplayManager.h"

#include "features/union_fight/UnionFightBattleCtrl.h"

void ReadZipFileToReplayManager::ReadUFFile(const std::string& path, msg::USFCampType camp) {
  UnionFightBattleCtrl::Instance().replayCampType = camp;
  StopRead();
  readTool.SetMsgReceiver(&trigger);
  readTool.BeginRead(path);
}

void ReadZipFileToReplayManager::StopRead() { readTool.OnReadDispose(); }
