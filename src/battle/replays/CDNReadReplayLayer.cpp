/*
 * Feeds a recording from a file to the replay layer, asking for one packet per Tick. Received
 * parts go through ReceiveMsg into the same gathering as those from the server.
 */
#include "battle/replays/CDNReadReplayLayer.h"

#include "protocol/battle.h"

void CDNReadReplayLayer::LoadData(const std::string& filePath) {
  constexpr int mostPackets = 2000;  // half a minute of reading
  packetsLeft = mostPackets;
  sourceTool.BeginRead(filePath);
}

void CDNReadReplayLayer::Tick() {
  if (packetsLeft == 0) return;
  sourceTool.ReadPacket(1);
  sourceTool.Update();
  // Goes on below when the recording is complete, the reader has stopped or the packets are used
  // up; only a complete one is not refused.
  if (!isComplete && sourceTool.IsRunning() && --packetsLeft > 0) return;
  packetsLeft = 0;
  sourceTool.OnReadDispose();
  if (!isComplete) Refuse();
}

void CDNReadReplayLayer::ReceiveMsg(const CDNPacket& packet) {
  if (const auto* part = packet.body.As<msg::SCReplayData>()) SCReplayDataCallback(*part);
}

void CDNReadReplayLayer::UnInitialize() {
  packetsLeft = 0;
  sourceTool.OnReadDispose();
  BattleReplayLayer::UnInitialize();
}
