/*
 * Declares the battle's row of control buttons and the state behind them. Presses arrive at the
 * private handlers, while the public Refresh methods let other panels have the buttons redrawn
 * after a change. The auto style is worked out from the current battle whenever it is needed, so
 * there is no stored copy to keep in step.
 */
#pragma once
#include "battle/panels/BattleUIBaseModule.h"
#include "battle/panels/controls/AutoButtonCtrl.h"
#include "battle/panels/quick_talk/LadderQuickChat.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

class BattlePanelNormal;
class BattleViewCtrl;

// The buttons with which the player steers a battle. A press only asks: they show what the battle has confirmed.
class BattleControlPanel : public BattleUIBaseModule {
 public:
  // The order carries meaning: the code compares styles with > and uses their values as indices
  // into a table of speeds. Put a new style in only together with those places.
  enum class AutoButtonStyle { None, AUTO_X_1, AUTO_X_2, AUTO_CHESS, AUTO_X_4, AUTO_X_8, AUTO_X_15 };
  static AutoButtonStyle GetCurAutoButtonStyle();
  // Static, so that the settings panel can ask the same question without holding this module.
  static void AskToExit();  // a replay is left without a question

  void Refresh();
  void RefreshAutoButton();
  void RefreshHpBarSwitch();
  // Shows the tip for five seconds, counted from the latest call.
  void ShowSkipTip();
  void OnX4ButtonClick();
  void OnFrame() override;
  void OnDestroy() override;

  Ui<AutoButtonCtrl> autoButtonCtrl{this, "autoButtonCtrl"};

 private:
  void OnAutoButtonClick();
  void OnSkipButtonClick();
  void OnExitButtonClick();
  void OnHpBarSwitchToggle();
  void OnChatButtonClick();
  void OnConfigButtonClick();

  BattlePanelNormal& battlePanel() const;
  void RefreshSkipButton();
  void RefreshExitButton();
  void HideSkipTip() { skipTip.SetActive(false); }
  // Needs a battle, so callers test for null first; at 0 the button is open.
  static float SkipLock(const BattleViewCtrl& battle);  // from 1 down to 0, when it may be pressed
  static void AskToPayForSkip();

  Ui<Button> autoButton{this, "autoButton", &BattleControlPanel::OnAutoButtonClick};
  Ui<Button> x4Button{this, "x4Button", &BattleControlPanel::OnX4ButtonClick};
  Ui<Button> skipButton{this, "skipButton", &BattleControlPanel::OnSkipButtonClick};
  Ui<Button> exitButton{this, "exitButton", &BattleControlPanel::OnExitButtonClick};
  Ui<Button> hpBarSwitch{this, "hpBarSwitch", &BattleControlPanel::OnHpBarSwitchToggle};
  Ui<Button> chatButton{this, "chatButton", &BattleControlPanel::OnChatButtonClick};
  Ui<Button> configButton{this, "configButton", &BattleControlPanel::OnConfigButtonClick};
  Ui<GroupSpriteKit> autoButtonImage{this, "autoButtonImage"}, skipButtonImage{this, "skipButtonImage"};
  Ui<GroupSpriteKit> exitButtonImage{this, "exitButtonImage"}, hpBarSwitchImage{this, "hpBarSwitchImage"};
  Ui<Text> autoLabel{this, "autoLabel"}, fightSpeedLabel{this, "fightSpeedLabel"};
  Ui<Image> skipButtonMask{this, "skipButtonMask"};
  Ui<Node> skipTip{this, "skipTip"};
  Ui<LadderQuickChat> quickChat{this, "quickChat"};
  // Empty until the first drawing, so that the first refresh sets the picture whichever state it
  // finds.
  std::optional<bool> isSkipButtonValid;  // as it is drawn
};
