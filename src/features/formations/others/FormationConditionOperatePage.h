#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"
#include "features/formations/trees/HeroLeftTabTree.h"
#include "queries/RaidBeginConditionBlo.h"

struct FormationConditionOperatePageParams {
  std::shared_ptr<FormationData> formationData{};
  RaidPreCondition conditionData{};
};

// The formation for a raid that places heroes of its own, and says who must come and who may not. The player's heroes
// are pressed into it from the list, and out of it again.
class FormationConditionOperatePage : public FormationOperatePageBase {
 public:
  using Parameter = FormationConditionOperatePageParams;
  static Parameter Sample();
  void DoOpen() override;
  void DoReturn() override;

 protected:
  Formation FormationToShow() override;
  void ShowFirstTab() override;
  ILeftTabTree* GetLeftTabTree(LeftTabType type) override;
  void UpdateBottomInfo() override {}
  void ChooseHero(const BattleSlot& slot) override;

 private:
  void ListHeroes();
  void PlaceHeroes();
  void OnHeroCellClick(int heroId);
  void TakeOff(const BattleSlot& slot);
  void Show();
  bool GetIsForceHero(int heroId) const;
  std::vector<int> NpcPositions() const;
  void OnFightButtonClick();

  Ui<Text> leftHeroNum{this, "leftHeroNum"}, content{this, "content"};
  Ui<HeroLeftTabTree> heroLeftTabTree{this, "heroLeftTabTree"};
  Ui<Button> fightBtn{this, "fightBtn", &FormationConditionOperatePage::OnFightButtonClick};
  RaidPreCondition conditionData;
};
