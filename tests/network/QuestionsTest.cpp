/*
 * Tests the bookkeeping of open questions by itself, with replies, refusals and lost lines passed
 * in by hand. Ask() returns a shared record whose done and reply tell how the question ended. A
 * question that has waited too long is given up and can be fetched once for another try, while its
 * record stays open. onGoOn fires when the player need not wait any longer.
 */
#include "network/session/Questions.h"

#include "kit/Play.h"
#include "protocol/arena.h"
#include "protocol/shop.h"

namespace {
// Without a connection.
struct QuestionsTest : Play {
  QuestionsTest() {
    questions.onGoOn = [this] { ++goneOn; };
  }
  auto AskForShop(int shop) {
    return questions.Ask(msg::CSGetShopItemList{.shopType = shop, .pageId = 1}, msg::SCGetShopItemList::Id);
  }
  void Answer(msg::SCGetShopItemList reply) { questions.Answer(msg::SCGetShopItemList::Id, std::move(reply)); }

  Questions questions;
  int goneOn = 0;
};

TEST_F(QuestionsTest, EndWithTheReplyThatNamesThemOrWithOneThatNamesNothing) {
  const auto first = AskForShop(1), second = AskForShop(2);
  Answer({.shopType = 1, .pageId = 1});
  EXPECT_TRUE(first->done);
  EXPECT_FALSE(second->done);
  EXPECT_EQ(goneOn, 0) << "the player still waits for the second";
  // This reply names no shop, so it ends whatever is still open for its id.
  Answer({});
  EXPECT_TRUE(second->done && second->reply);
  EXPECT_EQ(goneOn, 1);
  EXPECT_FALSE(questions.AreOpen());
}

TEST_F(QuestionsTest, AreGivenUpAfterATimeAndAskedOnceMore) {
  const auto shop = AskForShop(1);
  EXPECT_FALSE(questions.Hold(msg::CSArenaChallenge{})) << "the player waits already";
  Advance(Questions::patience - 0.5f);
  EXPECT_FALSE(questions.GiveUp(true));
  // Now half a second past the patience. GiveUp(false) must leave the question as it is, since the
  // next call still finds it.
  Advance(1);
  EXPECT_FALSE(questions.GiveUp(false)) << "a lost line is told in another way";
  EXPECT_EQ(questions.GiveUp(true).Id(), msg::CSGetShopItemList::Id);
  EXPECT_FALSE(shop->done) << "the player is asked whether to try again";
  EXPECT_EQ(questions.TryAgain().Id(), msg::CSGetShopItemList::Id);
  // The request is handed out for one more try only.
  EXPECT_FALSE(questions.TryAgain());
  questions.Refuse(msg::SCGetShopItemList::Id);
  EXPECT_TRUE(shop->done && !shop->reply);
}

TEST_F(QuestionsTest, EndWithTheLine) {
  const auto shop = AskForShop(1);
  questions.LoseLine();
  EXPECT_TRUE(shop->done && !shop->reply);
  EXPECT_EQ(goneOn, 1);
  EXPECT_FALSE(questions.TryAgain());
}
}
