/*
 * Declares the tab that raises a hero one grade at a time, and the small view that shows one row
 * of the grade table. The button leads to OnHeroPromoteBtn. The tab keeps the hero it shows in
 * `hero`, while Promote and ShowNewGrade are routines that are handed the hero they work on.
 */
#pragma once
#include "features/heroes/info/HeroTitle.h"
#include "features/heroes/promotion/PromoteComplete.h"
#include "features/heroes/UIFormationTab.h"
#include "ui/icons/CommonIcon.h"

// A forward declaration is enough, since the row is only taken by reference.
struct TablepromoteUI;

// One grade of promotion: what it is called and what it brings.
class PromoteGrade : public Component {
 public:
  void Show(const TablepromoteUI& row, bool isReached);

 private:
  Ui<GroupSpriteKit> promoteSpot{this, "promoteSpot"};
  Ui<Text> promoteTitle{this, "promoteTitle"}, promoteDes{this, "promoteDes"}, propUp{this, "propUp"};
  Ui<Node> reached{this, "reached"};
};

// Where a hero who has all stars is promoted, grade by grade.
class HeroPromoteTab : public UIFormationTab {
 public:
  static bool IsHeroCanPromote(int heroId);

  void OnShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& next) override;

 private:
  void RefreshPromoteData();
  void ShowEmblems(int level);
  void OnHeroPromoteBtn();
  // Owns a share of the hero, so the object lives on while the routine waits, even if `hero`
  // points to another by then.
  Routine Promote(std::shared_ptr<HeroData> growing);
  Routine ShowNewGrade(std::shared_ptr<HeroData> growing);

  Ui<HeroTitle> title{this, "title"};
  Ui<GroupSpriteKit> leftIcon{this, "leftIcon"}, rightIcon{this, "rightIcon"};
  Ui<GroupSpriteKit> promoteEffectSprite{this, "promoteEffectSprite"};  // the badge of the grade
  Ui<Node> arrow{this, "arrow"}, maxPanel{this, "maxPanel"}, actionPanel{this, "actionPanel"};
  Cell<PromoteGrade> grade{this, "grade"};
  Cell<CommonIcon> costItem{this, "costItem"};
  Ui<Button> promoteBtn{this, "promoteBtn", &HeroPromoteTab::OnHeroPromoteBtn};
  Ui<PromoteComplete> completePage{this, "completePage"};
  std::shared_ptr<HeroData> hero;
  Running promotion;
};
