/*
 * Opens a window and follows SDL's events into the engine: Push queues an event, and the next
 * frame hands it to the input or ends the engine. Each test first asserts that the window opened,
 * and the destructor closes the display again.
 */
#include "engine/drawing/Window.h"

#include <SDL.h>

#include "base/The.h"
#include "engine/device/Screen.h"
#include "engine/gpu/Gpu.h"
#include "engine/input/Input.h"
#include "engine/layout/Canvas.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

// SDL's offscreen driver stands in for a display.
struct WindowTest : Play {
  WindowTest() {
    // SDL reads the hint when its video starts, so it has to be set before Open.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    opened = Display::Open(Display::Kind::Window, "test");
  }
  ~WindowTest() override { (void)Display::Open(Display::Kind::None); }

  static void Push(SDL_Event event) { SDL_PushEvent(&event); }
  Result<> opened;
};

TEST_F(WindowTest, HandsWhatThePlayerDoesToTheInput) {
  ASSERT_TRUE(opened) << opened.error();
  SDL_Event event{.motion = {}};
  event.type = SDL_MOUSEBUTTONDOWN;
  event.button.button = SDL_BUTTON_LEFT;
  event.button.x = 10, event.button.y = 20;
  Push(event);
  event = {.key = {}};
  event.type = SDL_KEYDOWN;
  event.key.keysym.sym = SDLK_b;
  Push(event);
  Frames(1);
  Input& input = The<Input>();
  // SDL counts y from the top, Input from the bottom: 720 - 20 = 700.
  EXPECT_EQ(input.Pointer(), Vec2(10, 700));
  EXPECT_TRUE(input.Held());
  EXPECT_TRUE(input.IsDown(static_cast<Key>(static_cast<int>(Key::Letter) + 1)));

  for (const SDL_FingerID finger : {77, 78}) {
    event = {.tfinger = {}};
    event.type = SDL_FINGERDOWN;
    event.tfinger.fingerId = finger;
    event.tfinger.x = 0.5f;
    Push(event);
  }
  Frames(1);
  ASSERT_EQ(input.Touches().size(), 2u);
  // SDL's finger 78 is touch 1, the second one down. Its place comes as a fraction: 0.5 of 1280 is
  // 640, and y = 0 is the top, 720.
  EXPECT_EQ(input.Touches()[1].id, 1);
  EXPECT_EQ(input.Touches()[1].position, Vec2(640, 720));
}

TEST_F(WindowTest, DrawsEveryFrame) {
  ASSERT_TRUE(opened) << opened.error();
  MakeNode("plate", &MakeNode("canvas").Add<Canvas>().node).Add<Image>().SetColor(Color::red);
  Frames(2);
  EXPECT_EQ(Gpu::OfWindow()->Draws(), 2);
  EXPECT_EQ(PaintFrame().At(640, 360), Color32(255, 0, 0));
  ASSERT_TRUE(Display::Open(Display::Kind::None));
  // The frame can still be painted once the window is gone.
  EXPECT_EQ(PaintFrame().At(640, 360), Color32(255, 0, 0));
}

TEST_F(WindowTest, ClosingItEndsTheClient) {
  ASSERT_TRUE(opened) << opened.error();
  SDL_Event event{.quit = {}};
  event.type = SDL_QUIT;
  Push(event);
  Frames(1);
  EXPECT_TRUE(TheEngine().IsQuitting());
}
