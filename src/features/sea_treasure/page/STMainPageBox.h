#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// A reward that the luck of the search has earned.
class STMainPageBox : public Component {
 public:
  void SetBoxNode(int node);

 private:
  void OnClickGetNodeReward();

  Ui<Button> getBtn{this, "getBtn", &STMainPageBox::OnClickGetNodeReward};
  int nodeId = 0;
};
