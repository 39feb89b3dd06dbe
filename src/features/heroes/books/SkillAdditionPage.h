#pragma once
#include "features/heroes/books/SkillAdditionItem.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumCtrl.h"

class HeroData;

// The kinds of books that a hero reads. A press on the chosen one tells where more of it are found.
class SkillAdditionItemSelector : public Component {
 public:
  Callback<void(int itemId)> onSelect;

  void Refresh(const HeroData& hero, int itemId);  // and chooses that book, or the first
  SkillAdditionItem* GetCurItem() const;

 private:
  void OnItemClick(int itemId);
  void Select(int itemId);

  Cell<SkillAdditionItem> item{this, "item"};
  int curItemId = 0;
};

// Books that give a hero further skill points, up to so many of each kind. It opens with the hero's id.
class SkillAdditionPage : public QXPage {
 public:
  using Parameter = int;
  static int Sample() { return 111001; }
  void DoOpen() override;
  void DoReturn() override;

 private:
  void OnSelectItemChange(int itemId);
  void OnUseNumSliderChange(int num);
  void OnUseButtonClick() { Run(Use()); }
  Routine Use();
  int64_t MostOf(int itemId) const;  // that the player has and the hero still reads
  int Left(int itemId) const;

  Ui<SkillAdditionItemSelector> itemSelector{this, "itemSelector"};
  Ui<SelectNumCtrl> selectNumCtrl{this, "selectNumCtrl", &SkillAdditionPage::OnUseNumSliderChange};
  Ui<Text> rewardLabel{this, "rewardLabel"}, limitLabel{this, "limitLabel"};
  Ui<Button> useBtn{this, "useBtn", &SkillAdditionPage::OnUseButtonClick};
  std::shared_ptr<HeroData> curHero;
  int curItemId = 0;
};
