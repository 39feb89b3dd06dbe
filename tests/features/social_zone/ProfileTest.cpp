/*
 * Edits the player's own zone through its page and checks that texts, choices and the picture are
 * still there when the page is opened again. The phone's picture picker is played by the given
 * channel, whose answer starts an upload to the store. Uploads and downloads take no fixed number
 * of frames, so pictures and their notices are awaited by condition.
 */
#include "data/player/PlayerData.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Picture.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Toggle.h"
#include "features/social_zone/ZoneInTown.h"
#include "kit/game/GivenChannel.h"

namespace {
struct OwnProfile : ZoneInTown {
  static InputField& Introduction() { return *FindShown("signInputField")->Get<InputField>(); }
  // Goes through a whole edit from focus to end, then waits for the requests it causes.
  void Introduce(const std::string& words) {
    Introduction().Focus();
    Introduction().SetText(words);
    Introduction().EndEditing();
    Settle();
  }
};

TEST_F(OwnProfile, IsEditedAndKept) {
  Visit(Me().playerId);
  Introduce("Sails <b>only</b> at night");
  Tap("locationButton");
  Fill("locationInput", "A long way off");
  EXPECT_EQ(FindShown("locationInput")->Get<InputField>()->GetText(), "A long wa") << "there is room for nine letters";
  Tap("SocialZoneLocationPage/confirmButton");
  EXPECT_EQ(TextOf("locationText"), "A long wa");

  Tap("settingButton");
  FindShown("choices/1")->Get<Toggle>()->SetOn(true);
  Tap("doneButton");
  // The settings are closed and opened again, so the toggles show what was kept and not what was
  // just pressed.
  Tap("settingButton");
  EXPECT_TRUE(FindShown("choices/1")->Get<Toggle>()->On());
  EXPECT_FALSE(FindShown("choices/4")->Get<Toggle>()->On());
  Tap("doneButton");

  Visit(Me().playerId);
  // Only the opening bracket of a tag is replaced, which is enough for the text not to be taken as
  // markup.
  EXPECT_EQ(Introduction().GetText(), "Sails ‹b>only‹/b> at night");
  EXPECT_EQ(TextOf("locationText"), "A long wa");
}

TEST_F(OwnProfile, ShowsAPictureOfThePlayersOwn) {
  const std::string photo = ThePaths().persistent + "/photo.png";
  ASSERT_TRUE(WriteFile(photo, Png({90, 60, std::vector<uint8_t>(90 * 60 * 4, 180)})));
  auto& channel = GivenChannel();
  Visit(Me().playerId);
  // The picker's answer counts only after the change button was pressed. Here that step is left
  // out and the answer must be ignored; below, the very same answer is accepted.
  Tap("headSelectButton");
  channel.Answer("PhotoPickCallback", R"({"code":"0","photoPath":")" + photo + "\"}");
  Settle();
  EXPECT_FALSE(FindShown("headCustomImage")) << "nobody asked for it";

  Tap("headChangeButton");
  Tap("headSelectButton");
  channel.Answer("PhotoPickCallback", R"({"code":"0","photoPath":")" + photo + "\"}");
  // The node alone proves nothing, as it can be there before its texture has arrived.
  const auto isShown = [] {
    const Node* picture = FindShown("headCustomImage");
    return picture && picture->Get<RawImage>()->Texture();
  };
  EXPECT_TRUE(WaitUntil(*this, isShown));
  Visit(Me().playerId);
  EXPECT_TRUE(WaitUntil(*this, isShown)) << "from the store";
}

TEST_F(OwnProfile, KeepsItsPictureWhereTheStoreRefusesTheNextOne) {
  const std::string photo = ThePaths().persistent + "/photo.png";
  ASSERT_TRUE(WriteFile(photo, Png({90, 60, std::vector<uint8_t>(90 * 60 * 4, 180)})));
  auto& channel = GivenChannel();
  ZoneServer& service = *game.Shared<LocalZone>().server;
  zone.socialServerUrl = service.Address();
  Visit(Me().playerId);
  // The upload address carries a signature which the store refuses, so the failure comes from the
  // store and not from the zone.
  service.Tell("/user/preUploadHeadImage", fmt::format(R"({{"result":{{"status":true}},"data":"{}?sign=wrong"}})",
                                                       service.Pictures().AddressOf("head")));
  Tap("headChangeButton");
  Tap("headSelectButton");
  channel.Answer("PhotoPickCallback", R"({"code":"0","photoPath":")" + photo + "\"}");
  EXPECT_TRUE(WaitUntil(*this, [this] { return Shows("Your picture did not arrive, please try again"); }));
  // A refused upload must not be reported as done, or the zone would point to a picture that never
  // arrived.
  EXPECT_EQ(std::ranges::count(service.Requests(), "/user/doneUploadHeadImage", &ZoneServer::Asked::path), 0);
}
}
