/*
 * Shows a button only where GameConfig::AuditTag is above 0 and opens an information panel when it
 * is pressed.
 */
#include "engine/templates/Class.h"
#include "engine/widgets/Button.h"
#include "framework/config/GameConfig.h"

namespace {
class ProbabilityInfoPanel : public Component {
 public:
  void Show() { node.SetActive(true); }
  void Hide() { node.SetActive(false); }
};

// For templates: the button that tells the odds of a draw, which only audited versions have.
class ProbabilityButtonCtrl : public Component {
 public:
  // Decided once, at creation; a later change of the tag does not move the button.
  void OnCreate() override { probabilityButton.SetActive(GameConfig::AuditTag > 0); }
  void OnButtonClick() { infoPanel->Show(); }

 private:
  Ui<Button> probabilityButton{this, "probabilityButton", &ProbabilityButtonCtrl::OnButtonClick};
  Ui<ProbabilityInfoPanel> infoPanel{this, "infoPanel"};
};

// The names are what others refer to, so renaming a method here must leave its string as it is.
Class<ProbabilityInfoPanel> probabilityInfoPanelEntry{
    "ProbabilityInfoPanel", {{"Show", &ProbabilityInfoPanel::Show}, {"Hide", &ProbabilityInfoPanel::Hide}}};
Class<ProbabilityButtonCtrl> probabilityButtonEntry{"ProbabilityButtonCtrl"};
}
