/*
 * Declares a popup that is given all it shows and looks up neither the layout nor its heroes.
 */
#pragma once
#include "data/heroes/HeroData.h"
#include "features/heroes/info/SubMemberTab.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct FormationDetailParam {
  std::string arrayDesc;
  // May be empty, which brings up noAssitsRoot.
  Heroes heros;  // who assist
};

// One row of the list. It keeps no hero of its own and is filled through ShowHeroAssistProp.
class FormationDetailsItem : public Component {
 public:
  void ShowHeroAssistProp(const HeroData& hero);

 private:
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, heroLev{this, "heroLev"};
  Ui<SubMemberTab> assitDesc{this, "assitDesc"};
};

// What each assistant adds to a formation, and what they still need for more.
class FormationDetailsPage : public QXPage {
 public:
  using Parameter = FormationDetailParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<Text> formDesc{this, "formDesc"};
  Cell<FormationDetailsItem> assistItem{this, "assistItem"};
  Ui<Node> noAssitsRoot{this, "noAssitsRoot"};
};
