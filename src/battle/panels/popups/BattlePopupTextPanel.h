#pragma once
#include "battle/panels/popups/PopupTextArgs.h"
#include "engine/templates/Ui.h"

// Lets texts fly off the units' heads. Those that one unit gets in one frame are fanned out.
class BattlePopupTextPanel : public Component {
 public:
  static constexpr int Order = 1;  // once the camera has moved

  void PopupText(const PopupTextArgs& args);
  void Clear();
  void OnLateFrame() override;

 private:
  void Show(const PopupTextArgs& args, int index);
  void Place(Node& tip, const BattleHero& unit, int index) const;

  Setting<Vec2> offset{this, "offset", {64, 32}};  // from the screen's edges
  std::vector<PopupTextArgs> queue;
};
