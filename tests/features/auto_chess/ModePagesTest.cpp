/*
 * Plays the pages before, around and after a board match as a player would, then reads back their
 * texts and the messages the test server received. One test walks in from the town; the others
 * build on a shared fixture that opens a page directly. Where a test needs them, it first scripts
 * server answers or fills the match cache, then opens the page, taps, and lets time pass before it
 * looks. The cache belongs to a singleton, so the fixture empties it when a test ends.
 */
#include "assets/AssetManager.h"
#include "engine/bundles/FindAsset.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/Toggle.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/pages/explain/AutoChessHerosSubPage.h"
#include "features/auto_chess/pages/explain/AutoChessTutorialSubPage.h"
#include "features/auto_chess/pages/explain/AutoScrollContent.h"
#include "features/auto_chess/pages/mode/AutoChessMatchSucceedPage.h"
#include "features/auto_chess/pages/ranks/AutoChessDuanPage.h"
#include "features/town/menu/ButtonAction.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/InGame.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

using enum msg::AutoChessMatchState;

namespace {
struct AroundTheBoard : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    AudioTool::Instance().InitAudio();
    CommonAudioManager::Instance().Init();
    // The manager outlives the test, so a board chosen or a settlement stored here would otherwise
    // still be there for the next one.
    atEnd.push_back([] { AutoChessManager::Ins().cacheData = {}; });
  }
  // Returns a second after the page was asked for, to let it get built. That second counts in
  // whatever time a test measures afterwards.
  void Open(const char* page, Any parameter = {}) {
    OpenPage(page, std::move(parameter));
    Advance(1);
  }
  // Hands out the manager's own cache by reference, so a test can both check it and fill it before
  // a page opens.
  static AutoChessCacheData& Standing() { return AutoChessManager::Ins().cacheData; }
};
}

TEST_F(InGame, TheEventOfTheTownLeadsToTheBoards) {
  ButtonAction().CallAction("EnterAutoChess");
  // The assertion ends the test if the page does not come within 20 seconds, as the press below
  // needs its button.
  ASSERT_TRUE(Until([] { return FindShown("EnterAutoChessPage/jumpBtn"); }, 20));
  Advance(1);
  Press("EnterAutoChessPage/jumpBtn");
  EXPECT_TRUE(Until([] { return FindShown("AutoChessModePage/StartBtn"); }, 20));
}

TEST_F(AroundTheBoard, TheSearchForOpponentsRunsUntilItIsCancelled) {
  // The answer puts the start of the search in the past, in milliseconds: 62 minutes and 5 seconds
  // ago. The clock therefore begins at 01:02:05, which also shows that hours are carried over from
  // minutes.
  server.Answer([](const msg::CSAutoChessMatch&) {
    return msg::SCAutoChessMatch{MATCH, sample::Now() - ((62 * 60) + 5) * 1000};
  });
  server.Answer([](const msg::CSCancelAutoChessMatch&) { return msg::SCCancelAutoChessMatch{FREE}; });
  Open("AutoChessModePage");
  Draw("captain");
  EXPECT_FALSE(FindShown("AutoChessModePage/MatchTime"));
  Tap("AutoChessModePage/StartBtn");
  Advance(5);
  Draw("search");
  // About 5 seconds after 01:02:05 the clock reads 01:02:10. Leaving the last digit open allows
  // for the time the tap and the drawing take.
  EXPECT_THAT(TextOf("AutoChessModePage/MatchTime"), testing::StartsWith("01:02:1"));
  EXPECT_FALSE(FindShown("AutoChessModePage/StartBtn"));
  Tap("AutoChessModePage/CancelBtn");
  EXPECT_TRUE(FindShown("AutoChessModePage/StartBtn"));
  EXPECT_FALSE(FindShown("AutoChessModePage/MatchTime"));
}

TEST_F(AroundTheBoard, ARefusedSearchLeavesThePageAsItWas) {
  server.Answer([](const msg::CSAutoChessMatch&) -> msg::SCAutoChessMatch { throw Refusal{"The boards are closed"}; });
  Open("AutoChessModePage");
  Tap("AutoChessModePage/StartBtn");
  // The refused request has been recorded too. Without forgetting it, the check below would pass
  // even if the second tap sent nothing.
  server.Forget();
  Tap("AutoChessModePage/StartBtn");
  EXPECT_TRUE(server.Last<msg::CSAutoChessMatch>()) << "it can be tried again";
}

