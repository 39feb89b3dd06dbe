#pragma once
#include "engine/widgets/Button.h"
#include "features/town/buttons/TownButtons.h"
#include "features/town/menu/ButtonAction.h"
#include "features/town/widgets/BagBoxCheck.h"
#include "ui/tweens/UGUITweens.h"

// The main menu, which unfolds from the corner of the town page, and the strip of chat beside it.
class ExtractButtonGroup : public Component {
 public:
  // The tutorial's wish for the next visit to the activities.
  static inline bool JumpToGuide = false;
  static inline int JumpToGuideIndex = 0, JumpToGuideType = 0;

  bool IsExtract() const { return m_isExtract; }
  void OnButtonClick(std::string_view name);
  void OnExtractButtonClick();
  void OnChangeButtonState(int mark);  // 1 unfolds it, any other number folds it
  void OnPlayerRun() { ResetExtractButtons(); }
  void ResetExtractButtons();
  void RaiseChat(bool up);
  void CheckBagBox() const;

 private:
  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override { started = true; }
  void OpenPuzzle();
  void PressUp() { OnButtonClick("Up"); }
  void PressDown() { OnButtonClick("Down"); }

  Ui<TownButtons> bar{this, "bar"}, menu{this, "menu"};  // what is always at hand, and what unfolds
  Maybe<BagBoxCheck> bagBoxCheck{this, "bagBoxCheck"};
  Ui<Button> m_extractButton{this, "m_extractButton", &ExtractButtonGroup::OnExtractButtonClick};
  Ui<Button> m_up{this, "m_up", &ExtractButtonGroup::PressUp}, m_down{this, "m_down", &ExtractButtonGroup::PressDown};
  Ui<UGUITweenScale> m_rightBoxPanel{this, "m_rightBoxPanel"};
  Ui<Node> redPoint{this, "redPoint"};
  Maybe<Node> m_scrollview{this, "m_scrollview"};  // the strip of chat
  Maybe<UGUITweenPosition> m_BotTipsAni{this, "m_BotTipsAni"};
  UiList<Node> auditHideObjs{this, "auditHideObjs", 0};
  ButtonAction buttonAction;
  bool m_isExtract = false, started = false;
};
extern template ClassInfo& ClassInfo::Of<ExtractButtonGroup>();
