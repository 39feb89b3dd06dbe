/*
 * Takes the roads from the town to the recruit pages and checks what is sent on the way and which
 * pages are open at the end. Go is one such road: it calls the action of a button, waits for a
 * widget of the page to be shown and gives it two more seconds. The first test walks through three
 * pages in a row, closing one before the next. The other two have the server refuse the page's
 * information and expect the page to leave by itself.
 */
#include "features/recruit/RecruitManager.h"
#include "features/recruit/RecruitPage.h"
#include "features/recruit/ur/URRecruitData.h"
#include "features/town/menu/ButtonAction.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "protocol/recruit.h"
#include "render/cameras/CameraTools.h"
#include "ui/pages/PageManager.h"

// The roads from the town.
struct FromTheTown : InGame {
  // The ASSERT in here ends only this method, so callers wrap it in ASSERT_NO_FATAL_FAILURE to
  // stop as well. The page name and texts are gathered only when the wait has failed.
  void Go(const char* button, std::string_view arrived) {
    ButtonAction().CallAction(button);
    ASSERT_TRUE(Until([=] { return FindShown(arrived); }, 20))
        << button << PageManager::Instance().CurrentPage()->Name() << testing::PrintToString(Texts());
    Advance(2);
  }
};

TEST_F(FromTheTown, ThePoolsOfTheTavernTheFilmsAndTheLegendAreOpen) {
  ASSERT_NO_FATAL_FAILURE(Go("Recruit", "RecruitPage/onceBtn"));
  Press("RecruitPage/closeBtn");
  Advance(2);

  ASSERT_NO_FATAL_FAILURE(Go("VideoRecruitBtn", "VideoRecruitPage/onceCard"));
  KeepPicture("film_crew");
  Press("VideoRecruitPage/changeHero");
  Advance(1.5);
  ASSERT_TRUE(game.Last<msg::CSChangeSelectedHeroId>());
  EXPECT_EQ(game.Last<msg::CSChangeSelectedHeroId>()->heroId, 114003);
  Press("VideoRecruitPage/changeGroupButtonRight");
  Advance(2);
  Press("VideoRecruitPage/onceCard");
  ASSERT_TRUE(Until([] { return FindShown("RecruitResultPage/sureBtn"); }, 20));
  EXPECT_EQ(game.Last<msg::CSDoRecruit>()->specialRecruitGuid, 1002);
  Press("RecruitResultPage/sureBtn");
  Advance(1);
  Press("VideoRecruitPage/close");
  Advance(2);
  EXPECT_TRUE(CameraTools::Instance().GetCurrentCameraObj()->Active()) << "the town is seen again";

  ASSERT_NO_FATAL_FAILURE(Go("URRecruitBtn", "URRecruitPanelGO/tenBtn"));
  Press("URRecruitPanelGO/tenBtn");  // the thirtieth summons brings the legend
  ASSERT_TRUE(Until([] { return FindShown("HeroShowPanelGO"); }, 30));
  KeepPicture("legend");
  // The reward page has to wait its turn: it is not open while the hero is shown, and opens once
  // the hero has been pressed away.
  EXPECT_FALSE(PageManager::Instance().IsOpen("ActivityGetPage"));
  Press("HeroShowPanelGO");
  Advance(1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ActivityGetPage"));
  EXPECT_FLOAT_EQ(URRecruitData::Instance().CurrentRewardProgress().progress, 1)
      << "ten were enough for the first reward";
}

TEST_F(FromTheTown, TheTavernClosesWhereItIsRefusedItsPools) {
  // An empty optional leaves a request to the server's usual answer, so only the one for the
  // recruit information is refused.
  game.instead = [](const Message& request) {
    return request.As<msg::CSGetRecruitInfo>() ? std::optional(GameServer::Refuse(request, "Not now.")) : std::nullopt;
  };
  OpenPage("RecruitPage");
  // The page has to be open first. Without this check, one that never opened would pass the wait
  // for its closing.
  EXPECT_TRUE(PageManager::Instance().IsOpen("RecruitPage"));
  EXPECT_TRUE(Until([] { return !PageManager::Instance().IsOpen("RecruitPage"); }, 5));
}

TEST_F(FromTheTown, ThePageOfLegendsClosesWhereTheServerRefusesIt) {
  game.instead = [](const Message& request) {
    return request.As<msg::CSGetURRecruitInfo>() ? std::optional(GameServer::Refuse(request, "Not now."))
                                                 : std::nullopt;
  };
  ButtonAction().CallAction("URRecruitBtn");
  EXPECT_TRUE(Until([] { return PageManager::Instance().IsOpen("URRecruit/URRecruitPage"); }, 5));
  EXPECT_TRUE(Until([] { return PageManager::Instance().IsOpen("TownPage"); }, 5));
}