TEST_F(AroundTheBoard, NoCurtainStaysWhereTheModesPageClosesAtOnce) {
  // The curtain is put on the main canvas by hand, so that the test holds a pointer to it and can
  // ask for its state after the page has gone.
  auto* curtain = Copy(*AssetManager::Instance().LoadAssetImmediately<Template>(LoadingPanel::TemplatePath),
                       Find("/GameMain/Canvas"))
                      .Get<LoadingPanel>();
  // The page is opened from within the curtain's coroutine and closed as soon as it is seen to be
  // open, at 0.6 seconds. The two seconds after that give the curtain time to leave although its
  // page is no longer there.
  CoroutineManager::Instance().Run(BehindCurtain(0.5f, [] { OpenPage("AutoChessModePage"); }));
  Advance(0.6);
  EXPECT_TRUE(PageManager::Instance().IsOpen("AutoChessModePage"));
  ClosePage("AutoChessModePage");
  Advance(2);
  EXPECT_FALSE(curtain->IsSweepMarkShow());
  // The curtain is a copy made by this test, so the test removes it as well.
  curtain->DestroyInstance();
}

TEST_F(AroundTheBoard, AFoundMatchCountsDown) {
  Open("ChessMatchSuccessPage", AutoChessMatchSucceedPageParam{.countDownSeconds = 3});
  // The count starts at 3 and one second has already passed inside Open, hence 2.
  EXPECT_EQ(TextOf("countdownText"), "2");
  // Four seconds are more than the two that are left, so the 0 also proves that the count stops
  // there and does not go below.
  Advance(4);
  EXPECT_EQ(TextOf("countdownText"), "0");
  ClosePage("ChessMatchSuccessPage");
}

TEST_F(AroundTheBoard, TheScoreRunsThroughTheGradesInStretches) {
  // Scores run on across grades, while a stretch is counted from the start of its own grade. Grade
  // 1 ends at 170, so going from 165 to 175 fills 165 to 170 and then 0 to 5 of grade 2. The way
  // down is the same in reverse: 5 to 0, then 170 to 165. A grade that the table does not know
  // gives no stretches at all.
  const struct {
    const char* name;
    msg::SCAutoChessScoreChange change;
    std::vector<std::pair<int, int>> ways;
  } cases[] = {
      {"within a grade", {.beforeGrade = 1, .beforeScore = 20, .afterGrade = 1, .afterScore = 30}, {{20, 30}}},
      {"up", {.beforeGrade = 1, .beforeScore = 165, .afterGrade = 2, .afterScore = 175}, {{165, 170}, {0, 5}}},
      {"down", {.beforeGrade = 2, .beforeScore = 175, .afterGrade = 1, .afterScore = 165}, {{5, 0}, {170, 165}}},
      {"unknown", {.beforeGrade = 99, .beforeScore = 1, .afterGrade = 1, .afterScore = 2}, {}}};
  for (const auto& [name, change, ways] : cases) {
    // Only the two ends of a stretch are compared; pairs can be checked with one equality and
    // print readably when it fails.
    std::vector<std::pair<int, int>> told;
    for (const SliderData& stretch : AutoChessDuanPage::Stretches(change))
      told.emplace_back(stretch.startExp, stretch.endExp);
    EXPECT_EQ(told, ways) << name;
  }
}

TEST_F(AroundTheBoard, BoardsAreUnlockedByTheirItemThenUsed) {
  Open("ChessSandShopPage");
  // Places count from 0 in the order of the toggles below the scroll area, so place 1 is the
  // second board, the one that ends up as mapId 2.
  const auto choose = [&](int place) {
    Press(*FindShown("ChessSandShopPage/scrollRect")->GetAllBelow<Toggle>().at(place));
    Advance(0.5);
  };
  EXPECT_EQ(TextOf("useBtnText"), "In use");
  choose(1);
  EXPECT_EQ(TextOf("useBtnText"), "Unlock");
  // The same button does both steps: the first tap unlocks the board and leaves the old one in
  // use, and only the second tap moves over to it.
  Tap("useBtn");
  EXPECT_EQ(TextOf("useBtnText"), "Play here");
  Tap("useBtn");
  EXPECT_EQ(TextOf("useBtnText"), "In use");
  EXPECT_EQ(Standing().mapId, 2);
  // Clears the messages of unlocking and using, so that an empty list means the last tap sent
  // nothing.
  server.Forget();
  Tap("useBtn");
  EXPECT_TRUE(server.Received().empty()) << "it is in use";
}

TEST_F(AroundTheBoard, TheShopTakesBoardCoins) {
  Open("AutoChessModePage");
  Tap("AutoChessModePage/ShopBtn");
  Advance(1);
  Draw("shop");
  EXPECT_THAT(Texts(), testing::Contains("Fire coast sand"));
}

