#include "network/transport/HexUtil.h"

#include "base/Errors.h"
#include "engine/device/Digest.h"

namespace HexUtil {
namespace {
constexpr std::string_view HEX_CHARS = "0123456789abcdef";

int Digit(char c) {
  const char lower = c >= 'A' && c <= 'F' ? static_cast<char>(c + ('a' - 'A')) : c;
  const auto value = HEX_CHARS.find(lower);
  if (value == HEX_CHARS.npos) throw BadArgument(fmt::format("'{}' is no hexadecimal digit", c));
  return static_cast<int>(value);
}
}

std::string toHexString(std::string_view bytes) { return Hex(bytes); }

std::string toByteArray(std::string_view digits) {
  std::string bytes;
  bytes.reserve(digits.size() / 2);
  for (size_t i = 0; i + 1 < digits.size(); i += 2)
    bytes += static_cast<char>(Digit(digits[i]) << 4 | Digit(digits[i + 1]));
  return bytes;
}

int RightMove(int value, int places) { return static_cast<int>(static_cast<uint32_t>(value) >> places); }
}
