/*
 * Checks how red points light dots in the interface. Rows of a table tie types of points to leaves
 * and leaves to groups; a dot looks at one row and is lit by what lies below it. Points come from
 * local calls or are pushed by the fake server, and the latter are also taken back through the
 * server. A last test covers the record of visited features, which follows the answer of the
 * server and not the request.
 */
#include "framework/switches/SwitchManager.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/system.h"
#include "tables/TableRedPointRelation.h"
#include "tables/TableSwitchCondition.h"
#include "ui/red_points/ModuleOpenStateRecorder.h"
#include "ui/red_points/RedPointComponent.h"

namespace {
using enum msg::RedPointType;

struct RedPointTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    // Rows 1 and 2 name each other as upper, so a walk along upperId that did not watch for this
    // would never end. The mail hangs below 2 and the formation below 1, which puts both below
    // group 1.
    GivenRows(tableRedPointRelationDao, {{.redId = 1, .upperId = 2},  // its own grandchild
                                         {.redId = 2, .upperId = 1},
                                         {.redId = 3, .upperId = 2, .redName = "NEW_MAIL"},
                                         {.redId = 4, .upperId = 1, .redName = "FORMATION", .relatedSwitch = "Shut"}});
    // The rows are read here, so a test that gives others has to call Init again.
    RedPoints().Init();
  }

  template <class Dot = RedPointComponent>
  Dot& DotOf(int redId) {
    auto& dot = MakeNode("dot").Add<Dot>();
    dot.SetExcelRedType(redId);
    return dot;
  }
  // A dot may have no redPoint object yet, which counts as dark.
  static bool IsLit(const RedPointComponent& dot) { return dot.redPoint && dot.redPoint->Active(); }
  void ServerSays(msg::RedPointInfo point) {
    server.Push(msg::SCRedPoingList{.redPointList = {point}});
    Frames(2);
  }
};

TEST_F(RedPointTest, AGroupIsLitByAnyOpenLeafBelowIt) {
  auto& group = DotOf(1);
  // The value is stored although the switch of its leaf keeps the group dark, so a later opening
  // can light the group without another call.
  ShowRedPoint(FORMATION, true);
  EXPECT_FALSE(IsLit(group));
  EXPECT_TRUE(RedPoints().IsMsgContainsValue(FORMATION));
  GivenRows(tableSwitchConditionDao, {{.switchName = "Shut", .isShow = 1}});
  SwitchManager::Instance().Initialize();
  for (const bool isOpen : {true, false}) {
    server.Push(msg::SCGetSwitchStates{{msg::SwitchState{.name = "Shut", .state = isOpen, .forceSwitch = 1}}});
    Frames(2);
    EXPECT_EQ(IsLit(group), isOpen) << "its feature has opened, or was closed again";
  }

  // The last round has shut the formation again, so this light can come from the mail alone.
  ShowRedPoint(NEW_MAIL, true);
  EXPECT_TRUE(IsLit(group));
  EXPECT_TRUE(CommonMethod::ReadRedPointState(1));

  // A hidden dot keeps its old look and catches up when it is shown.
  group.node.SetActive(false);
  ShowRedPoint(NEW_MAIL, false);
  EXPECT_TRUE(IsLit(group));
  group.node.SetActive(true);
  EXPECT_FALSE(IsLit(group));
}

TEST_F(RedPointTest, TheServerHearsOfItsOwnPointsGoingOffAndMayRefuse) {
  Node& button = MakeNode("button");
  PinRedPoint(button, FORMATION);
  PinRedPoint(button, NEW_MAIL);
  ASSERT_EQ(button.Children().size(), 1u);
  auto& dot = *button.GetBelow<RedPointComponent>();

  // A point that was lit and put out by local calls alone sends the server nothing.
  ShowRedPoint(NEW_MAIL, true);
  ShowRedPoint(NEW_MAIL, false);
  ServerSays({.type = NEW_MAIL, .num = 3, .pushToServer = 1});
  EXPECT_FALSE(server.Last<msg::CSRemoveRedPoint>());
  EXPECT_TRUE(IsLit(dot));

  // The dot goes dark at once, before the server has answered. The refusal is logged and lights
  // the dot again.
  ExpectError("红点删错了~: 2");
  ShowRedPoint(NEW_MAIL, false);
  EXPECT_FALSE(IsLit(dot));
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSRemoveRedPoint>()->removeType, NEW_MAIL);
  EXPECT_TRUE(IsLit(dot));
}

