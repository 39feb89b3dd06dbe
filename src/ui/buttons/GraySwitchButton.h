#pragma once
#include "engine/widgets/Button.h"
#include "ui/buttons/GraySwitch.h"

// A button that turns grey while it cannot be pressed, with whatever its template lists.
//   Ui<GraySwitchButton> fight{this, "fight", &CopyPage::Fight};
//   fight->SetInteractable(episode.isOpen);
class GraySwitchButton : public Button {
 public:
  void SetInteractable(bool value);
  void updateOriginMaterial();  // after its graphics were given materials of their own
  void updateGrayMaterial() { ShowState(); }

  void OnEnable() override;
  static void Blank(Node& node) { Button::Blank(node); }

 private:
  void ShowState();

  Setting<std::shared_ptr<Material>> m_GrayMaterial{this, "m_GrayMaterial"};
  Links<GreyedGraphics::List> m_targetGraphicList{this, "m_targetGraphicList"};
  GreyedGraphics originals;  // taken when it is first seen
};
extern template ClassInfo& ClassInfo::Of<GraySwitchButton>();
