/*
 * Drives the assistant's main page the way a player would: chores are ticked, the start button is
 * pressed, and what reaches the local server is compared with what the pages then show. SetUp
 * opens the page on sample data. Chore() finds an entry and Start() presses the button, then turns
 * the last request into pairs of task id and choice, in the order sent.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "engine/text/Text.h"
#include "features/assistant/TinkrelLittleAssistant.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "local_servers/state/Union.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using testing::Pair;

struct AssistantTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    OpenPage("AssistantMainPage");
    Frames(2);
  }
  TinkrelLittleAssistantItem& Chore(int id) {
    // Looked up anew on each call, because a test may close and reopen the page, which would leave
    // an older reference dangling.
    return *FindShown("AssistantMainPage/content")
                ->GetAbove<Page>()
                ->node.GetBelow<TinkrelLittleAssistantItemList>()
                ->GetTaskById(id);
  }
  // The list is empty both when no request was sent and when a request carried no tasks. A test
  // that has to tell these apart must ask server.Last itself.
  std::vector<std::pair<int, std::string>> Start() {
    Press("AssistantMainPage/startBtn");
    Frames(2);
    std::vector<std::pair<int, std::string>> sent;
    if (const auto request = server.Last<msg::CSEastCollapseOneKey>()) {
      for (const auto& task : request->msgs) sent.emplace_back(task->id, task->customMsg);
    }
    return sent;
  }
};

TEST_F(AssistantTest, TickedChoresAreDoneWithTheirChoices) {
  // Chores 5, 4 and 2 are ticked from the start, so this click adds a fourth.
  Chore(6).OnClickToggleButton();
  EXPECT_THAT(Start(), ElementsAre(Pair(5, ""), Pair(6, ""), Pair(4, "2001"), Pair(2, "1")));
  EXPECT_TRUE(PageManager::Instance().IsOpen("AssistantRewardPage"));
  EXPECT_THAT(Texts(), Not(Contains("Errands: 3")));  // the cards come one after the other
  Advance(2);
  EXPECT_THAT(Texts(), Contains("Errands: 3"));
  EXPECT_THAT(Texts(), Contains("5 fights, 4 won"));
}

TEST_F(AssistantTest, WhatIsDoneForTodayTellsSoWhenItIsAskedForAgain) {
  Start();
  ClosePage("AssistantRewardPage");
  // Without this, Last could still find the request of the first start and the check would prove
  // nothing.
  server.Forget();
  EXPECT_THAT(Start(), Contains(Pair(5, "")));
  Advance(3);
  KeepPicture("assistant_again");
  EXPECT_EQ(std::ranges::count(Texts(), "That is done for today"), 3);
  EXPECT_TRUE(Chore(5).IsSelect()) << "for tomorrow";
}

TEST_F(AssistantTest, ALockedChoreTellsWhy) {
  constexpr int gift = 2;
  server.Shared<sample::Union>().Leave();
  ClosePage("AssistantMainPage");
  OpenPage("AssistantMainPage");
  Frames(2);
  Chore(gift).OnClickToggleButton();
  Frames(1);
  EXPECT_THAT(Texts(), Contains("You are in no union"));
  EXPECT_FALSE(Chore(gift).IsSelect());
}

TEST_F(AssistantTest, WhatCannotBePaidIsLeftOut) {
  // This unticks 5 and 4, so 2 is the one left, and with no coins it cannot be paid for.
  for (const int id : {5, 4}) Chore(id).OnClickToggleButton();
  Coins().cacheCoin[msg::ItemBaseType::COIN2] = 0;
  EXPECT_THAT(Start(), ElementsAre());
  EXPECT_FALSE(server.Last<msg::CSEastCollapseOneKey>());
  // Unticks the last chore. Now the request goes out, unlike above where a ticked chore was
  // dropped for its price.
  Chore(2).OnClickToggleButton();
  Press("AssistantMainPage/startBtn");
  Frames(2);
  EXPECT_TRUE(server.Last<msg::CSEastCollapseOneKey>());  // with nothing ticked the server answers for itself
}

TEST_F(AssistantTest, AGiftWithoutAChoiceIsTheSmallest) {
  // The choice "-1" stands for none made, and the request then carries "1".
  server.Push(
      msg::SCEnterEastCollapse{{msg::EastCollapseTaskState{.id = 2, .state = 1, .isCheck = 1, .customMsg = "-1"}}});
  Frames(2);
  EXPECT_THAT(Start(), Contains(Pair(2, "1")));
}

TEST_F(AssistantTest, TheFieldOfTheWatchIsChosenOnAPageOfItsOwn) {
  Press("AssistantMainPage/fieldBtn");
  Frames(3);
  EXPECT_THAT(Texts(), Not(Contains("Wreckers' Beach")));
  Press("AssistantScenePage/confirmBtn");
  Frames(1);
  EXPECT_EQ(FindShown("AssistantMainPage/fieldBtn")->Parent()->GetBelow<Text>()->GetText(), "Palm Shore");
}
}
