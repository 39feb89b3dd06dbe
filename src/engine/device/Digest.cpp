#include "engine/device/Digest.h"

#include <openssl/evp.h>

#include "base/Errors.h"

namespace {
std::string Digest(std::string_view bytes, const EVP_MD* kind) {
  std::string digest(EVP_MD_get_size(kind), '\0');
  auto* out = reinterpret_cast<unsigned char*>(digest.data());
  if (!EVP_Digest(bytes.data(), bytes.size(), out, nullptr, kind, nullptr)) throw NotSupported("digest not available");
  return digest;
}
}

std::string Md5(std::string_view bytes) { return Digest(bytes, EVP_md5()); }
std::string Sha256(std::string_view bytes) { return Digest(bytes, EVP_sha256()); }

std::string Hex(std::string_view bytes) {
  constexpr char digits[] = "0123456789abcdef";
  std::string text;
  text.reserve(bytes.size() * 2);
  for (unsigned char byte : bytes) {
    text += digits[byte >> 4];
    text += digits[byte & 15];
  }
  return text;
}
