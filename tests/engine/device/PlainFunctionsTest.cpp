/*
 * Checks digests, encryption, sealing, signatures and gzip, functions that need no engine running.
 * Known answers pin the formats that others must understand, round trips cover the sizes around
 * block borders, and damaged input must give an empty or failed result instead of wrong data.
 */
#include <gtest/gtest.h>

#include "engine/device/Aes.h"
#include "engine/device/Digest.h"
#include "engine/device/Gzip.h"
#include "engine/device/Signature.h"

TEST(Digest, MatchesThePublishedExamples) {
  EXPECT_EQ(Hex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Hex(Md5("")), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(Hex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(Aes, SpeaksWhatTheGameServerSpeaks) {
  const std::string key = "0123456789abcdef";
  // The plain text fills one block of 16 bytes exactly, so a second block made of padding alone
  // follows. It is this second block that is compared.
  EXPECT_EQ(Hex(AesEncrypt("sixteen bytes!!!", key).value().substr(16)), "377222e061a924c591cd9c27ea163ed4");
  for (size_t size : {0, 1, 15, 16, 1000}) {
    const std::string plain(size, 'x');
    const auto encrypted = AesEncrypt(plain, key);
    // Padding adds at least one byte: 15 bytes give 16, 16 give 32, and 1000 give 1008.
    EXPECT_EQ(encrypted->size(), 16 * (size / 16 + 1));
    EXPECT_EQ(AesDecrypt(*encrypted, key), plain);
  }
  EXPECT_FALSE(AesDecrypt("fifteen bytes!!", key));
  // Even an empty text encrypts to 16 bytes, so nothing can't be the result of an encryption.
  EXPECT_FALSE(AesDecrypt("", key));
  // A key of 17 bytes is refused, neither cut nor padded.
  EXPECT_FALSE(AesEncrypt("x", key + "0"));
}

TEST(Aes, ASealedTextNoticesEachChangedByte) {
  const std::string key(32, 'k'), sealed = Seal("secret", key);
  EXPECT_EQ(Unseal(sealed, key), "secret");
  // Sealing the same text twice gives different bytes, so equal secrets can't be recognised by
  // comparing them.
  EXPECT_NE(sealed, Seal("secret", key));
  EXPECT_FALSE(Unseal(sealed, std::string(32, 'l')));
  for (size_t i = 0; i < sealed.size(); ++i) {
    std::string changed = sealed;
    changed[i] ^= 1;
    EXPECT_FALSE(Unseal(changed, key)) << i;
    // The prefixes include the empty text and run up to one byte short of the whole.
    EXPECT_FALSE(Unseal(sealed.substr(0, i), key)) << i;
  }
}

TEST(Signature, IsCheckedAgainstTheKey) {  // the second example of RFC 8032
  // Turns each pair of hexadecimal digits into one byte.
  const auto bytes = [](std::string_view digits) {
    std::string result;
    for (size_t i = 0; i < digits.size(); i += 2) {
      result += static_cast<char>(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    }
    return result;
  };
  const std::string key = bytes("3d4017c3e843895a92b70aa74d1b7ebc9c982ccf2ec4968cc0cd55f12af4660c");
  std::string signature = bytes(
      "92a009a9f0d4cab8720e820b5f642540a2b27b5416503f8fb3762223ebdb69da"
      "085ac1e43e15996e458f3613d0f11d8c387b2eaeb4302aeeb00d291612bb0c00");
  EXPECT_TRUE(IsSignedBy(key, "\x72", signature));
  EXPECT_FALSE(IsSignedBy(key, "\x73", signature));
  EXPECT_FALSE(IsSignedBy("short", "\x72", signature));
  EXPECT_FALSE(IsSignedBy(key, "\x72", ""));
  // One flipped bit is enough to refuse the message that was accepted above.
  signature[5] ^= 1;
  EXPECT_FALSE(IsSignedBy(key, "\x72", signature));
}

TEST(Gzip, UnpacksWhatItPacked) {
  std::string long_text;
  for (int i = 0; i < 50'000; ++i) long_text += std::to_string(i * i);
  for (const std::string& plain : {std::string(), std::string("a"), long_text, std::string(1 << 17, '\0')}) {
    EXPECT_EQ(Gunzip(Gzip(plain)), plain);
  }
  // Packed parts set end to end are a valid gzip file, so reading must go on after the first one.
  EXPECT_EQ(Gunzip(Gzip("two ") + Gzip("parts")), "two parts");
}

TEST(Gzip, RefusesWhatIsCutDamagedOrTooLarge) {
  const std::string plain = "some text, some text, some text", packed = Gzip(plain);
  for (size_t size = 0; size < packed.size(); ++size) EXPECT_FALSE(Gunzip(packed.substr(0, size))) << size;
  // The first 10 bytes are the gzip header, where a change need not affect the text, so they are
  // left out.
  for (size_t i = 10; i < packed.size(); ++i) {
    std::string changed = packed;
    changed[i] ^= 0x10;
    if (const auto read = Gunzip(changed)) EXPECT_EQ(*read, plain) << i;  // there is more than one way to pack it
  }
  EXPECT_FALSE(Gunzip("plain text"));
  // Ten million zeros pack into very little, so the limit has to apply to the unpacked size.
  EXPECT_EQ(Gunzip(Gzip(std::string(10'000'000, '\0')), 1 << 20).error(), "unpacks to more than 1048576 bytes");
}
