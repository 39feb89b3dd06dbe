#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class UnionFightPlayer;
struct ACPlayerData;

// The banner of a ship that has sunk several others in a row, or of an auto-chess player who wins again and again.
class UFMultiKillEffect : public Component {
 public:
  void SetEffectInfo(const UnionFightPlayer& player, int killCount);
  void SetEffectInfo(const ACPlayerData& player, int shipLevel, int seriesWin);

 private:
  void ShowShip(int shipId);

  Ui<GroupSpriteKit> multiKill{this, "multiKill"}, iconCamp{this, "iconCamp"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> level{this, "level"}, heroName{this, "heroName"}, feat{this, "feat"};
};
