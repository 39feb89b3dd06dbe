#include "network/transport/AES.h"

#include <openssl/evp.h>

#include "base/Log.h"

namespace AES {
std::string sKey;

namespace {
constexpr size_t Block = 16;

bool KeyIsUsable() {
  if (sKey.empty()) {
    Log::Error("Key为空null");
    return false;
  }
  if (sKey.size() != Block) {
    Log::Error("Key长度不是16位");
    return false;
  }
  return true;
}

std::optional<std::string> Transform(std::string_view source, bool encrypt) {
  if (source.size() > std::numeric_limits<int>::max() - Block) return {};
  const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  const auto bytes = [](auto* p) { return reinterpret_cast<const unsigned char*>(p); };
  std::string result(source.size() + Block, '\0');
  auto* out = reinterpret_cast<unsigned char*>(result.data());
  int length = 0, last = 0;
  if (!context || !EVP_CipherInit_ex(context.get(), EVP_aes_128_ecb(), nullptr, bytes(sKey.data()), nullptr, encrypt) ||
      !EVP_CipherUpdate(context.get(), out, &length, bytes(source.data()), static_cast<int>(source.size())) ||
      !EVP_CipherFinal_ex(context.get(), out + length, &last))
    return {};
  result.resize(static_cast<size_t>(length + last));
  return result;
}
}

std::optional<std::string> Encrypt(std::string_view plain) {
  if (!KeyIsUsable()) return {};
  return Transform(plain, true);
}

std::optional<std::string> Decrypt(std::string_view encrypted) {
  if (!KeyIsUsable()) return {};
  auto plain = Transform(encrypted, false);
  if (!plain) Log::Error("{} bytes do not decrypt", encrypted.size());
  return plain;
}
}
