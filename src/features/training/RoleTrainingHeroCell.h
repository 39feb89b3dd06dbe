/*
 * A list cell that remembers its hero; the page sets chosen, then fills the cell, and later reads
 * the hero back for red points.
 */
#pragma once
#include "data/heroes/HeroData.h"
#include "engine/widgets/Toggle.h"
#include "ui/pictures/TextureKit.h"

// A hero to choose for training.
class RoleTrainingHeroCell : public Component {
 public:
  Callback<void(std::shared_ptr<HeroData> hero)> chosen;

  void SetData(const std::shared_ptr<HeroData>& hero, bool isChosen);
  void SetRedPoint(bool isLit) { redPoint.SetActive(isLit); }
  const std::shared_ptr<HeroData>& GetHero() const { return _hero; }

 private:
  void OnClickValueChange(bool isOn);

  Ui<Toggle> toggle{this, "toggle", &RoleTrainingHeroCell::OnClickValueChange};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  // Either text may be absent, so SetData tests each before writing.
  Maybe<Text> heroName{this, "heroName"}, quality{this, "quality"};
  Ui<Node> redPoint{this, "redPoint"};
  // Null until the first SetData with a hero; a null hero leaves it unchanged.
  std::shared_ptr<HeroData> _hero;
};
