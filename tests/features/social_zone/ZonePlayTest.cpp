/*
 * Plays the social zone through its pages against a local zone server: a mood with a picture is
 * published, liked and commented, and then the zone is opened anew to see what was kept. A second
 * test opens the picture viewer by itself, with a gap in its list. Settle and WaitUntil let the
 * web answer in real time between a press and what is expected of it.
 */
#include "features/social_zone/ZoneInTown.h"

#include "data/player/PlayerData.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Picture.h"
#include "features/social_zone/writing/SocialZoneLookImagePage.h"
#include "kit/game/GivenChannel.h"
#include "ui/pages/QXPage.h"

TEST_F(ZoneInTown, AMoodWithAPictureIsWrittenLikedAndCommented) {
  const std::string photo = ThePaths().persistent + "/photo.png";
  ASSERT_TRUE(WriteFile(photo, Png({90, 60, std::vector<uint8_t>(90 * 60 * 4, 180)})));
  auto& channel = GivenChannel();
  ZoneServer& service = *game.Shared<LocalZone>().server;
  zone.socialServerUrl = service.Address();

  zone.OpenTessaly(sample::Other(3).playerId);  // as the card of that player does
  Settle();
  EXPECT_TRUE(Shows("A gull has moved into my hat"));
  Tap("SocialZonePage/topMyZoneButton");
  Frames(4);
  Settle();
  EXPECT_TRUE(Shows("Two suns this evening"));

  Tap("topPublishMoodButton");
  Fill("moodInput", "Land ahoy!");
  Press("addImageButton");
  channel.Answer("PhotoPickCallback", R"({"code":"0","photoPath":")" + photo + "\"}");
  ASSERT_TRUE(WaitUntil(*this, [] { return FindShown("uploadImages/0"); }));

  // The upload address handed out here carries a wrong sign, so the picture cannot arrive and the
  // page has to say so.
  service.Tell("/blog/preSendImage", fmt::format(R"({{"result":{{"status":true}},"data":["{}?sign=wrong"]}})",
                                                 service.Pictures().AddressOf("mood")));
  Press("publishBtn");
  EXPECT_TRUE(WaitUntil(*this, [this] { return Shows("Your picture did not arrive, please try again"); }));
  service.Tell("/blog/preSendImage", "");
  // Nothing is filled in again: the page must have kept both the text and the picture after the
  // failure.
  Press("publishBtn");
  ASSERT_TRUE(WaitUntil(*this, [] { return !PageManager::Instance().IsOpen("SocialZonePublishMoodPage"); }));
  Settle();
  EXPECT_TRUE(Shows("Land ahoy!"));

  Tap("likeButton");
  EXPECT_EQ(FindShown("likeCountText")->Get<Text>()->GetText(), "1");
  Tap("commentButton");
  Fill("commentInput/inputField", "At last.");
  Tap("sendButton");
  EXPECT_EQ(FindShown("commentCountText")->Get<Text>()->GetText(), "1");

  // The zone has kept it all.
  zone.OpenTessaly(Me().playerId);
  Frames(4);
  Settle();
  EXPECT_TRUE(Shows("At last."));
  EXPECT_EQ(FindShown("likeCountText")->Get<Text>()->GetText(), "1");
  EXPECT_TRUE(FindShown("urlImages/0"));
}

TEST_F(ZoneTest, ThePictureThatWasPressedIsShownWhereAnotherIsMissing) {
  auto param = SocialZoneLookImagePage::Sample();
  // The null goes in front, so the pressed picture moves to index 1. Nothing before it can be
  // shown, hence no left button although the index is not 0.
  param.textures.insert(param.textures.begin(), nullptr);
  param.index = 1;
  OpenPage<SocialZoneLookImagePage>(param);
  Frames(2);
  EXPECT_FALSE(FindShown("leftButton"));
  EXPECT_TRUE(FindShown("rightButton"));
}
