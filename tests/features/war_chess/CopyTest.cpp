/*
 * Whole battles are played here through the pages, with touches, drags and waiting, as a player
 * would. Enter leads onto the board of a chapter, PlaceTeam puts heroes on it and Begin starts the
 * battle; tests that fight need them in this order. What happened is read from the shared battle
 * data, from the texts on screen and from whether a page is shown. Loading and enemy rounds take a
 * varying time, so the tests wait for a sign on screen, with a limit, before they go on.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/guide/WCGuideManager.h"
#include "features/war_chess/pages/heroes/WCHeroHeal.h"
#include "features/war_chess/pages/level_up/WCLevelUpPage.h"
#include "features/war_chess/pages/result/WCResultPage.h"
#include "features/war_chess/pages/team/WCHeroSelectCell.h"
#include "features/war_chess/pages/team/WCTeam.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "render/cameras/CameraTools.h"
#include "scene/NetSceneReference.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::Each;

// Onto a board, and what its pages do there.
struct WarChessCopyTest : InGame {
  void Enter(int chapterId) {
    WarChess().OnEnterWarChess(chapterId);
    // The begin button shows that the board has loaded, and the extra second lets the page settle
    // before it is touched.
    ASSERT_TRUE(Until([] { return FindShown("WarChessMainPage/beginBtn"); }, 60));
    Advance(1);
  }
  static WCUnitGrid& Cell(int id) { return *WarChess().unitManager->GetGrid(id); }
  // The text has the heroes placed before the slash and the cells open to heroes behind it, so it
  // follows the chapter that was entered.
  static std::string Placed(int count) {
    return fmt::format("{}/{}", count, WarChess().warChessData->heroGrids.size());
  }
  // Returns 0 for an empty cell, which the tests also use as a truth value.
  static int HeroOn(int id) { return Cell(id).IsHaveHero() ? Cell(id).GetHero()->heroId : 0; }
  // This is the live list of the battle, one entry for a slot, with 0 for a free slot. Writing to
  // it changes the team but does not yet put anyone on the board.
  static std::vector<int>& Team() { return WarChess().warChessData->heroList; }
  // The place on screen depends on where the camera stands at the moment, so it has to be worked
  // out right before the touch.
  static Vec2 Seen(int id) { return CameraTools::Instance()._warChessCamera->WorldToScreen(Cell(id).position).XY(); }
  static Node& Strip(int heroId) {
    for (auto* cell : FindShown("heroIds")->GetAllBelow<WCHeroSelectCell>()) {
      if (cell->HeroId() == heroId) return cell->node;
    }
    // It throws because callers get a reference and there is no node to give them.
    throw std::runtime_error("the hero is not in the strip");
  }
  // Counts how often a page called back when it closed, which should be exactly once.
  int closed = 0;
  void PlaceTeam(const std::vector<int>& heroes) {
    // The list is set first, since the heroes on the board are created from it. The event then
    // lets the pages know, so that the count on screen follows.
    Team() = heroes;
    WarChess().CreateHeros();
    EventManager::TriggerEvent(CommonEvent::ON_WC_HERO_CHANGED_SUCCESSFULLY);
    Advance(0.5);
  }
  void Begin() {
    Press("beginBtn");
    Advance(0.5);
    // How many questions come depends on the board and the player, so they are confirmed until
    // none is left.
    while (FindShown("BtnOK")) {  // free cells, and a beginner
      Press("BtnOK");
      Advance(0.5);
    }
  }
};

TEST_F(WarChessCopyTest, HeroesAreDraggedOntoTheBoardAndOffIt) {
  ASSERT_NO_FATAL_FAILURE(Enter(3));
  PlaceTeam({112002, 112003});
  KeepPicture("war_chess_ready");
  const std::vector<int> cells = WarChess().warChessData->heroGrids;
  const int first = HeroOn(cells[0]), second = HeroOn(cells[1]);
  // The steps below rely on two heroes standing in the first two cells and on the third being
  // free, so the test stops here if that is not so.
  ASSERT_TRUE(first && second && !HeroOn(cells[2])) << first << " " << second;
  EXPECT_THAT(Texts(), Contains(Placed(2)));

  Drag(CenterOf(Strip(112001)), Seen(cells[2]));
  Advance(0.5);
  EXPECT_EQ(HeroOn(cells[2]), 112001);
  EXPECT_THAT(Texts(), Contains(Placed(3)));

  // Dropping a hero on a cell that is taken swaps the two, so nobody is lost from the board.
  Drag(Seen(cells[2]), Seen(cells[0]));  // they change places
  Advance(0.5);
  EXPECT_EQ(HeroOn(cells[0]), 112001);
  EXPECT_EQ(HeroOn(cells[2]), first);

  // Dropping a hero on the strip takes them off the board, and the count goes back to 2.
  Drag(Seen(cells[2]), CenterOf(*FindShown("heorSelectPanel")));
  Advance(0.5);
  EXPECT_EQ(HeroOn(cells[2]), 0);
  EXPECT_THAT(Texts(), Contains(Placed(2)));

  const Vec3 camera = CameraTools::Instance()._warChessCamera->node.Position();
  // This drag begins where no hero stands, so it has to reach the camera.
  Drag({640, 500}, {500, 450});
  EXPECT_NE(CameraTools::Instance()._warChessCamera->node.Position(), camera) << "an empty place moves the view";
}

TEST_F(WarChessCopyTest, TheFirstCardsReachTheBoardToo) {
  ASSERT_NO_FATAL_FAILURE(Enter(3));
  for (const int card : {0, 1}) {
    // The hero is read from the strip anew for each card, because the first drag may have changed
    // what the strip shows.
    const int hero = FindShown("heroIds")->GetAllBelow<WCHeroSelectCell>()[card]->HeroId();
    const int cell = WarChess().warChessData->heroGrids[card];
    Drag(CenterOf(Strip(hero)), Seen(cell));
    Advance(0.5);
    EXPECT_EQ(HeroOn(cell), hero) << card;
  }
}

TEST_F(WarChessCopyTest, ThePageOfTheTeamKeepsItsSlots) {
  ASSERT_NO_FATAL_FAILURE(Enter(3));
  Team() = {112002, 112003, 111001};
  // Three cells mean a team of three, which makes the list above full.
  WarChess().warChessData->heroGrids.resize(3);
  Press("formationBtn");
  Advance(0.5);
  KeepPicture("war_chess_team");
  war_chess::LeaveTeam(112003);
  // Whoever leaves frees their slot without the others moving up, and the next to join takes that
  // gap.
  EXPECT_EQ(Team(), (std::vector{112002, 0, 111001}));
  EXPECT_TRUE(war_chess::JoinTeam(112001));
  EXPECT_EQ(Team(), (std::vector{112002, 112001, 111001}));
  EXPECT_FALSE(war_chess::JoinTeam(113002));
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), "The team is full") > 0; }));
  // There is room for three heroes. Counting from the front and skipping free slots, 1, 2 and 3
  // stay where they are, while 4 and 5 are one too many each and become 0.
  Team() = {1, 0, 2, 3, 4, 5};
  war_chess::ClearInvalidHeros();
  EXPECT_EQ(Team(), (std::vector{1, 0, 2, 3, 0, 0}));
  // The made-up ids are replaced before the page closes, because closing it puts the team on the
  // board.
  Team() = {112002, 112003, 111001};
  ClosePage("WarChessFightFormationPage");
  Advance(0.5);
  const std::vector<int> cells = WarChess().warChessData->heroGrids;
  EXPECT_EQ(HeroOn(cells[2]), 111001);

  Press("formationBtn");
  Advance(0.5);
  war_chess::LeaveTeam(112002);
  war_chess::LeaveTeam(112003);
  // Both of the first slots are free now, so the hero who held the second comes back into the
  // first. On the board they must then stand in the first cell and be gone from the second.
  EXPECT_TRUE(war_chess::JoinTeam(112003));
  ClosePage("WarChessFightFormationPage");
  Advance(0.5);
  EXPECT_EQ(HeroOn(cells[0]), 112003);
  EXPECT_EQ(HeroOn(cells[1]), 0) << "who left, or stands elsewhere now, is gone from here";
  EXPECT_EQ(HeroOn(cells[2]), 111001);
}

TEST_F(WarChessCopyTest, AHurtHeroIsHealedForAPrice) {
  ASSERT_NO_FATAL_FAILURE(Enter(3));
  // The rest makes sense only if this hero is hurt to begin with, as otherwise no healing is
  // offered.
  ASSERT_LT(war_chess::HpPercentOf(111003), 1);
  Press(Strip(111003));
  Advance(0.5);
  KeepPicture("war_chess_hero_info");
  const int64_t money = Coins().GetMoney();
  Press("heroInfoPanel/healBtn");
  Advance(0.5);
  EXPECT_THAT(Texts(), Contains(testing::HasSubstr("Heal this hero for 5000")));
  Press("BtnOK");
  Advance(1);
  EXPECT_EQ(war_chess::HpPercentOf(111003), 1);
  EXPECT_LT(Coins().GetMoney(), money);
  // A healed hero has nothing more to buy, so the button goes away.
  EXPECT_FALSE(FindShown("heroInfoPanel/healBtn"));
  // The count of healings is set to the limit of 3, and a hero is hurt again so that full health
  // cannot be the reason for the refusal. The healing is started directly, without the panel.
  WarChess().warChessData->curBuyHpTimes = 3;
  WarChess().warChessData->heroHps.begin()->second->per = 0.5;
  CoroutineManager::Instance().Run(war_chess::HealHero(WarChess().warChessData->heroHps.begin()->first));
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), "No more healing today") > 0; }));
}

TEST_F(WarChessCopyTest, ADefeatGivesAdviceAndEndsTheCopy) {
  ASSERT_NO_FATAL_FAILURE(Enter(1));
  // The page is opened by itself with camp 1 as the winner, which the player sees as a defeat, so
  // no battle has to be lost for it.
  OpenPage<WCResultPage>({.winCamp = 1, .onNext = [this] { ++closed; }});
  ASSERT_TRUE(Until([] { return FindShown("WarChessResultPage/btn4"); }, 8));
  Advance(1);
  KeepPicture("war_chess_defeat");
  Press("WarChessResultPage/btn4/.tile");
  Advance(0.5);
  EXPECT_EQ(closed, 1);
  // Reads where the advice leads and sets the value back to the town in the same step, since it is
  // shared and would still be there for later tests.
  EXPECT_EQ(std::exchange(NetSceneReference::Instance().lastFightType, BattleSkipType::Town), BattleSkipType::GetHero);
}

TEST_F(WarChessCopyTest, FromTheTownOntoTheBoardAndBack) {
  Advance(1);
  // The entry may be folded away, in which case the town's button has to bring it out first.
  if (!FindShown("TownPage/WarChess")) Press("TownPage/m_extractButton");
  Advance(0.5);
  Press("TownPage/WarChess");
  ASSERT_TRUE(Until([] { return FindShown("WarChessChapterPage/player"); }));
  Advance(1);
  // The chapter is found by its name on the map, and the press goes to the button around that
  // text.
  for (Text* name : FindShown("WarChessChapterPage")->GetAllBelow<Text>()) {
    if (name->GetText() != "Three to one") continue;
    Press(*name->node.GetAbove<Button>());
    break;
  }
  ASSERT_TRUE(Until([] { return FindShown("WarChessMissionPage/fightBtn"); }));
  Advance(0.5);
  Press("WarChessMissionPage/fightBtn");
  ASSERT_TRUE(Until([] { return FindShown("WarChessMainPage/beginBtn"); }, 60));
  Advance(1);
  PlaceTeam({112002, 112003});
  Begin();
  // The battle has to load and start first, so the player's first round can be some time away.
  ASSERT_TRUE(Until([] { return WarChess().IsPlayerRound(); }, 60));
  Advance(4);
  KeepPicture("war_chess_round");
  EXPECT_THAT(Texts(), Contains("1/20"));
  EXPECT_TRUE(FindShown("playerRoundText"));
  Press("dangerBtn");
  Advance(0.5);
  KeepPicture("war_chess_danger");
  // The same button hides the danger again, so that the marked cells do not show in the next
  // pictures.
  Press("dangerBtn");
  // The list holds both sides, and the first unit that is not a hero is the enemy to be looked at.
  for (const auto* unit : WarChess().unitManager->GetHeroList()) {
    if (unit->IsHero()) continue;
    Press(Seen(unit->grid->gridId));
    Advance(1);
    KeepPicture("war_chess_enemy_info");
    break;
  }
  Press("winConditionBtn");
  Advance(0.5);
  KeepPicture("war_chess_mission_in_battle");
  // During a battle the mission page only informs, so it must not offer to begin the fight again.
  EXPECT_FALSE(FindShown("WarChessMissionPage/fightBtn"));
  ClosePage("WarChessMissionPage");
  Advance(0.3);
  Press("quitBtn");
  Advance(0.5);
  Press("BtnOK");
  EXPECT_TRUE(Until([] { return FindShown("WarChessChapterPage/player"); }, 60)) << "it leads back to the chapters";
  // Leaving has to take the battle down, not just hide it behind the chapter page.
  EXPECT_FALSE(WarChess().IsInited());
  ClosePage("WarChessChapterPage");
  EXPECT_TRUE(Until([] { return FindShown("TownPage"); }));
}

// The enemies walk over the cells of those who have fallen.
TEST_F(WarChessCopyTest, WhoeverOnlyWaitsLoses) {
  ASSERT_NO_FATAL_FAILURE(Enter(3));
  PlaceTeam({112002, 112003});
  Begin();
  for (int round = 1; round <= 20 && !FindShown("WarChessResultPage"); ++round) {
    ASSERT_TRUE(Until([] { return FindShown("roundEndBtn") && WarChess().IsPlayerRound(); }, 60)) << round;
    Advance(2);
    Press("roundEndBtn");
    // The round has to be seen leaving the player before its return is awaited. Otherwise the next
    // wait would be met at once by the round that is just ending. The result page may come up at
    // either point and ends the waiting too.
    ASSERT_TRUE(Until([] { return FindShown("WarChessResultPage") || !WarChess().IsPlayerRound(); }, 10)) << round;
    ASSERT_TRUE(Until([] { return FindShown("WarChessResultPage") || WarChess().IsPlayerRound(); }, 90)) << round;
  }
  // The loop also ends after 20 rounds, so the result has to be there by then, whether the heroes
  // fell or the rounds ran out.
  EXPECT_TRUE(FindShown("WarChessResultPage"));
}

TEST_F(WarChessCopyTest, ANewLevelIsCelebratedAndTheBoardIsAsBefore) {
  ASSERT_NO_FATAL_FAILURE(Enter(1));
  PlaceTeam({112002, 112003});
  Begin();
  ASSERT_TRUE(Until([] { return WarChess().IsPlayerRound(); }, 60));
  Advance(4);
  const WCUnitHero& hero = *WarChess().unitManager->GetPlayerHeroById(112002);
  // Counts the units whose figures are visible right now. It is taken before, during and after the
  // page, which hides some of them and has to bring them back.
  const auto others = [&] {
    return std::ranges::count_if(WarChess().unitManager->GetHeroList(),
                                 [](const auto* unit) { return unit->heroBehaviour->actorRoot->Active(); });
  };
  const auto shown = others();
  const Vec3 view = CameraTools::Instance()._warChessCamera->node.Position();
  const int needed = WCExpBar::GetMaxExp(hero.level);
  OpenPage<WCLevelUpPage>({.msg = {.heroId = 112002,
                                   .unitId = hero.unitId,
                                   .curLev = hero.level + 1,
                                   .curExp = 7,
                                   .getExp = needed - hero.exp + 7},
                           .onClose = [this] { ++closed; }});
  ASSERT_TRUE(Until([] { return FindShown("WarChessLevelUp/panelObj"); }, 8));
  Advance(3);
  KeepPicture("war_chess_level_up");
  EXPECT_LT(others(), shown);
  EXPECT_THAT(Texts(), Contains(testing::StartsWith("+")));
  Press(Vec2{300, 100});
  Advance(0.5);
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(others(), shown);
  // The page moves the camera for its show, so the view from before has to be restored as well.
  EXPECT_LT(Distance(CameraTools::Instance()._warChessCamera->node.Position(), view), 0.01f);
}

TEST_F(WarChessCopyTest, APassWinsAtOnceAndTheHeroesLearn) {
  ASSERT_NO_FATAL_FAILURE(Enter(2));
  // Skipping is not open for every chapter, so this is made sure of before the button is looked
  // for.
  ASSERT_TRUE(WarChess().CanSkip());
  PlaceTeam({112002, 112003});
  Press("skipButton");
  Advance(0.5);
  Press("BtnOK");
  ASSERT_TRUE(Until([] { return FindShown("WarChessGetPage"); }, 20));
  Advance(3);
  KeepPicture("war_chess_rewards");
  // A press beside the contents closes the rewards and leads to the summary, and another one
  // leaves that. From here the way goes to the town, not to the chapters.
  Press(Vec2{640, 40});
  ASSERT_TRUE(Until([] { return FindShown("WarChessResultPage/line"); }));
  Advance(2);
  KeepPicture("war_chess_summary");
  Press(Vec2{640, 40});
  EXPECT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
}

TEST_F(WarChessCopyTest, WhoeverLacksTheLessonsHeroBringsTheirOwnTeam) {
  // The flag makes the lesson due, and the hero it needs is taken away. Both must happen before
  // entering, where the team is put together.
  QxGuideFlagManager::Instance().SetFlagValue("WarChessCopy", false, false);
  Role().GetHeroData(112001)->isHave = false;
  ASSERT_NO_FATAL_FAILURE(Enter(1));
  EXPECT_THAT(Team(), testing::Not(Contains(112001)));
}

TEST_F(WarChessCopyTest, TheFirstCopyIsALesson) {
  using Step = WCGuideManager::WCGuideStep;
  // Clearing the flag before entering is what makes the lesson begin.
  QxGuideFlagManager::Instance().SetFlagValue("WarChessCopy", false, false);
  ASSERT_NO_FATAL_FAILURE(Enter(1));
  const auto& guide = *WarChess().warChessRoot->guideManager;
  // The step is read from the live guide at each look, so a wait ends as soon as the guide gets
  // there.
  const auto reaches = [&](Step step) { return Until([&] { return guide.currStep == step; }, 30); };
  KeepPicture("war_chess_lesson_1");
  ASSERT_TRUE(reaches(Step::WC_Guide_Prepare));
  Press(Vec2{640, 40});
  ASSERT_TRUE(reaches(Step::WC_Guide_Drag_Hero));
  Advance(0.5);
  KeepPicture("war_chess_lesson_2");
  // The lesson wants this hero on this very cell; it goes on when the drag has put him there.
  Drag(CenterOf(Strip(112001)), Seen(23));
  ASSERT_TRUE(reaches(Step::WC_Guide_Begin_Battle));
  Advance(0.5);
  KeepPicture("war_chess_lesson_3");
  Press(CenterOf(*FindShown("beginBtn")));
  Frames(2);
  EXPECT_TRUE(WarChess().IsReadyState() && FindShown("GuildMask")) << "while the battle loads nobody can leave";
  ASSERT_TRUE(Until([] { return !WarChess().IsReadyState(); }));
  Frames(3);
  // Starting the battle does not move the guide on. It stays at this step, with its mask still
  // over the screen, until the first round begins.
  EXPECT_EQ(guide.currStep, Step::WC_Guide_Begin_Battle);
  EXPECT_TRUE(FindShown("GuildMask")) << "nothing can be pressed before the first round";
  ASSERT_TRUE(reaches(Step::WC_Guide_Round_Begin));
  Advance(0.5);
  Press(Vec2{640, 40});
  ASSERT_TRUE(reaches(Step::WC_Guide_Move_Hero_Brannoc));
  Advance(1);
  KeepPicture("war_chess_lesson_5");
  // The first hero walks to cell 55 and then strikes the enemy on 63. The order of touches is
  // fixed: the cell, the enemy, and then the button that confirms the attack.
  Press(Seen(55));
  ASSERT_TRUE(reaches(Step::WC_Guide_Enermy_Click));
  Advance(0.5);
  KeepPicture("war_chess_lesson_6");
  Press(Seen(63));
  ASSERT_TRUE(reaches(Step::WC_Guide_Attack_Click));
  Advance(1);
  KeepPicture("war_chess_lesson_7");
  Press(CenterOf(*FindShown("attackSureBtn")));
  ASSERT_TRUE(reaches(Step::WC_Guide_Move_Hero_Tamsk));
  Advance(1);
  KeepPicture("war_chess_lesson_8");
  // The second hero moves as well but uses a skill, aimed at cell 55, where the first hero was
  // sent. The skill is chosen before its cell, and a button confirms it.
  Press(Seen(39));
  ASSERT_TRUE(reaches(Step::WC_Guide_Select_Skill_Icon));
  Advance(0.5);
  KeepPicture("war_chess_lesson_9");
  Press(CenterOf(*FindShown("skillBtns")->Children().front()));
  ASSERT_TRUE(reaches(Step::WC_Guide_Select_Skill_Grid));
  Advance(0.5);
  KeepPicture("war_chess_lesson_10");
  Press(Seen(55));
  ASSERT_TRUE(reaches(Step::WC_Guide_Select_Skill_Release));
  Advance(0.5);
  KeepPicture("war_chess_lesson_11");
  Press(CenterOf(*FindShown("skillSureBtn")));
  ASSERT_TRUE(reaches(Step::WC_Guide_Over));
  Advance(0.5);
  Press(Vec2{640, 40});
  Advance(0.5);
  // The end has to free the player completely: the guide no longer runs, and the mask that caught
  // their touches is gone.
  EXPECT_FALSE(guide.isGuiding);
  EXPECT_FALSE(FindShown("GuildMask"));
}
}
