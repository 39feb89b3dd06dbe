#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"

// How many of the world's bosses are out, on the town page.
class WorldBossTownPannel : public Component {
 public:
  void OnEnable() override;

 private:
  void Refresh();

  Ui<Node> pannel{this, "pannel"};
  Ui<Text> bossNum{this, "bossNum"};
};
