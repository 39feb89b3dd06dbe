/*
 * Checks that once the player's VIP level has arrived, a second call sends the server nothing in
 * the next three frames.
 */
#include "platform/AIHelpTool.h"

#include "data/player/PlayerData.h"
#include "kit/game/Online.h"
#include "protocol/recharge.h"

struct AIHelp : Online {};

TEST_F(AIHelp, AsksForTheVipLevelOnce) {
  server.Reply(msg::SCGetVipLevel{.vipLevel = 3});
  AIHelpTool::Instance().CheckVipForAIHelp();
  ASSERT_TRUE(Until([] { return Me().vipLevel == 3; }));
  server.Forget();
  AIHelpTool::Instance().CheckVipForAIHelp();
  Frames(3);
  EXPECT_TRUE(server.Received().empty());
}
