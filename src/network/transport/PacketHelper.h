#pragma once
#include <expected>
#include <optional>
#include <string>
#include <string_view>

#include "base/Result.h"
#include "network/transport/NetPacket.h"
#include "network/transport/SpecialCodes.h"

// Between messages and the bytes that travel. All numbers are big-endian.
//   plain frame    body length 4, id 4, body
//   special frame  encrypted length 4, id 4, time 8, signature 32, encrypted body
//   HTTP request   player 8, server 4, session 16, signature 16, time 8, id 4, length 4, body, zeros 4
//   HTTP reply     plain frames back to back
namespace PacketHelper {
constexpr int ReceivePacketHead = 8;
constexpr int SpecialPacketHead = 48;

struct Frame {
  int length = 0;  // of the body, as the sender wrote it
  int id = 0;
  bool isSpecialCode = false;
  std::string_view bytes{};  // head and body; the head alone where the length is negative
};

// None while the first frame of `bytes` has not arrived in whole.
std::optional<Frame> FirstFrame(std::string_view bytes, const SpecialCodes& codes);

enum class Fault { Cipher, Content };
std::expected<Message, Fault> Bytes2ObjTcpSpecial(const Frame& frame);

// None, with the reason logged, when the cipher has no usable key.
std::optional<std::string> Obj2BytesTcpSpecial(bool isSpecialCode, int id, std::string_view body);

// Who asks, in the head of HTTP requests. Main thread only, like the requests.
void SetPlayerId(int64_t id);
void SetServerId(int id);
void SetSession(std::string_view bytes);  // 16 of them; anything else changes nothing
void SetSigString(std::string text);
void Reset();  // all but the signing text

std::string Obj2BytesHttp(const Message& message);

// The first one answers the request, the others come along. Ends before the first that cannot be read; fails where
// the bytes are no frames at all.
Result<std::vector<NetPacket>> Bytes2ObjHttp(std::string_view data);
}
