#include "app/Newcomer.h"

#include "data/settings/GameUserData.h"
#include "framework/config/GameConfig.h"
#include "scene/SceneManager.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/login/views/LoginAcount.h"
#include "startup/login/views/LoginUILogic.h"
#include "startup/login/views/UIServer.h"
#include "startup/stages/StageLogin.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "tables/TableDataManager.h"
#include "ui/boxes/MessageBoxWindow.h"

static constexpr int mostLostLines = 20;

bool Newcomer::HasGivenUp() const { return wasStopped || milestones.SinceLast() > 60; }

// Only an update may be agreed to: whatever else asks tells of something that a person has to know.
void Newcomer::Answer(MessageBoxWindow& box) {
  if (box.IsAnswered()) return;
  if (AssetDownloadDriver::Instance().AwaitsConfirm()) {
    milestones.Note("an update is offered");
    return box.ClickYes();
  }
  if (box.AnswersItself() && lostLines < mostLostLines) return AwaitNewLine(box);
  fmt::print(stderr, "{}\n", box.Words());
  wasStopped = true;
}

// It is tried again by itself, as often as a patient person would let it.
void Newcomer::AwaitNewLine(MessageBoxWindow& box) {
  if (lostLineBox == &box) return;
  lostLineBox = box;
  milestones.Note(fmt::format("the line is lost, {}", ++lostLines));
}

void Newcomer::Step() {
  const auto* stage = GameStageManager::Instance().CurrentStage();
  if (!stage) return;
  if (const auto boxes = FindAll<MessageBoxWindow>(); !boxes.empty() && !HasArrived()) return Answer(*boxes.front());
  if (stage->Type() == StageType::Login) StepLogin();
  if (stage->Type() != StageType::World) return;
  milestones.Note("on the way to the town");
  const auto& scene = SceneManager::Instance().currentScene;
  if (!scene || !scene->HasEntered()) return;
  milestones.Note("in the town");
  if (!GetPlayerInfoTool::IsValid()) milestones.Note(arrival);
}

void Newcomer::StepLogin() {
  auto& stage = static_cast<StageLogin&>(*GameStageManager::Instance().CurrentStage());
  LoginUILogic* view = stage.View();
  if (!view) return;
  switch (stage.GetLoginState()) {
    case LoginLogicType::GameLogin:
      milestones.Note("the login page");
      if (view->AccountPage().IsOpen() && milestones.Note("playing as a guest")) view->AccountPage().QuickPlay();
      break;
    case LoginLogicType::CheckVersion:
      milestones.Note("logged in as " + Account().login.userName);
      if (stage.Logic().isCheckVersionOver)
        milestones.Note(fmt::format("resources of version {}", GameConfig::Instance().ResVersion()));
      break;
    case LoginLogicType::ServerList:
      milestones.Note(fmt::format("{} tables", TableDataManager::All().size()));
      if (!view->ServerPage().IsActive() || !milestones.Note(fmt::format("{} servers", Account().AllServer().size())))
        break;
      if (!LoginUILogic::IsAgreeSecretProject()) view->OnClickUserSecret();
      view->ServerPage().LoginGame();
      break;
    case LoginLogicType::EnterGame: milestones.Note("connected to " + Account().choosedServerInfo()->name); break;
    case LoginLogicType::CreatePlayer: milestones.Note("a new character"); break;
    default: break;
  }
}
