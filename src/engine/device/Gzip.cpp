#include "engine/device/Gzip.h"

#include <zlib.h>

namespace {
constexpr int gzipFormat = 15 + 16;

// zlib counts its input in 32 bits, so long inputs go in piece by piece.
class Input {
 public:
  explicit Input(std::string_view bytes) : rest(bytes) {}

  void Feed(z_stream& stream) {
    if (stream.avail_in > 0) return;
    const std::string_view piece = rest.substr(0, 1 << 30);
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(piece.data()));
    stream.avail_in = static_cast<uInt>(piece.size());
    rest.remove_prefix(piece.size());
  }
  bool IsEmpty() const { return rest.empty(); }

 private:
  std::string_view rest;
};
}

std::string Gzip(std::string_view bytes) {
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipFormat, 8, Z_DEFAULT_STRATEGY) != Z_OK) {
    throw std::bad_alloc();
  }
  std::string packed;
  Input input(bytes);
  std::array<char, 1 << 16> piece;
  int state = Z_OK;
  while (state != Z_STREAM_END) {
    input.Feed(stream);
    stream.next_out = reinterpret_cast<Bytef*>(piece.data());
    stream.avail_out = piece.size();
    state = deflate(&stream, input.IsEmpty() ? Z_FINISH : Z_NO_FLUSH);
    packed.append(piece.data(), piece.size() - stream.avail_out);
  }
  deflateEnd(&stream);
  return packed;
}

Result<std::string> Gunzip(std::string_view file, size_t limit) {
  z_stream stream{};
  if (inflateInit2(&stream, gzipFormat) != Z_OK) throw std::bad_alloc();
  const std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);

  std::string plain;
  Input input(file);
  std::array<char, 1 << 16> piece;
  while (true) {
    input.Feed(stream);
    stream.next_out = reinterpret_cast<Bytef*>(piece.data());
    stream.avail_out = piece.size();
    const int state = inflate(&stream, Z_NO_FLUSH);
    plain.append(piece.data(), piece.size() - stream.avail_out);
    if (plain.size() > limit) return Failure("unpacks to more than {} bytes", limit);
    const bool atEnd = stream.avail_in == 0 && input.IsEmpty();
    if (state == Z_STREAM_END) {
      if (atEnd) return plain;
      inflateReset(&stream);  // a file may consist of several packed parts
    } else if (state == Z_BUF_ERROR || (state == Z_OK && atEnd && stream.avail_out > 0)) {
      return Failure("the packed data is cut short");
    } else if (state != Z_OK) {
      return Failure("not packed data: {}", stream.msg ? stream.msg : "damaged");
    }
  }
}
