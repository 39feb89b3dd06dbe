#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

class Player;

// Who was tapped in the scene. The portrait leads to the player's card.
class SceneHeroClickPage : public Component {
 public:
  void OpenPanel(Player& player);
  void ClosePanel();
  void MaskClick() { ClosePanel(); }
  void ClickHeroIcon();

 private:
  void ChangeIcon(Player* player);

  Ui<Text> level{this, "level"};
  Ui<TextureKit> textKit{this, "textKit"};
  Ui<Button> iconBtn{this, "iconBtn", &SceneHeroClickPage::ClickHeroIcon};
  Ui<Button> mask{this, "mask", &SceneHeroClickPage::MaskClick};
  Handle<Player> playerCache;
};
