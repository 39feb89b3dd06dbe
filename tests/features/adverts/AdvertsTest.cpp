/*
 * Pushes adverts as the server would and checks which ones the game offers, in which place, and
 * where they lead. AdsDataManager filters them by time, level, kind of picture and show type; the
 * strip on the town page then shows the result. Adverts builds one that passes these filters, and
 * each test spoils or changes single fields of it.
 */
#include "data/player/PlayerData.h"
#include "features/adverts/AdsDataManager.h"
#include "features/adverts/AdsScrollManager.h"
#include "features/player/CaptainTest.h"
#include "framework/config/GameConfig.h"
#include "ui/widgets/Spawn.h"

namespace {
using testing::ElementsAre;
using enum msg::AdvertisementShowTypeEnum;

std::vector<std::string> Pictures(const AdsList& adverts) {
  std::vector<std::string> pictures;
  for (const auto& advert : adverts) pictures.push_back(advert->GetPicUri());
  return pictures;
}

struct Adverts : CaptainTest {
  static AdsDataManager& All() { return AdsDataManager::Instance(); }
  static msg::AdvertisementInfo Advert(std::string name,
                                       msg::AdvertisementShowTypeEnum showType = ADVERTISEMENT_SHOW_TYPE_RESIDENT) {
    // Times are in milliseconds, so the advert runs from a minute ago until a minute from now.
    // Level 40 is just met by the tested player, as 41 is refused below.
    const int64_t now = AdsDataManager::GetNowTime();
    return {.url = "http://127.0.0.1:1/" + name + ".png",
            .startTime = now - 60'000,
            .endTime = now + 60'000,
            .requiredPlayerLevel = 40,
            .showType = showType};
  }
};

TEST_F(Adverts, AreForTheirTimeTheirLevelAndTheirPlace) {
  Me().isActiveMonthCard = true;
  auto late = Advert("late"), early = Advert("early"), grown = Advert("grown"), odd = Advert("odd");
  late.endTime = AdsDataManager::GetNowTime() - 1;
  early.startTime = AdsDataManager::GetNowTime() + 30'000;
  grown.requiredPlayerLevel = 41;
  odd.url = "http://127.0.0.1:1/odd.jpeg";
  Push(msg::SCAdvertisementSyncInfo{
      .infos = {late, early, grown, odd, Advert("fair"), Advert("greeting", ADVERTISEMENT_SHOW_TYPE_LOGIN)}});
  // The game's own picture comes first. Of the pushed ones just "fair" remains: the others have
  // ended, not begun, ask for level 41, have a .jpeg picture or belong to the login.
  EXPECT_THAT(Pictures(All().GetScrollAdsInfo()),
              ElementsAre("UI_icon_zhujiemian_guanggao13", "http://127.0.0.1:1/fair.png"));
  EXPECT_THAT(Pictures(All().GetEnterAdsInfo()), ElementsAre("http://127.0.0.1:1/greeting.png"));
  // The frame takes 31 seconds, enough for "early", which starts after 30, to join the other two.
  Frames(1, 31);
  EXPECT_EQ(All().GetScrollAdsInfo().size(), 3u) << "another one has begun";
  Me().isActiveMonthCard = false;
  EXPECT_EQ(Pictures(All().GetScrollAdsInfo())[0], "UI_icon_zhujiemian_guanggao8");
  GameConfig::AuditTag = 1;
  EXPECT_TRUE(All().GetScrollAdsInfo().empty());
  // AuditTag is static and would empty the adverts of later tests too. The check before it is an
  // EXPECT, so this line is reached even if that fails.
  GameConfig::AuditTag = 0;
}

TEST_F(Adverts, PicturesOfTheWebMakeRoomForThoseOfTheGame) {
  Me().isActiveMonthCard = true;
  Push(msg::SCAdvertisementSyncInfo{.infos = {Advert("fair")}});
  auto* strip = Spawn<AdsScrollManager>("restobundle/Pages/TownPage/AdsScrollManager", PageManager::Instance().node);
  const auto shown = [&] { return strip->node.GetAllBelow<SimpleUrlImage>().size(); };
  EXPECT_EQ(shown(), 1u) << "in the second place";
  Me().isActiveMonthCard = false;
  // The strip is already built, so it has to process the adverts again before the changed month
  // card can show.
  strip->ProcessAdsData();
  EXPECT_EQ(shown(), 1u) << "in the third";
}

TEST_F(Adverts, MayRunForEver) {
  auto advert = Advert("fair");
  advert.endTime = INT64_MAX;
  Push(msg::SCAdvertisementSyncInfo{.infos = {advert}});
  // The largest possible end must not make the text about the advert's time throw. The pushed
  // advert is the last in the list, behind the game's own.
  EXPECT_NO_THROW(All().GetScrollAdsInfo().back()->GetDispalyTxt());
}

TEST_F(Adverts, LeadToTheirPages) {
  auto advert = Advert("fair");
  advert.type = msg::AdvertisementTypeEnum::ADVERTISEMENT_TYPE_ACTIVITY_PAGE;
  advert.pageName = "ShoppingPage";
  advert.pageArgs = "queryGoodIndex=101";
  Push(msg::SCAdvertisementSyncInfo{.infos = {advert}});
  All().GetScrollAdsInfo().back()->CallBack();
  // The page is looked for a few frames after the call, to give it time to open.
  Frames(3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ShoppingPage"));
}
}
