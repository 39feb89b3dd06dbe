#include "app/Client.h"

#include <csignal>

#include "app/Newcomer.h"
#include "base/Clock.h"
#include "engine/bundles/Bundle.h"
#include "engine/device/Paths.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "engine/nodes/Engine.h"
#include "engine/nodes/Life.h"
#include "engine/scenes/Scenes.h"
#include "engine/sound/Sounds.h"
#include "framework/config/ConfigureTool.h"
#include "local_servers/LocalServers.h"
#include "startup/GameMain.h"

namespace {
volatile std::sig_atomic_t interrupted = 0;

bool HasDisplay() { return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"); }

Result<> OpenDisplay(const Options& options) {
  if (!options.headless && options.picture.empty() && HasDisplay()) {
    const auto window = Display::Open(Display::Kind::Window, "Client");
    if (window) {
      if (const auto sound = TheSounds().OpenDevice(); !sound) Log::Info("no sound: {}", sound.error());
      return {};
    }
    Log::Warning("no window: {}", window.error());
  }
  return Display::Open(options.picture.empty() ? Display::Kind::None : Display::Kind::Picture);
}

// A frame as soon as the display's rate allows, with the time that really passed; runs with a number of frames don't
// wait. False if the newcomer did not arrive.
bool RunFrames(const Options& options) {
  using namespace std::chrono;
  Newcomer newcomer;
  auto last = steady_clock::now();
  for (int frame = 0; !interrupted && !TheEngine().IsQuitting() && frame != options.frames; ++frame) {
    if (options.frames >= 0) {
      TheEngine().Frame(1.0 / 30);
    } else {
      const auto length = duration_cast<steady_clock::duration>(duration<double>(1.0 / TheQuality().frameRate));
      if (frame > 0) std::this_thread::sleep_until(last + length);
      const auto now = steady_clock::now();
      TheEngine().Frame(std::min(duration<double>(now - std::exchange(last, now)).count(), 1.0 / 3));
    }
    if (!options.play) continue;
    newcomer.Step();
    if (newcomer.HasArrived() || newcomer.HasGivenUp()) break;
  }
  return !options.play || newcomer.HasArrived();
}

// Components may ask for anything of this run while they end, so they go before it.
void Close() {
  TheEngine().Quit();
  for (Node* node : TopNodes()) DestroyNow(node);
  Life::FreeMemory();
  EndRun();
}
}

int RunClient(const Options& options) {
  std::signal(SIGINT, [](int) { interrupted = 1; });
  std::signal(SIGTERM, [](int) { interrupted = 1; });
  if (!options.folder.empty()) ThePaths().MoveTo(options.folder);

  std::optional<LocalServers> servers;
  if (options.local) {
    servers.emplace(ThePaths().persistent + "/servers", ThePaths().Package() + "/android",
                    ConfigureTool::GetData("LoginSalt"));
    ConfigureTool::SetData("ServerAddress_1", servers->AccountAddress());
  }
  if (const auto display = OpenDisplay(options); !display) Log::Error("nothing is drawn: {}", display.error());
  // The first scene comes out of the package itself: what was downloaded is known only after it has started.
  if (const auto maps = Bundle::Open(ThePaths().Package() + "/android/maps.ab"); !maps || !LoadSceneNow("Start")) {
    Log::Error("the client's first scene is missing from its package");
    Close();
    return 1;
  }
  Find("/GameMain")->Add<GameMain>();
  int code = 0;
  if (!RunFrames(options)) {
    Log::Error("the guest did not get into the game");
    code = 1;
  }
  if (!options.picture.empty()) {
    if (const auto saved = SavePicture(options.picture); !saved) {
      Log::Error("no picture: {}", saved.error());
      code = 1;
    }
  }
  Close();
  return code;
}
