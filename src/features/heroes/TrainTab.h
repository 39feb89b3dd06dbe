#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/heroes/UIFormationTab.h"

// What a hero can train.
class TrainProperty : public Component {
 public:
  Callback<void(int index)> chosen;
  void Init(int index, const std::string& name);
  void SetValue(int level);

 private:
  void Choose() { chosen(place); }

  Ui<Button> rowBtn{this, "rowBtn", &TrainProperty::Choose};
  Ui<Text> nameLabel{this, "nameLabel"}, levelLabel{this, "levelLabel"};
  int place = 0;
};

// The old way of training. No hero has this tab any more.
class TrainTab : public UIFormationTab {
 public:
  void OnShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override;

 private:
  void RefreshTab();
  void OnPropertyChange(int index);

  Cell<TrainProperty> trainProperty{this, "trainProperty"};
  Ui<Text> menueText{this, "menueText"};
  std::shared_ptr<HeroData> curHero;
  int currSelectedIndex = 0;
};
