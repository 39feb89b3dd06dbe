/*
 * Checks when a row of the module target table lets the player into a feature. The fixture gives
 * five rows that name the entrance TestFeature, or cannot be entered, and the entrance notes its
 * arguments in entered. An empty text therefore means that nothing was opened.
 */
#include "features/team/TeamData.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/team.h"
#include "scene/auto_path/AutoPathManager.h"
#include "tables/TableGameModuleTarget.h"
#include "ui/GlobalLazyMessageManager.h"

namespace {
std::string entered;
// Found by its name, not through this variable. The name is not counted as an argument:
// "TestFeature,7,x" gives "7:2 ".
const ModuleEntrance entrance{"TestFeature", [](const ModuleArguments& arguments) {
                                entered += fmt::format("{}:{} ", arguments.Number(0), arguments.Count());
                              }};

struct ModuleEnter : Online {
  void SetUp() override {
    // The base goes first, so the rows are put into a world already set up.
    Online::SetUp();
    entered.clear();
    GivenRows(tableGameModuleTargetDao, {{.id = 1, .args = "TestFeature,7,x", .switchName = "Bag"},
                                         {.id = 2, .args = "TestFeature,8", .openRule = "5,1"},
                                         {.id = 3, .args = "TestFeature,8", .openRule = "1,5"},
                                         {.id = 4, .args = "TestFeature,x"},
                                         {.id = 5, .guideType = 9, .args = "3"}});
  }
  static size_t Tips() { return GlobalLazyMessageManager::Instance().Queue().Waiting().size(); }
};
}

TEST_F(ModuleEnter, WaitsForItsSwitch) {
  ModuleEnterUtility::EnterModule(1);
  EXPECT_EQ(entered, "");
  // Passing false leaves out the switch check, so the row for "Bag" opens although its switch is
  // closed.
  ModuleEnterUtility::EnterModule(1, false);
  EXPECT_EQ(entered, "7:2 ");
}

TEST_F(ModuleEnter, RulesActInTheirOrder) {
  GivenPlayer({.playerId = 1});
  server.Push(msg::SCTeamInfo{.team = msg::Team{.teamId = 7, .members = {msg::TeamMember{.playerId = 1}}}});
  Frames(1);
  auto& trips = AutoPathManager::Instance();
  trips.SetPlayerAutoPathTarget(AutoPathTargets::FromSceneArea(1));
  // Rule 1 refuses a player in a team. With "1,5" it comes first, so rule 5 is not reached and the
  // trip goes on; with "5,1" rule 5 ends the trip before rule 1 refuses.
  EXPECT_FALSE(ModuleEnterUtility::IsCanEnterCheckTargetId(3));
  EXPECT_TRUE(trips.IsPlayerAutoPathingToTarget());
  EXPECT_FALSE(ModuleEnterUtility::IsCanEnterCheckTargetId(2));
  EXPECT_FALSE(trips.IsPlayerAutoPathingToTarget());
  // Checking is silent; only the attempt to enter queues a tip.
  EXPECT_EQ(Tips(), 0u);
  ModuleEnterUtility::EnterModule(3);
  EXPECT_EQ(Tips(), 1u);
  EXPECT_EQ(entered, "");
  Data<TeamData>().ResetTeam();
  ModuleEnterUtility::EnterModule(3);
  EXPECT_EQ(entered, "8:1 ");
}

TEST_F(ModuleEnter, WhatCannotBeReadIsLeft) {
  ExpectError("needs a number");
  // Reading "x" as a number fails before anything is appended to entered.
  ModuleEnterUtility::EnterModule(4);
  ModuleEnterUtility::EnterModule(5);
  // There is no row 6.
  ModuleEnterUtility::EnterModule(6);
  EXPECT_EQ(entered, "");
}
