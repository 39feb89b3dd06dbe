#include "ui/boxes/ReadyFightWindow.h"

#include "base/Clock.h"
#include "tables/TableTextBlo.h"

static Class<ReadyFightWindow> entry{"ReadyFightWindow"};

void UIReadyFightBaseController::Close() {
  if (window) window->Close();
}

void UIReadyFightBaseController::InitInfo(const std::string& titleText, const std::string& btnText, const Side& self,
                                          const Side& enemy) {
  window->titleText = titleText;
  window->readyBtn = btnText;
  window->selfInfo = T("serverContent", self.serverId, self.name);
  window->enemyInfo = T("serverContent", enemy.serverId, enemy.name);
  UpdateConfirmReadyState(self.isReady, enemy.isReady);
}

void UIReadyFightBaseController::UpdateConfirmReadyState(bool isSelfReady, bool isEnemyReady) {
  window->readyBtn->node.SetActive(!isSelfReady);
  window->readyTips->node.SetActive(isSelfReady);
  window->challengeState->node.SetActive(isEnemyReady);
}

void UIReadyFightBaseController::UpdateTime(const std::string& second) { window->time = second; }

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
