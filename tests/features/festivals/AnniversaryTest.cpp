/*
 * Plays the anniversary's chapter map: its stages are fought, swept and reset, stamina is bought
 * and a bonus chosen. The fixture sets the open chapter before it opens the page, and every test
 * starts from there. Tests press buttons and then look at the last request of a kind that the
 * server received.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "features/festivals/anniversary/YearActivityNetManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Things.h"
#include "protocol/year_activity.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::HasSubstr;
using testing::Not;
using State = msg::YeatStageState;

struct Anniversary : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    AnniversaryData().openChapterId = 1;
    OpenPage("AnniversaryPage");
    Advance(0.5);
  }
  void Stage(int index) { TapThe(index, "m_button"); }  // opens its panel
};

TEST_F(Anniversary, TheShipSailsToTheNextStageBeforeItsFight) {
  Stage(2);
  Tap("fight_button");
  // The request is held back until the ship has arrived, so none may exist right after the press.
  // Stages are counted from 0 here, so index 2 is the one with id 103.
  EXPECT_FALSE(server.Last<msg::CSYearNorMalFight>()) << "it is still on its way";
  Advance(1.5);
  ASSERT_TRUE(server.Last<msg::CSYearNorMalFight>());
  EXPECT_EQ(server.Last<msg::CSYearNorMalFight>()->id, 103);
}

TEST_F(Anniversary, AStageThatIsClearedIsSweptAndThenReset) {
  // Two sweeps use up the stage, and each of them needs its panel opened anew. After that the
  // panel offers a reset instead, which brings the sweep button back.
  for (int sweeps = 2; sweeps > 0; --sweeps) {
    Stage(0);
    Tap("saodang_button", 4);
  }
  Stage(0);
  EXPECT_FALSE(FindShown("saodang_button"));
  Tap("chongzhi_button");
  Tap("BtnOK", 1);
  EXPECT_TRUE(server.Last<msg::CSYearResetStage>());
  Stage(0);
  EXPECT_TRUE(FindShown("saodang_button"));
}

TEST_F(Anniversary, StaminaIsForSaleAFewTimesADay) {
  for (int bought = 1; bought <= 3; ++bought) {
    Tap("addTili_Button");
    Tap("BtnOK", 1);
  }
  // Three purchases went through above. Forgetting them makes sure that the check below sees only
  // the fourth press, which must not even ask for a confirmation.
  server.Forget();
  Tap("addTili_Button");
  EXPECT_FALSE(FindShown("BtnOK"));
  EXPECT_FALSE(server.Last<msg::CSYearBuyAct>());
}

TEST_F(Anniversary, AFriendlyIslandGivesTheChosenBonus) {
  msg::SCYearGetChapterInfo chapter;
  // The pushed chapter holds a single stage, so index 0 is sure to be the friendly island. Of its
  // two bonuses the second cell is tapped, and the request must carry that bonus's id, 8, not the
  // cell's index.
  chapter.stageInfo = {msg::StageInfo{
      .id = 104,
      .stage = 1,
      .type = msg::YearStageType::BUFF,
      .state = State::ACTIVE,
      .buffList = {msg::YearBuff{7, "sword", "Attack", "1%"}, msg::YearBuff{8, "heart", "Health", "2%"}}}};
  server.Push(chapter);
  Advance(0.3);
  Stage(0);
  Tap("fight_button", 2);
  ASSERT_TRUE(PageManager::Instance().IsOpen("AnniversaryProPage"));
  TapThe(1, "cells(Clone)");
  Tap("confirm_button");
  ASSERT_TRUE(server.Last<msg::CSYearChooseBuff>());
  EXPECT_EQ(server.Last<msg::CSYearChooseBuff>()->buffId, 8);
}
}
