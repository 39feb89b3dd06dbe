#include "app/Newcomer.h"

#include "base/Clock.h"
#include "base/EnumText.h"
#include "data/settings/GameUserData.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/login/LoginUILogic.h"
#include "startup/stages/StageLogin.h"

void Newcomer::Note(const std::string& step) {
  const double now = TheClock().Real();
  Log::Info("{:<14} {:6.0f} ms", step, (now - since) * 1000);
  since = now;
}

void Newcomer::Step() {
  auto* stage = GameStageManager::Instance().CurrentStage();
  if (arrived || !stage) return;
  if (stage->Type() == StageType::World) {
    if (GetPlayerInfoTool::IsValid()) return;
    arrived = true;
    return Note("in the game");
  }
  auto* login = dynamic_cast<StageLogin*>(stage);
  if (!login) return;
  const auto state = login->GetLoginState();
  if (state != std::exchange(last, state)) Note(std::string(text::NameOf(state)));
  if (!login->View()) return;
  if (state == LoginLogicType::GameLogin && !std::exchange(pressedLogin, true)) login->View()->QuickPlay();
  if (state == LoginLogicType::ServerList && Account().login.choosedServerInfo && !std::exchange(pressedEnter, true)) {
    login->View()->LoginGame();
  }
}
