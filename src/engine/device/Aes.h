#pragma once
#include "base/Result.h"

// Plain functions for any thread.

// AES-128 in ECB mode with PKCS#7 padding, which the game server speaks. The key has 16 bytes.
Result<std::string> AesEncrypt(std::string_view plain, std::string_view key);
Result<std::string> AesDecrypt(std::string_view encrypted, std::string_view key);

// For what the client keeps to itself: AES-256 in GCM mode under a fresh nonce, so a changed byte is noticed.
// The key has 32 bytes.
std::string Seal(std::string_view plain, std::string_view key);
Result<std::string> Unseal(std::string_view sealed, std::string_view key);
