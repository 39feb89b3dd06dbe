/*
 * Runs the automatic reforging of a piece against a server whose results are predictable. Each
 * reforge raises dodge by 0.01 while maxHp stays at 50, so the number of reforges tells where a
 * run ended. Opening the pause page with a plan starts the run; it ends on exceeded targets, on
 * the limit, on the stop button or on a refusal.
 */
#include "features/equipment/auto_reforge/AutoRepairManager.h"
#include "features/equipment/auto_reforge/AutoRepairPage.h"
#include "features/equipment/auto_reforge/WeaponAutoRepairCondition.h"
#include "features/player/CaptainTest.h"
#include "protocol/equipment.h"
#include "tables/TableEquipReIdentifyRandProp.h"

namespace {
using enum msg::HeroPropEnum;

struct AutoReforge : CaptainTest {
  int reforges = 0;

  void SetUp() override {
    CaptainTest::SetUp();
    server.Answer([this](const msg::CSReIdentifyEquip& asked) {
      ++reforges;
      // Dodge is answered as a fraction, 0.03 after the third reforge, while a plan names it in
      // percent, 3.
      msg::Equipment equip{.randProps = {msg::PropValue{dodge, 0.01 * reforges}, msg::PropValue{maxHp, 50}}};
      return msg::SCReIdentifyEquip{.equipNew = msg::Item{.itemId = 410002,
                                                          .itemType = msg::ItemBaseType::EQUIPMENT,
                                                          .itemGuid = asked.equipmentGuid,
                                                          .equip = equip}};
    });
  }
  void RunWith(std::map<int, double> targets, int most) {
    const auto piece = WeaponAutoRepairCondition::Sample();
    Open("ShipSkill/ShipSKillAutoRefinePausePage",
         AutoRepairPlan{.uid = piece.equitmentUid, .selectProps = std::move(targets), .maxRepairNum = most});
    Advance(10);
  }
};
}

TEST_F(AutoReforge, EndsOnceEveryTargetIsExceeded) {
  int heard = 0;
  const auto hear = [&] {
    AutoRepairManager::Instance().RegistCallBack([&](const Message&) { ++heard; }, msg::SCReIdentifyEquip::Id);
  };
  hear();
  RunWith({{dodge, 3}, {maxHp, 49}}, 20);
  EXPECT_EQ(reforges, 4) << "3% is not more than 3%";
  EXPECT_EQ(heard, 1) << "the forge gets the last result";
  EXPECT_FALSE(AutoRepairManager::Instance().isAuto);

  hear();
  // 50 is not above 50, so the limit of 3 ends this run; the counter goes on from 4 to 7.
  RunWith({{maxHp, 50}}, 3);
  EXPECT_EQ(reforges, 7);
}

TEST_F(AutoReforge, StopsWhenThePlayerSaysSoOrTheServerRefuses) {
  Open("ShipSkill/ShipSKillAutoRefinePausePage", AutoRepairPage::Sample());
  KeepPicture("reforging");
  Tap("stopBtn");
  const int before = reforges;
  Advance(5);
  EXPECT_EQ(reforges, before);

  // Replaces the counting answer, so this run is judged by its page, which closes though five
  // attempts were allowed.
  server.Answer([](const msg::CSReIdentifyEquip& asked) { return GameServer::Refuse(asked, "No."); });
  RunWith({{dodge, 99}}, 5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("ShipSkill/ShipSKillAutoRefinePausePage"));
}

TEST_F(AutoReforge, NeedsDifferentTargetsAndRemembersThem) {
  // 0.29 * 100 is slightly below 29 in doubles, so the 29 expected below needs rounding, not
  // cutting off.
  tableEquipReIdentifyRandPropDao.GetById(1)->valueZone1 = "0.29,0.4";
  Open("UIFormationPage/UIEquipAutoRecoinPage", WeaponAutoRepairCondition::Sample());
  KeepPicture("reforge_plan");
  Tap("startBtn");
  EXPECT_FALSE(server.Last<msg::CSSaveAutoRefreshPlan>());
  Tap("items/0/toggle");
  Tap("items/1/toggle");
  // Both rows now name the same property, which is turned down like the empty choice before.
  FindShown("items/1/selectDrop")->Get<Dropdown>()->SetValue(0);
  Tap("startBtn");
  EXPECT_FALSE(server.Last<msg::CSSaveAutoRefreshPlan>());
  FindShown("items/1/selectDrop")->Get<Dropdown>()->SetValue(1);
  Tap("startBtn");
  const auto saved = server.Last<msg::CSSaveAutoRefreshPlan>();
  ASSERT_TRUE(saved);
  EXPECT_EQ(saved->plans.at(0)->propId, dodge);
  EXPECT_EQ(saved->plans.at(0)->propMax, 29);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ShipSkill/ShipSKillAutoRefinePausePage"));
}
