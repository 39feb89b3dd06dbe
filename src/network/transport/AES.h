#pragma once
#include <optional>
#include <string>
#include <string_view>

// The cipher of the special socket messages: AES-128, ECB, PKCS#7. One fixed key in ECB mode keeps casual readers
// out and no more; do not trust it with anything that TLS should carry.
namespace AES {
extern std::string sKey;  // 16 bytes, the game server's too; set from the configuration before the first connection

// None, with the reason logged, when the key cannot be used or the bytes are not what `Encrypt` makes.
std::optional<std::string> Encrypt(std::string_view plain);
std::optional<std::string> Decrypt(std::string_view encrypted);
}
