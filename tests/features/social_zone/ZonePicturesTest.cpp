/*
 * Follows the zone's pictures both ways: loaded through the shared loader, which keeps them in
 * memory and on the device, and cut, scaled and sent to a store. Ask registers every request under
 * the same owner and collects the answers in the order they arrive. A failure is answered too,
 * with an empty picture, so WaitFor can simply count.
 */
#include "features/social_zone/ZoneTest.h"

#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "features/social_zone/pictures/ImageTool.h"
#include "features/social_zone/pictures/UrlTextureLoader.h"

namespace {
std::string Painted(int width, int height) {
  // Four bytes for each pixel; the size_t widens the product before it is multiplied.
  return Png({width, height, std::vector<uint8_t>(size_t{4} * width * height, 200)});
}

struct ZonePictures : Play {
  UploadServer store;
  UrlTextureLoader& loader = UrlTextureLoader::Instance();
  std::vector<ImageTool::Picture> shown;

  void Ask(const std::string& url) {
    loader.LoadTexture(url, &loader, [this](const ImageTool::Picture& picture) { shown.push_back(picture); });
  }
  bool WaitFor(size_t count) {
    return WaitUntil(*this, [&] { return shown.size() >= count; });
  }
};
}

TEST_F(ZonePictures, AreSharedAndStayOnTheDevice) {
  int painted = 0;
  store.paint = [&](const std::string&) { return ++painted, Painted(30, 20); };
  const std::string url = store.AddressOf("sea") + "!icon";
  Ask(url);
  Ask(url);
  ASSERT_TRUE(WaitFor(2));
  ASSERT_TRUE(shown[0]);
  EXPECT_EQ(shown[0]->width, 30);
  EXPECT_EQ(shown[0], shown[1]);
  const std::weak_ptr<const Texture> held = shown[0];
  // The test gives up its own references, so only the loader can keep the texture alive. It was
  // asked for twice, and therefore has to be unloaded twice, although url and owner are the same.
  shown.clear();
  loader.UnloadTexture(url, &loader);
  Frames(2);
  EXPECT_FALSE(held.expired()) << "somebody holds it still";
  loader.UnloadTexture(url, &loader);
  Frames(2);
  EXPECT_TRUE(held.expired());

  // From here on the store gives only rubbish, so a picture can come from nowhere but the device.
  store.paint = [](const std::string&) { return "broken"; };
  Ask(url);
  ASSERT_TRUE(WaitFor(1));
  EXPECT_TRUE(shown[0]) << "it came from the cache";
}

// Strangers write the addresses: nothing of this device is shown, and nobody waits for ever.
TEST_F(ZonePictures, ThatCannotBeAreToldAsNone) {
  // A real picture lies at this path, so the two local addresses are refused for being local and
  // not because the file is absent.
  const std::string secret = ThePaths().persistent + "/secret.png";
  ASSERT_TRUE(WriteFile(secret, Painted(4, 4)));
  store.paint = [](const std::string& name) {
    // The huge one is a proper picture, refused for its width alone; any other name gets an empty
    // answer.
    return name == "text" ? "no picture" : name == "huge" ? Painted(5000, 2) : "";
  };
  const std::string addresses[] = {
      secret, "file://" + secret, store.AddressOf("missing"), store.AddressOf("text"), store.AddressOf("huge"), ""};
  for (const std::string& url : addresses) Ask(url);
  ASSERT_TRUE(WaitFor(std::size(addresses)));
  for (const auto& picture : shown) EXPECT_FALSE(picture);
}

TEST_F(ZonePictures, AreCutToTheZonesSizes) {
  constexpr struct {
    float width, height, toWidth, toHeight;
  } cases[] = {{1600, 900, 800, 450}, {1000, 1000, 600, 600}, {900, 1600, 337.5f, 600}, {640, 480, 640, 480}};
  for (const auto& each : cases)
    EXPECT_EQ(ImageTool::GetMoodPicSize(each.width, each.height), (Vec2{each.toWidth, each.toHeight}));
  Surface wide(300, 200, {10, 20, 30, 255});
  // Cutting 300 to 200 takes 50 columns from each side, so this pixel ends up at 0, 0. There its
  // colour stays and it becomes opaque.
  wide.At(50, 0) = {128, 64, 0, 128};  // half of (255, 128, 0)
  const Surface square = ImageTool::ClipTextureCenter(wide);
  EXPECT_EQ(square.width, 200);
  EXPECT_EQ(square.At(0, 0), (Color32{128, 64, 0, 255}));
  EXPECT_EQ(ImageTool::Resized(square, 50, 50).At(25, 25), (Color32{10, 20, 30, 255}));
}

TEST_F(ZonePictures, GoToTheStoreOneAfterAnother) {
  Surface picture(160, 160);
  // The pattern is noisy so that it compresses badly and the file exceeds the 8192 bytes checked
  // below.
  for (int i = 0; i < 160 * 160; ++i)
    picture.At(i % 160, i / 160) = {uint8_t(i * i >> 3), uint8_t(i * 31), uint8_t(i * i), 255};
  const auto refused = ImageTool::UploadImage::Of(store.AddressOf("b") + "?sign=wrong", picture);
  EXPECT_EQ(refused.sign, "wrong");
  int ends = 0;
  // The refused and the impossible upload stand between two good ones, so "c" arrives only if the
  // queue goes on after failures.
  ImageTool::PutImagesToCOS(
      {ImageTool::UploadImage::Of(store.PlaceFor("a"), picture), refused,
       ImageTool::UploadImage::Of("nowhere", picture), ImageTool::UploadImage::Of(store.PlaceFor("c"), picture)},
      [&] { ++ends; });
  ExpectError("'nowhere' is no web address");
  ASSERT_TRUE(WaitUntil(*this, [&] { return ends > 0; }));
  // A few more frames give a second call of the end a chance to show itself.
  Frames(3);
  EXPECT_EQ(ends, 1);
  const auto files = store.Files();
  EXPECT_EQ(files.size(), 2u);
  EXPECT_GT(files.at("c").size(), 8192u) << "more than a form may hold";
  EXPECT_TRUE(ReadPicture(files.at("c")));
}
