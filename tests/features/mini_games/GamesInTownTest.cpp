/*
 * Enters the small games from the town page and checks that their data is there without opening
 * them first. The feast test uses a scene of its own, whose tables depend on the cooking level the
 * server reports.
 */
#include "features/mini_games/catch_puzzle/CatchActionManager.h"
#include "features/mini_games/cooking/SpringActiveDataMgr.h"
#include "kit/game/InScene.h"
#include "protocol/crafting.h"
#include "ui/pages/PageManager.h"

namespace {
struct GamesInTown : InScene {};

TEST_F(GamesInTown, AreReachedFromTheTownPage) {
  Advance(1);
  for (const auto& [button, page] : {std::pair{"turnBtn", "ActivityTurnPage"}, {"LuckyCardPage", "NewLuckyCardPage"}}) {
    PressEvent(button);
    Advance(2);
    EXPECT_TRUE(PageManager::Instance().IsOpen(page));
    PageManager::Instance().ClosePage(page);
    // Lets the town page settle again before the next entry is pressed.
    Advance(1.5);
  }
  PressEvent("CatchAction");
  Advance(1);
  Press("CatchActionMainPage/startBtn");
  EXPECT_TRUE(Until([] { return CatchActionManager::Instance().IsCanSetNavy(); }));
}

TEST_F(GamesInTown, AFinishedDishIsKnownBeforeTheKitchenIsOpened) {
  EXPECT_TRUE(Until([] { return SpringActiveDataMgr::Instance().AnyDishComplete(); }));
}

struct FeastTest : Paged {};

TEST_F(FeastTest, BetterCooksSetABetterTable) {
  GivenScene(1007, Ground::Drawn);
  // Pushes only a cooking level and gives the scene time to react. Level 2 brings out dish2 but
  // not dish3, and level 4 adds dish3.
  const auto serve = [&](int level) {
    server.Push(msg::SCGetCookingInfo{.cookingInfo = msg::CookingInfo{.cooklv = level}});
    Advance(0.5);
  };
  serve(2);
  EXPECT_TRUE(Find("901_yanhuirun_001/dish2"));
  EXPECT_FALSE(Find("901_yanhuirun_001/dish3"));
  serve(4);
  EXPECT_TRUE(Find("901_yanhuirun_001/dish3"));
}
}
