#include "protocol/Codec.h"

#include <gtest/gtest.h>

#include "protocol/maze.h"
#include "protocol/OpDefine.h"
#include "protocol/PBConvert.h"
#include "protocol/raid.h"
#include "protocol/scene.h"

namespace {
std::string Hex(std::string_view bytes) {
  std::string text;
  for (unsigned char byte : bytes) text += fmt::format("{}{:02x}", text.empty() ? "" : " ", byte);
  return text;
}

TEST(Codec, Writes) {
  EXPECT_EQ(Hex(Codec::Write(msg::CSMazeCampingActionConfirm{})), "");
  EXPECT_EQ(Hex(Codec::Write(msg::CSMazeCampingActionConfirm{.action = msg::MazeCampingActionEnum::MAZE_ACTION_NONE})),
            "08 00");
  EXPECT_EQ(Hex(Codec::Write(msg::CSActivityRaidBuy{.raidId = 0, .times = -1})),
            "08 00 10 ff ff ff ff ff ff ff ff ff 01");
}

TEST(Codec, ReadsWhatItWrote) {
  msg::SCGetOpenWorldMaps maps{
      .worldMaps = {msg::WorldMap{.mapId = 7, .message = "closed", .subMapList = {msg::WorldMap{.open = true}}}}};
  auto bytes = PBConvert::toBytes(maps);
  auto message = PBConvert::toObject(OpDefine::SCGetOpenWorldMaps, bytes);
  ASSERT_TRUE(message) << message.error();
  auto* read = message->As<msg::SCGetOpenWorldMaps>();
  ASSERT_TRUE(read);
  EXPECT_EQ(read->worldMaps.at(0)->message, "closed");
  EXPECT_TRUE(read->worldMaps.at(0)->subMapList.at(0)->open);
  EXPECT_EQ(PBConvert::toBytes(*message), bytes);
}
}
