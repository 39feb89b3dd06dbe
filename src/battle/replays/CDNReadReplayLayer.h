#pragma once
#include "battle/replays/BattleReplayLayer.h"
#include "battle/replays/files/ReadZipPacketTool.h"

// A recording from a downloaded file, read a packet a frame.
class CDNReadReplayLayer : public BattleReplayLayer, private ICDNMessageLayer {
 public:
  using BattleReplayLayer::BattleReplayLayer;
  void Initialize() override { sourceTool.SetMsgReceiver(this); }
  void UnInitialize() override;
  void Tick() override;
  void LoadData(const std::string& filePath);

 private:
  void ReceiveMsg(const CDNPacket& packet) override;
  void OnComplete(bool) override {}

  ReadZipPacketTool sourceTool;
  int packetsLeft = 0;  // until it gives up; 0 while it does not read
};
