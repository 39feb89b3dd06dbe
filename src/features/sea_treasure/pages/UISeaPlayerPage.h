#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// A hero of the pool, who sails along or could.
class STSwitchHeroCell : public Component {
 public:
  void SetData(int hero, bool inFormation, Callback<void(int)> act);

 private:
  void ChoseHeroClick() { callback(heroId); }

  Ui<Button> card{this, "card", &STSwitchHeroCell::ChoseHeroClick};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> heroName{this, "heroName"}, fightPower{this, "fightPower"};
  Ui<Node> haveToPlay{this, "haveToPlay"}, toFight{this, "toFight"};
  Callback<void(int)> callback;
  int heroId = 0;
};

// Who takes the chosen place in the crew.
class UISeaPlayerPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void GetSeaTreasureList();
  void OnSeaTreasureHeroClick(int heroId);
  void OnClickUpdateHero();

  Cell<STSwitchHeroCell> stPrefabCell{this, "stPrefabCell"};
  Ui<Button> newHeroBtn{this, "newHeroBtn", &UISeaPlayerPage::OnClickUpdateHero};
};
