#pragma once
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"

class HeroData;

// A place in a formation, with the hero who stands there.
class FormationHeroCell : public Component {
 public:
  void InitData(const std::shared_ptr<HeroData>& hero);  // none: the place is free
  void Clear() { model->ClearModel(); }

 private:
  Ui<Text> heroName{this, "heroName"}, heroLevel{this, "heroLevel"};
  Ui<UIModelKit> model{this, "model"};
  Ui<Node> Add{this, "Add"}, heroInfo{this, "heroInfo"};
};

// Who defends the player's place in the arena.
class AreanDefensivePage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine InitFormation();
  void OpenChallengeRecord();

  UiList<FormationHeroCell> modelCell{this, "modelCell", 5};
  Ui<Button> recordBtn{this, "recordBtn", &AreanDefensivePage::OpenChallengeRecord};
};
