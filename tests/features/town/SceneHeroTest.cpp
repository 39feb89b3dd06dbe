/*
 * Follows the panel for a tapped player through one round: it shows that player's level, a click
 * on the icon asks the server about player 777, and the event that the friend page has closed
 * switches the panel's node off.
 */
#include <gmock/gmock.h>

#include "engine/text/Text.h"
#include "features/friends/Events.h"
#include "features/town/widgets/SceneHeroClickPage.h"
#include "framework/events/EventManager.h"
#include "kit/game/InScene.h"
#include "protocol/player.h"

namespace {
struct SceneHeroTest : InScene {};

TEST_F(SceneHeroTest, ATappedPlayerIsShownUntilTheirCardCloses) {
  auto& panel = MakeNode("Panel", Find("/GameMain/Canvas")).Add<SceneHeroClickPage>();
  Player& other = PlayerAppears(777, {70, 0, 60});
  other.Level = 33;
  panel.OpenPanel(other);
  EXPECT_THAT(Texts(), testing::Contains("33"));
  panel.ClickHeroIcon();
  Frames(1);
  EXPECT_EQ(server.Last<msg::CSPlayerInformation>()->otherId, 777);
  EventManager::TriggerEvent(CommonEvent::ON_FriendTabPageClose);
  EXPECT_FALSE(panel.node.Active());
  DestroyNow(&panel.node);
}
}
