/*
 * Checks how a challenge is put together from table rows and the player's choices, sent to the
 * server, and kept between logins. The fixture fills the tables, logs player 70 in and holds one
 * reference to the mode data. A chapter becomes the current one through a pushed server message;
 * the tests then choose entries and heroes on it and look at the request or at DataSave.
 */
#include "data/player/PlayerRoleData.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "framework/storage/DataSave.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "tables/TableFormationLev.h"
#include "tables/TableText.h"

using enum UltimateChapter::EntryType;

struct UltimateChallengeTest : Online {
  UltimateChallengeData& mode = Data<UltimateChallengeData>();

  void SetUp() override {
    Online::SetUp();
    GivenRows(tableUltimateEntryDao, {{.entryId = 1}, {.entryId = 2}, {.entryId = 3}});
    // Rows with the same chapter number form one chapter: these three make two, the first with
    // difficulties 1 and 2.
    GivenRows(tableUltimateChapterDao,
              {{.id = 1,
                .chapter = 1,
                .difficulty = 1,
                .fixedEntry = "1",
                .challengeEntry = "2",
                .isShow = 1,
                .newServer = 1},
               {.id = 2,
                .chapter = 1,
                .difficulty = 2,
                .fixedEntry = "1",
                .challengeEntry = "2,3",
                .isShow = 1,
                .newServer = 1},
               {.id = 3, .chapter = 2, .difficulty = 1, .challengeEntry = "2", .isShow = 1, .newServer = 1}});
    GivenRows(tableFormationLevDao, {{.id = 1, .formationId = 1, .level = 1, .assistHeroNum = 1}});
    LogIn();
  }
  void LogIn() {
    LoginData::EndSession();
    GivenPlayer({.playerId = 70, .heroes = {101, 102, 103}});
  }
  // The push must name a chapter that has rows, since the selected chapter is dereferenced without
  // a check. The frame lets the message take effect first.
  UltimateChapter& Enter(int chapter) {
    server.Push(msg::SCUltimateActivityInfo{.chapter = chapter, .isOpen = 1});
    Frames(1);
    return *mode.CurSelectedChapter();
  }
};

TEST_F(UltimateChallengeTest, TheFightIsAskedForWithWhatWasChosen) {
  EXPECT_FALSE(mode.CSUltimateChallenge());
  EXPECT_EQ(mode.Chapters().size(), 2u);
  auto& chapter = Enter(1);
  int changes = 0;
  mode.OnEntryChanged.Add([&] { ++changes; });
  // Two of these four calls change something: entry 1 is not chosen yet, so clearing it does
  // nothing, and there is no entry 7.
  chapter.SetEntry(Difficult, 1, false);
  chapter.SetEntry(Difficult, 7, true);
  chapter.SetEntry(Difficult, 1, true);
  chapter.SetEntry(NonMutuallyExclusive, 1, true);
  EXPECT_EQ(changes, 2);
  GivenRows(tableTextDao, {{"UltimateChallengeBattleHeroEmpty", "Nobody fights"}});
  EXPECT_FALSE(mode.CSUltimateChallenge());

  chapter.FormationData()->GetHeroByBattlePos(3)->SetBattleHero(Role().GetHeroData(102));
  server.Ignore<msg::CSUltimateChallenge>();
  EXPECT_TRUE(mode.CSUltimateChallenge());
  Frames(1);
  const auto* sent = server.Last<msg::CSUltimateChallenge>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->difficulty, 2);
  EXPECT_EQ(sent->fixedEntry, std::vector{1});
  // Index 1 of the second difficulty's "2,3" is entry 3.
  EXPECT_EQ(sent->challengeEntrys, std::vector{3});
  EXPECT_EQ(sent->formation->formationItems.at(0)->heroGuid, GuidOfHero(102));

  EXPECT_FALSE(Enter(2).GetEntryList(NonMutuallyExclusive));  // its fixed entries name no row
}

TEST_F(UltimateChallengeTest, ChoicesAndFormationOutliveTheLogin) {
  auto& before = Enter(1);
  before.SetEntry(Difficult, 1, true);
  before.SetEntry(NonMutuallyExclusive, 1, true);
  const auto formation = before.FormationData();
  formation->GetHeroByBattlePos(4)->SetBattleHero(Role().GetHeroData(101));
  // The formation row allows one assistant (assistHeroNum = 1), so of these two just hero 102 is
  // taken.
  formation->SetSubHeroData({msg::AssistFormationItem{.heroId = 102, .assistPos = 0},
                             msg::AssistFormationItem{.heroId = 103, .assistPos = 1}});
  before.SaveFormatoin();
  EXPECT_EQ(formation->GetSubBattleHeroCount(), 1);
  Enter(2);
  // The key joins player 70 and chapter 1. The value says 0 for difficulty 1 and 1 for the chosen
  // difficulty 2.
  EXPECT_EQ(DataSave::Instance().GetValue("70,1UCDifficult", ""), "1,0;2,1");
  EXPECT_EQ(DataSave::Instance().GetValue("701UCSubSolt1", ""), "-999");

  LogIn();
  EXPECT_FALSE(mode.isActivatyOpen);
  mode.SetSelectedChapter(1);  // before the server has told of it
  auto& after = Enter(1);
  after.LoadFormation();
  EXPECT_EQ(after.GetDiffEntryLevel(), 2);
  EXPECT_TRUE(after.GetEntry(NonMutuallyExclusive, 1)->Selected);
  EXPECT_EQ(after.FormationData()->GetHeroByBattlePos(4)->GetHeroId(), 101);
  EXPECT_EQ(Each(after.FormationData()->GetAllSubBattleHeros(), &HeroData::heroId), std::vector{102});
}

TEST_F(UltimateChallengeTest, StoredChoicesThatNoLongerFitAreIgnored) {
  // Chapter 1 has two difficulties, so three pairs, a pair without its second half, unknown
  // numbers and plain text do not fit; the level falls back to 1.
  for (const auto* stored : {"1,0;2,1;3,0", "1;2,1", "8,0;9,1", "x"}) {
    DataSave::Instance().SetValue("70,1UCDifficult", stored);
    // Drops what is loaded, so that Enter reads the stored text again.
    mode.UnInitData();
    EXPECT_EQ(Enter(1).GetDiffEntryLevel(), 1) << stored;
  }
}
