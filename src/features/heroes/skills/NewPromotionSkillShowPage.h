/*
 * Joins a skill tree and a detail panel on one page, which is opened with the id of a hero. The
 * tree reports a choice to SelectSkill, which updates both.
 */
#pragma once
#include "features/heroes/skills/NewPromotionSkillDetailPanel.h"
#include "features/heroes/skills/NewPromotionSkillShowPageParam.h"
#include "features/heroes/skills/SkillTreeView.h"
#include "ui/pages/QXPage.h"

// The skills that awakening opens to a hero, to be looked at.
class NewPromotionSkillShowPage : public QXPage {
 public:
  using Parameter = NewPromotionSkillShowPageParam;
  static Parameter Sample() { return {.heroId = 112001}; }
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  // Null is allowed and clears the choice.
  void SelectSkill(std::shared_ptr<SkillData> skill);

  Ui<SkillTreeView> tree{this, "tree"};
  Ui<NewPromotionSkillDetailPanel> detailPanel{this, "detailPanel"};
  Ui<Node> chuanMaoEffect{this, "chuanMaoEffect"};
};
