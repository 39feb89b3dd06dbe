/*
 * Declares a popup that lists skills star by star. Data flows one way, from the page's parameter
 * through the group cells to the item cells, and the classes here keep nothing but their widgets.
 */
#pragma once
#include "features/heroes/intensify/URStarPageSkillItem.h"
#include "ui/pages/QXPage.h"

// One skill with its name and description written out next to the skill item.
class UIURSkillActiveItem : public Component {
 public:
  void Init(const URHeroShowSkillData& shown);

 private:
  Ui<URStarPageSkillItem> skill{this, "skill"};
  Ui<Text> skillNameText{this, "skillNameText"}, skillInfoText{this, "skillInfoText"};
};

// The skills of one star.
class UIURSkillActiveGroup : public Component {
 public:
  void Init(const URHeroShowData& star);

 private:
  Ui<Text> UPStarText{this, "UPStarText"}, UPStarTipsText{this, "UPStarTipsText"};
  Cell<UIURSkillActiveItem> skillInfoItem{this, "skillInfoItem"};
};

// All skills that a hero's stars bring.
class UIActivatePreviewPage : public QXPage {
 public:
  using Parameter = std::vector<URHeroShowData>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Cell<UIURSkillActiveGroup> skillGroup{this, "skillGroup"};
};
