/*
 * Puts the portrait alone on the canvas and checks that its bar and name follow the player.
 */
#include "data/player/PlayerData.h"
#include "engine/widgets/Slider.h"
#include "features/player/CaptainTest.h"
#include "features/player/UIPlayerInfo.h"
#include "kit/game/InScene.h"
#include "scene/objects/GamePlayerManager.h"
#include "ui/widgets/Spawn.h"

namespace {
struct Portrait : InScene {
  Node& Show() {
    Node& portrait = *Spawn("restobundle/pages/UIPlayerInfo", *Find("/GameMain/Canvas"));
    Frames(3);
    return portrait;
  }
};
}

TEST_F(Portrait, FollowsThePlayer) {
  Node& portrait = Show();
  KeepPicture("portrait");
  const auto textOf = [&](const char* name) { return FindShown(name)->Get<Text>()->GetText(); };
  Player& own = *GamePlayerManager::Instance().PlayerObj;
  own.SetHp(30);
  Frames(1);
  EXPECT_FLOAT_EQ(FindShown("HpBar")->Get<Slider>()->Value(), 0.3f);

  // A repeated name gets the server's number, filled up to three digits: 12 becomes _012, while
  // 1234 stays whole.
  Me().isNameRepeated = true;
  Me().serverId = 12;
  Me().ChangePlayerName("Marlow");
  EXPECT_EQ(textOf("NameText"), "Marlow_012");
  Me().serverId = 1234;
  Me().ChangePlayerName("Marlow");
  EXPECT_EQ(textOf("NameText"), "Marlow_1234");
  Destroy(&portrait);
  Frames(1);
  // Nothing is left to show this. It must simply not reach the destroyed portrait.
  own.SetHp(20);
}
