/*
 * Checks which addresses the desktop agrees to open and how a part of the screen is cut out of a
 * capture. Neither needs a window: opened addresses are kept in a list, and the drawing of the
 * screen is replaced by a function that returns known bytes.
 */
#include "engine/device/Desktop.h"

#include "engine/device/Captures.h"
#include "engine/device/Screen.h"
#include "kit/Play.h"

namespace {
struct DesktopTest : Play {};
}

TEST_F(DesktopTest, OpensOnlyWebAddresses) {
  for (const char* address : {"file:///etc/passwd", "javascript:x", "https://", "-x", "", "https://a b", "httpx://a"}) {
    EXPECT_FALSE(TheDesktop().Open(address));
  }
  EXPECT_FALSE(TheDesktop().Open("HTTPS://example.org/?a=1&b=$(x)")) << "there is no window, so nothing was shown";
  // The list holds this address alone, so the refused ones were not recorded. The scheme is
  // matched in either case, and the address is kept unchanged.
  EXPECT_EQ(TheDesktop().Opened(), std::vector<std::string>{"HTTPS://example.org/?a=1&b=$(x)"});
}

TEST_F(DesktopTest, CapturesAPartOfTheScreen) {
  TheScreen().width = 3;
  TheScreen().height = 2;
  TheCaptures().drawScreen = [] {
    Picture picture{3, 2, {}};
    // Each byte holds its own index, so the result shows which bytes were copied.
    for (uint8_t i = 0; i < 24; ++i) picture.pixels.push_back(i);
    return picture;
  };
  EXPECT_EQ(CaptureScreen().pixels.size(), 24u);
  // Rows are stored from the top but areas count from the bottom, so row 0 is bytes 12 to 23.
  // Skipping one pixel of 4 bytes leaves 16 to 23, and the width of 9 is clipped to 2.
  const Picture corner = CaptureScreen(Area{1, 0, 9, 1});  // the lower row without its first pixel
  EXPECT_EQ(corner.width, 2);
  EXPECT_EQ(corner.height, 1);
  EXPECT_EQ(corner.pixels, (std::vector<uint8_t>{16, 17, 18, 19, 20, 21, 22, 23}));
  EXPECT_EQ(TheCaptures().taken.size(), 2u);
}
