#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct UFSortInfo;

// How a player did in a sea fight that is over.
class UFResultInfinityCellNew : public Component {
 public:
  void Show(const UFSortInfo& row);

 private:
  Ui<Node> fleetLabel{this, "fleetLabel"};  // on the player's own row
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> playerName{this, "playerName"}, fightPower{this, "fightPower"}, killCount{this, "killCount"};
};
