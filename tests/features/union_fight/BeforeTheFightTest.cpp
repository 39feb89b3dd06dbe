/*
 * Walks through the pages that come before the sea fight: signing up, manning ships, lining up
 * captains, improving fortresses and declaring war. A test first brings the shared data or the
 * server's answers into the state it needs, then opens the page and taps through it. Results are
 * read from the screen, from the crew data that pages and tests share as one instance, and from
 * the last request. Many steps build on the one before, so their order within a test matters.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "data/union/UnionData.h"
#include "features/union_fight/pages/dispose/DisposeItem.h"
#include "features/union_fight/pages/dispose/UFDisposePage.h"
#include "features/union_fight/pages/formation/UFFormationCells.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/UnionFight.h"
#include "protocol/declare_war.h"
#include "protocol/union_buildings.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using enum msg::CommonFormationType;

// What leads to the unions' sea fight.
struct BeforeTheFightTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Open(const std::string& page, Any option = {}) {
    OpenPage(page, std::move(option));
    Advance(0.5);
  }
  bool IsTold(const std::string& text) {  // tips come one after the other
    return Until([&] { return std::ranges::count(Texts(), text) > 0; }, 8);
  }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
  static UFFormationData& Crews() { return UFFormationData::Instance(); }
};

TEST_F(BeforeTheFightTest, TheUnionSignsUpAndThenItsMembersJoin) {
  // The crew data is set by hand, so that signing up can be tried first without a crew and later
  // with one, on the same open page.
  Crews().haveFormation = false;
  Open("UFSignUpPage", 0);
  EXPECT_FALSE(FindShown("personContent"));
  Tap("tabs/1");
  // The person's sign-up depends on two things in turn, the union's sign-up and a crew. Each is
  // tried while it is still lacking, and the player's join request may go out only when both are
  // there.
  Tap("personSign");
  EXPECT_THAT(Texts(), Contains(T("ufsignupAfterUnion"))) << "not before the union";
  Tap("BtnCancel");
  Tap("tabs/0");
  Tap("unionSign");
  EXPECT_TRUE(FindShown("unionSigned"));

  Tap("tabs/1");
  Tap("personSign");
  EXPECT_FALSE(server.Last<msg::CSUSFPlayerJoin>()) << "not without a crew";
  Tap("BtnCancel");
  Crews().haveFormation = true;
  Tap("personSign");
  EXPECT_TRUE(server.Last<msg::CSUSFPlayerJoin>());
  EXPECT_TRUE(FindShown("personSigned"));

  // A thrown Refusal stands for the server saying no. The request still counts as received, with
  // playerAutoJoin at 1, while the toggle has to fall back to off.
  server.Answer([](const msg::CSUSFPlayerAutoJoin&) -> msg::SCUSFPlayerJoin { throw Refusal{"No"}; });
  Tap("personAuto");
  EXPECT_EQ(server.Last<msg::CSUSFPlayerAutoJoin>()->playerAutoJoin, 1);
  EXPECT_FALSE(FindShown("personAuto")->Get<Toggle>()->On()) << "the server has refused";
}

TEST_F(BeforeTheFightTest, AShipAndItsCrewAreChosenAndKept) {
  const auto fleet = Role().GetHaveShipFleets();
  ASSERT_EQ(fleet.size(), 2u);
  Open("UFFormationPage");
  EXPECT_EQ(Crews().currentShipGuid, fleet[0]->guid);
  // The page opens with the first ship already chosen, so confirming now finds nothing to save and
  // only a tip appears.
  Tap("confirmBtn");
  EXPECT_TRUE(IsTold(T("UF_Formation_NotChange")));

  Press(*FindShown("shipPart")->GetAllBelow<UFFShipItem>()[1]->node.Find("card"));
  Frames(2);
  EXPECT_EQ(Crews().currentShipGuid, fleet[1]->guid);
  Tap("editBtn", 1);
  ASSERT_TRUE(IsOpen("FormationSFOperatePage"));
  // One hero is taken out through the crew data rather than by dragging. That empties a place,
  // which brings the second question on saving and leaves the 4 items counted in the request.
  const int left = Crews().CurrentFormation()->GetHeroBySoltIndex(4)->GetHeroId();
  Crews().DownFormationData(left);
  ClosePage("FormationSFOperatePage");
  Advance(0.5);
  ASSERT_TRUE(IsOpen("UFFormationPage"));
  EXPECT_EQ(Crews().currentShipGuid, fleet[1]->guid) << "what was chosen before is still there";

  // Leaving a team with unsaved changes asks first, and answering saves without switching. That is
  // why the same tab is tapped again afterwards to reach the second team.
  Tap("teams/1");
  EXPECT_THAT(Texts(), Contains(T("uf_Formation_Change")));
  Tap("BtnOK");  // saves, after another question since a place is empty
  Tap("BtnOK");
  const auto* saved = server.Last<msg::CSSetCommonFormation>();
  ASSERT_TRUE(saved);
  EXPECT_EQ(saved->commonFormation->shipGuid, fleet[1]->guid);
  EXPECT_EQ(saved->commonFormation->playerFormation->formationItems.size(), 4u);
  EXPECT_EQ(Crews().currentType, SEA_FIGHT_TYPE_1) << "saving does not switch";

  Tap("teams/1");
  EXPECT_EQ(Crews().currentType, SEA_FIGHT_TYPE_2);
  // The second team has no ship yet, which the data tells by -1; confirming is then answered by a
  // tip.
  EXPECT_EQ(Crews().currentShipGuid, -1);
  Tap("confirmBtn");
  EXPECT_TRUE(IsTold(T("uf_formation_none")));
  // A ship serves one team at a time. The first team has just been saved with one, so its mark
  // here names that team as the holder.
  Tap("shipPart/stateObj");
  EXPECT_THAT(Texts(), Contains(T("uf_Formation_UsedShip", T("uf_formation_one"))));
}

TEST_F(BeforeTheFightTest, CrewsAreHeldFastDuringAFight) {
  // This answer, with isOnFight at 0, is the one under which the page hides its confirm button and
  // shows fightingTips. It has to be in place before the page opens and asks.
  server.Reply(msg::SCGetCommonFormation{.isOnFight = 0});
  server.Answer([](const msg::CSGetCommonFormation&) {});
  Open("UFFormationPage");
  EXPECT_FALSE(FindShown("confirmBtn"));
  EXPECT_TRUE(FindShown("fightingTips"));
  Tap("editBtn");
  EXPECT_FALSE(IsOpen("FormationSFOperatePage"));
  Press(*FindShown("shipPart")->GetBelow<UFFShipItem>()->node.Find("card"));
  // The press on a ship is ignored as well, so no ship is chosen and the guid stays at -1.
  EXPECT_EQ(Crews().currentShipGuid, -1);
}

// Where the rows of a list stand, by their names.
std::vector<DisposeItem*> Rows(std::string_view list) { return FindShown(list)->GetAllBelow<DisposeItem>(); }

TEST_F(BeforeTheFightTest, LeadersExchangeWhoSailsAndWhoWaits) {
  Tell(msg::CSUSFBattleRoundInfo{});
  Advance(0.5);
  ASSERT_TRUE(IsOpen("UFDisposePage"));
  EXPECT_THAT(Texts(), testing::IsSupersetOf(
                           std::vector{std::string("4/4"), T("uf_DisposeTab_Title", 2), T("uf_DisposeTab_Defend")}));
  // Both ids are noted before the drag, as the rows change hands afterwards. The first is the
  // captain about to sail, the second the one about to wait.
  const int64_t sailed = Rows("unfightList")[1]->GetPlayerId(), waited = Rows("fightList")[0]->GetPlayerId();
  // Measures a row when called, so each drag starts from where the row stands at that moment.
  const auto placeOf = [this](const DisposeItem* row) { return CenterOf(row->node); };

  Drag(placeOf(Rows("fightList")[0]), placeOf(Rows("fightList")[2]));
  EXPECT_FALSE(server.Last<msg::CSUSFSetFightPlayer>()) << "up and down only scrolls";
  // Gives the scrolled list time to come to rest before rows are measured again.
  Advance(1);
  Drag(placeOf(Rows("unfightList")[1]), placeOf(Rows("fightList")[0]) + Vec2{0, 4});
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSUSFSetFightPlayer>());
  EXPECT_EQ(server.Last<msg::CSUSFSetFightPlayer>()->onPlayerId, sailed);
  EXPECT_EQ(server.Last<msg::CSUSFSetFightPlayer>()->offPlayerId, waited);
  // The row dragged away was at index 1, yet the captain sent to wait turns up at index 0: the two
  // do not simply trade places.
  EXPECT_EQ(Rows("unfightList")[0]->GetPlayerId(), waited);

  Tap("unfightList/formationBtn");
  EXPECT_TRUE(IsOpen("UFOtherFormationPage"));
  ClosePage("UFOtherFormationPage");
  Tap("parts/1");
  EXPECT_TRUE(FindShown("setFortressPart"));
}

TEST_F(BeforeTheFightTest, MembersOnlyLookAtTheLineUp) {
  // Set before opening, and followed by the same drag between the lists that makes an exchange for
  // a leader.
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_MEMBER;
  Open("UFDisposePage", UFDisposeArgs{sample::FightRounds()});
  Drag(CenterOf(Rows("unfightList")[1]->node), CenterOf(Rows("fightList")[0]->node));
  EXPECT_FALSE(server.Last<msg::CSUSFSetFightPlayer>());
}

TEST_F(BeforeTheFightTest, FortressesAreImprovedByLeaders) {
  Open("UFTecSkillPage");
  Tap("levelBtn");
  // The button is locked while the improvement is on its way, which keeps a second tap from asking
  // twice; 2.5 seconds later it is free again.
  EXPECT_FALSE(FindShown("levelBtn")->Get<Button>()->Interactable());
  Advance(2.5);
  EXPECT_TRUE(FindShown("levelBtn")->Get<Button>()->Interactable());
  EXPECT_THAT(Texts(), Contains(T("Level_Num", 3)));

  // An empty answer leaves no fortress to improve. The page is closed and opened again so that it
  // asks anew.
  server.Reply(msg::SCEnterControlCenter{});
  server.Answer([](const msg::CSEnterControlCenter&) {});
  ClosePage("UFTecSkillPage");
  Open("UFTecSkillPage");
  EXPECT_FALSE(IsOpen("UFTecSkillPage")) << "there is nothing to improve";
}

TEST_F(BeforeTheFightTest, WarIsDeclaredOnce) {
  Open("UIUnionDeclarewarPage", {});
  Advance(1);
  EXPECT_EQ(server.Last<msg::CSDeclareWarListInfo>()->timeId, 4) << "somebody attacks us at the first time";
  // No target is marked yet, so declaring gives only a tip.
  Tap("declareBtn");
  EXPECT_TRUE(IsTold(T("DeclareWarTips_NoUnion")));
  Tap("tabs/2", 1);
  EXPECT_THAT(Texts(), Contains("1／2"));
  // The list stands at page 1 of 2, so going back has nowhere to go and says so.
  Tap("previousBtn", 2);
  EXPECT_TRUE(IsTold(T("DecalreWar_EnemyFirstPage")));
  Tap("nextBtn", 1);
  // Back to the tab whose targets may be declared on; the request below must carry that list's id.
  Tap("tabs/0", 1);
  Tap("declareWarItem(Clone)/toggle");
  Tap("declareBtn");
  Tap("BtnOK", 1);
  ASSERT_TRUE(server.Last<msg::CSDeclareWarConfirm>());
  EXPECT_EQ(server.Last<msg::CSDeclareWarConfirm>()->listId, msg::DeclareEnemyType::ENEMY_CAN_DECLARE);
  EXPECT_FALSE(FindShown("declareBtn"));
  EXPECT_TRUE(FindShown("ChosenTargetState"));
  Tap("chooseTimeBtn");
  EXPECT_FALSE(FindShown("timePart")) << "it is settled";
}
}
