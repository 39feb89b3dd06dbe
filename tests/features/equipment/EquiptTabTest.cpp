/*
 * Tests the equipment tab of the formation page: the two buttons that fill or empty all slots, and
 * the list of pieces for one slot. SetUp opens the page on this tab for the sample player; Listed
 * then reads the names in the order of the rows, so the tests can check sorting as well as
 * filtering.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "features/equipment/list/EquipBagItem.h"
#include "features/heroes/UIFormationPage.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"

namespace {
using testing::Contains;
using testing::Not;

struct EquipmentTab : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::SELF, .type = FormationType::Equipt});
    Frames(5);
  }
  static std::shared_ptr<HeroData> Hero() { return Role().GetHeroData(sample::crew[0]); }
  static std::vector<std::string> Listed() {
    std::vector<std::string> names;
    for (const auto* row : FindShown("scrollView")->GetAllBelow<EquipBagItem>())
      names.push_back(row->node.FindDeep("itemName")->Get<Text>()->GetText());
    return names;
  }
};

TEST_F(EquipmentTab, FillsAndEmptiesAllSlotsAtOnce) {
  KeepPicture("equipment_tab");
  EXPECT_TRUE(FindShown("oneKeyEquip"));
  Tap("oneKeyEquip");
  EXPECT_FALSE(Hero()->IsHaveEmptyEquip());
  // With no slot empty, the button to fill them goes away.
  EXPECT_FALSE(FindShown("oneKeyEquip"));
  Tap("oneKeyUnEquip");
  EXPECT_TRUE(Hero()->GetAllEquips().empty());
}

TEST_F(EquipmentTab, ListsWhatCouldBeWornByKindFilterAndOrder) {
  // The first slot takes weapons, so the pearl, being of another kind, must not be listed.
  Press(*FindShown("equippedItems")->Children()[0]);
  Frames(3);
  KeepPicture("equipment_list");
  const auto weapons = Listed();
  EXPECT_THAT(weapons, Not(Contains("Moon pearl")));
  EXPECT_EQ(weapons.front(), "Stormcaller");

  Tap("categoryTitle");
  KeepPicture("equipment_filters");
  const auto choices = FindShown("categoryContent")->GetAllBelow<Toggle>();
  Press(choices[1]->node);  // health
  Frames(2);
  // The ticked filter takes effect with this button.
  Tap("categoryOK");
  EXPECT_THAT(Listed(), testing::ElementsAre("Stormcaller", "Boarding sabre"));
  Tap("uiModelKit");
  EXPECT_FALSE(FindShown("equipBag")) << "a tap beside it closes the list";
}
}
