/*
 * Opens a list of event pages from their town page buttons, one after the other, and checks that
 * the page manager has the page open and that a known part of it is shown.
 */
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "ui/pages/PageManager.h"

namespace {
struct EventsInTown : InScene {
  void BringForth(const std::string& button) {  // from behind "More", or out of the menu
    // Stops as soon as the button shows or "more" is gone, and after three presses at the latest.
    // The menu is tried only if the button is still hidden then.
    for (int turns = 0; turns < 3 && !FindShown(button) && FindShown("TownPage/more"); ++turns) {
      Press("TownPage/more");
      Advance(0.5);
    }
    if (!FindShown(button)) Press("TownPage/m_extractButton");
    Advance(0.5);
  }
};

TEST_F(EventsInTown, AreReachedFromTheTownPage) {
  Advance(1);
  for (const auto& [button, page, part] : {std::tuple{"WelfareHot", "NewActivityEnjinPage", "scrollRect"},
                                           {"ActivityEntranceBtn", "ActivityEntrancePage/ActivityEntrancePage", "card"},
                                           {"BattlePass", "UISeaPassPage", "receiveBtn"},
                                           {"SVPassBtn", "SVPass/SVPassPage", "receiveBtn"},
                                           {"RoadToStrong", "RoadToTheStrongPage", "remainTime"},
                                           {"SummerActivityBtn", "SummerActivity/SummerActivityMainPage", "flipBtn"},
                                           {"TimeTreasureBtn", "TimeTreasureChooseThreePage", "enterObj"},
                                           {"ResFindBack", "ResFindBackPage", "allBtn"},
                                           {"NewHandbook", "NewHandbook/NewHandbookPage", "marks"}}) {
    BringForth(std::string("TownPage/") + button);
    Press(std::string("TownPage/") + button);
    Advance(2);
    EXPECT_TRUE(PageManager::Instance().IsOpen(page)) << button;
    EXPECT_TRUE(FindShown(part)) << button;
    // Closes the page before the next entry, because the following button is again looked for on
    // the town page.
    PageManager::Instance().ClosePage(page);
    Advance(1.5);
  }
}
}
