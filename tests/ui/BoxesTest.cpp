/*
 * Message boxes, tips, masks and marquees are opened through their manager, pressed or left to
 * their timers, and judged by the texts on screen and the answers they give. In these tests 1
 * stands for the right button, 0 for the left one and -1 for closing without a choice. After each
 * test everything is cleared, and no template may stay loaded or be waiting to load. Hiding the
 * manager, as during a story, holds back ordinary windows but not those about a lost connection.
 */
#include <gmock/gmock.h>

#include "assets/AssetManager.h"
#include "data/player/PlayerCoinData.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/explore.h"
#include "protocol/system.h"
#include "tables/TableConfig.h"
#include "tables/TableItem.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/MessageBoxReviewWnd.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/boxes/MessageBoxWindowEx.h"
#include "ui/boxes/MessageBoxWindowMultiOpts.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/marquee/MarqueeCtrl.h"
#include "ui/MessageBoxManager.h"

using testing::Contains;
using testing::Not;

namespace {
struct Boxes : Paged {
  std::vector<int> answers;
  // The callback points to the fixture, so it may be called only while the test lives. TearDown
  // clears the boxes first for the same reason.
  Callback<void(int)> Note() {
    return [this](int answer) { answers.push_back(answer); };
  }
  void TearDown() override {
    MessageBoxManager::Clear();
    EXPECT_EQ(MessageBoxManager::LoadedCount(), 0u);
    EXPECT_FALSE(AssetManager::Instance().WillLoadAsset(MessageBoxManager::PathOf("MessageBoxWindow")));
    Paged::TearDown();
  }
};
}

TEST_F(Boxes, AreAnsweredOnceAndGo) {
  MessageBoxManager::CreateMessageBox(
      {.content = "Sure?", .callback = Note(), .boxType = BoxType::TwoButtom, .isOpenClose = true});
  Frames(1);
  EXPECT_THAT(Texts(), Contains("Sure?"));
  Press("MessageBoxWindow/close");
  // Both presses fall into one frame, before the closed box is gone. Only the first may answer, so
  // -1 stands alone and no 1 follows.
  Press("MessageBoxWindow/Btns/BtnOK");
  EXPECT_EQ(answers, std::vector{-1});
  Frames(1);
  EXPECT_FALSE(Find("MessageBoxWindow"));
}

TEST_F(Boxes, PressTheirOwnButtonWhenTimeIsUp) {
  MessageBoxManager::CreateMessageBox(
      {.callback = Note(), .boxType = BoxType::TwoButtom, .timerType = BtnTimerType::RightBtn, .timeSecond = 3});
  Frames(1);
  EXPECT_THAT(Texts(), Contains("OK (3)"));
  // The zero stays to be read for a while: after 3.4 s the button shows it but has not been
  // pressed, and by 3.7 s it has.
  Advance(3.4);
  EXPECT_THAT(Texts(), Contains("OK (0)"));
  EXPECT_TRUE(answers.empty());
  Advance(0.3);
  EXPECT_EQ(answers, std::vector{1});
}

TEST_F(Boxes, KeepTheirTimeWhereNobodyCanAnswer) {
  const auto ask = [this] {
    MessageBoxManager::CreateMessageBox(
        {.callback = Note(), .boxType = BoxType::TwoButtom, .timerType = BtnTimerType::LeftBtn, .timeSecond = 9});
  };
  ask();
  Advance(2.2);
  // The first box has about 6.8 of its 9 seconds left, shown as 7. Neither those nor the full 9 of
  // the box asked for while hidden may run during the next 30 seconds.
  MessageBoxManager::Hide();  // a plot
  ask();
  Advance(30);
  MessageBoxManager::Show();
  Frames(1);
  EXPECT_TRUE(answers.empty());
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Cancel (7)", "Cancel (9)"}));
  // Eight more seconds use up the first box's time but leave the second about one, so there is a
  // single answer.
  Advance(8);
  EXPECT_EQ(answers, std::vector{0});
}

TEST_F(Boxes, ReplaceOthersOfTheirNameWithoutAnAnswer) {
  MessageBoxManager::CreateMessageBox({.content = "first", .callback = Note()});
  // Both boxes have the default name, so the second removes the first, whose callback stays
  // silent. The window about the lost connection has another name and also outlasts ClearNormal.
  MessageBoxManager::CreateMessageBox({.content = "second", .callback = Note(), .destorySame = true});
  MessageBoxManager::CreateMessageBox({.name = "NetTimeOutWindow", .content = "lost", .callback = Note()});
  EXPECT_THAT(Texts(), testing::AllOf(Not(Contains("first")), Contains("second"), Contains("lost")));
  MessageBoxManager::ClearNormal();
  EXPECT_THAT(Texts(), testing::AllOf(Not(Contains("second")), Contains("lost")));
  EXPECT_TRUE(answers.empty());
}

