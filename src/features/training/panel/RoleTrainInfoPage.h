/*
 * Declares the panel that trains one hero, together with what its owner needs: Refresh to set the
 * hero, ShowResult to draw new progress, and a callback that reports the chosen level. Track and
 * kind are kept in members here, while the chosen level and its progress live only in
 * RoleTrainDataManager, so anything that changes the manager's selection also changes what this
 * panel prices and trains.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Choices.h"
#include "features/heroes/materials/GoldPrice.h"
#include "features/heroes/materials/UIQuickUseProp.h"
#include "features/training/panel/TrainLevelItem.h"
#include "features/training/RoleTrainDataManager.h"
#include "ui/icons/CommonIcon.h"

// The training of one hero: two tracks, three kinds of exercise, and the levels of each with their price.
class RoleTrainInfoPage : public Component {
 public:
  // ChooseLevel calls it with true and the progress of that level; ShowResult goes through there
  // too, so the same level can be reported again.
  Callback<void(bool isChosen, std::shared_ptr<HeroData> hero, int progress)> OnRefreshCurHeroProgress;

  void Refresh(std::shared_ptr<HeroData> hero, int panelId, NewHeroTrainType trainType);
  void ShowResult();  // all levels, as the hero has them by now
  TrainLevelItem* CurLevelItem() const;
  void SetTrainButtonState(bool isEnabled) { button->SetInteractable(isEnabled); }

  void OnEnable() override;

 private:
  void ShowTrack(NewHeroTrainPageType page);
  void OnValueChange(NewHeroTrainType type);
  void SetLevelItems();
  void ChooseLevel(int level);
  void RefreshPrice();
  void SetItemCost(const msg::ItemBase& item);
  void SetLimitlV(int level);
  void TrainingOneTime();
  // Passes on nothing of the selection, unlike TrainingOneTime, which names the level.
  void TrainingOneKey() { RoleTrainDataManager::Instance().SendCSNewHeroTrainOneKey(); }
  void OnClickAddMaterialBtn();

  Ui<Text> heroName{this, "heroName"};
  Choices<Toggle> Tab{this, "Tab", 2, &RoleTrainInfoPage::ShowTrack};                         // by NewHeroTrainPageType
  // The 1 at the end fits the kinds, which begin at 1: the toggle at 0 is Attack.
  Choices<Toggle> TypeToggles{this, "TypeToggles", 3, &RoleTrainInfoPage::OnValueChange, 1};  // attack, health, defence
  Cell<TrainLevelItem> levelItem{this, "levelItem"};
  Ui<CommonIcon> weightIcon{this, "weightIcon"};
  Ui<Text> costItems{this, "costItems"}, _LimitLV{this, "_LimitLV"};
  Ui<GoldPrice> costGold{this, "costGold"};
  Ui<Button> button{this, "button", &RoleTrainInfoPage::TrainingOneTime};
  Ui<Button> oneKeyBtn{this, "oneKeyBtn", &RoleTrainInfoPage::TrainingOneKey};
  Ui<Button> m_AddMaterialBtn{this, "m_AddMaterialBtn", &RoleTrainInfoPage::OnClickAddMaterialBtn};
  Ui<UIQuickUseProp> m_QuickUsePanel{this, "m_QuickUsePanel"};
  // Empty while the bag alone covers the item cost.
  UIQuickUseProp::Materials m_NeedMaterials;
  // May be null, before the first Refresh or after one without a hero.
  std::shared_ptr<HeroData> _CurHeroData;
  NewHeroTrainType _CurHeroTrainType = NewHeroTrainType::Attack;
  NewHeroTrainType myTrainType = NewHeroTrainType::Attack;  // with which each track begins
  NewHeroTrainPageType _CurHeroTrainPageType{};
};
