/*
 * Opens an SDL window with an OpenGL ES context, feeds its events to the input and the engine, and
 * shows the frames. `Open` builds window, context and GPU in that order and hooks `TakeEvents`
 * into the engine's steps. Events and camera movement both set the time of the last stir, by which
 * `Show` decides whether a software driver may skip a frame. Mouse and fingers share one way into
 * the input and differ by their number.
 */
#include "engine/drawing/Window.h"

#include <SDL.h>

#include "base/Clock.h"
#include "base/The.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/gpu/Gpu.h"
#include "engine/input/Input.h"
#include "engine/nodes/Engine.h"
#include "engine/widgets/InputField.h"

namespace {
constexpr std::pair<SDL_Keycode, Key> keys[] = {
    {SDLK_AC_BACK, Key::Back},
    {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter},
    {SDLK_ESCAPE, Key::Escape},
    {SDLK_TAB, Key::Tab},
    {SDLK_SPACE, Key::Space},
    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},
    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},
    {SDLK_LSHIFT, Key::Shift},
    {SDLK_RSHIFT, Key::Shift},
    {SDLK_LCTRL, Key::Control},
    {SDLK_RCTRL, Key::Control},
    {SDLK_LALT, Key::Alt},
    {SDLK_RALT, Key::Alt},
    {SDLK_DELETE, Key::Delete},
    {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},
    {SDLK_F1, Key::F1},
    {SDLK_F2, Key::F2},
    {SDLK_F3, Key::F3},
    {SDLK_F4, Key::F4},
    {SDLK_F5, Key::F5},
    {SDLK_F6, Key::F6},
    {SDLK_F7, Key::F7},
    {SDLK_F8, Key::F8},
    {SDLK_F9, Key::F9},
    {SDLK_F10, Key::F10},
    {SDLK_F11, Key::F11},
    {SDLK_F12, Key::F12},
    {SDLK_MENU, Key::Menu},
};

Key KeyOf(SDL_Keycode code) {
  // Letters count on from `Key::Letter`, so c is two after it; the enum has to keep them in
  // alphabetical order.
  if (code >= SDLK_a && code <= SDLK_z) return static_cast<Key>(static_cast<int>(Key::Letter) + code - SDLK_a);
  // Digits lie 128 above their character code: 0, which is 48, becomes 176. The values in `Key`
  // have to match.
  if (code >= SDLK_0 && code <= SDLK_9) return static_cast<Key>(code + 128);
  const auto found = std::ranges::find(keys, code, &std::pair<SDL_Keycode, Key>::first);
  return found == std::end(keys) ? Key::None : found->second;
}

// Left is 0 and right is 1; the middle button and all others share 2.
int ButtonOf(uint8_t button) { return button == SDL_BUTTON_LEFT ? 0 : button == SDL_BUTTON_RIGHT ? 1 : 2; }

template <auto End>
struct Ends {
  void operator()(auto* thing) const { End(thing); }
};
}

// The order of the members matters: they are destroyed from the last to the first, so the GPU goes
// before its context and the context before its window.
struct Window::Parts {
  std::unique_ptr<SDL_Window, Ends<SDL_DestroyWindow>> window;
  std::unique_ptr<void, Ends<SDL_GL_DeleteContext>> context;
  std::optional<Gpu> gpu;
  std::vector<SDL_FingerID> fingers;  // the place of each is its number, counted from 0
  Vec3 cameraPlace;
  double lastStir = 0;
  bool passesOver = false;

  // Nobody touches anything, and the camera stands: for some seconds little more than the sea has moved.
  bool IsAtRest() {
    constexpr double calm = 5;
    const Camera* camera = MainCamera();
    const Vec3 place = camera ? camera->node.Position() : Vec3();
    // The place is exchanged at each call, so movement is measured from one call to the next. A
    // camera that creeps by 0.001 or less each time counts as standing.
    if (Distance(std::exchange(cameraPlace, place), place) > 0.001f) lastStir = TheClock().Real();
    return TheClock().Real() - lastStir > calm;
  }

  int NumberOf(SDL_FingerID finger) {
    // A known finger keeps its number; a new one takes the first place marked -1, or a new place
    // at the end. With fingers 7 and 9 at 0 and 1, lifting 7 lets finger 12 become 0.
    auto found = std::ranges::find(fingers, finger);
    if (found == fingers.end()) found = std::ranges::find(fingers, SDL_FingerID{-1});
    if (found == fingers.end()) found = fingers.insert(fingers.end(), finger);
    *found = finger;
    return static_cast<int>(found - fingers.begin());
  }
};

Window::Window() : parts(std::make_unique<Parts>()) {}

// The video system stays: ending it unloads the driver, which leaves memory behind.
Window::~Window() = default;

