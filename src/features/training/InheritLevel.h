#pragma once
#include "data/heroes/HeroData.h"
#include "engine/widgets/Button.h"
#include "protocol/hero.h"
#include "render/page_models/UIModelKit.h"

// One of the two heroes: who teaches, or who learns.
class InheritHeroModel : public Component {
 public:
  Callback<void()> clicked;
  void SetData(std::shared_ptr<HeroData> chosen);  // or nobody yet
  const std::shared_ptr<HeroData>& Hero() const { return hero; }

 private:
  void Click() { clicked(); }

  Ui<Button> pickBtn{this, "pickBtn", &InheritHeroModel::Click};
  Ui<UIModelKit> model{this, "model"};
  Ui<Node> emptySlot{this, "emptySlot"}, nameplate{this, "nameplate"};
  Ui<Text> heroName{this, "heroName"}, quality{this, "quality"};
  std::shared_ptr<HeroData> hero;
};

// Hands the training of one hero on to another.
class InheritLevel : public Component {
 public:
  void OnCreate() override;
  void OnEnable() override;

 private:
  void OnSelectInherit(int side);
  void SelectHero(const std::shared_ptr<HeroData>& hero);
  void OnClickInherit();
  void HeroTrainInherit(const msg::SCHeroTrainInherit&);

  UiList<InheritHeroModel> heroes{this, "heroes", 2};  // the teacher, and the pupil
  Ui<Button> inheritBtn{this, "inheritBtn", &InheritLevel::OnClickInherit};
  int chosenhero = 0;
};
