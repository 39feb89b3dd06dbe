#pragma once
#include "features/team/heroes/WornEquipment.h"
#include "ui/pages/QXPage.h"

class HeroData;

// A hero whose equipment may be lent.
class EquipmentScheme : public Component {
 public:
  void SetData(const std::shared_ptr<HeroData>& hero, int score, bool isUsed);
  Callback<void(int heroId)> uses;

 private:
  void OnBtnUseClick() { uses(heroId); }

  Ui<WornEquipment> equips{this, "equips"};
  Ui<Text> scoreText{this, "scoreText"}, heroName{this, "heroName"};
  Ui<Node> used{this, "used"};
  Ui<Button> button{this, "button", &EquipmentScheme::OnBtnUseClick};
  int heroId = 0;
};
extern template ClassInfo& ClassInfo::Of<EquipmentScheme>();

// Whose equipment the hero wears whom the player brings into the team: those whose pieces that hero can wear, the best
// first. It lies over the page where that hero is chosen.
class EquipmentSchemePage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void InitEquips();
  void Use(int heroId);
  Cell<EquipmentScheme> sourceEquip{this, "sourceEquip"};
};