TEST_F(Boxes, HoldBackInputWhileAMaskStands) {
  MessageBoxManager::CreateMask("NetMask");
  // Masks are not counted: asking twice leaves one, and a single ClearMask takes it away.
  MessageBoxManager::CreateMask("NetMask");
  const auto* mask = Find("MessageBoxes/Masks");
  EXPECT_EQ(mask->Children().size(), 1u);
  MessageBoxManager::ClearMask("NetMask");
  EXPECT_TRUE(mask->Children().empty());
}

TEST_F(Boxes, TipsGoByThemselves) {
  Tip("Too late");
  MessageBoxManager::CreateFatalPopupWordTip("Far too late");
  MessageBoxManager::CreatePopupWordTipHaveTitle("Title", "Text");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Too late", "Far too late", "Title", "Text"}));
  Advance(3.5);
  EXPECT_TRUE(Texts().empty());
  // A text that starts with ## and a link is not shown as it stands but opens the window for web
  // payment.
  MessageBoxManager::CreateFatalPopupWordTip("##http://pay.example");
  Frames(1);
  EXPECT_THAT(Texts(), Contains("Web Payment"));
}

TEST_F(Boxes, WaitUnseenWhileAPlotPlaysUnlessTheLineIsLost) {
  MessageBoxManager::Hide();
  MessageBoxManager::CreateMessageBox({.content = "Later"});
  Tip("Meanwhile");
  // Neither the box nor the tip is lost while hidden. Both wait and appear with Show, whereas the
  // lost connection is seen at once.
  EXPECT_TRUE(Texts().empty());
  MessageBoxManager::CreateMessageBox({.name = "NetTimeOutWindow", .content = "lost"});
  EXPECT_THAT(Texts(), Contains("lost"));
  MessageBoxManager::Show();
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Later", "Meanwhile"}));
}

TEST_F(Boxes, TakeWrittenAnswers) {
  std::string name;
  // The tip is the text that the field starts with, and the new characters follow it. "Lulu" takes
  // four of the six places and the first wide character two, so the other three are cut off.
  MessageBoxManager::CreateMessageBoxEx(
      {.tip = "Lulu",
       .callback = [&](int, const Any& typed) { name = typed.GetOr<std::string>(""); },
       .subType = BoxSubType::Input,
       .charsNumberLimit = 6});
  Frames(1);
  Press("MessageBoxWindowEx/inputTxt");
  Type("海军上将");  // each counts twice
  Frames(1);
  Press("MessageBoxWindowEx/Btns/BtnOK");
  EXPECT_EQ(name, "Lulu海");
}

TEST_F(Boxes, OfferChoicesAndThingsToTick) {
  // Each choice carries its own value: the second button answers 9, neither its position nor the
  // usual 1.
  MessageBoxManager::CreateMultiOptBoxWindow()->Init("Share", "", Note(), {{"Friends", 7}, {"World", 9}});
  Frames(1);
  Press("Btns/Btn2");
  EXPECT_EQ(answers, std::vector{9});

  bool isTicked = false;
  // The tick has a callback of its own, so OK still answers a plain 1.
  MessageBoxManager::CreateShopConvertMessageBox("", "", Note(), [&](bool on) { isTicked = on; });
  Frames(1);
  Press("Content/CheckOffline");
  Press("ConvertCoinTipWindow/Btns/BtnOK");
  EXPECT_EQ(answers, (std::vector{9, 1}));
  EXPECT_TRUE(isTicked);
}

