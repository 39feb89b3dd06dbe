#include "network/transport/PacketHelper.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/device/Digest.h"
#include "framework/time/ServerTimerTool.h"
#include "network/transport/AES.h"
#include "network/transport/BigEndian.h"
#include "network/transport/DataSign.h"
#include "network/transport/HexUtil.h"
#include "protocol/PBConvert.h"

namespace PacketHelper {
namespace {
struct Asker {
  int64_t playerId = 0;
  int serverId = 0;
  std::string session = std::string(16, '\0');
  std::string sigString;
};

Asker& TheAsker() { return The<Asker>(); }

std::string ToSign(std::string_view body, int64_t time) {
  return fmt::format("{}{}", HexUtil::toHexString(body), time);
}

std::unexpected<Fault> Unreadable(const Frame& frame, std::string_view reason) {
  Log::Error("msgLength:{} , opcode:{}, error:{}", frame.length, frame.id, reason);
  return std::unexpected(Fault::Content);
}

std::expected<Message, Fault> ToMessage(const Frame& frame, std::string_view body) {
  auto message = PBConvert::toObject(frame.id, body);
  if (!message) return Unreadable(frame, message.error());
  return *std::move(message);
}

std::expected<std::string, Fault> DecryptBody(const Frame& frame) {
  Log::Info("isSpecialCode:{}", frame.id);
  auto body = AES::Decrypt(frame.bytes.substr(SpecialPacketHead));
  if (!body) return std::unexpected(Fault::Cipher);
  const auto time = ReadBig<int64_t>(frame.bytes, 8);
  if (!DataSign::checkSign(ToSign(*body, time), frame.bytes.substr(16, 32))) return Unreadable(frame, "m5d错误");
  return *std::move(body);
}
}

std::optional<Frame> FirstFrame(std::string_view bytes, const SpecialCodes& codes) {
  if (bytes.size() < ReceivePacketHead) return {};
  Frame frame{.length = ReadBig<int32_t>(bytes), .id = ReadBig<int32_t>(bytes, 4)};
  frame.isSpecialCode = codes.Has(frame.id);
  const int64_t size = int64_t{frame.length} + (frame.isSpecialCode ? SpecialPacketHead : ReceivePacketHead);
  if (frame.length >= 0 && size > std::ssize(bytes)) return {};
  frame.bytes = bytes.substr(0, frame.length < 0 ? ReceivePacketHead : size);
  return frame;
}

std::expected<Message, Fault> Bytes2ObjTcpSpecial(const Frame& frame) {
  if (frame.length < 0) return Unreadable(frame, "negative length");
  if (!frame.isSpecialCode) return ToMessage(frame, frame.bytes.substr(ReceivePacketHead));
  const auto body = DecryptBody(frame);
  if (!body) return std::unexpected(body.error());
  return ToMessage(frame, *body);
}

std::optional<std::string> Obj2BytesTcpSpecial(bool isSpecialCode, int id, std::string_view body) {
  const auto encrypted = isSpecialCode ? AES::Encrypt(body) : std::string(body);
  if (!encrypted) return {};
  std::string frame;
  frame.reserve(SpecialPacketHead + encrypted->size());
  AppendBig(frame, static_cast<int32_t>(encrypted->size()));
  AppendBig(frame, id);
  if (isSpecialCode) {
    const int64_t time = ServerTimerTool::CurrentUTCJavaTime();
    AppendBig(frame, time);
    frame += DataSign::Sign(ToSign(body, time));
  }
  return frame += *encrypted;
}

void SetPlayerId(int64_t id) { TheAsker().playerId = id; }
void SetServerId(int id) { TheAsker().serverId = id; }
void SetSigString(std::string text) { TheAsker().sigString = std::move(text); }
void SetSession(std::string_view bytes) {
  if (bytes.size() == TheAsker().session.size()) TheAsker().session = bytes;
}
void Reset() { TheAsker() = {.sigString = std::move(TheAsker().sigString)}; }

std::string Obj2BytesHttp(const Message& message) {
  const Asker& asker = TheAsker();
  const std::string body = PBConvert::toBytes(message);
  const int64_t time = ServerTimerTool::CurrentUTCJavaTime();
  std::string request;
  AppendBig(request, asker.playerId);
  AppendBig(request, asker.serverId);
  request += asker.session;
  request += Md5(fmt::format("{}{}{}{}", asker.playerId, asker.serverId, time, asker.sigString) + body);
  AppendBig(request, time);
  AppendBig(request, message.Id());
  AppendBig(request, static_cast<int32_t>(body.size()));
  return request += body + std::string(4, '\0');
}

Result<std::vector<NetPacket>> Bytes2ObjHttp(std::string_view data) {
  std::vector<NetPacket> packets;
  while (!data.empty()) {
    const auto frame = FirstFrame(data, {});
    if (!frame) return Failure("{} bytes at the end are no whole frame", data.size());
    auto message = Bytes2ObjTcpSpecial(*frame);
    if (!message) break;
    packets.emplace_back(frame->id, *std::move(message));
    data.remove_prefix(frame->bytes.size());
  }
  return packets;
}
}
