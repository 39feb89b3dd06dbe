/*
 * Declares a tab that puts a hero's skill tree, its battle slots and a detail panel side by side.
 * Refresh redraws all of them from uiHero, and SelectSkill keeps panel and tree mark in step.
 */
#pragma once
#include "features/heroes/skills/HeroBindCoinLabel.h"
#include "features/heroes/skills/SkillDetailPanel.h"
#include "features/heroes/skills/SkillDragPanel.h"
#include "features/heroes/skills/SkillTreeView.h"
#include "features/heroes/UIFormationTab.h"

// Where a hero learns skills, raises them, and takes up to five of them into battle.
class SkillTreeTab : public UIFormationTab {
 public:
  void OnShowTab() override;
  void CloseTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override { ShowHero(hero); }
  // Redraws with the same hero and selection, so an open detail panel stays open.
  void ReShowTab() override { Refresh(uiHero, curSkill); }
  // A page on top, such as the one that adds skill points, may have changed the hero meanwhile.
  void OnRemoveCoverPage() override { Refresh(uiHero, curSkill); }
  void OpenSecondaryPage() override { OnAddSkillPointButtonClick(); }

  void SelectSkill(std::shared_ptr<SkillData> skill);  // none closes its panel
  void Refresh(const std::shared_ptr<HeroData>& hero, const std::shared_ptr<SkillData>& skill);

 private:
  // Unlike Refresh, keeps the selection if this hero is shown already, and otherwise scrolls to
  // the top.
  void ShowHero(const std::shared_ptr<HeroData>& hero);
  void RefreshLeftTop();
  void RefreshRight();

  void OnSkillSelectCallBack(const msg::SCHeroSkillPutOnOrOff& reply);
  // This handler and the next two don't read the reply; they redraw from the hero.
  void OnReply(const msg::SCHeroSkillLevelUp&) { ReShowTab(); }
  void OnActived(const msg::SCActivateSkill&) { ReShowTab(); }
  void OnSkillChangeSwitch(const msg::SCChangeSkillSwitch&) { ReShowTab(); }
  void OnSkillResetCallback(const msg::SCHeroSkillReset& reply);
  void OnSkillEquipChange(SkillOnData* slot, int before, int now);
  void OnSkillLevelUp(const std::shared_ptr<SkillData>& skill);
  void OnSkillBatchLevelUp(const std::shared_ptr<HeroData>& hero);

  void OnAddSkillPointButtonClick();
  void OnSkilllResetButtonClick();
  void OnClickSimulation();
  void OnBuffDescButtonClick();

  Ui<Node> skillPointObj{this, "skillPointObj"}, demoSkillTitle{this, "demoSkillTitle"};
  Ui<Text> skillPointText{this, "skillPointText"}, addSkillPointText{this, "addSkillPointText"};
  Ui<HeroBindCoinLabel> bindCoinLabel{this, "bindCoinLabel"};
  Ui<Button> addPointBtn{this, "addPointBtn", &SkillTreeTab::OnAddSkillPointButtonClick};
  Ui<Button> resetBtn{this, "resetBtn", &SkillTreeTab::OnSkilllResetButtonClick};
  Ui<Button> simulationBtn{this, "simulationBtn", &SkillTreeTab::OnClickSimulation};
  Ui<Button> explainBtn{this, "explainBtn", &SkillTreeTab::OnBuffDescButtonClick};
  Ui<SkillDragPanel> dragPanel{this, "dragPanel"};
  Ui<SkillTreeView> tree{this, "tree"};
  Ui<SkillDetailPanel> detailPanel{this, "detailPanel"};
  // May be null, in which case Refresh stops before it draws anything.
  std::shared_ptr<HeroData> uiHero;
  // Null while nothing is selected. CloseTab clears it, so the tab does not come back with an old
  // selection.
  std::shared_ptr<SkillData> curSkill;
};
