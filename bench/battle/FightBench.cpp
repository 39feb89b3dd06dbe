/*
 * Measures the client's side of a whole fight, once while it loads and once while it is fought. An
 * Arena brings up the client and a game server in one process, logs in over a local socket and
 * then steps both by hand. The benchmarks report their own times, because the server's work must
 * stay out of them. The fight itself is asked for by message, so it comes through the network code
 * before its state can be polled.
 */
#include <benchmark/benchmark.h>
#include <unistd.h>

#include "assets/AssetManager.h"
#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/bundles/Bundle.h"
#include "engine/device/Paths.h"
#include "engine/nodes/Engine.h"
#include "engine/scenes/Scenes.h"
#include "framework/audio/AudioTool.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/login.h"
#include "protocol/scene.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/LoginLife.h"
#include "tables/TableDataManager.h"
#include "ui/pages/PageFactory.h"
#include "ui/pages/PageManager.h"

namespace {
using Time = std::chrono::steady_clock;
constexpr double frameSeconds = 1 / 60.0;

// The sample player, logged in at a server in this process, with nothing drawn.
class Arena {
 public:
  Arena() {
    ThePaths().MoveTo(folder);
    auto& assets = AssetManager::Instance();
    assets.Init();
    while (!assets.IsInitialized()) TheEngine().Frame(0);
    if (const auto read = TableDataManager::Init("TableData", false); !read) throw std::runtime_error(read.error());
    // The local keeps the bundle open until the constructor ends, and so while the scene below is
    // loaded.
    const auto maps = Bundle::Open(ThePaths().Package() + "/android/maps.ab");
    LoadSceneNow("Start");
    Find("/GameMain")->Survive();
    PageManager::Instance().Initialize();
    PageManager::Instance().SetPageFactory(std::make_unique<PageFactory>());
    AudioTool::Instance().InitAudio();
    LogIn();
  }
  ~Arena() {
    GetPlayerInfoTool::UnInitialize();
    NetModuleManager::UnInitializeAllModules();
    LogicModuleManager::UnInitializeAllModules();
    // The second pass takes the top nodes that are there after the first one.
    for (int i = 0; i < 2; ++i) std::ranges::for_each(TopNodes(), [](Node* node) { DestroyNow(node); });
    TheEngine().Frame(0);
    EndRun();
    // Comes last, when the modules and nodes that may use the folder have been taken down.
    std::filesystem::remove_all(folder);
  }

  double Frame() {  // what the client took for it
    // The server takes its step before the clock is read, so its work is not in the returned time.
    server.Step(1);
    const auto begin = Time::now();
    TheEngine().Frame(frameSeconds);
    return std::chrono::duration<double>(Time::now() - begin).count();
  }

  void AskForFight(int unitsOfASide) {
    std::vector<sample::Fighter> crew;
    for (int i = 0; i < unitsOfASide; ++i) crew.push_back({sample::crew[i]});
    // The answer must be in place before the request is sent below. The crew is captured by value
    // because the lambda outlives this call. Both sides get the same crew, the foes as a single
    // wave.
    server.Answer([this, crew](const msg::CSScenePreBattle&) {
      sample::StartFight(server, {.foes = {.waves = {crew}}, .own = sample::Side{Me().playerId, "", {crew}}});
      return msg::SCScenePreBattle{.fightType = msg::RoomType::FieldPveCopy};
    });
    Tell(msg::CSScenePreBattle{});
  }

  static bool HasReached(BattleStateEnum state) {
    // False while there is no battle. The comparison relies on the enum listing its states in the
    // order in which a fight passes through them.
    return CurrentBattle() && CurrentBattle()->GetCurrentStateType() >= state;
  }

 private:
  void LogIn() {
    NetworkDriver::Instance().SetNetDataFull("127.0.0.1", server.Port(), 0, "");
    while (!NetworkDriver::Instance().SocketIsConnected()) Frame();
    SampleReplies::Serve(server);
    Role().Init();
    LogicModuleManager::InitializeAllModules();
    NetModuleManager::InitializeAllModules();
    GetPlayerInfoTool::Initialize();
    Tell(msg::CSPlayerLogin{});
    // Gives the answers to the login 200 frames in which to arrive and be handled.
    for (int i = 0; i < 200; ++i) Frame();
  }

  // The process id keeps two runs at the same time out of each other's folder.
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("fight-{}", getpid());
  GameServer server;
};

// Until the first round may be played, at sixty frames a second; the entrance is a show of a fixed length.
void LoadAFight(benchmark::State& state) {
  Arena arena;
  for (auto _ : state) {
    double waited = 0;
    arena.AskForFight(5);
    // A frame counts for at least a sixtieth of a second, as a player would wait for it: one of 5
    // ms adds 16.7 ms, one of 40 ms adds 40 ms. The wait ends after 30 counted seconds.
    while (!Arena::HasReached(BattleStateEnum::Entrance) && waited < 30)
      waited += std::max(arena.Frame(), frameSeconds);
    state.SetIterationTime(waited);
  }
}

// All that a frame does but draw: animators, effects, cameras and the panel too.
void TwelveAgainstTwelve(benchmark::State& state) {
  Arena arena;
  arena.AskForFight(12);
  for (int i = 0; i < 2000 && !Arena::HasReached(BattleStateEnum::RoundBegin); ++i) arena.Frame();
  if (!Arena::HasReached(BattleStateEnum::RoundBegin)) return state.SkipWithError("the fight does not begin");
  CurrentBattle()->OnAutoButtonClick(2);
  for (auto _ : state) state.SetIterationTime(arena.Frame());
  // Frames after the end would not show the cost of fighting, so such a run is reported as an
  // error.
  if (CurrentBattle()->isBattleOver) state.SkipWithError("the fight was over too soon");
}
}

// Once only, since nothing in the loop ends the fight that a second pass would find.
BENCHMARK(LoadAFight)->Iterations(1)->UseManualTime();
// 4000 frames are about 67 seconds of play.
BENCHMARK(TwelveAgainstTwelve)->Iterations(4000)->UseManualTime();
