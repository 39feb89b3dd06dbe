/*
 * Declares the page that previews an awakening and asks for it. Its widgets are filled once on
 * opening, from the hero and a row of the preview table. The request leaves through the awake
 * button, and the reply handler starts the routine that closes the page.
 */
#pragma once
#include "features/heroes/awake/AwakePageParams.h"
#include "features/heroes/info/HeroPropertyGraph.h"
#include "features/heroes/info/HeroPropertyRow.h"
#include "features/heroes/info/SkillCard.h"
#include "protocol/hero.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class HeroData;
struct TableHeroAwakeOpen;

// What a hero gains by its awakening, and what that costs.
class AwakeUnlockPage : public QXPage {
 public:
  using Parameter = AwakeUnlockPageParam;
  static Parameter Sample() { return {.heroId = 112001}; }
  void DoOpen() override;

 private:
  void ShowProperties(const TableHeroAwakeOpen& preview);
  // Takes both graphs from the same row, the right one depending on the left.
  void RefreshGraph(const TableHeroAwakeOpen& preview);
  void SCHeroAwake(const msg::SCHeroAwake& reply);
  Routine CloseSoon();
  void OnClickAwakeBtn();
  void OnClickSkillInstroBtn();

  Ui<Text> heroName{this, "heroName"}, heroStyle{this, "heroStyle"}, heroAttackTarget{this, "heroAttackTarget"};
  Ui<Text> heroAbility{this, "heroAbility"}, heroGroup{this, "heroGroup"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Cell<HeroPropertyRow> propCell{this, "propCell"};
  Ui<HeroPropertyGraph> leftGraph{this, "leftGraph"}, rightGraph{this, "rightGraph"};
  Cell<SkillCard> addSkill{this, "addSkill"}, improveSkill{this, "improveSkill"};
  Cell<CommonIcon> costItem{this, "costItem"};
  Ui<Button> awakeBtn{this, "awakeBtn", &AwakeUnlockPage::OnClickAwakeBtn};
  Ui<Button> skillInstroBtn{this, "skillInstroBtn", &AwakeUnlockPage::OnClickSkillInstroBtn};
  // Set by DoOpen and null if the hero isn't found. ShowProperties and OnClickAwakeBtn need it,
  // while OnClickSkillInstroBtn checks for itself.
  std::shared_ptr<HeroData> heroData;
};