TEST_F(AroundTheBoard, APackageIsBoughtOnlyByAYesAndASilencedQuestionStaysSilent) {
  Open("ChessPackagesPage");
  Tap("ChessPackagesPage/buyBtn");
  // The toggle is set before the question is declined. Declining must not buy, yet the wish not to
  // be asked has to be kept, so the next tap on buy goes straight to the server without the
  // window.
  Tap("MessageTogglePromptWindow/toggle");
  Tap("MessageTogglePromptWindow/BtnCancel");
  EXPECT_FALSE(server.Last<msg::CSAutoChessBuyPacket>());
  Tap("ChessPackagesPage/buyBtn");
  ASSERT_TRUE(server.Last<msg::CSAutoChessBuyPacket>()) << "they do not want to be asked";
  EXPECT_EQ(server.Last<msg::CSAutoChessBuyPacket>()->packetId, 2);
}

TEST_F(AroundTheBoard, ThePiecesOfTheRulesAreFilteredAndTellOfTheirSkills) {
  Open("Chess_ExplainPage");
  auto& tab = *FindShown("Chess_ExplainPage")->GetBelow<AutoChessHerosSubPage>();
  // Sets the dropdown's value directly instead of tapping through its list, then waits a moment
  // for the pieces to be filtered anew.
  const auto choose = [&](const char* filter, int option) {
    FindShown(filter)->Get<Dropdown>()->SetValue(option);
    Advance(0.1);
  };
  // Kept to compare with at the end, when option 0 in both dropdowns has to bring back the full
  // number.
  const size_t all = tab.HerosNeedToShow().size();
  // Sorted by falling rarity; pieces of equal rarity may stand in any order.
  EXPECT_TRUE(std::ranges::is_sorted(tab.HerosNeedToShow(), std::greater(), &AutoChessHeroQueryData::rare));
  choose("rareDropdown", 3);
  choose("campDropdown", 2);  // the navy
  // Both filters hold at once and leave a single piece. This is an assertion because the next line
  // reads the first element, which an empty list would not have.
  ASSERT_EQ(tab.HerosNeedToShow().size(), 1);
  EXPECT_EQ(tab.HerosNeedToShow()[0].heroId, 112004);

  Tap("Chess_ExplainPage/skillIcon");
  EXPECT_TRUE(FindShown("skillDetailPanel"));
  Draw("skill");
  Tap("detailPanelMask");
  EXPECT_FALSE(FindShown("skillDetailPanel"));
  choose("rareDropdown", 0);
  choose("campDropdown", 0);
  EXPECT_EQ(tab.HerosNeedToShow().size(), all);
}

TEST_F(AroundTheBoard, TheFirstStepsStayOpenWhileAnotherTabIsRead) {
  // The heading stands for the lesson that is open, and is read afresh at each call.
  const auto lesson = [] { return TextOf("TutorialTab/tutorialContent/.heading"); };
  Open("Chess_ExplainPage");
  Tap("Chess_ExplainPage/tabs/1");
  const std::string first = lesson();
  // Tabs count from 0, so this is the third lesson. It has to survive a visit to the other tab of
  // the page, two taps further down.
  Tap("TutorialTab/tabs/2");
  EXPECT_NE(lesson(), first);
  const std::string third = lesson();
  Tap("Chess_ExplainPage/tabs/0");
  Tap("Chess_ExplainPage/tabs/1");
  Draw("lesson");
  EXPECT_EQ(lesson(), third);
  // An index beyond the last lesson falls back to the first. Since the third was open until now,
  // the heading has to change for this to pass.
  FindShown("TutorialTab")->Get<AutoChessTutorialSubPage>()->OpenTab(7);
  EXPECT_EQ(lesson(), first) << "there is no such one";
}

TEST_F(AroundTheBoard, TheCatalogueLeafsThroughWhatItsFiltersLeave) {
  // The parameter is a hero, so the page begins with that hero's details and not with the list.
  // This is why it takes two taps on close to leave: one back to the list, one out of the page.
  Open("ChessPokedexPage", 113003);
  const auto shownHero = [] { return TextOf("ChessInfoPanel/heroName"); };
  const std::string first = shownHero();
  Tap("ChessPokedexPage/nextBtn");
  EXPECT_NE(shownHero(), first);
  Tap("ChessPokedexPage/previousBtn");
  EXPECT_EQ(shownHero(), first);
  Tap("ChessPokedexPage/closeBtn");
  EXPECT_TRUE(FindShown("PodexPanel")) << "first back to all of them";
  Tap("ChessPokedexPage/closeBtn");
  EXPECT_FALSE(FindShown("ChessPokedexPage"));
}

