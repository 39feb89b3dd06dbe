#include <gmock/gmock.h>

#include "kit/game/InGame.h"
#include "kit/game/TapAndRead.h"
#include "protocol/chat.h"
#include "ui/pages/PageManager.h"

namespace {
struct ChatInTown : InGame {
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
};

TEST_F(ChatInTown, ThePlayerOpensARedPacketAndTellsWhereTheyAre) {
  Advance(1);  // the town's buttons slide in
  Tap("TownPage/chatBtn");
  ASSERT_TRUE(IsOpen("UIChannelPage"));
  Tap("UIChannelPage/ChannelTabBtns/3");
  Tap("UIChannelPage/redPacketContent/openBtn");
  EXPECT_TRUE(IsOpen("RedPacketSendPage"));
  ClosePage("RedPacketSendPage");
  Frames(2);

  Tap("UIChannelPage/ExpressionBtn");
  Tap("ExpressionInputPage/ExpressionBtns/2");
  const auto sent = game.Last<msg::CSSendChannelChat>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->toChatChannel, msg::ChatChannel::CHAT_CHANNEL_UNION);
  EXPECT_THAT(std::string(sent->msg->content), testing::StartsWith("Text<link=\"1&1001,"));
}
}
