/*
 * Presses town buttons by name and checks where they lead, when they are shown and what holds them
 * back. ButtonAction turns a name into an open page or a tip. Locks are made by raising a
 * condition in the switch table, and activities are opened by pushing key values as the server
 * would. Whether a button is shown has to follow both, so the same button is asked again after
 * each change.
 */
#include <gmock/gmock.h>

#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "data/union/UnionData.h"
#include "features/festivals/Activity3DUIPageParam.h"
#include "features/friends/FriendPageParam.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "features/town/menu/ButtonAction.h"
#include "features/town/menu/ExtractButtonGroup.h"
#include "features/union_fight/SeaFightSign.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/hero.h"
#include "protocol/system.h"
#include "tables/TableActivityEntrance.h"
#include "tables/TableSwitchCondition.h"
#include "ui/pages/QXPage.h"

namespace {
using testing::Contains;
using testing::Not;

struct Opened : QXPage {
  using QXPage::Param;
};
// Pages that stand for those of features.
const PageClass<Opened> stands[] = {{"PokedexPage", PopUp}};

struct TownButtonsTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  // What a press shows: the page that it opens.
  static std::string Press(std::string_view name) {
    // An empty result means that no page came up. All pages are closed before returning, so that
    // the next press is not credited with a page left by this one.
    ButtonAction().CallAction(name);
    const Page* page = PageManager::Instance().CurrentPage();
    const std::string opened = page ? page->Name() : "";
    PageManager::Instance().ForceCloseAllUI();
    return opened;
  }
  static bool IsShown(std::string_view name) {
    for (const TownButton* button : TownButton::Of(TownPlace::Events)) {
      if (button->name == name) return button->IsShown();
    }
    // A misspelt name fails the test here; the false below would otherwise pass as a hidden
    // button.
    ADD_FAILURE() << "no button " << name;
    return false;
  }
  void Open(int activity, const char* value = "1") {
    Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{activity, value}}});
  }
};

TEST_F(TownButtonsTest, LeadToPagesTellWhyTheyAreLockedOrDoNothing) {
  EXPECT_EQ(Press("Pokedex"), "PokedexPage");
  EXPECT_EQ(Press("nothing of the kind"), "");
  tableSwitchConditionDao.GetById("Achievement")->conditionParam = "99";
  EXPECT_EQ(Press("Achievement"), "");
  Frames(1);
  EXPECT_THAT(Texts(), Contains(testing::HasSubstr("99")));
  // The "Copy" button hangs on the row "Raid". The number is 98 and not 99 again, so that the tip
  // of the press before cannot satisfy the check.
  tableSwitchConditionDao.GetById("Raid")->conditionParam = "98";
  EXPECT_EQ(Press("Copy"), "");
  Frames(1);
  EXPECT_THAT(Texts(), Contains(testing::HasSubstr("98")));
  EXPECT_EQ(Press("SeaAreaBattleBtn"), "");
  Frames(1);
  EXPECT_THAT(Texts(), Contains("Comming Soon!"));
}

TEST_F(TownButtonsTest, FriendsOpenWhereSomethingIsNew) {
  const auto tab = [] {
    ButtonAction().CallAction("Social");
    const auto type = PageManager::Instance().CurrentPage()->Params().GetOr(FriendPageParam{}).friendPageType;
    PageManager::Instance().ForceCloseAllUI();
    return type;
  };
  // Mail is cleared first because it outranks the others. The points then add up: group messages
  // alone lead to the group chat, a friend's message beats them, and new mail beats both.
  ShowRedPoint(msg::RedPointType::NEW_MAIL, false);
  ShowRedPoint(msg::RedPointType::GROUP_MESSAGE, true);
  EXPECT_EQ(tab(), FriendPageType::GroupChat);
  ShowRedPoint(msg::RedPointType::FRIENT_MESSAGE, true);
  EXPECT_EQ(tab(), FriendPageType::Friend);
  ShowRedPoint(msg::RedPointType::NEW_MAIL, true);
  EXPECT_EQ(tab(), FriendPageType::Email);
}

TEST_F(TownButtonsTest, ALessonsWishForAnActivityIsFulfilledOnce) {
  // The wish lives in static fields. The press has to take it up and reset the flag, or each later
  // press would jump to the same activity.
  ExtractButtonGroup::JumpToGuide = true;
  ExtractButtonGroup::JumpToGuideType = static_cast<int>(Activity3DType::RemaindTask);
  ExtractButtonGroup::JumpToGuideIndex = 5;
  ButtonAction().CallAction("Activity");
  EXPECT_EQ(PageManager::Instance().CurrentPage()->Param<Activity3DUIPageParam>().type, Activity3DType::RemaindTask);
  EXPECT_FALSE(ExtractButtonGroup::JumpToGuide);
}

TEST_F(TownButtonsTest, ActivitiesComeAndGoOrMoveBehindTheirEntrance) {
  EXPECT_TRUE(IsShown("Activity"));
  tableSwitchConditionDao.GetById("Activity")->conditionParam = "99";
  EXPECT_FALSE(IsShown("Activity"));
  EXPECT_FALSE(IsShown("DefenseFightBtn"));
  Open(msg::KeyValueEnum::DFight);
  EXPECT_TRUE(IsShown("DefenseFightBtn"));
  // The row in the entrance table does not hide the button by itself: while the entrance is locked
  // at 99 the button stays, and it moves away once the entrance opens at 1.
  GivenRows(tableActivityEntranceDao, {{.typeId = 10093}});
  tableSwitchConditionDao.GetById("ActivityEntrance")->conditionParam = "99";
  EXPECT_TRUE(IsShown("DefenseFightBtn"));
  tableSwitchConditionDao.GetById("ActivityEntrance")->conditionParam = "1";
  EXPECT_FALSE(IsShown("DefenseFightBtn"));
}

TEST_F(TownButtonsTest, OnlyLeadersSeeThatTheirUnionMayApplyForTheSeaFight) {
  auto& identity = Data<UnionData>().identity;
  identity = msg::UnionPlayerType::UNION_MEMBER;
  Open(msg::KeyValueEnum::USFActivityStageFlag, "UnionApply");
  EXPECT_FALSE(SeaFightSign::IsShown());
  // Nothing is pushed between these two checks; the rank alone changes, so the sign has to read it
  // at each call.
  identity = msg::UnionPlayerType::UNION_VICEPRESIDENT;
  EXPECT_TRUE(SeaFightSign::IsShown());
  Open(msg::KeyValueEnum::USFActivityStageFlag, "Ready");
  EXPECT_TRUE(SeaFightSign::IsShown());
}
}
