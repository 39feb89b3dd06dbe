/*
 * Checks the rows that show a property of a piece of equipment and the group of filter toggles
 * beside them. Each test builds one blank component, feeds it values directly and reads back
 * texts, marks, slider or toggles, with no page or server involved. The same row is filled several
 * times over, so a mark or text left from the call before would be noticed too.
 */
#include "features/equipment/Events.h"
#include "features/equipment/filters/EquipCategoryItem.h"
#include "features/equipment/properties/EquipPropKeyValueWithLimit.h"
#include "features/equipment/properties/RefinePropValue.h"
#include "framework/events/EventManager.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "protocol/hero.h"
#include "ui/OnCanvas.h"

namespace {
using testing::ElementsAre;
using enum msg::HeroPropEnum;

struct PropertyRows : OnCanvas {
  void SetUp() override {
    OnCanvas::SetUp();
    GivenTables();
  }
  static bool IsMarked(const Component& row, const char* mark) { return row.node.FindDeep(mark)->Active(); }
};

TEST_F(PropertyRows, SayHowMuchThereIsOfAProperty) {
  auto& row = Blank<EquipPropKeyValue>("row");
  struct Case {
    double value;
    bool isPercent, hasPlus;
    double promoted;
    const char* text;
  };
  // Plain numbers are cut and not rounded, 37.9 to 37 and the promoted 5.6 to 5, while a
  // percentage keeps its decimals. A value of 0 shows as a question mark, even with a promoted
  // part of 5.
  for (const auto& [value, isPercent, hasPlus, promoted, text] :
       {Case{12.5, true, true, 0, "+12.5%"}, Case{37.9, false, false, 5.6, "37(+5)"}, Case{0, false, true, 5, "?"}}) {
    row.SetKeyValue(atk, value, isPercent, hasPlus, promoted);
    EXPECT_EQ(TextOf(row, "valueText"), text);
  }
  row.SetKeyValue(RefinePropValue{.isTableValue = true, .isShowRandom = true});
  EXPECT_EQ(TextOf(row, "keyText") + TextOf(row, "valueText"), "??????");
}

TEST_F(PropertyRows, CompareWholeNumbers) {
  auto& row = Blank<EquipPropKeyValue>("row");
  // Both values are cut to 12 before they are compared, so neither mark shows.
  row.CompareBaseProp(12.9, 12.1, false);
  EXPECT_FALSE(IsMarked(row, "up") || IsMarked(row, "down"));
  row.CompareBaseProp(0, 3, false);
  EXPECT_TRUE(IsMarked(row, "up"));
  // With nothing to compare against, this variant shows no rise, and it also clears the mark that
  // the call before had set.
  row.CompareReIdentityBaseProp(0, 3, false);
  EXPECT_FALSE(IsMarked(row, "up"));
  // Shares are not cut as they stand: 0.2 and 0.1 would both become 0 and the fall would go
  // unmarked.
  row.CompareReIdentityBaseProp(0.2, 0.1, true);
  EXPECT_TRUE(IsMarked(row, "down"));
}

TEST_F(PropertyRows, ShowWhereAValueLiesBetweenItsLimits) {
  auto& row = Blank<EquipPropKeyValueWithLimit>("row");
  const auto place = [&](double lower, double upper) {
    row.SetKeyValue(msg::PropValueLimit{.propId = atk, .upperProp = upper, .lowerProp = lower, .propValue = 25}, 25,
                    false);
    return row.node.FindDeep("valueSlider")->Get<Slider>()->Value();
  };
  // The slider stands at (25 - 10) / (30 - 10) = 0.75.
  EXPECT_FLOAT_EQ(place(10, 30), 0.75f);
  EXPECT_FLOAT_EQ(place(25, 25), 1);  // it could not have been more
  EXPECT_EQ(TextOf(row, "leftLimitText"), "25");
}

TEST_F(PropertyRows, FiltersAreSwitchedOffTogetherAndQuietly) {
  auto& group = Blank<EquipCategoryItem>("group");
  std::vector<int> clicked;
  // The four toggles stand for the ids 3 to 6, so the chosen 4 and 6 are the second and the last.
  group.InitHoles({4, 6}, [&](int id) { clicked.push_back(id); });
  Frames(1);
  const auto toggles = group.node.GetAllBelow<Toggle>();
  ASSERT_EQ(toggles.size(), 4u);
  EXPECT_TRUE(!toggles[0]->On() && toggles[1]->On() && toggles[3]->On());
  toggles[0]->SetOn(true);
  EventManager::TriggerEvent(CommonEvent::On_Equip_Category_Reset);
  for (const Toggle* toggle : toggles) EXPECT_FALSE(toggle->On());
  // Only the toggle switched on by hand was reported. Neither the choice made at the start nor the
  // reset calls back.
  EXPECT_THAT(clicked, ElementsAre(3));
}
}
