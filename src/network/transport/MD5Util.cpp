#include "network/transport/MD5Util.h"

#include <openssl/evp.h>

#include "base/Errors.h"
#include "network/transport/HexUtil.h"

namespace MD5Util {
std::string md5(std::string_view data) {
  std::string digest(16, '\0');
  if (!EVP_Digest(data.data(), data.size(), reinterpret_cast<unsigned char*>(digest.data()), nullptr, EVP_md5(),
                  nullptr))
    throw InvalidOperation("MD5 is not available");
  return digest;
}

std::string md5Hex(std::string_view data) { return HexUtil::toHexString(md5(data)); }
}
