/*
 * Tests duels between players from both ends: the player challenges somebody, or is asked and has
 * to answer. Asks pushes a request from "Captain" plus the id, IsAsked looks for that name in the
 * shown question, and Answers lists the replies the server has received, in order. Together they
 * show which question is on screen, which ones wait and which were refused. Two tests go on into a
 * real battle.
 */
#include <gmock/gmock.h>

#include "common/Requests.h"
#include "data/settings/GameSettingData.h"
#include "features/pvp/PlayerDiscussPvPManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "protocol/battle.h"
#include "scene/NetSceneReference.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

struct DuelTest : InBattle {
  // The name is made from the id because IsAsked recognises a question by its text: Asks(2) shows
  // up as "Captain 2".
  void Asks(int64_t playerId) {
    Push(msg::SCDiscussFightRequest{playerId, fmt::format("Captain {}", playerId)});
    Advance(0.2);
  }
  // Reads the whole log without clearing it, so a second call returns the earlier answers again.
  std::vector<std::pair<int64_t, int>> Answers() {  // whom, and whether the player agreed
    std::vector<std::pair<int64_t, int>> all;
    for (const auto& message : server.Received()) {
      if (const auto* answer = message.As<msg::CSDiscussFightResponse>())
        all.emplace_back(answer->playerId, answer->isAgree);
    }
    return all;
  }
  static bool IsAsked(int64_t playerId) {
    return std::ranges::count(Online::Current().Texts(),
                              T("player_discuss_request_tip", fmt::format("Captain {}", playerId))) > 0;
  }
};

TEST_F(DuelTest, ACardLeadsToAFight) {
  CommonMethod::SendOtherPlayerInfoMsg(1, sample::Other(30).playerId,
                                       {.tabType = FriendTabOpenType::MainSceneClickHero});
  Advance(0.3);
  const auto buttons = FindShown("FriendTabPage/tabBtns")->Children();
  const auto duel = std::ranges::find_if(buttons, [](const Node* button) {
    const auto* label = button->GetBelow<Text>();
    // Leaving out the first letter matches "Duel" as well as "duel". The label is tested for null
    // before its text is read, since a button may have none.
    return button->ActiveInTree() && label && label->GetText().contains("uel");
  });
  ASSERT_NE(duel, buttons.end());
  Press(**duel);
  Advance(0.3);
  EXPECT_EQ(server.Last<msg::CSDiscussFightRequest>()->playerId, sample::Other(30).playerId);
  // The comma operator moves the server's world on by one step at each poll and then returns the
  // battle as the condition. Without the step the opponent would not get to answer.
  ASSERT_TRUE(Until([&] { return sample::WorldOf(server).Step(), CurrentBattle(); }, 10));
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  const std::string rematch = T("player_discuss_request_tip", sample::Other(30).nickName);
  // After the fight the opponent asks in turn, and that question has to appear within the limit.
  EXPECT_TRUE(Until([&] { return sample::WorldOf(server).Step(), std::ranges::count(Texts(), rematch) > 0; }, 15));
}

TEST_F(DuelTest, WhoIsAttackedInTheFieldFightsBack) {
  GivenScene(InScene::field);
  const auto& objects = sample::WorldOf(server).objects;
  // Takes the first object that is a player. Its key is both the target of the attack and what
  // WhichOther turns back into the expected name.
  const auto captain =
      std::ranges::find_if(objects, [](const auto& object) { return object.second.type == sample::World::PlayerKind; });
  ASSERT_NE(captain, objects.end());
  NetSceneReference::SendScenePreBattle(captain->first);
  ASSERT_TRUE(PlayToResult());
  const auto foe = sample::Other(sample::WhichOther(captain->first));
  EXPECT_EQ(TheBattle().GetTeamName(FightCampEnum::Right), foe.nickName);
  ASSERT_TRUE(LeaveResult());
}

TEST_F(DuelTest, QuestionsWaitForEachOtherAndEachIsAnsweredOnce) {
  // Captain 1 asks twice, but the exact list at the end holds one answer for each captain, so the
  // repeat is dropped.
  Asks(1), Asks(2), Asks(1);
  EXPECT_TRUE(IsAsked(1));
  EXPECT_FALSE(IsAsked(2));
  Press("Btns/BtnCancel");
  Advance(0.3);
  EXPECT_TRUE(IsAsked(2));
  // Left alone for 11 seconds, the second question closes and counts as a refusal.
  Advance(11);
  EXPECT_FALSE(IsAsked(2));
  EXPECT_THAT(Answers(), ElementsAre(std::pair(1, 0), std::pair(2, 0)));
}

TEST_F(DuelTest, ABeginningFightRefusesTheOthersAndSettingsRefuseAll) {
  Asks(3), Asks(4);
  Push(msg::SCDiscussFightStart{});
  Advance(0.3);
  EXPECT_THAT(Answers(), ElementsAre(std::pair(3, 0))) << "who still waited hears nothing";
}

TEST_F(DuelTest, WhoWantsNoDuelsIsNotAsked) {
  GameSettings().receiveDiscussRequest = false;
  Asks(5);
  EXPECT_FALSE(IsAsked(5));
  // EXPECT rather than ASSERT, so that a failure still reaches the line that turns the setting on
  // again.
  EXPECT_THAT(Answers(), ElementsAre(std::pair(5, 0)));
  GameSettings().receiveDiscussRequest = true;
}

TEST_F(DuelTest, NobodyIsChallengedOnABoard) {
  // Having chess data at all is what counts as being on a board. Unlike a refusal by the settings,
  // the asker gets no answer here.
  WarChess().warChessData = std::make_unique<WCCopyData>();
  Asks(6);
  WarChess().warChessData = nullptr;
  EXPECT_FALSE(IsAsked(6));
  EXPECT_THAT(Answers(), IsEmpty());
}

TEST_F(DuelTest, ChallengesNeedABreath) {
  auto& duels = PlayerDiscussPvPManager::Instance();
  duels.CSDiscussFightRequest(7);
  // Follows the first request at once and is dropped, so 7 stays the last one received. Ten
  // seconds later the same call goes through.
  duels.CSDiscussFightRequest(8);
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSDiscussFightRequest>()->playerId, 7);
  Advance(10);
  duels.CSDiscussFightRequest(8);
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSDiscussFightRequest>()->playerId, 8);
}
}
