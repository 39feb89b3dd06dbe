/*
 * Plays the player's own page: the break to a next level, flags, gift codes and languages. A test
 * that changes a table row or a constant while the page is open triggers ON_PlayerLevelUp
 * afterwards, which makes the page read them again.
 */
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "features/player/CaptainTest.h"
#include "features/player/identity/PlayerInfoFlagSubPage.h"
#include "framework/config/GameConfig.h"
#include "kit/GivenRows.h"
#include "protocol/hero.h"
#include "protocol/login.h"
#include "tables/TableConfig.h"
#include "tables/TablePlayerLevelExp.h"

namespace {
using testing::Contains;
using testing::HasSubstr;
using testing::IsSupersetOf;

struct PlayerInfo : CaptainTest {};
}

TEST_F(PlayerInfo, ABreakNeedsTheExperienceAndTheHeroesAndLeadsToTheNextLevel) {
  Open("PlayerInfoPageNew");
  KeepPicture("captain");
  EXPECT_EQ(TextOf("ExpNum"), "<color=#422000FF>3000</color>/2600");

  tablePlayerLevelExpDao.GetById(40)->needHeroNum = 99;
  EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  // The experience is still enough, yet its colour changes: it tells whether the break as a whole
  // is possible, heroes included.
  EXPECT_EQ(TextOf("ExpNum"), "<color=#B62F00FF>3000</color>/2600");
  EXPECT_FALSE(FindShown("BreakBtn")->Get<Button>()->TakesInput());
  EXPECT_THAT(TextOf("BreakNeeds"), HasSubstr("99"));

  tablePlayerLevelExpDao.GetById(40)->needHeroNum = 5;
  EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  Tap("BreakBtn");
  // The break uses up its price: of 3000 points 2600 go and 400 stay, as the last check shows.
  EXPECT_EQ(Me().level, 41);
  EXPECT_EQ(TextOf("PlayerLv"), "41");
  EXPECT_FALSE(FindShown("BreakBtn")->Get<Button>()->TakesInput()) << "the next one has to be earned";

  // The player is at 41 already, so this makes the present level the last.
  Given(TableConfig::playerMaxLevel, 41);
  EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  EXPECT_TRUE(FindShown("TopLevel"));
  EXPECT_EQ(TextOf("ExpNum"), "<color=#B62F00FF>400</color>/2600");
}

TEST_F(PlayerInfo, AFlagIsChosenAndShownAtOnce) {
  Open("PlayerInfoPageNew");
  Tap("flagBtn");
  KeepPicture("flags");
  Tap("okBtn");
  EXPECT_EQ(server.Last<msg::CSChangeFlag>()->flagId, Me().FlagID) << "the present one is chosen";

  Tap("flagBtn");
  // The second cell stands for flag 2. The choice is sent only with okBtn, which also closes the
  // flags.
  Press(*FindShown("PlayerInfoPageNew")->GetAllBelow<FlagCell>().at(1));
  Tap("okBtn");
  EXPECT_EQ(Me().FlagID, 2);
  EXPECT_FALSE(FindShown("okBtn"));
}

TEST_F(PlayerInfo, AGiftCodeHasOnlyLettersAndDigits) {
  Open("PlayerInfoPageNew");
  Tap("redeemCodeBtn");
  Tap("okBtn");
  EXPECT_FALSE(server.Last<msg::CSRewardCode>());
  Write("InputField", "AH-O Y");
  KeepPicture("gift_code");
  // Too long by its letters alone. Like the empty code it leaves a tip and sends nothing.
  Write("InputField", std::string(19, 'a'));
  Tap("okBtn");
  EXPECT_FALSE(server.Last<msg::CSRewardCode>());
  EXPECT_THAT(Tips(), IsSupersetOf({"Please enter a code", "No code is that long"}));
  Write("InputField", "AH-O Y");
  Tap("okBtn");
  // Dash and blank are dropped from the code, which is then sent instead of being refused.
  EXPECT_EQ(server.Last<msg::CSRewardCode>()->code, "AHOY");
  EXPECT_FALSE(FindShown("InputField"));
  ClosePage("GetPage");
  Frames(3);
  Tap("redeemCodeBtn");
  EXPECT_EQ(FindShown("InputField")->Get<InputField>()->GetText(), "");
}

TEST_F(PlayerInfo, ReviewersSeeNoGiftCodes) {
  GameConfig::AuditTag = 1;
  Open("PlayerInfoPageNew");
  // The page has read the tag while opening. It is global, so it is put back at once for the tests
  // that follow.
  GameConfig::AuditTag = 0;
  EXPECT_FALSE(FindShown("redeemCodeBtn"));
  EXPECT_TRUE(FindShown("titleBtn"));
}

TEST_F(PlayerInfo, LanguagesAreMadeOnce) {
  Open("PlayerInfoPageNew");
  Tap("languageBtn");
  KeepPicture("languages");
  Tap("closeBtn");
  Tap("languageBtn");
  // The list must not be filled a second time when it opens again.
  EXPECT_EQ(std::ranges::count(Texts(), "Bahasa Indonesia"), 1);
}
