/*
 * Tries small widgets and pages of the town one by one: countdowns of rewards and gifts, settings,
 * purchases that ask first, and helpers for scrolling and pressing. Bare widgets are put on the
 * canvas by Put, which also sees to their end, while pages are opened by name. The sample server
 * answers requests, and pushes set the state that a countdown starts from. Checks on time depend
 * on how far the clock is moved before them, so the order and length of the waits matter.
 */
#include <gmock/gmock.h>

#include "data/player/MoraleData.h"
#include "data/player/PlayerData.h"
#include "engine/looks/Material.h"
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "features/town/widgets/BuyGift.h"
#include "features/town/widgets/BuyGiftAppear.h"
#include "features/town/widgets/OnlineReward.h"
#include "features/town/widgets/OnlineRewardData.h"
#include "features/town/widgets/TriggerGiftEffect.h"
#include "framework/storage/DataSave.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "protocol/gift.h"
#include "protocol/player.h"
#include "protocol/player_shop.h"
#include "protocol/welfare.h"
#include "ui/buttons/GraySwitchButton.h"
#include "ui/buttons/LongPressBtnComponent.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/DragScrollRect.h"
#include "ui/scrolling/FixedBoxScroll.h"
#include "ui/tutorials/ImageTextTutorialSubPage.h"
#include "ui/widgets/Spawn.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

struct TownWidgets : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  template <class T>
  T& Put(const char* name) {
    Node& node = MakeNode(name, Find("/GameMain/Canvas"));
    // A handle is kept and not a reference, because a test may have destroyed the node itself; the
    // handle is then empty and nothing is destroyed twice.
    atEnd.push_back([made = Handle<Node>(node)] {
      if (made) DestroyNow(made);
    });
    return node.Add<T>();
  }
  void Open(const char* page) {
    OpenPage(page);
    Frames(2);
  }
};

TEST_F(TownWidgets, TheOnlineRewardCountsDownAndIsTaken) {
  auto& reward = Put<OnlineReward>("Reward");
  // A little time passes before the look, and the rest is cut to whole seconds: 600 becomes
  // 599.998 and reads 09:59, 601 reads 10:00. Minutes are not carried into hours, so 4501 reads
  // 75:00.
  for (const auto& [seconds, shown] : {std::pair{600, "09:59"}, {601, "10:00"}, {4501, "75:00"}}) {
    server.Push(msg::SCOnlineTimeInfo{.time = seconds, .rewardId = 2});
    Frames(1, 0.001);
    reward.Refresh();
    Frames(1, 0.001);
    EXPECT_THAT(Texts(), Contains(shown));
  }
  Press("Reward/receiveBtn");
  Frames(2);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ViewTheReward"));
  // One second is left and one and a half pass, so the reward falls due while its preview is still
  // open.
  server.Push(msg::SCOnlineTimeInfo{.time = 1, .rewardId = 2});
  Frames(1);
  reward.Refresh();
  Advance(1.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("ViewTheReward"));  // it ends as the reward is there
  EXPECT_THAT(Texts(), Contains("Take it!"));
  Press("Reward/receiveBtn");
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSGetOnlineTimeReward>()->rewardId, 2);
  // A time of -1 means that there is no further reward, and the widget hides itself.
  server.Push(msg::SCOnlineTimeInfo{.time = -1});
  Frames(1);
  reward.Refresh();
  EXPECT_FALSE(reward.node.Active());
}

