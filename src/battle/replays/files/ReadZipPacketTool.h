#pragma once
#include "battle/replays/files/CDNPacketReader.h"

// Hands out as many packets as it has been allowed.
class ReadZipPacketTool : public CDNPacketReader {
 public:
  void BeginRead(const std::string& filePath) override {
    receivePacketNum = 0;
    CDNPacketReader::BeginRead(filePath);
  }
  void ReadPacket(int packetNum) { receivePacketNum += packetNum; }

 private:
  bool MayRead() const override { return receivePacketNum > 0; }
  bool TakeIfDue(const CDNPacket&) override { return receivePacketNum-- > 0; }

  int receivePacketNum = 0;
};
