#pragma once
#include "engine/widgets/Button.h"
#include "scene/world_ui/SceneUI.h"
#include "ui/effects/UIEffectManager.h"

enum class BlessPanelType { FromBlessMain, FromBlessCard };

// A board on the blessing tree that leads from the page of the tree to that of its cards, or back.
class BlessScenePanel : public SceneUI {
 protected:
  void DoOpen(const Any& args) override;
  void DoClose() override;

 private:
  void OnClickBoard();

  Ui<Node> main{this, "main"}, card{this, "card"}, effectRoot{this, "effectRoot"};
  Ui<Button> board{this, "board", &BlessScenePanel::OnClickBoard};
  BlessPanelType type = BlessPanelType::FromBlessMain;
  std::shared_ptr<UIEffect> uieffect;
};
