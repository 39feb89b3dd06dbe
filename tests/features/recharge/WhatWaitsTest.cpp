/*
 * Lights red points by pushing them as the game server would, then looks whether the widgets they
 * belong to show a dot. The town page comes first, one type per widget, and then the tabs of the
 * recharge page. Light lets half a second pass after each push so that the widgets can follow, and
 * IsLit reads the dot afterwards.
 */
#include "base/EnumText.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "ui/pages/PageManager.h"
#include "ui/red_points/RedPointComponent.h"

namespace {
using Point = msg::RedPointType;

struct WhatWaits : InGame {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
    ASSERT_TRUE(Until([] { return FindShown("TownPage/eventButtons/rechargeBtn"); }, 15));
  }
  // Every type in one call gets the same num. With num 0 the call puts the points out, which the
  // town test uses to start from darkness.
  void Light(const std::vector<int>& types, int num = 1) {
    msg::SCRedPoingList points;
    for (const int type : types) points.redPointList.push_back(msg::RedPointInfo{.type = type, .num = num});
    game.Push(points);
    Advance(0.5);
  }
  // A widget that is not shown fails the test here, so that EXPECT_FALSE cannot pass merely
  // because the button is missing.
  static bool IsLit(const char* path) {
    const Node* widget = FindShown(path);
    if (!widget) ADD_FAILURE() << path << " is not there";
    const auto* dot = widget ? widget->GetBelow<RedPointComponent>() : nullptr;
    return dot && dot->redPoint && dot->redPoint->ActiveInTree();
  }
};
}

TEST_F(WhatWaits, IsSeenFromTheTownOn) {
  struct {
    int type;
    const char* path;
  } cases[] = {{Point::LIMIT_GIFT, "TownPage/eventButtons/rechargeBtn"},
               {Point::ACTIVITY_SIGN_IN, "TownPage/eventButtons/WelfareHot"},
               {Point::SIDE_TASK, "TownPage/m_extractButton"},
               {Point::UNION_NEW_APPLY, "TownPage/bar/Union"},
               {Point::LIFE_SKILL_FISH, "TownPage/lifeSkills"}};
  std::vector<int> all;  // the sample player has some already
  for (const auto& point : EnumNames<Point>()) all.push_back(static_cast<int>(point.value));
  Light(all, 0);
  for (const auto& [type, path] : cases) {
    EXPECT_FALSE(IsLit(path)) << path;
    Light({type});
    EXPECT_TRUE(IsLit(path)) << path;
  }
  KeepPicture("what_waits_town");

  Light({Point::RECHARGE_WELFARE, Point::FOREVER_PASS_REWARD});
  OpenPage("RechargePage");
  Advance(2);
  KeepPicture("what_waits_treasury");
  EXPECT_TRUE(IsLit("RechargePage/tabArray/1")) << "gifts";
  EXPECT_TRUE(IsLit("RechargePage/tabArray/3")) << "VIP";
  EXPECT_FALSE(IsLit("RechargePage/tabArray/7")) << "rebate";
}
