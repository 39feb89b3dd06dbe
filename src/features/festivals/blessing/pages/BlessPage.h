#pragma once
#include "features/festivals/blessing/pages/BlessScenePanel.h"
#include "ui/pages/QXPage.h"

// What both pages before the blessing tree do alike.
class BlessPage : public QXPage {
 public:
  void DoClose(bool immediately) override;

 protected:
  void BeginBefore(BlessPanelType panel);  // the tree, with a board on it
  void PreviewRewards(const std::string& whenNone);

 private:
  void SetTaskRedPoint();
  void OnClickTaskButton();

  Ui<Button> taskBtn{this, "taskBtn", &BlessPage::OnClickTaskButton};
  Ui<Node> taskRedPoint{this, "taskRedPoint"};
};
