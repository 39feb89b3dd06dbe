#include "framework/switches/ModuleEnterUtility.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "protocol/system.h"
#include "tables/TableGameModuleTarget.h"
#include "ui/GlobalLazyMessageManager.h"

namespace {
std::string entered;
bool allowed = false;
const ModuleEntrance entrance{"TestFeature", [](const ModuleArguments& arguments) {
                                entered += fmt::format("{}:{} ", arguments.Number(0), arguments.Count());
                              }};
const ModuleRule refuses{901, [] { return allowed; }};
const ModuleRule acts{902, [] {
                        entered += "way ";
                        return true;
                      }};

struct ModuleEnter : Play {
  void SetUp() override {
    entered.clear();
    allowed = false;
    GivenRows(tableGameModuleTargetDao, {{.id = 1, .args = "TestFeature,7,x", .switchName = "Bag"},
                                         {.id = 2, .args = "TestFeature,8", .openRule = "902,901"},
                                         {.id = 3, .args = "TestFeature,8", .openRule = "901,902"},
                                         {.id = 4, .args = "TestFeature,x"},
                                         {.id = 5, .guideType = 9, .args = "3"}});
  }
  static size_t Tips() { return GlobalLazyMessageManager::Instance().Queue().Waiting().size(); }
};
}

TEST_F(ModuleEnter, WaitsForItsSwitch) {
  ModuleEnterUtility::EnterModule(1);
  EXPECT_EQ(entered, "");
  ModuleEnterUtility::EnterModule(1, false);
  EXPECT_EQ(entered, "7:2 ");
}

TEST_F(ModuleEnter, RulesActInTheirOrder) {
  EXPECT_FALSE(ModuleEnterUtility::IsCanEnterCheckTargetId(2));
  EXPECT_FALSE(ModuleEnterUtility::IsCanEnterCheckTargetId(3));
  EXPECT_EQ(entered, "way ");
  EXPECT_EQ(Tips(), 0u);
  ModuleEnterUtility::EnterModule(3);
  EXPECT_EQ(Tips(), 1u);
  allowed = true;
  ModuleEnterUtility::EnterModule(3);
  EXPECT_EQ(entered, "way way 8:1 ");
}

TEST_F(ModuleEnter, WhatCannotBeReadIsLeft) {
  ExpectError("needs a number");
  ModuleEnterUtility::EnterModule(4);
  ModuleEnterUtility::EnterModule(5);
  ModuleEnterUtility::EnterModule(6);
  EXPECT_EQ(entered, "");
}
