#pragma once
#include "battle/replays/files/CDNPacketReader.h"

// Plays a recorded fight: each message goes where the server's would.
class CDNUSFNetTrigger : public ICDNMessageLayer {
 public:
  void ReceiveMsg(const CDNPacket& packet) override;
  void OnComplete(bool success) override;  // tells of a file that cannot be read
};
