/*
 * Pins down the byte layout of the TCP frames and HTTP requests, and how replies are cut back into
 * messages. Expected offsets and signed texts are written out by hand, so a change on the wire
 * shows up even if writing and reading still agree with each other. The keys are fixed and the
 * clock stands at 1'700'000'000'000 ms, which makes the signatures repeatable. The last test feeds
 * damaged frames to the same readers.
 */
#include "network/transport/PacketHelper.h"

#include <random>

#include "base/Log.h"
#include "base/The.h"
#include "engine/templates/Mutated.h"
#include "kit/Play.h"
#include "network/transport/AES.h"
#include "network/transport/BigEndian.h"
#include "network/transport/DataSign.h"
#include "network/transport/HexUtil.h"
#include "network/transport/MD5Util.h"
#include "protocol/PBConvert.h"
#include "protocol/scene.h"

namespace {
using namespace PacketHelper;

std::string Plain(int id, std::string_view body) { return *Obj2BytesTcpSpecial(false, id, body); }

class PacketHelperTest : public Play {
 protected:
  PacketHelperTest() {
    AES::sKey = "0123456789abcdef";
    DataSign::privateKey = "00112233445566778899aabbccddeeff";
  }
  const SpecialCodes special{"2057;100"};
  const std::string front = PBConvert::toBytes(msg::CSFront{.isFront = true});
};

TEST_F(PacketHelperTest, ASpecialFrameIsSignedOverThePlainBody) {
  const std::string bytes = *Obj2BytesTcpSpecial(true, 2057, front);
  // Length 4, id 4, time 8, signature 32 and cipher text 16 make 64. The length field counts the
  // cipher text alone: the body of 2 bytes is padded to one AES block of 16.
  EXPECT_EQ(bytes.size(), 64u);
  EXPECT_EQ(ReadBig<int>(bytes), 16);
  const auto time = ReadBig<int64_t>(bytes, 8);
  EXPECT_EQ(time, 1'700'000'000'000);
  // The signed text is the plain body in hex, 0801, followed by the time in decimal.
  EXPECT_EQ(bytes.substr(16, 32), DataSign::Sign("08011700000000000"));

  const auto frame = FirstFrame(bytes, special);
  ASSERT_TRUE(frame);
  const auto message = Bytes2ObjTcpSpecial(*frame);
  ASSERT_TRUE(message && message->As<msg::CSFront>());
  EXPECT_TRUE(message->As<msg::CSFront>()->isFront);

  std::string late = bytes;
  // Byte 15 is the last of the time: the body still decrypts, but the signature no longer fits.
  // Byte 60, further down, lies in the cipher text at 48 to 63 and fails earlier, at decryption.
  late[15] ^= 1;
  ExpectError("m5d错误");
  EXPECT_EQ(Bytes2ObjTcpSpecial(*FirstFrame(late, special)).error(), Fault::Content);
  std::string broken = bytes;
  broken[60] ^= 1;
  ExpectError("do not decrypt");
  EXPECT_EQ(Bytes2ObjTcpSpecial(*FirstFrame(broken, special)).error(), Fault::Cipher);
}

TEST_F(PacketHelperTest, AnHttpRequestTellsWhoAsks) {
  SetPlayerId(7);
  SetServerId(10);
  SetSession(std::string(16, 's'));
  // A session that is not 16 characters long is ignored, and the one before stays in use.
  SetSession(std::string(15, 'x'));
  SetSigString("salt");
  const std::string request = Obj2BytesHttp(msg::CSFront{.isFront = true});
  ASSERT_EQ(request.size(), front.size() + 64);
  EXPECT_EQ(ReadBig<int64_t>(request), 7);
  EXPECT_EQ(ReadBig<int>(request, 8), 10);
  EXPECT_EQ(request.substr(12, 16), std::string(16, 's'));
  // The digest is taken over player 7, server 10, the time and the salt, then the raw body.
  EXPECT_EQ(request.substr(28, 16), MD5Util::md5("7101700000000000salt" + front));
  EXPECT_EQ(ReadBig<int>(request, 52), 2057);
  EXPECT_EQ(request.substr(56), std::string("\0\0\0\2", 4) + front + std::string(4, '\0'));
}

TEST_F(PacketHelperTest, AnHttpReplyIsFramesBackToBack) {
  const std::string one = Plain(2057, front), unknown = Plain(5, "?");
  const auto packets = Bytes2ObjHttp(one + unknown + one);
  ASSERT_TRUE(packets);
  ASSERT_EQ(packets->size(), 3u);
  // An unknown id does not stop the reading: its packet keeps its place and its id, but has no
  // message.
  EXPECT_TRUE((*packets)[0].message && !(*packets)[1].message);
  EXPECT_EQ((*packets)[1].id, 5);

  ExpectError("opcode:2057");
  // The body is a field tag without its value. Reading stops there: the packet before it is kept,
  // the good one after it is not.
  EXPECT_EQ(Bytes2ObjHttp(one + Plain(2057, "\x08") + one)->size(), 1u);
  // A tail too short for a head refuses the whole reply, even the good frame before it; so does a
  // body that lacks one byte.
  EXPECT_FALSE(Bytes2ObjHttp(one + "abc"));
  EXPECT_FALSE(Bytes2ObjHttp(one.substr(0, 9)));
  EXPECT_TRUE(Bytes2ObjHttp("")->empty());
}

// Whatever comes is cut or refused, and nothing beyond its end is read.
TEST(PacketHelperFuzzTest, SurvivesAnyBytes) {
  Log::SetLowest(static_cast<Log::Kind>(9));
  AES::sKey = "0123456789abcdef";
  // A fixed seed, so that a failing round comes again in the next run.
  std::mt19937 random(1);
  const SpecialCodes special("2057");
  const std::string body = PBConvert::toBytes(msg::SCHeartBeat{.serverTime = 1'700'000'000'000, .clientTime = 5});
  const std::string good = Plain(2007, body) + *Obj2BytesTcpSpecial(true, 2057, body) + Plain(100, body) + Plain(5, "");
  for (int round = std::getenv("LONG_TESTS") ? 1'000'000 : 3'000; round > 0; --round) {
    const std::string bytes = Mutated(good, random);
    const std::vector<char> exact(bytes.begin(), bytes.end());  // so that the sanitizer sees its end
    std::string_view rest(exact.data(), exact.size());
    while (const auto frame = FirstFrame(rest, special)) {
      if (!Bytes2ObjTcpSpecial(*frame)) break;
      // A frame must cover at least its own head. One without bytes would keep this loop going for
      // ever.
      rest.remove_prefix(frame->bytes.size());
    }
    (void)Bytes2ObjHttp({exact.data(), exact.size()});
  }
  EndRun();
  Log::SetLowest(Log::Kind::Error);
}
}
