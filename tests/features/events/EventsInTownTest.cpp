/*
 * Walks through the event buttons of the town page and checks that each one opens its own page.
 * Every round presses a button, looks for the page and for one part inside it, then closes the
 * page again so that the next round starts from the town. The button's name is attached to each
 * check, since all rounds share the same lines.
 */
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "ui/pages/PageManager.h"

namespace {
struct EventsInTown : InScene {};

TEST_F(EventsInTown, AreReachedFromTheTownPage) {
  Advance(1);
  for (const auto& [button, page, part] : {std::tuple{"WelfareHot", "NewActivityEnjinPage", "scrollRect"},
                                           {"BattlePass", "UISeaPassPage", "receiveBtn"},
                                           {"SVPassBtn", "SVPass/SVPassPage", "receiveBtn"},
                                           {"RoadToStrong", "RoadToTheStrongPage", "remainTime"},
                                           {"SummerActivityBtn", "SummerActivity/SummerActivityMainPage", "flipBtn"},
                                           {"TimeTreasureBtn", "TimeTreasureChooseThreePage", "enterObj"},
                                           {"ResFindBack", "ResFindBackPage", "allBtn"},
                                           {"NewHandbook", "NewHandbook/NewHandbookPage", "marks"}}) {
    // The extract button is pressed only when the wanted button is not shown, so a row that is
    // already out stays as it is.
    if (!FindShown(std::string("TownPage/") + button)) Press("TownPage/m_extractButton");
    Advance(0.5);
    Press(std::string("TownPage/") + button);
    Advance(2);
    EXPECT_TRUE(PageManager::Instance().IsOpen(page)) << button;
    EXPECT_TRUE(FindShown(part)) << button;
    PageManager::Instance().ClosePage(page);
    Advance(1.5);
  }
}
}