TEST_F(TownWidgets, AGiftFliesToItsButtonAndGoesWithItsOffer) {
  auto& gift = Put<BuyGift>("Gift");
  gift.node.SetActive(false);
  auto& flight = Put<TriggerGiftEffect>("Flight");
  flight.SetOpenObject(gift.node);
  flight.FlayEffectPlay();
  Advance(2.4);
  EXPECT_FALSE(gift.node.Active());
  // The 184'500 milliseconds are 3 minutes and 4.5 seconds. After the wait of 0.2 about 4.3
  // seconds are left of these, which gives 26:03:04; the hours run on past 24.
  server.Push(msg::SCTriggerGiftAppear{.endTime = sample::InHours(26) + 184'500});
  Advance(0.2);
  EXPECT_THAT(Texts(), Contains("26:03:04"));
  // An offer whose end has already passed takes the button away again.
  server.Push(msg::SCTriggerGiftAppear{.endTime = sample::Now() - 1000});
  Frames(2);
  EXPECT_FALSE(gift.node.Active());
}

TEST_F(TownWidgets, TheBattleSpeedIsRemembered) {
  Open("AcceleratorPage");
  FindShown("slider")->Get<Slider>()->SetValue(3);
  EXPECT_EQ(Me().gameSpeed, 3);
  // The key begins with the player's id, so that players who share a device do not overwrite each
  // other's speed.
  EXPECT_EQ(DataSave::Instance().GetValue(fmt::format("{}_GameSpeed", Me().playerId), ""), "3");
}

TEST_F(TownWidgets, MoraleIsPaidForAfterAQuestion) {
  Open("UIMorale");
  EXPECT_THAT(Texts(), Contains("64/100"));
  Press("UIMorale/recoverBtn");
  Advance(0.5);
  // The button has merely asked so far; the request may not leave before the player agrees.
  EXPECT_FALSE(server.Last<msg::CSMoraleRecover>());
  Press("BtnOK");
  Frames(3);
  EXPECT_THAT(Texts(), Contains("100/100"));
  // Morale is full now, so this press has to end in a tip and not in another payment.
  Press("UIMorale/recoverBtn");
  Frames(1);
  EXPECT_THAT(Texts(), Contains("The crew could not be merrier"));
}

TEST_F(TownWidgets, ChosenOrdersAreAddedUpAndReleased) {
  const msg::SCDealingUnfreezeMoney orders{
      {msg::FreezeOrderInfo{1, 211001, "", 100, 10, 90, 1}, msg::FreezeOrderInfo{2, 211001, "", 50, 5, 45, 0}}};
  server.Push(orders);
  Frames(3);
  std::vector<Toggle*> rows = FindShown("UnfreezeMoneyPage")->GetAllBelow<Toggle>();
  ASSERT_EQ(rows.size(), 2u);
  for (Toggle* row : rows) Press(*row);
  // The sum is made of the amounts that are paid out, 90 and 45, and not of the 100 and 50 before
  // the deduction.
  EXPECT_THAT(Texts(), Contains("You get 135"));
  Press(*rows[0]);
  EXPECT_THAT(Texts(), Contains("You get 45"));
  // Taking the first row out and choosing it again puts it behind the second. The request lists
  // orders by the time they were chosen, hence 2 before 1 below.
  Press(*rows[0]);
  Press("UnfreezeMoneyPage/makeSureBtn");
  Frames(1);
  const auto sent = server.Last<msg::CSDealingUnfreezeMoneyConform>();
  ASSERT_EQ(sent->infos.size(), 2u);
  EXPECT_EQ(sent->infos[0]->orderId, 2);  // as they were chosen
  EXPECT_EQ(sent->infos[1]->orderId, 1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UnfreezeMoneyPage"));
}

TEST_F(TownWidgets, ALifeSkillIsRaisedForItsPrice) {
  Open("OutDoorLifeSkillPage");
  Press("OutDoorLifeSkillPage/btnLvUpAct");
  Advance(0.5);
  Press("BtnOK");
  Frames(3);
  EXPECT_EQ(Me().GetLifeSkillByType(1)->level, 4);
  EXPECT_THAT(Texts(), Contains("You have learnt something"));
}

TEST_F(TownWidgets, ButtonsThatAreOffTurnGrey) {
  auto& picture = Put<Image>("Fight");
  // The material is compared by identity: greyed, the picture must carry another one, and
  // switching the button on must give back this very object, at once and without a frame in
  // between.
  const auto own = std::make_shared<Material>();
  picture.SetMaterial(own);
  auto& button = picture.node.Add<GraySwitchButton>();
  button.SetInteractable(false);
  Frames(1);
  EXPECT_NE(picture.Material(), own);
  button.SetInteractable(true);
  EXPECT_EQ(picture.Material(), own);
}

TEST_F(TownWidgets, LessonsStandBelowTheirTabs) {
  Node& place = MakeNode("Lessons", Find("/GameMain/Canvas"));
  place.GetOrAdd<Rect>().SetSize({1000, 500});
  auto& lessons = *Spawn<ImageTextTutorialSubPage>("restobundle/pages/ImageTextTutorialSubPage", place);
  lessons.ShowTab(std::string());
  Frames(2);
  EXPECT_THAT(Texts(), Contains("The wind does the rest."));
  lessons.OpenTab(1);
  Frames(1);
  EXPECT_THAT(Texts(), Contains("A port sells what its island grows."));
  // The page was spawned below this node and goes with it; neither was made by Put, so nothing
  // else here cleans them up.
  DestroyNow(&place);
}

TEST_F(TownWidgets, AListTakesOverDragsThatBeginUpwards) {
  auto& list = Put<ScrollView>("List");
  auto& relay = Put<DragScrollRect>("Row");
  relay.DragScroll = &list;
  relay.YMinDelta = 4;
  // Against the YMinDelta of 4, a move of 30 sideways and 0 upwards stays with the row, while 3
  // and 5 goes on to the list.
  for (const auto& [moved, isPassedOn] : {std::pair{Vec2{30, 0}, false}, {{3, 5}, true}}) {
    PointerEvent event;
    event.position = moved;
    relay.OnBeginDrag(event);
    EXPECT_EQ(list.IsDragging(), isPassedOn);
    relay.OnEndDrag(event);
  }
}

TEST_F(TownWidgets, ABoxThatIsLetGoSlidesIntoPlace) {
  auto& boxes = Put<FixedBoxScroll>("Boxes");
  Frames(1);
  auto& view = *boxes.node.GetBelow<ScrollView>(true);
  view.SetMovement(ScrollView::Movement::Free);
  Node& content = view.Content().node;
  // The places lie 240 apart, so the border is at 120: let go at 121 the content slides on to 240,
  // at exactly 120 it returns to 0. Starting 10 short gives the drag a direction and a length.
  for (const auto& [from, to] : {std::pair{121.f, 240.f}, {120.f, 0.f}}) {
    content.SetLocalPosition({from - 10, 0, 0});
    Down({5, 5});
    Frames(1);
    content.SetLocalPosition({from, 0, 0});
    Up({5, 5});
    Advance(0.7);
    EXPECT_NEAR(content.LocalPosition().x, to, 0.5f);
  }
}

TEST_F(TownWidgets, AHeldButtonActsAgainAndAgain) {
  auto& button = Put<LongPressBtnComponent>("Hold");
  int times = 0;
  button.onPress.Add([&] { ++times; });
  PointerEvent event;
  button.OnDown(event);
  // The waits add up to 0.35, 0.45, 0.75 and 1.05 seconds, and each of them has to bring exactly
  // one more action.
  for (const auto& [seconds, expected] : {std::pair{0.35, 1}, {0.1, 2}, {0.3, 3}, {0.3, 4}}) {
    Advance(seconds);
    EXPECT_EQ(times, expected);
  }
  button.OnUp(event);
  // A second without a further action shows that the release has stopped the repeating.
  Advance(1);
  EXPECT_EQ(times, 4);
}
}
