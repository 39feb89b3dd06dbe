/*
 * Checks that pictures survive being packed as PNG and JPEG and that cut or altered files are
 * refused or still give a consistent picture. All tests start from the same computed gradient,
 * pack it in memory and read it back.
 */
#include "engine/device/Picture.h"

#include <gtest/gtest.h>

namespace {
// Red grows along x and green along y, so swapped axes or rows would show. Alpha runs through 255,
// 254 and 253, so a reader that just fills in full opacity is noticed.
Picture Gradient(int width, int height) {
  Picture picture{width, height, {}};
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      for (int part : {x * 255 / width, y * 255 / height, 128, 255 - x % 3}) picture.pixels.push_back(part);
    }
  }
  return picture;
}
}

TEST(Picture, PngKeepsEveryPixel) {
  const Picture picture = Gradient(37, 21);
  const auto read = ReadPicture(Png(picture));
  ASSERT_TRUE(read) << read.error();
  EXPECT_EQ(read->width, 37);
  EXPECT_EQ(read->height, 21);
  EXPECT_EQ(read->pixels, picture.pixels);
}

TEST(Picture, JpegComesClose) {
  const Picture picture = Gradient(64, 48);
  const auto read = ReadPicture(Jpeg(picture, 90));
  ASSERT_TRUE(read) << read.error();
  ASSERT_EQ(read->pixels.size(), picture.pixels.size());
  for (size_t i = 0; i < read->pixels.size(); ++i) {
    // Every fourth byte is alpha, which JPEG does not store. The other channels may differ by up
    // to 12, as the format is lossy.
    if (i % 4 != 3) ASSERT_NEAR(read->pixels[i], picture.pixels[i], 12) << i;
  }
}

TEST(Picture, RefusesCutFilesWithAReason) {
  for (const std::string& file : {Png(Gradient(20, 20)), Jpeg(Gradient(20, 20), 90)}) {
    // Cuts of 20 bytes or fewer are not tried: a PNG, for one, ends with a closing chunk of 12
    // bytes that holds no pixels.
    for (size_t size = 0; size + 20 < file.size(); ++size) {
      const auto read = ReadPicture(file.substr(0, size));
      ASSERT_FALSE(read) << size;
      EXPECT_NE(read.error(), "");
    }
  }
}

TEST(Picture, ChangedFilesNeverCrash) {
  // The fixed seed makes a failing round repeat in the next run.
  std::mt19937 random(7);
  for (const std::string& file : {Png(Gradient(20, 20)), Jpeg(Gradient(20, 20), 90)}) {
    for (int round = 0; round < (std::getenv("LONG_TESTS") ? 200'000 : 500); ++round) {
      std::string changed = file;
      for (int n = 0; n < 3; ++n) changed[random() % changed.size()] = static_cast<char>(random());
      // Altered bytes may still form a readable picture; then its pixels must fit the size it
      // claims, at 4 bytes each.
      if (const auto read = ReadPicture(changed))
        ASSERT_EQ(read->pixels.size(), size_t{4} * read->width * read->height);
    }
  }
}
