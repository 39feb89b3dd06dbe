#pragma once
#include "battle/BattleDisplay.h"
#include "engine/widgets/Plate.h"

class BattleViewCtrl;

// Which of a side's fleets is fighting. Only battles of idle sailing have fleets.
class FleetTabArea : public Component {
 public:
  void Init(FightCampEnum fightCamp, const BattleViewCtrl& viewCtrl);
  void Show();
  void Hide() { node.SetActive(false); }
  void Select(int index, FightCampEnum fightCamp);  // among the fleets that can fight

  void OnEnable() override;

 private:
  static bool HasFleets();

  UiList<Plate> items{this, "items"};
  FightCampEnum camp = FightCampEnum::Left;
  std::vector<int> fleetIndices;
};