TEST_F(AroundTheBoard, TheFightsOfTheMatchAreListedNewestFirstAndCanBeSeenAgain) {
  const auto side = [](int which, bool isWin) {
    return msg::AutoChessFightRecordPlayerInfo{isWin, 3 - which, sample::Other(which)};
  };
  msg::SCAutoChessGetFightRecords records;
  // The waves come out of order, and wave 2 has no fights. The page has to sort them from new to
  // old and leave the empty one out.
  for (const int wave : {1, 3, 2}) {
    msg::AutoChessFightRecordWaveInfo told{.wave = wave};
    for (int i = 0; i < 2 && wave != 2; ++i) {
      // A fight's id is ten times its wave plus its place, so ids 30 and 31 belong to wave 3 and
      // the id alone tells which fight was asked for.
      told.autoChessFightRecordInfos.push_back(
          msg::AutoChessFightRecordInfo{side(i, true), side(i + 1, false), wave * 10 + i});
    }
    records.records.push_back(told);
  }
  server.Answer([=](const msg::CSAutoChessGetFightRecords&) { return records; });
  Open("ChessFightRecordPage");
  Draw("records");
  std::vector<std::string> waves = Texts();
  std::erase_if(waves, [](const std::string& text) { return !text.starts_with("Round"); });
  EXPECT_EQ(waves, (std::vector<std::string>{"Round 3", "Round 1"}));
  Tap("ChessFightRecordPage/mLookBtn");
  ASSERT_TRUE(server.Last<msg::CSAutoChessGetFightReplay>());
  // The first look button on the page belongs to the first fight of the newest round: 3 * 10 + 0.
  EXPECT_EQ(server.Last<msg::CSAutoChessGetFightReplay>()->fightId, 30);
}

TEST_F(AroundTheBoard, TheSettlementListsThePlacesFirstAndThenWhoPlaysOn) {
  msg::SCAutoChessScoreChange match;
  // Rank 0 marks a player who is still in the match. Sorting by the bare number would put those
  // two on top, but they belong behind places 1 to 3.
  for (const int rank : {0, 3, 1, 0, 2}) {
    const int64_t id = std::ssize(match.reportInfos) + 1;
    // The report carries only ids, so the names have to be in the cache before the page opens.
    Standing().UpdatePlayerInfo({.guid = id, .nickname = fmt::format("captain {}", rank)});
    match.reportInfos.push_back(
        msg::AutoChessPlayerReportInfo{.playerId = id,
                                       .rank = rank,
                                       .endTime = 3'725'000,
                                       .rewards = {sample::Money(msg::ItemBaseType::AUTO_CHESS_COIN, 7)},
                                       .rewardRate = rank == 1 ? 150 : 0});
  }
  Standing().overScoreData = match;
  Open("AutoChessBillingInfoPage");
  std::vector<std::string> names, others;
  // Texts come in the order of the page, and both lists keep it, so the names can be compared as a
  // sequence.
  for (const std::string& text : Texts()) (text.starts_with("captain") ? names : others).push_back(text);
  EXPECT_EQ(names, (std::vector<std::string>{"captain 1", "captain 2", "captain 3", "captain 0", "captain 0"}));
  // The end time of 3,725 seconds is 1 hour, 2 minutes and 5 seconds, of which this text holds
  // minutes and seconds. The winner's 7 coins at 150% make 10.5, shown as 11.
  EXPECT_THAT(others, testing::IsSupersetOf({"02:05", "150%", "11"}));
  Tap("AutoChessBillingInfoPage/closeBtn");
  EXPECT_TRUE(server.Last<msg::CSAutoChessPlayerQuit>()) << "who closes it leaves the match";
}

TEST_F(AroundTheBoard, WordsThatAreLongerThanTheirFrameMoveThroughItAndBeginAgain) {
  // Builds a frame 50 high with words of the given height in it. The words are in place and sized
  // before the scrolling component is added.
  const auto makeFrame = [](float height) -> Rect& {
    Node& frame = MakeNode("frame");
    frame.GetOrAdd<Rect>().SetSizeDelta({100, 50});
    auto& words = MakeNode("contentRectTransform", &frame).GetOrAdd<Rect>();
    words.SetSizeDelta({100, height});
    frame.Add<AutoScrollContent>();
    return words;
  };
  // Words of 98 stick out of the frame by 48, which is the whole way they can travel. Words of 40
  // fit and must not move at all.
  const Rect &longWords = makeFrame(98), &shortWords = makeFrame(40);
  const auto expectAfter = [&](float seconds, float travelled) {
    Advance(seconds);
    EXPECT_NEAR(longWords.Anchored().y, travelled, 3);
    EXPECT_EQ(shortWords.Anchored().y, 0);
  };
  // Counted from the start, the checks fall at 1.4, 2.5, 4, 5 and 6 seconds: still resting,
  // halfway at 24, at the end at 48, resting there, and back at the top.
  expectAfter(1.4f, 0);
  expectAfter(1.1f, 24);
  expectAfter(1.5f, 48);
  expectAfter(1, 48);
  expectAfter(1, 0);
}
