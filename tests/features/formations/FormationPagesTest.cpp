/*
 * Tests the pages on which heroes are placed: the player's own formations, those of a team, of
 * another player, of game modes and of a raid. The fixture offers dragging, tab clicks and
 * confirmation boxes, and each step waits long enough for models and jumps to settle unless a test
 * wants to interrupt them. A change is usually checked twice, in the cell that shows it and in the
 * request that saves it. The local server starts from the sample player, with Joran on place 2 and
 * Mira on 4, and a test replaces its answers to have a change refused.
 */
#include <gmock/gmock.h>

#include "data/player/OtherPlayerData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/holders/NormalFormationData.h"
#include "features/formations/modes/NormalFormationPage.h"
#include "features/formations/others/FormationConditionOperatePage.h"
#include "features/formations/others/FormationOtherOperatePage.h"
#include "features/formations/own/FormationSelfOperatePage.h"
#include "features/formations/upgrade/FormationArrayUpgradePage.h"
#include "features/heroes/UIFormationPage.h"
#include "features/team/TeamData.h"
#include "features/town/MessageBoxWindowCost.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Player.h"
#include "protocol/raid.h"
#include "ui/boxes/MessageBoxWindow.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

constexpr int joran = 111001, mira = 112001, brann = 112002;  // the first two on the positions 2 and 4
constexpr int wedge = 1, wall = 2, crescent = 3, broadside = 4, trident = 5, maelstrom = 6;

struct FormationPages : Paged {
  void SetUp() override {
    Paged::SetUp();
    AudioTool::Instance().InitAudio();
    GivenSamples();
  }
  void Wait() { Frames(10, 0.1); }
  void Open(const std::string& page, Any parameter = {}) {
    OpenPage(page, std::move(parameter));
    Wait();
  }
  // A cell with a hero is returned only after the model has been awaited. Some tests call this for
  // the waiting alone, before a picture is taken.
  FormationAdjustCell& Cell(int pos, std::string_view panel = "adjustPanel") {
    auto& cell = *FindShown(panel)->Get<FormationPlaces>()->GetCellByPos(pos);
    if (cell.HeroId() > 0) EXPECT_TRUE(Until([&] { return cell.FindHeroModel(); }));
    return cell;
  }
  // Waits three times as many frames as Wait, so that both heroes have landed. Tests that
  // interrupt the jump call Drag themselves.
  void DragHero(int from, int to, std::string_view panel = "adjustPanel") {
    Drag(CenterOf(Cell(from, panel).node), CenterOf(Cell(to, panel).node));
    Frames(30, 0.1);
  }
  void Tap(std::string_view path) {
    Press(path);
    Wait();
  }
  void TapTab(std::string_view tree, int index) {
    FindShown(tree)->Get<ILeftTabTree>()->GetTab(index)->ClickTab();  // wherever its list stands
    Wait();
  }
  // Confirms every open box of both kinds. Without any box it does nothing, so it can follow a tap
  // that may have been turned down.
  void Agree() {
    for (auto* box : FindAll<MessageBoxWindow>()) box->ClickYes();
    for (auto* box : FindAll<MessageBoxWindowCost>()) box->ClickYes();
    Wait();
  }
  // Gives 0 for a hero who is not among the items.
  static int PositionOf(const std::vector<msg::Ref<msg::FormationItem>>& items, int heroId) {
    const auto item = Find(items, &msg::FormationItem::heroId, heroId);
    return item ? item->battlePos : 0;
  }
};

TEST_F(FormationPages, HeroesAreDraggedToOtherPlaces) {
  Open("FormationSelfOperatePage");
  Cell(4);
  KeepPicture("own_formation");
  DragHero(2, 1);  // which the layout does not use
  EXPECT_FALSE(server.Last<msg::CSFormationUpdate>());
  DragHero(2, 4);
  const auto& sent = server.Last<msg::CSFormationUpdate>()->formationItems;
  EXPECT_EQ(PositionOf(sent, joran), 4);
  // A hero dragged onto a taken place swaps with the one who stands there.
  EXPECT_EQ(PositionOf(sent, mira), 2);
  EXPECT_EQ(Cell(4).HeroId(), joran);
  EXPECT_EQ(Role().GetCurFormationData()->GetHeroByHeroId(joran)->battlePos, 4);
}

