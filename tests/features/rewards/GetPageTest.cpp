/*
 * Opens the page of received things in different ways and checks which icons it lists, when it can
 * be closed and who is told of its end. The list appears only after a moment, so Open lets 1.2
 * seconds pass before Icons reads it. Callbacks count or note their calls, which shows that each
 * is called once, also where the page closes at once or with the scene. The last test uses a copy
 * of the page without the page manager.
 */
#include <gmock/gmock.h>

#include "features/rewards/GetPage.h"
#include "features/rewards/ShowReceived.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "scene/Events.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

struct Received : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  // Null when the page is not open, which the tests use as the sign that it has closed. Icons does
  // not check for it and needs an open page.
  static GetPage* Page() { return dynamic_cast<GetPage*>(PageManager::Instance().FindPage("GetPage")); }
  void Open(GetPageParam param) {
    if (Page()) Page()->Close();
    OpenPage("GetPage", std::move(param));
    Advance(1.2);
  }
  // Each icon's id, with a mark for the leader's.
  static std::vector<std::string> Icons() {
    std::vector<std::string> icons;
    for (const CommonIcon* icon : Page()->scrollView->Content().node.GetAllBelow<CommonIcon>()) {
      const Node* mark = icon->node.Find("leaderRewardMark");
      icons.push_back(text::Of(icon->ID()) + (mark && mark->Active() ? " of the leader" : ""));
    }
    return icons;
  }
  static ItemList Items(std::string_view items) { return CommonMethod::ParseItemBase(items); }
};

TEST_F(Received, ThingsAreListedAfterAMomentAndCanBeDismissedAfterAnother) {
  int closed = 0;
  // The same item comes twice, with 2 and 3, and is listed as one icon with the number 5.
  ShowReceived(Items("1001,211001,2;1001,211001,3"), [&] { ++closed; });
  Frames(2);
  EXPECT_FALSE(FindShown("GetPage/contentRoot"));
  Advance(0.7);
  EXPECT_TRUE(Page()->HasShownRewardList);
  EXPECT_THAT(Texts(), Contains(T("text_getpage_title_get_items")));
  EXPECT_THAT(Icons(), ElementsAre("211001"));
  EXPECT_THAT(Texts(), Contains("5"));
  KeepPicture("received_one");

  // A press beside the list does nothing about 0.7 seconds after the opening, so that a hasty tap
  // does not hide what was received. The same press a second later closes the page.
  const Vec2 beside{20, 20};
  Press(beside);
  Frames(2);
  EXPECT_TRUE(Page());
  ShowReceived(Items("1001,212001,1"), [&] { ++closed; });  // nothing else is shown, but it goes on as well
  Advance(1);
  EXPECT_THAT(Icons(), ElementsAre("211001"));
  Press(beside);
  Frames(2);
  EXPECT_FALSE(Page());
  EXPECT_EQ(closed, 2);
}

TEST_F(Received, EachTypeListsItsOwn) {
  const ItemList rewards = Items("1001,211001,2"), leaders = Items("1001,212001,1");
  const auto shown = [&](GetPageType type) {
    Open({.type = type, .rewardList = rewards, .leaderRewardList = leaders});
    return Icons();
  };
  // Only GetItems lists the leader's rewards, and puts them before the others. The two types below
  // get the same parameter and leave them out.
  EXPECT_THAT(shown(GetPageType::GetItems), ElementsAre("212001 of the leader", "211001"));
  EXPECT_THAT(shown(GetPageType::UR), ElementsAre("211001"));
  EXPECT_THAT(shown(GetPageType::KRAHangUpReward), ElementsAre("211001"));
  Open({.type = GetPageType::ItemRewardList,
        .itemRewardList = {msg::Item{.itemId = 211001, .itemType = msg::ItemBaseType::ITEM, .itemNumber = 2}}});
  EXPECT_THAT(Icons(), ElementsAre("211001"));
  // With combineItems off, equal items keep an icon each instead of being added up.
  Open({.rewardList = Items("1001,211001,2;1001,211001,3"), .combineItems = false});
  EXPECT_THAT(Icons(), ElementsAre("211001", "211001"));
}

TEST_F(Received, AnUnknownTypeOrNoParameterClosesThePageAndGoesOn) {
  int closed = 0;
  Open({.type = GetPageType(13), .onCloseEvent = [&] { ++closed; }});
  EXPECT_FALSE(Page());
  EXPECT_EQ(closed, 1);
  OpenPage("GetPage");
  Frames(1);
  EXPECT_FALSE(Page());
}

TEST_F(Received, TheEndOfTheSceneClosesItAndGoesOn) {
  int closed = 0;
  Open({.rewardList = Items("1001,211001,2"), .onCloseEvent = [&] { ++closed; }});
  // No frame passes between the event and the checks, so the page must close and call back while
  // the event is being handled.
  EventManager::TriggerEvent(CommonEvent::On_SceneDestroy);
  EXPECT_FALSE(Page());
  EXPECT_EQ(closed, 1);
}

TEST_F(Received, AfterAFightOnlyWhatWasNotSeenComesBack) {
  const auto fight = [] {
    PageManager::Instance().MarkHistory();
    PageManager::Instance().RestoreHistory();
  };
  Open({.rewardList = Items("1001,211001,2")});
  // The first fight comes 1.2 seconds after the opening, and the page returns from it. After
  // another 2.1 seconds its things count as seen, so the second fight does not bring it back.
  fight();
  ASSERT_TRUE(Page());
  Advance(2.1);
  EXPECT_THAT(Icons(), ElementsAre("211001"));
  fight();
  EXPECT_FALSE(Page());
}

TEST_F(Received, EachWhoWaitsForItsEndIsToldOnce) {
  std::vector<int> told;
  // The page is opened again while it is open, and both callbacks must be kept, in order. Each
  // holds its own copy of who, since the loop variable is gone by the time they are called.
  for (const int who : {1, 2})
    OpenPage("GetPage",
             GetPageParam{.rewardList = Items("1001,211001,2"), .onCloseEvent = [&told, who] { told.push_back(who); }});
  PageManager::Instance().ShowUI();  // as after a battle
  ClosePage("GetPage");
  EXPECT_EQ(told, (std::vector{1, 2}));
}

TEST_F(Received, AnotherPageMayHoldOneAndShowSeveralInTurn) {
  Node& holder = MakeNode("holder", PageManager::Instance().Root());
  // This copy belongs to the holder and not to the page manager, so it is opened and closed by its
  // own manual methods. Closing only hides it: the second round uses the same object, and must
  // show 2 icons and not the first round's as well.
  GetPage& held = Copy(*FindAsset<Template>("restobundle/pages/GetPage"), &holder).Get<GetPage>()[0];
  for (const char* items : {"1001,211001,2", "1001,212001,1;1001,214011,1"}) {
    held.OpenGetPageManual({.type = GetPageType::CommonRewards, .rewardList = Items(items)});
    Advance(1.2);
    EXPECT_EQ(held.scrollView->Content().node.GetAllBelow<CommonIcon>().size(), Items(items).size());
    held.CloseGetPageManual();
    Frames(1);
    EXPECT_FALSE(held.node.Active());
  }
}
}
