#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "protocol/union_sea_fight.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class UnionFightPlayer;

// A ship in a battle of the sea fight, with what was left of it.
class UFCombatLogSide : public Component {
 public:
  void Show(const msg::USFFightRecordPerson& person, const UnionFightPlayer* ship, bool isWinner, bool isBlue);

 private:
  Ui<GroupSpriteKit> border{this, "border"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> level{this, "level"}, playerName{this, "playerName"}, haemalStrand{this, "haemalStrand"};
  Ui<Slider> haemal{this, "haemal"};
  Ui<Node> win{this, "win"}, lose{this, "lose"};
};

// One of those battles; the player's own ship stands left.
class UFCombatLogPageCell : public Component {
 public:
  void SetData(const msg::USFFightRecordPerson& own, const msg::USFFightRecordPerson& other, int64_t time);

 private:
  Ui<UFCombatLogSide> left{this, "left"}, right{this, "right"};
  Ui<Text> timeText{this, "timeText"};
};