TEST_F(FormationPages, WhatWasDraggedIsKeptWhenThePageClosesAtOnce) {
  Open("FormationSelfOperatePage");
  Drag(CenterOf(Cell(2).node), CenterOf(Cell(4).node));
  // Closing comes before the heroes have landed, so the page has to put the change into the
  // formation as it leaves.
  ClosePage("FormationSelfOperatePage");
  Frames(3);
  EXPECT_EQ(Role().GetCurFormationData()->GetHeroByHeroId(joran)->battlePos, 4);
}

TEST_F(FormationPages, WhatWasDraggedIsKeptAlsoWhereThePlayerLooksAtSomethingElseAtOnce) {
  Open("FormationSelfOperatePage");
  Drag(CenterOf(Cell(2).node), CenterOf(Cell(4).node));
  // The arrow leads to the other half of the formation and back, before the jump has had its time.
  // The change must have been sent nevertheless.
  Tap("switchArrow");
  Tap("switchArrow");
  EXPECT_EQ(PositionOf(server.Last<msg::CSFormationUpdate>()->formationItems, joran), 4);
  // Dragging back works only if the page goes on from the places it has just saved.
  DragHero(4, 2);
  EXPECT_EQ(PositionOf(server.Last<msg::CSFormationUpdate>()->formationItems, joran), 2);
}

TEST_F(FormationPages, ARefusedChangeIsTakenBack) {
  Open("FormationSelfOperatePage");
  // From here on the server turns every update down.
  server.Answer([](const msg::CSFormationUpdate&) -> msg::SCFormationUpdate { throw Refusal{"No"}; });
  DragHero(2, 4);
  EXPECT_EQ(Cell(2).HeroId(), joran);
  Tap("leftTabSwitchBtn");
  TapTab("arrayLeftTabTree", wall);
  DragHero(1, 2);
  // The drag was made on a layout that is not in use. With the refusal the page returns to wedge,
  // which still is.
  EXPECT_EQ(FindShown("arrayLeftTabTree")->Get<ILeftTabTree>()->GetCurSelectTab()->index, wedge);
}

TEST_F(FormationPages, AssistantsChangePlacesWhereTheLayoutHasThem) {
  Open("FormationSelfOperatePage", FormationOperatePageParams{.centerArrayType = CenterArrayType::Sub});
  // Unlike the main places, those of the assistants count from 0.
  const int first = Cell(0, "subAdjustPanel").HeroId(), second = Cell(1, "subAdjustPanel").HeroId();
  KeepPicture("assistants");
  EXPECT_EQ(Cell(2, "subAdjustPanel").GetCellState(), FormationSubAdjustCellState::Locked);
  // Place 2 is locked, so nothing may be sent. The same drag to place 1 is a swap and goes
  // through.
  DragHero(0, 2, "subAdjustPanel");
  EXPECT_FALSE(server.Last<msg::CSFormationUpdate>());
  DragHero(0, 1, "subAdjustPanel");
  const auto& sent = server.Last<msg::CSFormationUpdate>()->assistFormationItems;
  EXPECT_EQ(Find(sent, &msg::AssistFormationItem::heroId, first)->assistPos, 1);
  EXPECT_EQ(Find(sent, &msg::AssistFormationItem::heroId, second)->assistPos, 0);
}

TEST_F(FormationPages, ALayoutIsLookedAtBeforeItIsPutIntoUse) {
  Open("FormationSelfOperatePage");
  Tap("leftTabSwitchBtn");
  TapTab("arrayLeftTabTree", wall);
  // Looking at a layout must not save it. Only the button does, and it disappears once the layout
  // is in use.
  EXPECT_FALSE(server.Last<msg::CSFormationUpdate>());
  EXPECT_EQ(Cell(1).HeroId(), joran);  // the first of the line-up
  Tap("bottomInfoPanel/arrayOnBtn");
  EXPECT_EQ(server.Last<msg::CSFormationUpdate>()->formationId, wall);
  EXPECT_EQ(Role().GetCurFormationData()->curArrayId, wall);
  EXPECT_FALSE(IsShown("bottomInfoPanel/arrayOnBtn"));
}