TEST_F(Boxes, MarqueesWaitByTheirPriority) {
  auto& marquee = MarqueeCtrl::Instance();
  const auto add = [&](std::string text, int priority) {
    marquee.AddMessage({.msg = text, .type = msg::SystemMessageType::MARQUEE, .priority = priority});
  };
  // Higher priority goes first, and equals keep the order in which they came: "second" stands
  // behind "first" but before "low".
  add("first", 5), add("low", 3), add("second", 5);
  std::string order;
  for (const auto& message : marquee.Waiting()) order += std::string(message.msg) + " ";
  EXPECT_EQ(order, "first second low ");
  // With these, 51 messages would wait, one more than the list holds. The one with the lowest
  // priority, "low", is dropped, so the last one left has priority 4.
  for (int i = 0; i < 48; ++i) add("more", 4);
  EXPECT_EQ(marquee.Waiting().size(), MarqueeQueue::MAX_LIST_COUNT);
  EXPECT_EQ(marquee.Waiting().back().priority, 4);

  marquee.Update();
  // The second Update must not start another message while the first still rolls, so only one has
  // left the list of 50.
  marquee.Update();
  EXPECT_EQ(marquee.Waiting().size(), 49u);
  EXPECT_THAT(Texts(), Contains("first"));
  Find("MarqueeMessageBox")->SetActive(false);  // with the page that it rolls over
  marquee.Update();
  Frames(1);
  marquee.Update();
  EXPECT_THAT(Texts(), Contains("second")) << "an announcement does not wait until somebody is back in the town";
  // Update is not called here any more, so when "second" has rolled out the window goes, although
  // 48 messages still wait.
  EXPECT_TRUE(Until([] { return !Find("MarqueeMessageBox"); }, 30));
}

TEST_F(Boxes, AMedalMarqueeScrollsThroughItsStrip) {
  MessageBoxManager::CreateMarqueeMedalMsgBox({.msg = "Land ahead", .type = msg::SystemMessageType::MARQUEE_MEDAL});
  MarqueeMedalCtrl::Instance().Update();
  Advance(4);
  EXPECT_THAT(Texts(), Contains("Land ahead"));
  Draw("MedalMarquee");
  Advance(8);
  EXPECT_FALSE(Find("MarqueeMedalMessageBox"));
}

TEST_F(Boxes, OfferWaysToBeRevived) {
  GivenTables();
  // The tables have to be there before rows are put into them. Of the 30.9 in the last column only
  // the whole part is used, as the text below with 30% shows.
  GivenRows(tableItemDao, {{.itemId = 7,
                            .itemSubType = msg::ItemSubType::REVIVE_DRUG,
                            .name = "Salts",
                            .icon = "salts",
                            .extendParams = "30.9"}});
  // A null choice means that the time ran out, and it is noted as -1. Otherwise the health that
  // the choice restores is noted.
  const auto note = [&](const RelifeItemInfo* choice) { answers.push_back(choice ? choice->hpValue : -1); };
  MessageBoxManager::CreateRelifeMessageBox("ReviveCueBox", "Fallen", 2, true, note);
  Frames(1);
  EXPECT_THAT(Texts(),
              testing::IsSupersetOf({"Salts", "Come back here with 30% of your health", "Back to town in 2 s"}));
  // The last child is the choice paid with diamonds, which restores 100. If nothing is toggled the
  // salts are chosen, as the second box shows with its 30.
  Press(*Find("ReviveCueBox/parent")->Children().back()->Find("toggle"));
  Press("ReviveCueBox/yes");
  EXPECT_TRUE(Find("ReviveCueBox")) << "the diamonds are too few";
  Advance(2.6);
  // The callback hears of a choice even if it can't be paid for, but the box then stays and its
  // two seconds run on, hence 100 and then -1.
  EXPECT_EQ(answers, (std::vector{100, -1}));

  // Fifty of this coin are enough for the last choice, so the same press that left the first box
  // open closes this one.
  Coins().UpdateCoinValue(msg::ItemBaseType::COIN1, 50, 0);
  MessageBoxManager::CreateRelifeMessageBox("ReviveCueBox", "Fallen", 2, true, note);
  Frames(1);
  Press("ReviveCueBox/yes");
  EXPECT_EQ(answers.back(), 30);
  EXPECT_TRUE(Find("ReviveCueBox")) << "the salts are missing";
  Press(*Find("ReviveCueBox/parent")->Children().back()->Find("toggle"));
  Press("ReviveCueBox/yes");
  EXPECT_EQ(answers.back(), 100);
  EXPECT_FALSE(Find("ReviveCueBox"));
}

TEST_F(Boxes, TipsOfAnExplorationKeepTheirDistance) {
  // Both tips are made at once but come two seconds apart, the first only after a full wait:
  // nothing at 1.9 s, "+1" at 2.0 s and "+2" by 4.1 s.
  Given(TableConfig::exploreFightTipTime, 2);
  for (const char* count : {"1", "2"}) MessageBoxManager::CreateExploreFightTip({.title = "Foes", .content = count});
  Advance(1.9);
  EXPECT_TRUE(Texts().empty());
  Advance(0.2);
  EXPECT_THAT(Texts(), testing::AllOf(Contains("+1"), Not(Contains("+2"))));
  Advance(2.1);
  EXPECT_THAT(Texts(), Contains("+2"));
}
