/*
 * Takes a captain out of a union and into another, by applying, by founding one or by being sent
 * away, and looks after the hall's debts and applicants. The tests act through pages and compare
 * the client's UnionData with the union kept by the test server, which they also change directly
 * to set up a case. GivenNoUnion comes first wherever the player must be free to join or found.
 */
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "features/player/CaptainTest.h"
#include "local_servers/state/Union.h"
#include "tables/TableUnionLev.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

struct JoiningTest : CaptainTest {
  // A reference to the shared data, so it shows the state after each reply without being fetched
  // again.
  UnionData& own = Data<UnionData>();
  sample::Union& Guild() { return server.Shared<sample::Union>(); }

  void GivenNoUnion() {
    Open("UnionInfoPage");
    Tap("quit");
    Tap("Btns/BtnOK");
    Frames(3);
    ASSERT_FALSE(Me().IsJionUnion());
  }
  // Stops at the first tap on create. A valid name still has to be confirmed with BtnOK, while a
  // bad one gives a tip.
  void Found(const std::string& name) {
    Open("CreateUnionPage");
    Write("inPutText", name);
    Tap("create");
  }
};

TEST_F(JoiningTest, WhoeverHasNoUnionAsksAllAndIsTakenIn) {
  GivenNoUnion();
  Open("UIUnionListPage");
  Write("inputField", "storm");
  Tap("search");
  Tap("rankPageBtn");
  ClosePage("UIUnionRankPage");  // what was found is there again, and in the same place
  Frames(5);
  Tap("unionInfoPref/applyBtn");
  EXPECT_THAT(server.Last<msg::CSApplyUnion>()->unionId, ElementsAre(102));
  Advance(1.2);
  EXPECT_TRUE(FindShown("unionInfoPref/cancleBtn")) << "it can be taken back once the form is stamped";
  Tap("unionInfoPref/cancleBtn");
  Advance(1.2);
  EXPECT_TRUE(FindShown("unionInfoPref/applyBtn"));

  Write("inputField", "");
  Tap("search");
  EXPECT_THAT(Tips(), Contains("Write something first"));
  PageManager::Instance().CurrentPage()->Close();
  const auto askAll = [this] {
    Open("UIUnionListPage");
    // Several buttons are called applyBtn. The one that asks all unions is the neighbour of
    // createUnionBtn.
    Press(*FindShown("createUnionBtn")->Parent()->FindDeep("applyBtn"));
    Frames(8);
  };
  askAll();
  EXPECT_EQ(own.unionName, "Driftwood");
  EXPECT_EQ(own.unionLev, 3) << "as the list said";
  EXPECT_EQ(own.identity, msg::UnionPlayerType::UNION_MEMBER);
  EXPECT_TRUE(own.haveUnionTask) << "the town offers its errands at once";

  GivenNoUnion();
  askAll();
  EXPECT_TRUE(Me().IsJionUnion()) << "whoever has left may come back";
}

TEST_F(JoiningTest, FoundsAUnionWhereNameAndPurseAllow) {
  GivenNoUnion();
  // The first name has 3 letters, one too few. The second has 7, but they take 14 bytes in UTF-8,
  // and it is refused too.
  for (const auto* name : {"abc", "ééééééé"}) {
    Found(name);
    EXPECT_THAT(Tips(), Contains("A name has 4 to 12 letters")) << name;
  }
  const int64_t diamonds = Coins().GetDiamond();
  Found("Seal");
  Tap("Btns/BtnOK");
  Frames(5);
  EXPECT_EQ(own.unionName, "Seal");
  EXPECT_EQ(own.identity, msg::UnionPlayerType::UNION_PRESIDENT);
  EXPECT_TRUE(own.haveUnionTask);
  EXPECT_EQ(Coins().GetDiamond(), diamonds - 200);
  EXPECT_FALSE(PageManager::Instance().IsOpen("CreateUnionPage"));

  Open("ChangeUnionNamePage");
  Tap("confirm");
  EXPECT_THAT(Tips(), Contains("That is its name already"));
  // Set by hand so that the successful change has something to clear.
  own.isNameRepeated = true;
  Write("ChangeUnionNamePage/inputField", "Walrus");
  Tap("confirm");
  EXPECT_EQ(own.unionName, "Walrus");
  EXPECT_FALSE(own.isNameRepeated);
}

TEST_F(JoiningTest, TheHallShowsWhatIsOwedAndWhoLeads) {
  Guild().info.lackUnionFundDay = 3;
  Guild().info.unionLev = 2;
  Open("UnionInfoPage");
  // The 1200 owed are cut to whole thousands.
  EXPECT_EQ(TextOf("unionFund"), "<color=#BD1515FF>1K</color>") << "three times 400";
  // Three days now cost 6'000'000'000, more than 32 bits can hold, so the sum has to be made in 64
  // bits.
  tableUnionLevDao.GetById(2)->maintainFund = "10001,0,2000000000";
  Open("UnionInfoPage");
  Push(msg::SCRefreshUnionBaseInfo{Guild().info});
  EXPECT_EQ(TextOf("unionFund"), "<color=#BD1515FF>6000000K</color>");
  Tap("polishingObj");
  Tap("Btns/BtnOK");
  Frames(3);
  EXPECT_FALSE(FindShown("polishingObj"));
}

TEST_F(JoiningTest, TheHallIsClosedToWhoeverIsSentAwayDuringAFight) {
  Open("UnionInfoPage");
  Tap("UnionInfoPage/applyBtn");
  ASSERT_TRUE(FindShown("UnionApplyListPage"));
  // The player is sent away between marking and restoring the history, and the restored pages must
  // not include those of the union.
  PageManager::Instance().MarkHistory();
  Push(msg::SCKickOutUnionToPlayer{msg::UnionPlayerInfo{.playerId = Me().playerId}});
  PageManager::Instance().RestoreHistory();
  Frames(3);
  EXPECT_FALSE(FindShown("UnionInfoPage"));
  EXPECT_FALSE(FindShown("UnionApplyListPage"));
}

TEST_F(JoiningTest, OneApplicantIsAcceptedAndTheOthersStay) {
  Open("UnionInfoPage");
  Tap("UnionInfoPage/applyBtn");
  EXPECT_EQ(TextOf("applyCount"), "3 would like to join");
  Tap("applyInfoItem/applyBtn");
  Frames(3);
  EXPECT_EQ(TextOf("applyCount"), "2 would like to join");
  EXPECT_EQ(Guild().info.curMember, 8);
  // Forgets the requests so far, so the one found below comes from the toggle.
  server.Forget();
  Tap("UnionApplyListPage/toggle");
  Frames(3);
  EXPECT_TRUE(server.Last<msg::CSModifyUnionApplyOpen>());
  EXPECT_EQ(own.isCloseApply, 1);
  Tap("refuseAll");
  Frames(3);
  EXPECT_TRUE(FindShown("nobody"));
}
}