TEST_F(FormationPages, WhoWasDraggedStandsThereAfterALookAtAnotherLayout) {
  Open("FormationSelfOperatePage");
  DragHero(2, 4);
  Tap("leftTabSwitchBtn");
  TapTab("arrayLeftTabTree", wall);
  // Coming back to wedge has to show the places after the drag, not those from when the page was
  // opened.
  TapTab("arrayLeftTabTree", wedge);
  EXPECT_EQ(Cell(4).HeroId(), joran);
}

TEST_F(FormationPages, WhoeverIsChosenJoinsTheLayoutThatIsLookedAt) {
  // This refers to the formation itself, so what the page changes later is seen through it.
  const auto own = Role().GetCurFormationData();
  const int fighters = own->GetBattleHeroCount();
  Open("FormationSelfOperatePage");
  Tap("leftTabSwitchBtn");
  TapTab("arrayLeftTabTree", wall);
  FindShown("adjustPanel")->Get<FomationAdjustPanel>()->OnFormationItemClick(1);  // where Joran stands
  Wait();
  Tap("UISwitchHeroPage/switchBtn");
  // Choosing a hero also puts the layout into use that was only looked at. The newcomer takes
  // Joran's place, so the number of fighters stays the same.
  EXPECT_EQ(own->curArrayId, wall);
  EXPECT_EQ(own->GetBattleHeroCount(), fighters);
  EXPECT_FALSE(own->GetHeroByHeroId(joran));
}

TEST_F(FormationPages, LayoutsAreLearntByLevelOrForItems) {
  Open("FormationSelfOperatePage");
  Tap("leftTabSwitchBtn");
  // Tries to learn a layout and tells whether it is unlocked afterwards. A "{0}" in the texts
  // would mean that a number was not filled in.
  const auto learn = [&](int layout) {
    TapTab("arrayLeftTabTree", layout);
    Tap("bottomInfoPanel/unlockArrayBtn");
    KeepPicture(fmt::format("learn_{}", layout));
    EXPECT_THAT(Texts(), Not(Contains(HasSubstr("{0}"))));
    Agree();
    return Role().GetArrayDataById(layout)->isUnlock;
  };
  EXPECT_FALSE(learn(maelstrom));
  EXPECT_THAT(Texts(), Contains(T("Formation_OpenLv", 60)));
  EXPECT_FALSE(learn(trident));  // there are not that many manuals
  EXPECT_TRUE(learn(crescent));
  KeepPicture("learnt");
  EXPECT_EQ(Role().GetArrayDataById(crescent)->CurLevel, 1);
  EXPECT_TRUE(learn(broadside));
}

TEST_F(FormationPages, FormationsAreBoughtAndOnlyOnesWithHeroesFight) {
  // The tabs and the ids of the formations both count from 0, so the fourth is 3.
  constexpr int second = 1, fourth = 3;
  Open("FormationSelfOperatePage");
  TapTab("formationLeftTabTree", fourth);
  Tap("bottomInfoPanel/unlockFormationBtn");
  EXPECT_THAT(Texts(), Contains(T("UnlockFormationContent", 100)));
  Agree();
  EXPECT_TRUE(Role().GetFormationDataById(fourth)->isUnlcok);

  TapTab("formationLeftTabTree", second);
  Tap("bottomInfoPanel/formationOnBtn");
  // The second formation is still without heroes, so the tap must be turned down before anything
  // is sent.
  EXPECT_FALSE(server.Last<msg::CSFormationSetCurrentIndex>());
  // Mira is put straight into the data. The same tap then succeeds, which shows that the missing
  // hero was the only obstacle.
  Role().GetFormationDataById(second)->battleHeros[0]->SetBattleHero(Role().GetHeroData(mira));
  Tap("bottomInfoPanel/formationOnBtn");
  EXPECT_EQ(Role().GetCurFormationData()->formationId, second);
  EXPECT_TRUE(IsShown("bottomInfoPanel/InFightObj"));
}

