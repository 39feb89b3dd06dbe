/*
 * Unpacks a recording packet by packet and hands each to the receiver once the subclass lets it
 * go. Update drives this: PeekPacket reads one packet ahead into `pack`, where it waits until
 * TakeIfDue agrees. Finish ends the reading at the end, at a fault or on request.
 */
#include "battle/replays/files/CDNPacketReader.h"

#include <zlib.h>

#include <filesystem>

#include "network/transport/BigEndian.h"
#include "protocol/PBConvert.h"

struct CDNPacketReader::Stream {
  explicit Stream(const std::string& path) : file(gzopen(path.c_str(), "rbe")) {}
  Stream(const Stream&) = delete;
  ~Stream() { gzclose(file); }

  // Fewer bytes at the end, and at a fault. They last until the next call.
  std::string_view Read(int count) {
    buffer.resize(count);
    // Counts the bytes asked for, even where fewer arrive.
    unpacked += count;
    // `gzread` returns -1 at a fault, which becomes an empty view here.
    return std::string_view(buffer).substr(0, std::max(gzread(file, buffer.data(), count), 0));
  }
  bool IsSound() const {
    int error = Z_OK;
    gzerror(file, &error);
    return error == Z_OK;
  }

  const gzFile file;
  std::string buffer;
  size_t unpacked = 0;
};

CDNPacketReader::CDNPacketReader() = default;
CDNPacketReader::~CDNPacketReader() = default;

void CDNPacketReader::BeginRead(const std::string& filePath) {
  std::error_code ignored;
  pack.reset();
  // The stream object is made even where no file can be opened, because Finish reports only while
  // there is one.
  stream = std::make_unique<Stream>(std::filesystem::is_regular_file(filePath, ignored) ? filePath : "");
  // `gzdirect` is true for a file that is not gzip, which zlib would otherwise pass through as it
  // is.
  if (!stream->file || gzdirect(stream->file)) Finish(false);
}

void CDNPacketReader::Update() {
  while (IsRunning() && MayRead()) {
    if (!pack) pack = PeekPacket();
    if (!pack || !TakeIfDue(*pack)) return;
    // `pack` is emptied before the call, so the receiver may end this reading or begin another
    // from within ReceiveMsg.
    const CDNPacket due = *std::exchange(pack, {});
    if (msgReceiver) msgReceiver->ReceiveMsg(due);
  }
}

std::optional<CDNPacket> CDNPacketReader::PeekPacket() {
  constexpr size_t headerSize = 12;
  const std::string_view header = stream->Read(headerSize);
  // The end is good only between two records: 0 bytes without a zlib error succeed, 1 to 11 bytes
  // fail.
  if (header.size() < headerSize) return Finish(header.empty() && stream->IsSound());

  // The header view dies at the next Read, so its numbers are copied out first. A time of 1500
  // becomes 1.5 seconds.
  CDNPacket packet{ReadBig<int32_t>(header), ReadBig<int32_t>(header, 4), ReadBig<int32_t>(header, 8) / 1000.f};
  // The length is checked before it sizes the buffer.
  if (packet.length < 0 || packet.length > BUFFER_CACHE_SIZE || stream->unpacked > mostBytes) return Finish(false);
  const std::string_view bytes = stream->Read(packet.length);
  if (std::ssize(bytes) < packet.length) return Finish(false);
  const Result<Message> body = PBConvert::toObject(packet.opcode, bytes);
  if (!body) return Finish(false);
  packet.body = *body;
  return packet;
}

std::nullopt_t CDNPacketReader::Finish(bool success) {
  pack.reset();
  // The stream goes first, so IsRunning is already false inside OnComplete and a second Finish
  // reports nothing.
  if (std::exchange(stream, nullptr) && msgReceiver) msgReceiver->OnComplete(success);
  return std::nullopt;
}
