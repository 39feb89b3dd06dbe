/*
 * Declares the panel for the attack mode, which its owner opens, closes and queries through the
 * node's active state. The mode and the kill count are not stored here; they are read from the
 * player and the scene data.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pages/PageManager.h"

// Lets the player choose between peace and attacks on others.
class FightModePanel : public Component {
 public:
  void OpenPanel() { node.SetActive(true); }
  void ClosePanel() { node.SetActive(false); }
  bool isShow() const { return node.Active(); }

 private:
  void OnEnable() override;
  void OnPlayerModeChange();
  void OnChangeKillPlayerNum();
  void MakePeace();
  void MakeWar();
  void ExplainModes() { OpenPage("ToggleCombatModePage"); }
  void ExplainDefeat() { OpenPage("ResurrectionTipsPage"); }

  Ui<Node> currentPice{this, "currentPice"}, currentFight{this, "currentFight"};
  // One of these shows at a time, the one that leads out of the present mode.
  Ui<Button> pice{this, "pice", &FightModePanel::MakePeace}, fight{this, "fight", &FightModePanel::MakeWar};
  // These two only open pages that explain, and leave the mode as it is.
  Ui<Button> modesBtn{this, "modesBtn", &FightModePanel::ExplainModes};
  Ui<Button> defeatBtn{this, "defeatBtn", &FightModePanel::ExplainDefeat};
  Ui<Text> killNum{this, "killNum"};
};
extern template ClassInfo& ClassInfo::Of<FightModePanel>();