TEST_F(FormationPages, ALayoutRisesByMaterialsAndOpensPlacesForAssistants) {
  const auto layout = Role().GetArrayDataById(wedge);
  Open("FormationUpgradePage", FormationArrayUpgradePageParams{layout});
  Tap("LevelUpButton");  // nothing is chosen
  EXPECT_FALSE(server.Last<msg::CSFormationUplevel>());
  Tap("AutoAddSwitcher");
  KeepPicture("drill");
  const int before = layout->CurLevel, points = layout->Exp;
  Tap("LevelUpButton");
  // The rise is played out before the page can be used again, and the mask over it must be gone by
  // then.
  Advance(6);
  ASSERT_TRUE(server.Last<msg::CSFormationUplevel>());
  // Level and points are joined into one number, because the points may fall when a level is
  // gained. Level 1 with 900 points counts 1900, level 2 with 50 counts 2050.
  EXPECT_GT(layout->CurLevel * 1000 + layout->Exp, before * 1000 + points);
  EXPECT_FALSE(IsShown("upgradeTab/controlMask"));

  // After a refusal no rise is played, yet the mask has to go as well, or the page would stay
  // blocked.
  server.Answer([](const msg::CSFormationUplevel&) -> msg::SCFormationUplevel { throw Refusal{"No"}; });
  Tap("LevelUpButton");
  EXPECT_FALSE(IsShown("upgradeTab/controlMask"));
}

TEST_F(FormationPages, ThePlayerComesBackFromTheDrillToWhatTheyLeft) {
  constexpr int second = 1;
  Open("FormationSelfOperatePage");
  // Three things are changed before the drill is opened: the formation, the half that is shown and
  // the layout that is looked at. Each has to be found again afterwards.
  TapTab("formationLeftTabTree", second);
  Tap("switchArrow");
  TapTab("arrayLeftTabTree", wall);
  Tap("bottomInfoPanel/arrayUpgradeBtn");
  PageManager::Instance().GetPage<FormationArrayUpgradePage>()->Close();
  Wait();
  // The page is asked for only after the return, so the checks are made on the one that is open
  // then.
  const auto& page = *PageManager::Instance().GetPage<FormationSelfOperatePage>();
  EXPECT_EQ(page.CurCenter(), CenterArrayType::Sub);
  EXPECT_EQ(page.CurFormation()->formationId, second);
  EXPECT_EQ(page.CurFormation()->curArrayId, wall);
}

struct TeamFormationTest : FormationPages {
  static constexpr int64_t nell = 7, otto = 8;
  static msg::TeamMember MemberWith(int64_t player, const std::string& name, int hero, int place) {
    return {.playerId = player,
            .playerName = name,
            .heroInfo = msg::TeamHero{.heroGuId = sample::HeroGuid(hero), .heroId = hero, .teamPos = place},
            .hp = 40};
  }
  // The team as the server would tell it. Tests change it and call Tell, so it can differ from
  // what the page shows.
  msg::Team team{.teamId = 1,
                 .members = {MemberWith(Me().playerId, "Marlow", joran, 2), MemberWith(nell, "Nell", mira, 4)},
                 .formationId = wedge};
  void SetUp() override {
    FormationPages::SetUp();
    // The member was filled in when the fixture was constructed, before the base had set up the
    // player, so the own id is read again here.
    team.members[0]->playerId = Me().playerId;
    Tell();
    Open("FormationTeamOperatePage");
  }
  void Tell() {
    Data<TeamData>().UpdateTeam(msg::Team(team));
    Wait();
  }
};

TEST_F(TeamFormationTest, EachSeesWhoseHeroesStandWhereAndTheirPlacesAreKept) {
  EXPECT_THAT(Texts(), Contains("Nell"));
  KeepPicture("team_formation");
  DragHero(4, 2);
  // The team still has Mira on place 4. Telling it again must not undo the drag to 2.
  Tell();
  EXPECT_EQ(Cell(2).HeroId(), mira) << "whatever is told of the same crew";
  PageManager::Instance().MarkHistory();  // a fight begins
  Frames(3);
  // Leaving the page is what sends the places, so the request is looked at only after the history
  // was marked.
  const auto& sent = server.Last<msg::CSUpdateTeamFormation>()->formations;
  const auto placed = Find(sent, &msg::TeamFormation::heroId, mira);
  EXPECT_EQ(placed->playerId, nell);
  EXPECT_EQ(placed->battlePos, 2);
  PageManager::Instance().RestoreHistory();
  Wait();
  std::swap(team.members[0]->heroInfo->teamPos, team.members[1]->heroInfo->teamPos);  // as they were sent
  // The team now says 2 for Mira, and a new drag after the return must again win over it.
  DragHero(2, 6);
  Tell();
  EXPECT_EQ(Cell(6).HeroId(), mira);
}

