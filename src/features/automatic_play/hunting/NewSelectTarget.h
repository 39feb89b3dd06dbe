#pragma once
#include "engine/widgets/Button.h"
#include "features/automatic_play/hunting/HuntProgress.h"
#include "features/automatic_play/hunting/NewCMonsterCell.h"

// Chooses what to hunt in this scene. It works from `DoOpen` to `DoClose`.
class NewSelectTarget : public Component {
 public:
  Ui<Button> botMonster{this, "botMonster"}, stopBotMonster{this, "stopBotMonster"};

  void DoOpen();
  void DoClose() { untilClosed.End(); }
  void OnBotClick();
  void OnSelectTarget(const std::string& monsterName, int position);
  void OnClickProg() { progress.Explain(); }

 private:
  void LoadOpenPageData();
  void RecivedBotInfo(const msg::SCSceneGetBotInfo& message);

  Ui<Text> getBoxNum{this, "getBoxNum"};
  Cell<NewCMonsterCell> chooseTarget{this, "chooseTarget"};
  Ui<Node> nothingHere{this, "nothingHere"};
  Ui<Button> progBtn{this, "progBtn", &NewSelectTarget::OnClickProg};
  HuntProgress progress;
  Scope untilClosed;
};
