/*
 * Checks the encryption, signing and hex helpers against results of command line tools and against
 * broken input. The keys are static members, so the fixture sets them anew before each of its
 * tests, and a test may change them.
 */
#include <gtest/gtest.h>

#include "base/Errors.h"
#include "network/transport/AES.h"
#include "network/transport/DataSign.h"
#include "network/transport/HexUtil.h"
#include "network/transport/MD5Util.h"

namespace {
class CipherTest : public testing::Test {
 protected:
  CipherTest() {
    AES::sKey = "0123456789abcdef";
    DataSign::privateKey = "00112233445566778899aabbccddeeff";
  }
};

// Made by `openssl enc -aes-128-ecb`.
TEST_F(CipherTest, AgreesWithOpensslBothWays) {
  // The padding always adds something: empty text becomes one whole block, and 16 bytes become
  // two, of which the second is the same as that of the empty text.
  const std::pair<std::string, std::string> cases[] = {
      {"", "377222e061a924c591cd9c27ea163ed4"},
      {"hello", "674c7ef38e78cabd9cec9c125823a639"},
      {"sixteen bytes ok", "1ee149dc138a7c83d3408afec5e19ae1377222e061a924c591cd9c27ea163ed4"},
  };
  for (const auto& [plain, encrypted] : cases) {
    EXPECT_EQ(HexUtil::toHexString(*AES::Encrypt(plain)), encrypted);
    EXPECT_EQ(AES::Decrypt(HexUtil::toByteArray(encrypted)), plain);
  }
}

TEST_F(CipherTest, AnswersNothingForBrokenBytesOrKeys) {
  const std::string encrypted = *AES::Encrypt("hello");
  // This leaves 15 bytes, which is not a whole block.
  EXPECT_FALSE(AES::Decrypt(encrypted.substr(1)));
  EXPECT_FALSE(AES::Decrypt(""));
  EXPECT_FALSE(AES::Decrypt(std::string(16, 'x')));
  // Keys of 0, 15 and 17 bytes, where 16 are needed.
  for (const char* key : {"", "0123456789abcde", "0123456789abcdefg"}) {
    AES::sKey = key;
    EXPECT_FALSE(AES::Encrypt("hello"));
    EXPECT_FALSE(AES::Decrypt(encrypted));
  }
}

// Made by `md5sum`.
TEST_F(CipherTest, SignsInUpperCaseOnly) {
  const std::string sign = DataSign::Sign("hello1700000000000");
  EXPECT_EQ(sign, "513649B48BB3A8AB202145B2B4014E8B");
  EXPECT_TRUE(DataSign::checkSign("hello1700000000000", sign));
  EXPECT_FALSE(DataSign::checkSign("hello1700000000000", "510e33e374cf74858cb583cb64890b32"));
  EXPECT_FALSE(DataSign::checkSign("hello1700000000001", sign));
  EXPECT_EQ(MD5Util::md5Hex(""), "d41d8cd98f00b204e9800998ecf8427e");
}

TEST(HexUtilTest, WritesAndReadsDigits) {
  EXPECT_EQ(HexUtil::toHexString(std::string("\0\xab\x7f", 3)), "00ab7f");
  EXPECT_EQ(HexUtil::toByteArray("00AB7f"), std::string("\0\xab\x7f", 3));
  // The odd digit at the end is dropped.
  EXPECT_EQ(HexUtil::toByteArray("abc"), "\xab");
  EXPECT_THROW(HexUtil::toByteArray("0g"), BadArgument);
  // The shift fills with zeros, not with the sign: of the 32 ones in -1, four are left, which is
  // 15.
  EXPECT_EQ(HexUtil::RightMove(-1, 28), 15);
  EXPECT_EQ(HexUtil::RightMove(-8, 0), -8);
}
}