TEST_F(TeamFormationTest, WhoLooksOnWhileAnotherArrangesTheTeamUndoesNothing) {
  // This time the change comes from outside and nothing was dragged here, so the page has to
  // follow it.
  std::swap(team.members[0]->heroInfo->teamPos, team.members[1]->heroInfo->teamPos);
  Tell();
  EXPECT_EQ(Cell(2).HeroId(), mira);
  ClosePage("FormationTeamOperatePage");
  Frames(3);
  const auto& sent = server.Last<msg::CSUpdateTeamFormation>()->formations;
  // Closing the page must repeat the places it was told last. The ones from its opening would undo
  // the other player's work.
  EXPECT_EQ(Find(sent, &msg::TeamFormation::heroId, mira)->battlePos, 2);
}

TEST_F(TeamFormationTest, WhoeverJoinsIsSeenAndADissolvedTeamHasNoPlaces) {
  team.members.push_back(MemberWith(otto, "Otto", brann, 6));
  Tell();
  EXPECT_EQ(Cell(6).HeroId(), brann);
  // Once the team is gone there is nobody to place, and closing the page must send nothing.
  Data<TeamData>().DissolveTeam();
  ClosePage("FormationTeamOperatePage");
  Frames(3);
  EXPECT_FALSE(server.Last<msg::CSUpdateTeamFormation>());
}

TEST_F(FormationPages, AnotherPlayersAssistantsCountAtTheirOwnLevel) {
  const auto shown = FormationOtherOperatePage::Sample();
  shown.formationData->subBattleHeros[0]->SetBattleHero(Role().GetHeroData(joran));
  shown.formationData->subBattleHeros[0]->pos = 0;
  // The two levels differ on purpose: only if the page goes by the other player's does the
  // assistant count and the note about missing bonuses stay hidden.
  Me().otherPlayerData->arrayLv = 2;             // which opens a place
  Role().GetArrayDataById(wedge)->CurLevel = 1;  // which does not
  Open("FormationOtherOperatePage", shown);
  EXPECT_FALSE(IsShown("bottomInfoPanel/noProps"));
}

// Both know it by their labels. The crew rises as the player sees to it on another page.
TEST_F(FormationPages, WhoHasRisenElsewhereIsShownAsStrongAsTheyAre) {
  // The changes are made in the state of the server, and the client learns of them by Sync alone.
  auto& me = sample::PlayerOf(server);
  for (const auto& [name, label] : {std::pair("FormationSelfOperatePage", "totalFightPowerLabel"),
                                    {"FormationConditionOperatePage", "heroLeftTabTree/levelLabel"},
                                    {"FormationDSOperatePage", "heroPannel/levelLabel"}}) {
    const auto pages = EnteredPages();
    Open(name, Find(pages, &EnteredPage::name, name)->Sample());
    const std::string before = TextOf(label);
    // The upgrade page covers the one under test while the heroes rise, so its label has to be
    // renewed when it comes back into view.
    Open("FormationUpgradePage", FormationArrayUpgradePage::Sample());
    for (const auto& hero : me.heroes) {
      hero->level += 2;
      me.Sync(*hero);
    }
    Frames(3);
    ClosePage("FormationUpgradePage");
    Wait();
    EXPECT_NE(TextOf(label), before) << name;
    ClosePage(name);
  }
}

