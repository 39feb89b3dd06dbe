#pragma once
#include <memory>
#include <optional>
#include <string>

#include "protocol/Message.h"

struct CDNPacket {
  int opcode = 0, length = 0;
  float timeSpan = 0;  // seconds from the start of the recording
  Message body{};
};

class ICDNMessageLayer {
 public:
  virtual ~ICDNMessageLayer() = default;
  virtual void ReceiveMsg(const CDNPacket& packet) = 0;
  virtual void OnComplete(bool success) = 0;
};

// Reads a recording: one gzip stream of records, each a big-endian message id, length and time in milliseconds, and
// the message. Nothing of the file is trusted; the first fault ends the reading. The classes below set the pace.
class CDNPacketReader {
 public:
  static constexpr int BUFFER_CACHE_SIZE = 256 << 10;  // of one message
  static constexpr size_t mostBytes = 16 << 20;        // of all, unpacked

  CDNPacketReader();
  virtual ~CDNPacketReader();
  void SetMsgReceiver(ICDNMessageLayer* receiver) { msgReceiver = receiver; }
  ICDNMessageLayer* GetMsgReceiver() const { return msgReceiver; }

  virtual void BeginRead(const std::string& filePath);
  bool IsRunning() const { return stream != nullptr; }
  void Update();                          // once a frame
  void OnReadDispose() { Finish(true); }  // at any time

 protected:
  virtual bool MayRead() const { return true; }
  virtual bool TakeIfDue(const CDNPacket& packet) = 0;

 private:
  struct Stream;
  std::optional<CDNPacket> PeekPacket();  // none, and the reading has ended
  std::nullopt_t Finish(bool success);

  std::unique_ptr<Stream> stream;
  std::optional<CDNPacket> pack;  // read, but not yet due
  ICDNMessageLayer* msgReceiver = nullptr;
};
