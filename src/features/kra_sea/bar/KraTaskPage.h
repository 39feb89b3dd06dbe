#pragma once
#include "features/kra_sea/KraTaskPageParam.h"
#include "features/tasks/pages/book/UITaskTabBase.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

class KraDailyTaskTab : public UITaskListTab {
 public:
  void Refresh() override;
  void FocusOnTask(int taskId) override;
};

// The tasks of the open sea in full, beside the scene, which moves aside so that the ship stays in view. Opened with a
// KraTaskPageParam, or without.
class KraTaskPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnDisable() override;

 private:
  void PlayTween();
  void CloseTween();

  Ui<KraDailyTaskTab> dailyTab{this, "dailyTab"};
  Ui<UGUITweenPosition> tweenAnim{this, "tweenAnim"};
  Ui<Node> bgRect{this, "bgRect"};  // as wide as what it covers of the screen
  Ui<Button> closeBtn{this, "closeBtn", &KraTaskPage::CloseTween};
};
