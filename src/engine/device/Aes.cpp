#include "engine/device/Aes.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "base/Errors.h"

namespace {
using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;
constexpr size_t nonceSize = 12, tagSize = 16, longest = 1 << 30;

Context NewContext() { return {EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free}; }
const unsigned char* In(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }
unsigned char* Out(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

// Encrypts or decrypts all of `bytes`; none when the cipher refuses, as for a wrong padding or a wrong tag.
std::optional<std::string> Run(EVP_CIPHER_CTX* context, std::string_view bytes) {
  std::string result(bytes.size() + EVP_MAX_BLOCK_LENGTH, '\0');
  int done = 0, rest = 0;
  if (!EVP_CipherUpdate(context, Out(result), &done, In(bytes), static_cast<int>(bytes.size()))) return {};
  if (!EVP_CipherFinal_ex(context, Out(result) + done, &rest)) return {};
  result.resize(done + rest);
  return result;
}

Result<std::string> Ecb(std::string_view bytes, std::string_view key, bool encrypt) {
  if (key.size() != 16) return Failure("the key has {} bytes instead of 16", key.size());
  if (bytes.size() > longest) return Failure("{} bytes are too many", bytes.size());
  const Context context = NewContext();
  if (EVP_CipherInit_ex(context.get(), EVP_aes_128_ecb(), nullptr, In(key), nullptr, encrypt)) {
    if (auto result = Run(context.get(), bytes)) return *std::move(result);
  }
  return Failure("{} bytes do not fit the key", bytes.size());
}

void CheckKey(std::string_view key) {
  if (key.size() != 32) throw BadArgument(fmt::format("the key has {} bytes instead of 32", key.size()));
}
}

Result<std::string> AesEncrypt(std::string_view plain, std::string_view key) { return Ecb(plain, key, true); }
Result<std::string> AesDecrypt(std::string_view encrypted, std::string_view key) { return Ecb(encrypted, key, false); }

std::string Seal(std::string_view plain, std::string_view key) {
  CheckKey(key);
  std::string nonce(nonceSize, '\0'), tag(tagSize, '\0');
  const Context context = NewContext();
  if (plain.size() <= longest && RAND_bytes(Out(nonce), nonceSize) == 1 &&
      EVP_EncryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, In(key), In(nonce))) {
    if (auto body = Run(context.get(), plain);
        body && EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, tagSize, tag.data())) {
      return nonce + tag + *body;
    }
  }
  throw NotSupported("sealing is not available");
}

Result<std::string> Unseal(std::string_view sealed, std::string_view key) {
  CheckKey(key);
  if (sealed.size() < nonceSize + tagSize || sealed.size() > longest) return Failure("not a sealed text");
  std::string tag(sealed.substr(nonceSize, tagSize));
  const Context context = NewContext();
  if (EVP_DecryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, In(key), In(sealed)) &&
      EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, tagSize, tag.data())) {
    if (auto plain = Run(context.get(), sealed.substr(nonceSize + tagSize))) return *std::move(plain);
  }
  return Failure("sealed with another key, or changed");
}
