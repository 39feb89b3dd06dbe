#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/team/joining/HeroHeadEx.h"
#include "ui/pages/QXPage.h"

// Who would like to join the leader's team.
class TeamApplyListPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void RefreshApplyList();
  void OnBtnClearApplyList();
  void OnVibrationValueChanged(bool isOn);

  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Node> emptyTip{this, "emptyTip"};
  Ui<Toggle> checkMark{this, "checkMark", &TeamApplyListPage::OnVibrationValueChanged};  // a phone hums at new ones
  Ui<Button> clearBtn{this, "clearBtn", &TeamApplyListPage::OnBtnClearApplyList};
};
