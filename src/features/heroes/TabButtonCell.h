/*
 * Declares a tab button that knows its tab only by clickType and reports it through onClick. The
 * owner sets both and decides which button is selected, since a click alone does not change the
 * looks.
 */
#pragma once
#include "engine/templates/Ui.h"
#include "features/heroes/UIFormationPageParam.h"
#include "ui/pictures/GroupSpriteKit.h"

// The button of one growth tab.
class TabButtonCell : public Component {
 public:
  Setting<FormationType> clickType{this, "clickType"};
  Callback<void(FormationType)> onClick;

  void Select() { Show(true); }
  void UnSelect() { Show(false); }
  void SetLock(bool value);                                   // takes no clicks
  void ShowLock(bool value) { lockObject.SetActive(value); }  // takes them to say why

  void OnClick(PointerEvent& event) override;

 private:
  void Show(bool isSelected);

  Maybe<GroupSpriteKit> image{this, "image"};
  Setting<std::string> selectImageName{this, "selectImageName"}, unSelectImageName{this, "unSelectImageName"};
  Maybe<Node> selectLabel{this, "selectLabel"}, unSelectLabel{this, "unSelectLabel"}, lockObject{this, "lockObject"};
  // Only SetLock writes this. ShowLock(false) after SetLock(true) hides the sign, but clicks are
  // still refused.
  bool isLock = false;
};