Result<std::unique_ptr<Window>> Window::Open(const std::string& title) {
  // Otherwise SDL would report each touch a second time, as a mouse event.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return Failure("no display: {}", SDL_GetError());
  // SDL reads these attributes when it creates the window and the context, so they have to be set
  // before both.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  for (const SDL_GLattr bits : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(bits, 8);
  std::unique_ptr<Window> window(new Window);
  const Screen& screen = TheScreen();
  Parts& parts = *window->parts;
  parts.window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, screen.width,
                                      screen.height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_OPENGL));
  if (parts.window) parts.context.reset(SDL_GL_CreateContext(parts.window.get()));
  // Without a window no context is tried, so this one test catches both failures. What was made
  // until then is released with `window`.
  if (!parts.context) return Gpu::CannotBeHad(SDL_GetError());
  // The GPU is made only now, with the new context current on this thread.
  parts.gpu.emplace(true);
  SDL_GL_SetSwapInterval(1);
  SDL_SetWindowMinimumSize(parts.window.get(), 320, 180);
  // SDL sends the text events that `TakeEvents` passes on only while text input is started.
  SDL_StartTextInput();
  window->TakeSize();
  // The step keeps the plain address, which stays the same when the owning pointer is returned.
  TheEngine().At(Step::HandOver).Add({window.get(), &Window::TakeEvents});
  return window;
}

void Window::TakeSize() {
  Screen& screen = TheScreen();
  SDL_GetWindowSize(parts->window.get(), &screen.width, &screen.height);
}

void Window::TakeEvents() {
  Input& input = The<Input>();
  const auto height = static_cast<float>(TheScreen().height), width = static_cast<float>(TheScreen().width);
  // SDL counts y from the top, the input from the bottom: at height 720, y 20 becomes 700.
  const auto at = [&](int x, int y) { return Vec2{static_cast<float>(x), height - static_cast<float>(y)}; };
  // SDL gives fingers as parts of the window from 0 to 1, so they are scaled by its size: x 0.5 at
  // width 1280 is 640.
  const auto touched = [&](const SDL_TouchFingerEvent& touch) { return Vec2{touch.x * width, (1 - touch.y) * height}; };
  for (SDL_Event event; SDL_PollEvent(&event);) {
    // Any event counts as a stir, even one that the switch ignores, and ends the rest.
    parts->lastStir = TheClock().Real();
    switch (event.type) {
      case SDL_QUIT: TheEngine().Quit(); break;
      case SDL_APP_LOWMEMORY: TheEngine().LowMemory(); break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) TakeSize();
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) TheEngine().Focus(true);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) TheEngine().Focus(false);
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) TheEngine().Pause(true);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) TheEngine().Pause(false);
        break;
      case SDL_MOUSEMOTION: input.Move(at(event.motion.x, event.motion.y)); break;
      case SDL_MOUSEBUTTONDOWN:
        // The mouse goes by -1, which no finger can have, as their numbers start at 0.
        input.Down(at(event.button.x, event.button.y), -1, ButtonOf(event.button.button));
        break;
      case SDL_MOUSEBUTTONUP: input.Up(at(event.button.x, event.button.y), -1, ButtonOf(event.button.button)); break;
      case SDL_MOUSEWHEEL:
        input.Wheel(at(event.wheel.mouseX, event.wheel.mouseY), {event.wheel.preciseX, event.wheel.preciseY});
        break;
      case SDL_FINGERDOWN: input.Down(touched(event.tfinger), parts->NumberOf(event.tfinger.fingerId)); break;
      case SDL_FINGERMOTION: input.Move(touched(event.tfinger), parts->NumberOf(event.tfinger.fingerId)); break;
      case SDL_FINGERUP: {
        const int number = parts->NumberOf(event.tfinger.fingerId);
        input.Up(touched(event.tfinger), number);
        // The place is freed only after `Up` has been told its number, and the next new finger may
        // take it.
        parts->fingers[static_cast<size_t>(number)] = -1;
        break;
      }
      case SDL_KEYDOWN:
        // A held key goes down once, while its repeats still reach the typing below, so a held
        // backspace goes on deleting.
        if (event.key.repeat == 0) input.KeyDown(KeyOf(event.key.keysym.sym));
        // Backspace, tab and Ctrl+A do not come as text events, so they are typed by hand here.
        if (event.key.keysym.sym == SDLK_BACKSPACE) input.Type("\b");
        if (event.key.keysym.sym == SDLK_TAB) input.Type("\t");
        if (event.key.keysym.sym == SDLK_a && event.key.keysym.mod & KMOD_CTRL)
          input.Type(std::string(InputField::ChooseAll));
        break;
      case SDL_KEYUP: input.KeyUp(KeyOf(event.key.keysym.sym)); break;
      case SDL_TEXTINPUT: input.Type(event.text.text); break;
      default: break;
    }
  }
}

void Window::Show() {
  constexpr int picturesInAFrame = 4;  // a page full of portraits fills in over a few frames instead of stalling one
  Gpu& gpu = *parts->gpu;
  // Without a graphics card a frame takes a core or two; at rest half of them do.
  const bool isAtRest = parts->IsAtRest();
  // Turning the flag over at each call skips every second frame at rest. One stir makes it false,
  // so the next frame is drawn at once.
  parts->passesOver = gpu.IsSoftware() && isAtRest && !parts->passesOver;
  // Returning before the swap leaves the last picture in the window.
  if (parts->passesOver) return;
  gpu.CopyToWindow(DrawFrame(gpu));
  SDL_GL_SwapWindow(parts->window.get());
  // This comes after the swap, so that the finished frame need not wait for the pictures still
  // owed.
  gpu.PaintOwed(picturesInAFrame);
}
