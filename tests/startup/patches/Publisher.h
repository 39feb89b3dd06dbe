/*
 * Plays the publisher in tests: makes a fresh key pair, hands the public half to the client's
 * configuration, and signs content with the private half. The key must exist before the
 * constructor body runs, which its member initialiser ensures.
 */
#pragma once
#include <openssl/evp.h>

#include "engine/device/Digest.h"
#include "framework/config/ConfigureTool.h"

// A new key, which the client trusts from now on.
class Publisher {
 public:
  Publisher() {
    std::string publicKey(32, '\0');
    size_t size = publicKey.size();
    EVP_PKEY_get_raw_public_key(key.get(), reinterpret_cast<unsigned char*>(publicKey.data()), &size);
    ConfigureTool::SetData("PublisherKey", Hex(publicKey));
  }

  // The result is the 64 bytes of the signature followed by the content. Ed25519 does its own
  // hashing, so no digest is named and the message is signed in one call.
  std::string Signed(std::string_view bytes) const {
    std::string signature(64, '\0');
    size_t size = signature.size();
    const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, key.get());
    EVP_DigestSign(context.get(), reinterpret_cast<unsigned char*>(signature.data()), &size,
                   reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    return signature + std::string(bytes);
  }

 private:
  const std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> key{EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519"),
                                                           EVP_PKEY_free};
};
