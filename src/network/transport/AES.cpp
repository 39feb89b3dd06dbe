#include "network/transport/AES.h"

#include "base/Log.h"
#include "engine/device/Aes.h"

namespace AES {
std::string sKey;

namespace {
bool KeyIsUsable() {
  if (sKey.empty()) {
    Log::Error("Key为空null");
    return false;
  }
  if (sKey.size() != 16) {
    Log::Error("Key长度不是16位");
    return false;
  }
  return true;
}
}

std::optional<std::string> Encrypt(std::string_view plain) {
  if (!KeyIsUsable()) return {};
  auto encrypted = AesEncrypt(plain, sKey);
  return encrypted ? std::optional(*std::move(encrypted)) : std::nullopt;
}

std::optional<std::string> Decrypt(std::string_view encrypted) {
  if (!KeyIsUsable()) return {};
  if (auto plain = AesDecrypt(encrypted, sKey)) return *std::move(plain);
  Log::Error("{} bytes do not decrypt", encrypted.size());
  return {};
}
}
