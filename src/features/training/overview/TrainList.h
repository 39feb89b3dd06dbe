#pragma once
#include "features/training/overview/TrainMasterItem.h"
#include "features/training/panel/TrainLevelItem.h"
#include "features/training/RoleTrainingHeroCell.h"
#include "ui/pages/QXPage.h"

struct TrainListParam {
  bool isMaster = false;
};

// How far all heroes have trained: each level with what it has brought, or the mastery of whole levels.
class TrainList : public QXPage {
 public:
  using Parameter = TrainListParam;
  static Parameter Sample() { return {}; }
  void OnCreate() override;
  void DoOpen() override;

 private:
  Routine GenerateHeros(Heroes heroes);
  void ChosenHero(std::shared_ptr<HeroData> hero);
  void Refresh();
  void ShowLevels();
  void ShowMastery();

  Ui<Text> pageTitle{this, "pageTitle"};
  Cell<RoleTrainingHeroCell> heroItem{this, "heroItem"};
  Ui<Node> _TrianPart{this, "_TrianPart"}, _MasterPart{this, "_MasterPart"};
  UiList<Toggle> _Tab{this, "_Tab", 2};                // by NewHeroTrainPageType
  UiList<Toggle> TypeToggles{this, "TypeToggles", 3};  // attack, health, defence
  Cell<TrainLevelItem> levelItem{this, "levelItem"};
  Cell<TrainMasterItem> _MasterItem{this, "_MasterItem"};
  std::shared_ptr<HeroData> _CurHero;
  NewHeroTrainPageType _CurPageType{};
  NewHeroTrainType _CurChosenType = NewHeroTrainType::Attack;
  bool isMaster = false;
};
