/*
 * Fixes the binary form of messages, which follows the wire format of Protocol Buffers. `Rules`
 * checks messages both ways between JSON and bytes; the tests after it cover unknown fields, other
 * ways to write the same thing, refusals, and records shared beyond their message or between
 * threads. `SurvivesDamage` then runs the message families through random damage. Bytes are given
 * as hex, where a tag is the field's number times 8 plus its type: 08 is field 1 as a number, 0a
 * is field 1 with a length.
 */
#include "protocol/Codec.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "protocol/carnival.h"
#include "protocol/challenges.h"
#include "protocol/chat.h"
#include "protocol/Families.h"
#include "protocol/Filled.h"
#include "protocol/login.h"
#include "protocol/mail.h"
#include "protocol/maze.h"
#include "protocol/MessageText.h"
#include "protocol/raid.h"
#include "protocol/recharge.h"
#include "protocol/recruit.h"
#include "protocol/scene.h"
#include "protocol/summer.h"
#include "protocol/system.h"

namespace {
std::string ToHex(std::string_view bytes) {
  std::string text;
  // As plain `char`, bytes from 80 up could be negative and would print with a minus sign.
  for (unsigned char byte : bytes) text += fmt::format("{}{:02x}", text.empty() ? "" : " ", byte);
  return text;
}

std::string FromHex(const std::string& text) {
  std::string bytes;
  std::istringstream words(text);
  // Read as `int`, since reading into a `char` would take single characters. Stops at the end or
  // at the first word that isn't hex.
  for (int byte; words >> std::hex >> byte;) bytes += static_cast<char>(byte);
  return bytes;
}

// `type` is a reference, so it has to name something that outlives the table, as the static
// `Class` of a message does.
struct Written {
  const MessageClass& type;
  const char* json;
  const char* bytes;
};

class Rules : public testing::TestWithParam<Written> {};

TEST_P(Rules, DecideWhatIsWrittenAndRead) {
  const auto& [type, json, bytes] = GetParam();
  auto message = MessageText::FromJson(type, json);
  ASSERT_TRUE(message) << message.error();
  EXPECT_EQ(ToHex(Codec::Write(type, message->Object())), bytes);
  auto read = Codec::Read(type, FromHex(bytes));
  ASSERT_TRUE(read) << read.error();
  // Compared as JSON, which also shows whether a field was read as set or unset.
  EXPECT_EQ(MessageText::ToJson(*read), MessageText::ToJson(*message));
}

// In "08 03 10 01" fields 1 and 2 are there, while `isPlayerGuide` equals its start value and is
// left out. An enum need not start at 0: MAZE_ACTION_EAT is left out and MAZE_ACTION_NONE is
// written as 0. Numbers go in groups of seven bits, lowest first: ac 02 is 44 + 2 * 128 = 300. A
// negative number takes ten bytes.
INSTANTIATE_TEST_SUITE_P(
    Codec, Rules,
    testing::Values(
        // Plain: what differs from the start.
        Written{msg::CSDoRecruit::Class, R"({"recruitType": 3, "recruitMode": 1, "isPlayerGuide": 0})", "08 03 10 01"},
        Written{msg::CSPushOfflineChat::Class, R"({"chatType": 0, "id": 5})", "10 05"},
        Written{msg::CSMazeCampingActionConfirm::Class, "{}", ""},
        Written{msg::CSMazeCampingActionConfirm::Class, R"({"action": "MAZE_ACTION_EAT"})", ""},
        Written{msg::CSMazeCampingActionConfirm::Class, R"({"action": "MAZE_ACTION_NONE"})", "08 00"},
        Written{msg::LineInfo::Class, "{}", ""},
        // Required: always; a text or record where there is one.
        Written{msg::ContacterChatInfo::Class, R"({"content": "a", "contentType": 0, "isHorn": false})",
                "1a 01 61 28 00"},
        Written{msg::CommonMailInfo::Class, R"({"sender": ""})", "08 00 10 00 18 00 32 00 48 00"},
        // Tracked: what was set.
        Written{msg::CarnivalExpReward::Class, R"({"id": 3, "state": 0})", "08 03 10 00"},
        Written{msg::EastCollapseTaskStartMsg::Class, R"({"id": 3, "customMsg": ""})", "08 03 12 00"},
        Written{msg::SummerProbItem::Class, R"({"remain": -1})", "10 ff ff ff ff ff ff ff ff ff 01"},
        // Records and lists.
        Written{msg::SCGetOpenWorldMaps::Class, R"({"worldMaps": [{}, {"subMapList": [{"mapId": 300}]}]})",
                "0a 00 0a 05 22 03 08 ac 02"},
        Written{msg::CSUpdateChannelShowSetting::Class, R"({"open": [true, false]})", "08 01 08 00"}));

TEST(Codec, KeepsWhatItDoesNotKnow) {
  // Tags 9 as a number, 10 as bytes, 11 as a group, among the known ones.
  const std::string unknown = FromHex("48 07 52 01 61 5b 08 01 5c");
  auto message = Codec::Read<msg::CSSyncTime>(unknown + FromHex("08 05"));
  ASSERT_TRUE(message) << message.error();
  EXPECT_EQ(message->clientTime, 5);
  const msg::CSSyncTime copy = *message;
  // The unknown fields survive the copy and are written after the known ones, though they came
  // first.
  EXPECT_EQ(Codec::Write(copy), FromHex("08 05") + unknown);
}

TEST(Codec, ReadsWhatOtherPeersMayWrite) {
  // The last number counts, a record that comes twice is one, a list may be packed and may come in pieces.
  EXPECT_EQ(Codec::Read<msg::CSSyncTime>(FromHex("08 05 08 06"))->clientTime, 6);
  // `pos` comes twice, with x = 1 and then with y = 2, and field 2 stands between them. The second
  // must add to the first, not replace it.
  EXPECT_EQ(MessageText::Show(
                *Codec::Read(msg::SceneObject::Class, FromHex("1a 05 0d 00 00 80 3f 10 09 1a 05 15 00 00 00 40"))),
            "SceneObject{guid: 9, pos: {x: 1, y: 2}}");
  // 1 comes alone, then 0a 03 opens three packed bytes that hold 2 and 300, then 4 comes alone.
  EXPECT_EQ(Codec::Read<msg::SCDeleteMailAll>(FromHex("08 01 0a 03 02 ac 02 08 04"))->mailId,
            (std::vector<int64_t>{1, 2, 300, 4}));
}

TEST(Codec, RefusesABadBodyAsAWhole) {
  // Wraps the body again and again in a field with a length, and turns its tag into 22, field 4,
  // which is where a WorldMap keeps its sub maps. MaxDepth + 1 rounds make it too deep.
  const std::string nested = [] {
    std::string body;
    for (int i = 0; i < Codec::MaxDepth + 1; i++)
      body = Codec::Write(msg::SceneObjectExtCustom{.data = body}), body[0] = 0x22;
    return body;
  }();
  struct Case {
    const MessageClass& type;
    std::string body, reason;
  };
  // The bodies fail in different places. "08 80 80" promises a further byte that doesn't come, 0d
  // gives a 32-bit type to a field of numbers, and 57 has the type 7, which doesn't exist. In "1a
  // 02 0d 00 10 09" `pos` is two bytes long, so its float must not borrow the bytes after it.
  for (const auto& [type, body, reason] : std::initializer_list<Case>{
           {msg::CSSyncTime::Class, FromHex("08"), "CSSyncTime.clientTime is cut short"},
           {msg::CSSyncTime::Class, FromHex("08 80 80"), "CSSyncTime.clientTime is cut short"},
           {msg::CSSyncTime::Class, FromHex("08 ff ff ff ff ff ff ff ff ff ff 01"),
            "CSSyncTime.clientTime holds a number of more than ten bytes"},
           {msg::CSSyncTime::Class, FromHex("0d 00 00 00 00"), "CSSyncTime.clientTime is of another type"},
           {msg::CSSyncTime::Class, FromHex("00 01"), "CSSyncTime has a field without a valid tag"},
           {msg::CSSyncTime::Class, FromHex("57"), "CSSyncTime has a field without a valid type"},
           {msg::CSSyncTime::Class, FromHex("5b 08 01"), "CSSyncTime is cut short"},
           {msg::CSGm::Class, FromHex("0a 05 61"), "CSGm.text is cut short"},
           {msg::SceneObject::Class, FromHex("1a 02 0d 00 10 09"), "SceneObject.pos.x is cut short"},
           {msg::CSMazeCampingActionConfirm::Class, FromHex("08 63"),
            "CSMazeCampingActionConfirm.action holds 99, which is no MazeCampingActionEnum"},
           {msg::WorldMap::Class, nested, "nests too deeply"},
           {msg::CSGm::Class, std::string(Codec::MaxSize + 1, '\0'), "too large"}}) {
    auto message = Codec::Read(type, body);
    ASSERT_FALSE(message) << MessageText::Show(*message);
    EXPECT_THAT(message.error(), testing::HasSubstr(reason));
  }
}

TEST(Codec, RefusesToWriteNoMember) {
  // The enum is checked on writing as well, so a value that reading refuses can't be sent either.
  EXPECT_THROW(Codec::Write(msg::CSMazeCampingActionConfirm{.action = msg::MazeCampingActionEnum(99)}), BadArgument);
}

TEST(Codec, RecordsOutliveTheirMessage) {
  msg::Ref<msg::WorldMap> kept;
  {
    auto message = Codec::Read(msg::SCGetOpenWorldMaps::Class, FromHex("0a 00 0a 05 22 03 08 ac 02"));
    // Holds one record while the message and its list end with the block, so the record has to
    // live by its own count of references.
    kept = message->As<msg::SCGetOpenWorldMaps>()->worldMaps.at(1);
  }
  EXPECT_EQ(kept->subMapList.at(0)->mapId, 300);
}

TEST(Codec, RecordsEndOnAnyThread) {
  const std::string body = FromHex("0a 00 0a 05 22 03 08 ac 02");
  for (int round = 0; round < 200; round++) {
    auto message = Codec::Read(msg::SCGetOpenWorldMaps::Class, body);
    std::vector<std::jthread> threads;
    for (size_t i = 0; i < 2; i++)
      threads.emplace_back([i, map = message->As<msg::SCGetOpenWorldMaps>()->worldMaps.at(i)] {
        for (int copies = 0; copies < 20; copies++) EXPECT_EQ(msg::Ref(map)->subMapList.size(), i);
      });
    // Lets go of the message while the threads may still run, so the last reference can end on
    // either side. The threads are joined when the vector ends with the round.
    message = Message();
  }
}

TEST(Opt, CopiesStayUnset) {
  msg::CSActivityRaidBuy request{.times = 2};
  const auto copy = request.raidId;
  // The copy is of an unset field: it reads as 0, as the text below shows, but must not count as
  // set.
  EXPECT_FALSE(copy.has());
  EXPECT_EQ(fmt::format("{} {}", copy, request.times), "0 2");
  request.times.reset();
  EXPECT_EQ(Codec::Write(request), "");
}

// Damaged bodies are refused or read; what is read can be written and read again.
TEST(Codec, SurvivesDamage) {
  // A fixed seed, so a failure comes back with the same damage on the next run.
  std::mt19937 random(1);
  const int rounds = std::getenv("LONG_TESTS") ? 500 : 1;
  for (int round = 0; round < rounds; round++) {
    for (auto family : messageFamilies) {
      for (const MessageClass* type : family) {
        Filler filler(random(), Filler::Like::Edges);
        filler.depth = 2;
        std::string body = Codec::Write(*type, filler.Make(*type).Object());
        for (int i = 0; i < 20 && !body.empty(); i++) {
          std::string damaged = body;
          for (int hits = 1 + random() % 3; hits > 0; hits--) damaged[random() % damaged.size()] = random();
          // One body in four is also cut, by at least one byte and perhaps to nothing.
          if (random() % 4 == 0) damaged.resize(random() % damaged.size());
          auto read = Codec::Read(*type, damaged);
          if (!read) continue;
          const std::string written = Codec::Write(*type, read->Object());
          auto again = Codec::Read(*type, written);
          ASSERT_TRUE(again) << again.error() << '\n' << ToHex(damaged);
          // Compared with the first rewriting, not with the damaged bytes: those may be read
          // though `Write` would never put them so, such as a list in pieces. From then on the
          // form must stay the same.
          ASSERT_EQ(Codec::Write(*type, again->Object()), written) << type->name << '\n' << ToHex(damaged);
        }
      }
    }
  }
}
}

// A secret field still appears by name, so a log tells that it was set but not what it held.
TEST(MessageText, TellsNoSecretsToLogs) {
  EXPECT_EQ(MessageText::Show(msg::SCPlayerLogin{.sessionKey = "secret", .playerId = 7}),
            "SCPlayerLogin{sessionKey: ..., playerId: 7}");
  EXPECT_EQ(MessageText::Show(msg::SCSDKRecharge{.paymentId = "gems", .orderId = "secret", .sign = "secret"}),
            "SCSDKRecharge{paymentId: \"gems\", orderId: ..., sign: ...}");
}
