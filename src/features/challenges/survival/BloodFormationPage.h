#pragma once
#include "features/challenges/survival/BloodHeroWidget.h"
#include "features/challenges/survival/BloodParty.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"

// A place of the party. A press chooses it; another one sends its hero away.
class BloodFormationWillFightHero : public BloodHeroWidget {
 public:
  void Show(int place, const BloodParty::Hero& hero, bool isChosen);

 private:
  void OnClickThis();

  Ui<Button> card{this, "card", &BloodFormationWillFightHero::OnClickThis};
  Ui<Node> selectLight{this, "selectLight"}, heroBG{this, "heroBG"}, vacant{this, "vacant"};
  int index = 0;
};
extern template ClassInfo& ClassInfo::Of<BloodFormationWillFightHero>();

// A hero of the run. A press puts them into the chosen place.
class BloodFormationMyHero : public BloodOwnHeroWidget {
 public:
  void SetData(const BloodParty::Hero& value);

 private:
  void OnClickThis();

  Ui<Button> card{this, "card", &BloodFormationMyHero::OnClickThis};
  BloodParty::Hero data;
};
extern template ClassInfo& ClassInfo::Of<BloodFormationMyHero>();

// Who fights next in the survival challenge.
class BloodFormationPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ClickWillFightList(int index);
  void ClickOurAllHeroList();
  void ShowPlaces();
  void OnClickClose();

  UiList<BloodFormationWillFightHero> willFightHeros{this, "willFightHeros", 5};
  Ui<B3LoopVerticalScrollRect> myHeroFather{this, "myHeroFather"};
  Ui<Button> closeBtn{this, "closeBtn", &BloodFormationPage::OnClickClose};
  Ui<Button> fightBtn{this, "fightBtn", &BloodFormationPage::OnClickClose};
};
