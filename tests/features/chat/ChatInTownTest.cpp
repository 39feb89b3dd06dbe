/*
 * Checks chat as it appears in the town: a notice for messages of the team, and the channel page
 * with its red packet and expression buttons. Messages from others are pushed through the test
 * server, and what the player sends is read back from it.
 */
#include <gmock/gmock.h>

#include "features/team/TeamData.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Things.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"
#include "ui/pages/PageManager.h"

namespace {
struct ChatInTown : InGame {
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
};

TEST_F(ChatInTown, ANoticeTellsThatTheTeamHasWritten) {
  Advance(1);
  // Lets the same player write in the given channel and waits half a second, long enough for a
  // notice to come up and well short of the four seconds after which it must be gone.
  const auto hear = [this](msg::ChatChannel channel) {
    const int64_t sender = sample::Other(2).playerId;
    game.Push(msg::SCPushChannelChat{
        .msg = msg::ContacterChatInfo{.friend_ = msg::FriendInfo{.playerId = sender, .playerName = "Nell"},
                                      .content = "TextAhoy"},
        .fromId = sender,
        .toChatChannel = channel,
        .chatFrom = msg::ChatFrom::PLAYER});
    Advance(0.5);
  };
  hear(msg::ChatChannel::CHAT_CHANNEL_TEAM);
  EXPECT_FALSE(FindShown("teamNotice")) << "there is no team";
  // The team has to be known before the message arrives; the identical message above was passed
  // over without one.
  Data<TeamData>().currentTeam = msg::Team{.teamId = 4};
  hear(msg::ChatChannel::CHAT_CHANNEL_WORLD);
  EXPECT_FALSE(FindShown("teamNotice"));
  hear(msg::ChatChannel::CHAT_CHANNEL_TEAM);
  KeepPicture("team_notice");
  EXPECT_TRUE(FindShown("teamNotice"));
  Advance(4);
  EXPECT_FALSE(FindShown("teamNotice"));
}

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
  // The button sends by itself, without a tap on a send button. The content is the prefix Text
  // followed by a link, whose id holds a kind, here 1, and after the ampersand its parameter.
  const auto sent = game.Last<msg::CSSendChannelChat>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->toChatChannel, msg::ChatChannel::CHAT_CHANNEL_UNION);
  EXPECT_THAT(std::string(sent->msg->content), testing::StartsWith("Text<link=\"1&1001,"));
}
}
