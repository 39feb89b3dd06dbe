#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "ui/pictures/TextureKit.h"

struct TableSceneBotMonster;

// A monster that can be hunted here. One mark tells that it is chosen, another that the hunt is on.
class NewCMonsterCell : public Component {
 public:
  using Choose = Callback<void(const std::string& name, int area)>;
  void SetMonsterCellData(const TableSceneBotMonster& monster, Choose action);

 private:
  void OnClickSelect(bool isOn);

  Ui<TextureKit> monsterIcon{this, "monsterIcon"};
  Ui<Text> monsterLv{this, "monsterLv"}, monsterName{this, "monsterName"};
  Ui<Node> TheMoveKnife{this, "TheMoveKnife"}, TheFixedKnife{this, "TheFixedKnife"};
  Ui<Toggle> curPreb{this, "curPreb", &NewCMonsterCell::OnClickSelect};
  std::string _monsterName;
  int _monstersPos = 0;
  Choose SelectAction;
};
