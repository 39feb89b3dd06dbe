#pragma once
#include "base/Numbers.h"
#include "features/heroes/skills/SkillIntroductionItem.h"

struct TableHideTreasureHeroPool;

// What a hero of the pool is good for.
class SeaFormationHero : public Component {
 public:
  void SetHeroData(int hero);
  void SetEquipData(int64_t guid, int equip);
  static double CalculateFightPower(const TableHideTreasureHeroPool& row);
  int64_t GetFightPower() const { return ToInt<int64_t>(std::ceil(fightPower)); }
  int64_t EquipGuid() const { return equipGuid; }

 private:
  Ui<Text> heroName{this, "heroName"}, playerHp{this, "playerHp"}, playerAtk{this, "playerAtk"};
  Ui<Text> playerDefence{this, "playerDefence"}, playerSpeed{this, "playerSpeed"}, playerPower{this, "playerPower"};
  Ui<Text> equipName{this, "equipName"};
  Cell<SkillIntroductionItem> skill{this, "skill"};
  int64_t equipGuid = 0;
  double fightPower = 0;
};

// What a ship of the pool does for those aboard.
class SeaFormationShip : public Component {
 public:
  void SetShipData(int shipId);

 private:
  Ui<Text> shipName{this, "shipName"}, shipDescription{this, "shipDescription"};
  UiList<Text> props{this, "props", 4};  // attack, health, defence and speed, as the row numbers them
  Ui<Text> supply{this, "supply"}, shipSpeed{this, "shipSpeed"};
  Ui<TextureKit> shipSkillIcon{this, "shipSkillIcon"};
  Ui<Text> skillDescription{this, "skillDescription"};
};
