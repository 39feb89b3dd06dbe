#include <gtest/gtest.h>

#include "engine/device/Aes.h"
#include "engine/device/Digest.h"
#include "engine/device/Gzip.h"

TEST(Digest, MatchesThePublishedExamples) {
  EXPECT_EQ(Hex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Hex(Md5("")), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(Hex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(Aes, SpeaksWhatTheGameServerSpeaks) {
  const std::string key = "0123456789abcdef";
  EXPECT_EQ(Hex(AesEncrypt("sixteen bytes!!!", key).value().substr(16)), "377222e061a924c591cd9c27ea163ed4");
  for (size_t size : {0, 1, 15, 16, 1000}) {
    const std::string plain(size, 'x');
    const auto encrypted = AesEncrypt(plain, key);
    EXPECT_EQ(encrypted->size(), 16 * (size / 16 + 1));
    EXPECT_EQ(AesDecrypt(*encrypted, key), plain);
  }
  EXPECT_FALSE(AesDecrypt("fifteen bytes!!", key));
  EXPECT_FALSE(AesDecrypt("", key));
  EXPECT_FALSE(AesEncrypt("x", key + "0"));
}

TEST(Aes, ASealedTextNoticesEachChangedByte) {
  const std::string key(32, 'k'), sealed = Seal("secret", key);
  EXPECT_EQ(Unseal(sealed, key), "secret");
  EXPECT_NE(sealed, Seal("secret", key));
  EXPECT_FALSE(Unseal(sealed, std::string(32, 'l')));
  for (size_t i = 0; i < sealed.size(); ++i) {
    std::string changed = sealed;
    changed[i] ^= 1;
    EXPECT_FALSE(Unseal(changed, key)) << i;
    EXPECT_FALSE(Unseal(sealed.substr(0, i), key)) << i;
  }
}

TEST(Gzip, UnpacksWhatItPacked) {
  std::string long_text;
  for (int i = 0; i < 50'000; ++i) long_text += std::to_string(i * i);
  for (const std::string& plain : {std::string(), std::string("a"), long_text, std::string(1 << 17, '\0')}) {
    EXPECT_EQ(Gunzip(Gzip(plain)), plain);
  }
  EXPECT_EQ(Gunzip(Gzip("two ") + Gzip("parts")), "two parts");
}

TEST(Gzip, RefusesWhatIsCutDamagedOrTooLarge) {
  const std::string plain = "some text, some text, some text", packed = Gzip(plain);
  for (size_t size = 0; size < packed.size(); ++size) EXPECT_FALSE(Gunzip(packed.substr(0, size))) << size;
  for (size_t i = 10; i < packed.size(); ++i) {
    std::string changed = packed;
    changed[i] ^= 0x10;
    if (const auto read = Gunzip(changed)) EXPECT_EQ(*read, plain) << i;  // there is more than one way to pack it
  }
  EXPECT_FALSE(Gunzip("plain text"));
  EXPECT_EQ(Gunzip(Gzip(std::string(100'000'000, '\0')), 1 << 20).error(), "unpacks to more than 1048576 bytes");
}
