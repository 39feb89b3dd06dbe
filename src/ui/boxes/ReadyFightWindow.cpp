#include "ui/boxes/ReadyFightWindow.h"

#include "base/Clock.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<ReadyFightWindow> readyFightWindowEntry{"ReadyFightWindow"};

static void ShowSide(const UIReadyFightBaseController::Side& side, TextureKit& portrait, Text& info) {
  ShowFace(portrait, side.icon);
  info.SetText(T("serverContent", side.serverId, side.name));
}

void UIReadyFightBaseController::Close() {
  if (mReadyFightWindow) mReadyFightWindow->Close();
}

void UIReadyFightBaseController::InitInfo(const std::string& titleText, const std::string& btnText, const Side& self,
                                          const Side& enemy) {
  ReadyFightWindow& window = *mReadyFightWindow;
  window.titleText = titleText;
  window.btnText = btnText;
  ShowSide(self, *window.selfIconTexture, *window.selfInfo);
  ShowSide(enemy, *window.enemyIconTexture, *window.enemyInfo);
  UpdateConfirmReadyState(self.isReady, enemy.isReady);
}

void UIReadyFightBaseController::UpdateConfirmReadyState(bool isSelfReady, bool isEnemyReady) {
  mReadyFightWindow->readyBtn->node.SetActive(!isSelfReady);
  mReadyFightWindow->readyTips->SetActive(isSelfReady);
  mReadyFightWindow->challengeState->SetActive(isEnemyReady);
}

void UIReadyFightBaseController::UpdateTime(const std::string& second) { mReadyFightWindow->time = second; }

void ReadyFightWindow::Init(std::shared_ptr<UIReadyFightBaseController> control) {
  controller = std::move(control);
  controller->Init(*this);
  controller->Open();
}

void ReadyFightWindow::OnFrame() {
  if (const auto keptWhileItRuns = controller) keptWhileItRuns->Update(TheClock().delta);
}

void ReadyFightWindow::OnDestroy() {
  if (controller) controller->OnDestroy();
}

template ClassInfo& ClassInfo::Of<ReadyFightWindow>();
