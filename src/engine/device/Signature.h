#pragma once
#include <string_view>

// Whether `signature` (64 bytes, Ed25519) of `bytes` was made with the private half of this key (32 bytes).
bool IsSignedBy(std::string_view publicKey, std::string_view bytes, std::string_view signature);