TEST_F(FormationPages, WhereNothingIsLeftToChooseAfterARiseThePlayerIsTold) {
  auto& me = sample::PlayerOf(server);
  // All manuals of one kind are taken and all but one of the other. The single one left pays for
  // this rise, after which automatic choosing finds nothing.
  me.Take(sample::Item(216102, static_cast<int>(me.Count(sample::Item(216102)))));
  me.Take(sample::Item(216101, static_cast<int>(me.Count(sample::Item(216101))) - 1));
  Open("FormationUpgradePage", FormationArrayUpgradePage::Sample());
  Tap("AutoAddSwitcher");
  Tap("LevelUpButton");
  // The tip comes only after the rise, at no fixed moment, so the texts are polled for it.
  EXPECT_TRUE(Until([this] { return std::ranges::count(Texts(), T("autoadd_notenough")) > 0; }));
}

TEST_F(FormationPages, ManualsThatAreUsedUpMeanwhileAreNoLongerChosen) {
  auto& me = sample::PlayerOf(server);
  Open("FormationUpgradePage", FormationArrayUpgradePage::Sample());
  Tap("AutoAddSwitcher");
  // The upgrade page is covered but not closed, so it still holds its choice while the manuals
  // disappear.
  Open("FormationSelfOperatePage");
  for (const int manual : {216101, 216102})
    me.Take(sample::Item(manual, static_cast<int>(me.Count(sample::Item(manual)))));
  Frames(3);
  ClosePage("FormationSelfOperatePage");
  Wait();
  // On its return the page must drop the choice and switch itself off. A tap then has nothing to
  // send.
  EXPECT_FALSE(FindShown("AutoAddSwitcher")->Get<UGUISwitcher>()->IsOn());
  Tap("LevelUpButton");
  EXPECT_FALSE(server.Last<msg::CSFormationUplevel>());
}

TEST_F(FormationPages, TheHeroScreenLeadsToThem) {
  OpenPage<UIFormationPage>({.style = FormationStyle::SELF});
  Wait();
  // The button on the hero screen must open the page for the player's own formations.
  Tap("UIFormationPage/changeArrayBtn");
  EXPECT_TRUE(PageManager::Instance().IsOpen("FormationSelfOperatePage"));
}

// Formations of modes.

struct ModeFormation : FormationPages {
  static constexpr int type = msg::CommonFormationType::CLASSIC_SERVER_TASK_TEAM_HINT;
  int fights = 0;

  void Enter() {
    // A fight is only noted as a callback here, and the click on the layout button starts the
    // save. The count rises when that callback is run, not when the button is pressed. The ASSERT
    // below leaves only this method.
    NormalFormationFacadePattern::EnterFormation(
        type, SwitchType::Common_Normal, {.clickFightFunc = [this] {
          NormalFormationData::Instance().OnFormationArrayChangeCallback.push_back([this] { ++fights; });
          PageManager::Instance().GetPage<NormalFormationPage>()->OnClickArrayButton();
        }});
    Wait();
    ASSERT_TRUE(PageManager::Instance().IsOpen("NormalFormationPage"));
  }
  // Needs a save to have been sent, as the last request is used without a check.
  msg::Ref<msg::CommonFormationData> Saved() { return server.Last<msg::CSSetCommonFormation>()->commonFormation; }
};

TEST_F(ModeFormation, BeginsWithThePlayersOwnAndIsSavedForItsMode) {
  Enter();
  EXPECT_EQ(Saved()->formationType, type);
  // A mode without a formation takes over the player's own, and entering is enough to save it.
  EXPECT_EQ(PositionOf(Saved()->playerFormation->formationItems, joran), 2);
  Drag(CenterOf(Cell(2).node), CenterOf(Cell(4).node));
  ClosePage("NormalFormationPage");  // while they still jump
  Frames(3);
  EXPECT_EQ(PositionOf(Saved()->playerFormation->formationItems, joran), 4);
  // The mode works on its own copy, so the player's formation keeps Joran on place 2.
  EXPECT_EQ(Role().GetCurFormationData()->GetHeroByHeroId(joran)->battlePos, 2);

  Enter();  // and there it is again
  EXPECT_EQ(Cell(4).HeroId(), joran);
}

