/*
 * Lists the trainable properties as rows and shows the name of the chosen one as the heading. Each
 * row keeps the index given by Init and hands it back through its callback when pressed. Opening
 * the tab goes back to the first row, while a change of hero keeps the chosen one.
 */
#include "features/heroes/TrainTab.h"

#include "tables/TableTextBlo.h"

static Class<TrainProperty> trainPropertyEntry{"TrainProperty"};
static Class<TrainTab> trainTabEntry{"TrainTab"};

// The position here is the row's index and also what currSelectedIndex refers to, so rows and
// heading must both use this order.
static constexpr std::string_view trained[] = {"HeroTrain_Stamina", "HeroTrain_Strength",  "HeroTrain_Defence",
                                               "HeroTrain_Agility", "HeroTrain_Precision", "HeroTrain_Toughness",
                                               "HeroTrain_Dodging", "HeroTrain_Aim"};

void TrainProperty::Init(int index, const std::string& name) {
  place = index;
  nameLabel = name;
}
void TrainProperty::SetValue(int level) { levelLabel = T("lv", level); }

void TrainTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  curHero = ChosenHero();
  currSelectedIndex = 0;
  RefreshTab();
}

void TrainTab::SwitchHero(const std::shared_ptr<HeroData>& hero) {
  curHero = hero;
  RefreshTab();
}

void TrainTab::RefreshTab() {
  constexpr int levelOfAll = 2;
  trainProperty.Show(trained, [this](TrainProperty& row, std::string_view key, int index) {
    row.chosen = {this, &TrainTab::OnPropertyChange};
    row.Init(index, T(key));
    row.SetValue(levelOfAll);
  });
  menueText = T(trained[currSelectedIndex]);
}

void TrainTab::OnPropertyChange(int index) {
  // The exchange stores the new index and gives the old one. Going from 0 to 3 sets the heading to
  // HeroTrain_Agility; pressing 3 again changes nothing.
  if (std::exchange(currSelectedIndex, index) != index) menueText = T(trained[index]);
}
