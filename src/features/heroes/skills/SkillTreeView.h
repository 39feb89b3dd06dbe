#pragma once
#include "engine/lists/ScrollView.h"
#include "features/heroes/skills/SkillTreeLines.h"
#include "features/heroes/skills/SkillTreeNodeItem.h"

// A row of the tree, with the hero level that it belongs to.
class SkillTreeHierarchy : public Component {
 public:
  void Init(int hierarchyNum);
  static int GetSkillTreeHierarchyTabTitle(int hierarchyNum);

 private:
  Ui<Text> hierarchyTabTitle{this, "hierarchyTabTitle"};
  Ui<Node> band{this, "band"};  // behind every second row
};

// A hero's skill tree: a row for each tier with five places, the lines between them, and the chosen skill.
//   Ui<SkillTreeView> tree{this, "tree"};                   // outline: tree @SkillTreeView
//   tree->onSelect = {this, &SkillTreeTab::SelectSkill};
//   tree->Show(SkillTreeSource::Own(hero));                 // again after each change
class SkillTreeView : public Component {
 public:
  Callback<void(std::shared_ptr<SkillData>)> onSelect;

  void Show(SkillTreeSource value);  // a tree that stands already is only refreshed
  void SimpleRefreshLeft();
  void RefreshSelectSignal(const std::shared_ptr<SkillData>& skill);
  void ScrollToTop();
  SkillTreeNodeItem* NodeOf(const SkillData& skill) const;
  const SkillTreeSource& Source() const { return source; }

  // How learned skills are celebrated (SkillTreeCelebration.cpp). To be run on the view.
  Routine PlayUnlockEffect(SkillTreeNodeItem& item);
  Routine PlaySkillBatchLevelUp(int lastStepIndex);
  Routine CaptureByUI();  // the old tree burns away, and the new one is played
  void PlaySkillTreeFireEffect() { Run(CaptureByUI()); }
  void PlaySkillTreeScrollEffect();

 private:
  void BeginBurning(const Node* effect, const std::shared_ptr<const Surface>& picture);

  void Deselect() { onSelect(nullptr); }

  Ui<ScrollView> scroll{this, "scroll"};
  Ui<Button> ground{this, "ground", &SkillTreeView::Deselect};  // a press beside the skills
  Ui<Node> tree{this, "tree"}, nodes{this, "nodes"};
  Ui<SkillTreeLines> lines{this, "lines"};
  Cell<SkillTreeHierarchy> tier{this, "tier"};
  Cell<SkillTreeNodeItem> skillNode{this, "skillNode"};
  SkillTreeSource source;
};
