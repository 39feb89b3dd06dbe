#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Choices.h"
#include "features/equipment/crafting/workshops/MakeTitleItem.h"
#include "features/equipment/crafting/workshops/UIMakeTemplate.h"

// The apothecary. Medicines come in grades, which are the tabs, and within one by the level that they need. Whoever
// lacks the level can have somebody else do the work, for a price: then other grades are shown.
class UIMakeMedicine : public UIMakeTemplate {
 public:
  static inline bool EntrustState = false;  // somebody else does the work

  UIMakeMedicine() : UIMakeTemplate(msg::LifeSkillType::LIFE_COMPOSE_MEDICINE) {}
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void LoadModel() override;
  void UpdateList() override { OnClickTab(clickTabIndex); }
  void RefreshList() override;
  void OnLevelUp() override { OpenLevelUpPage("UIMakeMedicineLevelUpPage"); }
  void SetLevelInfo(const msg::Ref<msg::LifeSkill>& lifeSkill) override;
  void OnStartMakeItem(const MakeResult& result) override;
  void OnMakeEndAction() override;
  Routine ArriveAtTheBench();
  Routine Brew(float seconds);

  void OnClickTab(int grade);
  void SwitchTab(int grade);
  std::vector<int> GetListLevel(int grade) const;
  static std::string_view GetMedicineLevelIcon(int grade);

  void SwitchToEntrust() { Entrust(true); }
  void CloseUI();
  void Entrust(bool isEntrust);
  Routine ChangeMode(bool isEntrust);
  void ShowMode();
  Routine TweenPoint();
  void OpenEntrustDesc();
  void OnShopClick();

  static constexpr int firstEntrustGrade = 5;
  Choices<Toggle> tabs{this, "tabs", 6, &UIMakeMedicine::OnClickTab, 1};
  Choices<Toggle> entrustTabs{this, "entrustTabs", 2, &UIMakeMedicine::OnClickTab, firstEntrustGrade};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Cell<MakeTitleItem> medicineTitle{this, "medicineTitle"};
  Ui<Text> level{this, "level"}, advTex{this, "advTex"};
  Ui<Node> maxLevel{this, "maxLevel"};
  Ui<Node> entrustShowRoot{this, "entrustShowRoot"}, entrustHideRoot{this, "entrustHideRoot"};
  UiList<Node> point{this, "point", 5};
  Ui<Button> entrustBtn{this, "entrustBtn", &UIMakeMedicine::SwitchToEntrust};
  Ui<Button> entrustHelp{this, "entrustHelp", &UIMakeMedicine::OpenEntrustDesc};
  Ui<Button> shopBtn{this, "shopBtn", &UIMakeMedicine::OnShopClick};
  Ui<Button> closeBtn{this, "closeBtn", &UIMakeMedicine::CloseUI};

  int clickTabIndex = 1;
};
