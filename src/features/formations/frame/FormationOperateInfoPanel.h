#pragma once
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/heroes/info/HeroPropertyRow.h"

// What the list beside a formation shows.
enum class LeftTabType { None, Formation, Array, Hero };

// Tells about the formation, or about its layout and what the assistants add, and has the buttons for both. The page
// hears them.
class FormationOperateInfoPanel : public Component {
 public:
  // Another player's layout has a level of its own.
  void RefreshUI(const FormationData& formation, int lastArrayId, LeftTabType t, CenterArrayType ct,
                 std::optional<int> othersLevel = {});
  void HideButtons();

  Ui<Node> InFightObj{this, "InFightObj"};
  Ui<Button> formationOnBtn{this, "formationOnBtn"}, unlockFormationBtn{this, "unlockFormationBtn"};
  Ui<Button> arrayOnBtn{this, "arrayOnBtn"}, unlockArrayBtn{this, "unlockArrayBtn"};
  Ui<Button> arrayUpgradeBtn{this, "arrayUpgradeBtn"}, autoCombatStrategyBtn{this, "autoCombatStrategyBtn"};

 private:
  void ShowArray(const FormationData& formation, int level, bool isInUse, CenterArrayType ct);
  void ShowFormation(const FormationData& formation);
  void RefreshArrayInfo();
  void OpenFormationDetailsPage();

  Ui<Text> titleLabel{this, "titleLabel"}, arrayDescLabel{this, "arrayDescLabel"};
  Ui<GroupSpriteKit> titleSprite{this, "titleSprite"};  // the quality of the layout
  Ui<Node> formationInfoObj{this, "formationInfoObj"}, arrayPropPanel{this, "arrayPropPanel"};
  Ui<Text> totalFightPowerLabel{this, "totalFightPowerLabel"}, totalHpLabel{this, "totalHpLabel"};
  Ui<Text> heroCountLabel{this, "heroCountLabel"}, arrayNameLabel{this, "arrayNameLabel"};
  Cell<HeroPropertyRow> propTxts{this, "propTxts"};
  Ui<Node> noProps{this, "noProps"};
  Ui<Button> detailsBtn{this, "detailsBtn", &FormationOperateInfoPanel::OpenFormationDetailsPage};
  std::string arrayDesc;
  Heroes assistants;  // who count at the layout's level
};
