#pragma once
#include "base/Clock.h"
#include "battle/replays/files/CDNPacketReader.h"

// Hands out each packet when as much of the game's time has passed as had in the recording.
class ReadZipTimeCtrlTool : public CDNPacketReader {
 public:
  void BeginRead(const std::string& filePath) override {
    readStartTime = TheClock().time;
    CDNPacketReader::BeginRead(filePath);
  }

 private:
  bool TakeIfDue(const CDNPacket& packet) override { return TheClock().time - readStartTime >= packet.timeSpan; }

  double readStartTime = 0;
};
