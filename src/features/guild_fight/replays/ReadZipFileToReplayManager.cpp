#include "features/guild_fight/replays/ReadZipFileToReplayManager.h"

void ReadZipFileToReplayManager::ReadUFFile(const std::string& path) {
  StopRead();
  readTool.SetMsgReceiver(&trigger);
  readTool.BeginRead(path);
}

void ReadZipFileToReplayManager::StopRead() { readTool.OnReadDispose(); }