TEST_F(RedPointTest, ATypeIsKnownByItsRowOrFromTheServerUntilTheNextLogin) {
  // The table has no row for this type, so the first call logs an error. The same call logs none
  // once the server has sent the type.
  ExpectError("未包含这个类型的定义！SIDE_TASK");
  ShowRedPoint(SIDE_TASK, true);
  ServerSays({.type = SIDE_TASK, .params = {"7"}});
  ShowRedPoint(SIDE_TASK, true);
  EXPECT_TRUE(RedPoints().GetStateByType("SIDE_TASK"));

  RedPoints().Init();
  EXPECT_FALSE(RedPoints().IsMsgContainsKey("SIDE_TASK"));
  EXPECT_FALSE(RedPoints().GetRedParams(SIDE_TASK));
}

TEST_F(RedPointTest, WhatIsWrongInTheTableIsToldOnceNotAtEachLook) {
  // Row 5 names a type that does not exist, and 77 has no row. The expected errors belong to Init
  // and to the making of the two dots; the later changes and frames must not add more.
  GivenRows(tableRedPointRelationDao, {{.redId = 5, .redName = "SEA_SERPENT"}, {.redId = 6, .redName = "NEW_MAIL"}});
  ExpectError("需要更新协议：SEA_SERPENT");
  RedPoints().Init();
  ExpectError("\"SEA_SERPENT\" is no type of red point");
  ExpectError("id not found:77 -> dot");
  ExpectError("dot");  // the way to it
  DotOf(5);
  DotOf(77);
  for (const bool isLit : {true, false}) {
    ShowRedPoint(NEW_MAIL, isLit);
    Frames(1);
  }
}

TEST_F(RedPointTest, TheFirstParameterChoosesAmongTheDotsOfAReview) {
  auto& dot = DotOf<PokedexReviewRedPointComponent>(3);
  dot.contentType = 4;
  // With contentType 4 the first parameter decides: "4", "3" lights the dot and "3", "4" does not.
  // An empty list leaves the dot as the case before left it, which is why it appears with both
  // results.
  const std::pair<std::vector<std::string>, bool> cases[] = {{{"4"}, true}, {{}, true},         {{"3", "4"}, false},
                                                             {{}, false},   {{"4", "3"}, true}, {{"four"}, false}};
  for (const auto& [params, isLit] : cases) {
    ServerSays({.type = NEW_MAIL, .num = 1, .params = params});
    EXPECT_EQ(IsLit(dot), isLit) << testing::PrintToString(params);
  }
}

TEST_F(RedPointTest, AVisitCountsOnceTheServerHasRecordedIt) {
  auto& visits = ModuleOpenStateRecorder::Instance();
  // The answers are laid ready before Init asks for them.
  server.Reply(msg::SCGetAllModuleOpenState{.states = {msg::ModuleOpenState{.switchName = "Arena", .state = 1}}});
  server.Reply(msg::SCUpdateModuleOpenState{.state = msg::ModuleOpenState{.switchName = "Tower", .state = 1}});
  visits.Init();
  Frames(2);
  visits.SetState("Tower");
  EXPECT_EQ(visits.GetState("Arena"), 1);
  // SetState alone changes nothing that can be read; the 1 comes with the server's answer, two
  // frames later.
  EXPECT_EQ(visits.GetState("Tower"), 0);
  Frames(2);
  EXPECT_EQ(visits.GetState("Tower"), 1);
  visits.UnInit();
  EXPECT_EQ(visits.GetState("Arena"), 0);
}
}
