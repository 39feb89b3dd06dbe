#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/formations/holders/NormalFormationData.h"

// What the mode itself can do from its formation's page: a button for each operation that it has given.
class NormalFormationExtraPanel : public Component {
 public:
  void Init(const NormalFormationExtraParam& param);
  bool IsEmpty() const { return !data.clickFightFunc && !data.clickDescFunc && !data.clickSeeFoeFunc; }

  Ui<Button> saveBtn{this, "saveBtn"};

 private:
  void OnClickFight() { data.clickFightFunc(); }
  void OnClickDesc() { data.clickDescFunc(); }
  void OnClickSeeFoe() { data.clickSeeFoeFunc(); }

  Ui<Button> fightBtn{this, "fightBtn", &NormalFormationExtraPanel::OnClickFight};
  Ui<Button> descBtn{this, "descBtn", &NormalFormationExtraPanel::OnClickDesc};
  Ui<Button> seeFoeBtn{this, "seeFoeBtn", &NormalFormationExtraPanel::OnClickSeeFoe};
  Ui<Node> bossInfoBtn{this, "bossInfoBtn"}, root{this, "root"};  // the figures of a hard boss
  Ui<Text> buffCountText{this, "buffCountText"}, scoreText{this, "scoreText"};
  NormalFormationExtraParam data;
};
