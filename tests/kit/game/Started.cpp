/*
 * Starts the client in its first scene and works it by what the screen shows, from the login to
 * the town. Wait and Pass step the game server and the logins between frames, so a test that
 * expects their answers should let time pass through these two. The WaitFor methods are all Wait
 * with a different test, and they return a result that the caller has to assert.
 */
#include "kit/game/Started.h"

#include "engine/bundles/Bundle.h"
#include "engine/device/Paths.h"
#include "engine/scenes/Scenes.h"
#include "engine/widgets/InputField.h"
#include "framework/config/ConfigureTool.h"
#include "kit/game/Online.h"
#include "network/NetworkDriver.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/login/views/LoginUILogic.h"
#include "startup/login/views/UIServer.h"
#include "startup/LoginLife.h"

using namespace std::chrono_literals;

void Started::SetUp() {
  ASSERT_TRUE(accounts.Register(user, password));
  // The account and the address must be there before GameMain is added below, since that sets the
  // client going.
  ConfigureTool::SetData("ServerAddress_1", accountServer.Address());
  const auto maps = Bundle::Open(ThePaths().Package() + "/android/maps.ab");
  ASSERT_TRUE(maps && LoadSceneNow("Start"));
  Find("/GameMain")->Add<GameMain>();
}

void Started::TearDown() {
  // These are static, so a way of logging in that one test chose would carry over into the next.
  GameMain::isSDKLogin = GameMain::isPCQRLogin = false;
  NetModuleManager::UnInitializeAllModules();  // they last as long as the process
  LogicModuleManager::UnInitializeAllModules();
  Play::TearDown();
}

StageLogin& Started::LoginStage() {
  return static_cast<StageLogin&>(*GameStageManager::Instance().GetStage(StageType::Login));
}

testing::AssertionResult Started::Wait(const std::function<bool()>& test) {
  // The limit is three minutes of real time, while 500 turns move the game's clock by only one
  // second.
  for (const auto limit = std::chrono::steady_clock::now() + 3min; std::chrono::steady_clock::now() < limit;) {
    Settle(game);
    Frames(1, 0.002);
    logins.Step();
    // The test is not asked while a JSON request is under way, since its answer may still change
    // what the screen shows. The frame of length 0 then lets the client act on the new state
    // without moving the clock.
    if (!NetworkDriver::Instance().IsSendingJsonHttp() && test()) return Frames(1, 0), testing::AssertionSuccess();
  }
  return testing::AssertionFailure() << "the screen says " << testing::PrintToString(Texts());
}

testing::AssertionResult Started::WaitFor(std::string_view words) {
  return Wait([&] { return Shows(words); });
}

bool Started::Shows(std::string_view words) const {
  return std::ranges::any_of(Texts(), [&](const std::string& text) { return text.contains(words); });
}

void Started::Pass(double seconds) {
  // Goes in tenths of a second and rounds up: 0.25 takes three rounds.
  for (double passed = 0; passed < seconds; passed += 0.1) {
    Frames(1, 0.1);
    game.Step(1);
    logins.Step();
  }
}

void Started::Fill(std::string_view field, const std::string& text) {
  const Handle<Node> node = Find(field);
  node->Get<InputField>()->SetText(text);
}

void Started::PressText(std::string_view words) {
  // Goes from the last text to the first, so that a button on top wins over one it covers. Texts
  // with no button above them in the tree are passed over.
  for (const Text* text : std::views::reverse(FindAll<Text>())) {
    const Button* button = text->node.GetAbove<Button>();
    if (button && text->GetText().contains(words)) return Press(*button);
  }
  ADD_FAILURE() << words << " is not among " << testing::PrintToString(Texts());
}

void Started::Confirm() {
  // Frames of length 0 before and after let the box open and its answer take effect while the
  // clock stands still.
  Frames(1, 0);
  Press("BtnOK");
  Frames(1, 0);
}

void Started::Remember() {
  GameUserData::SetUserNameCache(user);
  GameUserData::SetPassWordCache(password);
}

testing::AssertionResult Started::WaitForServerPage() {
  // The state alone is not enough, as the page must be there to be pressed.
  return Wait([] { return State() == LoginLogicType::ServerList && Find("uiServer"); });
}

testing::AssertionResult Started::OpenServerPage() {
  Remember();
  const auto opened = WaitForServerPage();
  if (opened) Press("agree");
  return opened;
}

void Started::ChooseServer(std::string_view group, std::string_view name) {
  Press("changeServer");
  Frames(1);
  PressText(group);
  // The names get time to follow the chosen group before one is looked for.
  Advance(0.3);
  PressText(name);
  Frames(1);
}

testing::AssertionResult Started::WaitForTown() {
  return Wait([] {
    const auto& scene = SceneManager::Instance().currentScene;
    return scene && scene->HasEntered() && !GetPlayerInfoTool::IsValid();
  });
}
