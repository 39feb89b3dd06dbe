#include "app/Client.h"

#include <unistd.h>

#include <csignal>

#include "app/MainRoad.h"
#include "app/Newcomer.h"
#include "app/PageTour.h"
#include "base/Clock.h"
#include "engine/bundles/Bundle.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Screen.h"
#include "engine/device/WebRequest.h"
#include "engine/drawing/Display.h"
#include "engine/nodes/Engine.h"
#include "engine/nodes/Life.h"
#include "engine/scenes/Scenes.h"
#include "engine/sound/Sounds.h"
#include "framework/config/ConfigureTool.h"
#include "framework/language/LanguageTool.h"
#include "local_servers/LocalServers.h"
#include "startup/GameMain.h"
#include "startup/loading/LoadingPanel.h"
#include "startup/notices/GameEnterNoticeManager.h"

namespace {
volatile std::sig_atomic_t interrupted = 0;

bool HasDisplay() { return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"); }

bool WantsWindow(const Options& options) {
  return !options.headless && !options.timesPages && options.picture.empty() && HasDisplay();
}

Result<> OpenDisplay(const Options& options) {
  if (WantsWindow(options)) {
    constexpr int gameName = 1200;
    const auto window = Display::Open(Display::Kind::Window, LanguageTool::GetTextNoUpdate(gameName));
    if (window) {
      if (const auto sound = TheSounds().OpenDevice(); !sound) Log::Info("no sound: {}", sound.error());
      return {};
    }
    Log::Warning("no window: {}", window.error());
  }
  return Display::Open(options.picture.empty() ? Display::Kind::None : Display::Kind::Picture);
}

// A frame as soon as the display's rate allows, with the time that really passed; runs with a number of frames don't
// wait. `isOver` is asked after each.
void RunFrames(const Options& options, const std::function<bool()>& isOver) {
  using namespace std::chrono;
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
    if (isOver()) break;
  }
}

// Pages with a scene of their own open behind a curtain.
bool IsCovered() {
  const auto* curtain = LoadingPanel::Instance();
  return curtain && (curtain->IsSweepMarkShow() || curtain->isShowingSweepLoadOutUI() ||
                     curtain->isShowingLoadingUI() || curtain->IsCloudMaskShow());
}

// False if the newcomer did not arrive.
bool Play(const Options& options) {
  Newcomer newcomer;
  RunFrames(options, [&] {
    if (options.play) newcomer.Step();
    return options.play && (newcomer.HasArrived() || newcomer.HasGivenUp());
  });
  if (options.play && !newcomer.HasArrived()) return false;
  if (options.road) {
    MainRoad road(options.picture);
    RunFrames(options, [&] {
      road.Step();
      return road.IsOver() || road.HasGivenUp();
    });
    return road.IsOver();
  }
  if (options.timesPages || !options.page.empty()) GameEnterNoticeManager::Instance().OnReset();  // nobody is greeted
  if (options.timesPages) PrintSlowestPages();
  constexpr int framesToSettle = 40;
  if (options.page.empty()) {
    if (options.play && !options.picture.empty())
      RunFrames(options, [frames = 0]() mutable { return ++frames == framesToSettle; });
    return true;
  }
  ShowSampleOf(*PageNamed(options.page));
  RunFrames(options, [&options, frames = 0]() mutable {
    frames = IsCovered() ? 0 : frames + 1;
    return !WantsWindow(options) && frames == framesToSettle;
  });
  return true;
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
  if (const auto page = PageNamed(options.page); !options.page.empty() && !page) {
    fmt::print(stderr, "{}\n", page.error());
    return 2;
  }
  Scope untilEnd;
  if (!options.folder.empty()) {
    ThePaths().MoveTo(options.folder);
  } else if (!options.page.empty() || options.timesPages) {  // the same each time, and nothing of the user's changes
    const auto folder = std::filesystem::temp_directory_path() / fmt::format("client-{}", getpid());
    std::filesystem::remove_all(folder);  // of a client that was killed and had the same number
    ThePaths().MoveTo(folder);
    untilEnd.Add([folder] { std::filesystem::remove_all(folder); });
  }

  if (!options.configure.empty()) {
    const auto text = ReadFile(options.configure);
    if (!text) return fmt::print(stderr, "{}\n", text.error()), 2;
    ConfigureTool::LoadText(*text);
  }
  if (const char* certificates = std::getenv("SSL_CERT_FILE")) WebRequest::Trust(certificates);

  std::optional<LocalServers> servers;
  if (options.local) {
    const bool hasPlayer = !options.play && !options.timesPages && options.page.empty();
    servers.emplace(ThePaths().persistent + "/servers", ThePaths().Package() + "/android",
                    ConfigureTool::GetData("LoginSalt"), hasPlayer);
    ConfigureTool::SetData("ServerAddress_1", servers->AccountAddress());
    ConfigureTool::SetData("ForgotPasswordUrl", servers->AccountAddress() + "/reset");
  }
  WatchDevice();
  if (const auto display = OpenDisplay(options); !display) Log::Error("nothing is drawn: {}", display.error());
  // The first scene comes out of the package itself: what was downloaded is known only after it has started.
  if (const auto maps = Bundle::Open(ThePaths().Package() + "/android/maps.ab"); !maps || !LoadSceneNow("Start")) {
    Log::Error("the client's first scene is missing from its package");
    Close();
    return 1;
  }
  Find("/GameMain")->Add<GameMain>();
  int code = 0;
  if (!Play(options)) {
    Log::Error("the guest did not get as far as he should");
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
