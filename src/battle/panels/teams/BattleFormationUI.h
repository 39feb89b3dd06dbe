#pragma once
#include "battle/BattleDisplay.h"
#include "battle/panels/BattleUIBaseModule.h"

class BattleHero;
class BattleViewCtrl;

class BattleFormationCell : public Component {
 public:
  Ui<Node> aliveObj{this, "aliveObj"}, deadObj{this, "deadObj"};
  Handle<BattleHero> bindHero;
};

// A small map of one side's formation, turned as the side stands, on which its fallen are marked.
class BattleFormationUI : public BattleUIBaseModule {
 public:
  void Init(const BattleViewCtrl& viewCtrl, FightCampEnum side);
  void OnBattleHeroInfoUpdate(BattleHero& hero);
  BattleFormationCell* GetCellByHero(BattleHero& hero);  // none for the other side
  void Reset() override;

 private:
  void Clear();

  Cell<BattleFormationCell> cellPrefab{this, "cellPrefab"};
  Setting<float> cellSize{this, "cellSize", 17.f};
  std::vector<Handle<BattleFormationCell>> curCells;
  std::optional<FightCampEnum> camp;
};