TEST_F(ModeFormation, AnotherLayoutIsSavedOnlyByItsButton) {
  Enter();
  // Entering has already saved once, and that request would hide whether the drag below saves too.
  server.Forget();
  EXPECT_FALSE(FindShown("arrayLeftTabTree")->Get<ILeftTabTree>()->GetTab(crescent));  // still to be learnt
  TapTab("arrayLeftTabTree", wall);
  DragHero(1, 2);
  // On a layout that is only looked at the drag changes the cells, but not what is saved.
  EXPECT_FALSE(server.Last<msg::CSSetCommonFormation>());
  EXPECT_EQ(Cell(2).HeroId(), joran);
  Tap("bottomInfoPanel/arrayOnBtn");
  EXPECT_EQ(Saved()->playerFormation->formationId, wall);
  EXPECT_EQ(PositionOf(Saved()->playerFormation->formationItems, joran), 2);
  EXPECT_EQ(NormalFormationData::Instance().CurOnFightArray, wall);
}

TEST_F(ModeFormation, AFightWaitsForTheSaveAndIsForgottenWithARefusedOne) {
  Enter();
  Tap("extraPanel/fightBtn");
  EXPECT_EQ(fights, 1);
  // The callback of this second fight is waiting when its save is refused.
  server.Answer([](const msg::CSSetCommonFormation&) -> msg::SCSetCommonFormation { throw Refusal{"No"}; });
  Tap("extraPanel/fightBtn");
  server.Answer(
      [](const msg::CSSetCommonFormation& asked) { return msg::SCSetCommonFormation{asked.commonFormation}; });
  // This drag saves successfully. A callback left over from the refused fight would run now and
  // raise the count to 2.
  DragHero(2, 4);
  EXPECT_EQ(fights, 1);
}

TEST_F(ModeFormation, ALayoutThatNobodyKnowsIsNone) {
  auto& holder = NormalFormationData::Instance();
  msg::CommonFormationData data{.formationType = type, .playerFormation = msg::PlayerFormation{.formationId = 77}};
  ExpectError("formationMap no id:77");
  holder.InitCurrentFormation(data);
  // An id without a layout gives nothing while there is no current formation to stay with.
  EXPECT_FALSE(holder.SwitchToFormation(77));
  data.playerFormation->formationId = maelstrom;  // still locked, but the server has it
  holder.InitCurrentFormation(data);
  EXPECT_EQ(holder.SwitchToFormation(maelstrom)->curArrayId, maelstrom);
  // Now that there is a current formation, the unknown id leaves it as it is.
  EXPECT_EQ(holder.SwitchToFormation(77)->curArrayId, maelstrom);
}

TEST_F(FormationPages, ARaidSaysWhoMayCome) {
  constexpr int captain = 114001, forbidden = 111002;
  Open("FormationConditionOperatePage", FormationConditionOperatePage::Sample());
  EXPECT_EQ(Cell(2).HeroId(), captain);
  // The tabs of this tree are numbered by hero id.
  const auto tap = [&](int hero) { TapTab("heroLeftTabTree", hero); };
  // The formation is fetched anew for each question, so it is the one the page has after the last
  // tap.
  const auto comes = [&](int hero) {
    const auto& formation = PageManager::Instance().GetPage<FormationConditionOperatePage>()->CurFormation();
    return formation->GetHeroByHeroId(hero) != nullptr;
  };
  tap(forbidden);
  EXPECT_FALSE(comes(forbidden));
  tap(mira);  // who has to
  EXPECT_TRUE(comes(mira));
  tap(joran);
  EXPECT_TRUE(comes(joran));
  // A second tap on an optional hero takes them out again, unlike the forbidden one, who never
  // came in.
  tap(joran);
  EXPECT_FALSE(comes(joran));
  // The entry is refused so that the test stays on the page. The request is recorded all the same
  // and can be checked.
  server.Answer([](const msg::CSEnterRunMapRaid&) { throw Refusal{"There is no scene to enter"}; });
  Tap("fightBtn");
  const auto& sent = server.Last<msg::CSEnterRunMapRaid>()->formation->formationItems;
  EXPECT_EQ(sent.size(), 1u);  // the raid knows its own
  EXPECT_EQ(PositionOf(sent, mira), 4);
}
}
