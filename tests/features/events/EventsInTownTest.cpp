#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "ui/pages/PageManager.h"

namespace {
struct EventsInTown : InScene {};

TEST_F(EventsInTown, AreReachedFromTheTownPage) {
  Advance(1);
  for (const auto& [button, page, part] : {std::tuple{"WelfareHot", "NewActivityEnjinPage", "scrollRect"},
                                           {"BattlePass", "UISeaPassPage", "receiveBtn"},
                                           {"SVPassBtn", "SVPass/SVPassPage", "receiveBtn"}}) {
    Press(std::string("TownPage/") + button);
    Advance(2);
    EXPECT_TRUE(PageManager::Instance().IsOpen(page)) << button;
    EXPECT_TRUE(FindShown(part)) << button;
    PageManager::Instance().ClosePage(page);
    Advance(1.5);
  }
}
}
