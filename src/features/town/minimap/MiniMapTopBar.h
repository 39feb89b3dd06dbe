#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// The scene's name, where the player stands in it, and on which of its lines.
class MiniMapTopBar : public Component {
 public:
  void SetNameLabel(std::string_view name) { nameLabel = std::string(name); }
  void SetPosLabel(Vec2 place);
  void SetFenXian(std::string_view name);
  void ShowFenXian(bool show) { lineButton.SetActive(show); }
  bool IsShowFenXian() const { return lineButton->node.Active(); }
  void OnFenXianButtonClick();

 private:
  Ui<Text> nameLabel{this, "nameLabel"}, posLabel{this, "posLabel"}, fenxianLabel{this, "fenxianLabel"};
  Ui<Button> lineButton{this, "lineButton", &MiniMapTopBar::OnFenXianButtonClick};
  std::optional<std::pair<int, int>> written;
};
