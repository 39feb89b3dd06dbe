/*
 * Binds the widgets of the training page to their handlers. Buttons name theirs where they are
 * declared, while the scene, the info panel, the tabs and the filter get theirs in OnCreate. One
 * set of hero cells serves both tabs: the formation comes from RoleTrainDataManager, the others
 * from a list kept here.
 */
#pragma once
#include "features/training/InheritLevel.h"
#include "features/training/MultiSelectToggleGroup.h"
#include "features/training/panel/RoleTrainInfoPage.h"
#include "features/training/PerfectTrainingSetting.h"
#include "features/training/RoleTrainingHeroCell.h"
#include "features/training/RoleTrainingPageParam.h"
#include "features/training/scene/TrainingScene.h"
#include "features/training/TrainResultCards.h"
#include "ui/pages/QXPage.h"

// Where heroes train: those of the formation stand on the practice deck, and the panel beside them has the levels of
// whoever is chosen.
class RoleTrainingPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:HeroTypeToggles";  // all heroes are listed again
  static RoleTrainingPageParam Sample() { return {}; }
  void OnCreate() override;
  void DoOpen() override;
  // Looks at the parameter alone; the formation, the tab and the lists are not rebuilt as in
  // DoOpen.
  void DoReopen() override { ShowWanted(); }
  void DoClose(bool immediately) override;

  void OnOpenTrainSchedule(std::shared_ptr<HeroData> hero, int panelId, NewHeroTrainType trainType);
  void TrainingResultEffect(TrainResultCards::Results results) {
    heroTrainResult->TrainingResultEffect(std::move(results));
  }
  // Static, so that CanTrain can ask without a page.
  static bool EnoughToTrain(const HeroData& hero, NewHeroTrainType type, NewHeroTrainPageType pageType);

 private:
  void ShowWanted();
  void InitFormation();
  void ShowList(bool isFormation);
  void ShowHeroes(const Heroes& heroes);
  void GetHerosByType(const std::vector<int>& types);
  // A click on a cell starts at the first track with Attack, whatever was open before.
  void ChooseHero(std::shared_ptr<HeroData> hero) { OnOpenTrainSchedule(std::move(hero), 0, NewHeroTrainType::Attack); }
  void OnClickCloseTrainSchedule();
  void OnChosenTrainLevel(bool isChosen, const std::shared_ptr<HeroData>& hero, int progress);
  void SelectTab(int view);
  void ReseiveSCHeroTrainOneTimeResult(const msg::SCNewHeroTrain& reply);
  void ReseiveSCHeroTrainOneKeyResult(const msg::SCNewHeroTrainOneKey& reply);
  Routine DelayRefreshUp();
  // Has to run after the cells are filled or the hero's data change, because filling puts the
  // points out.
  void SetRedpointState();
  void OpenOverview(bool isMaster);
  void OnClickOverview() { OpenOverview(false); }
  void OnClickOverviewMaster() { OpenOverview(true); }
  void OnClickExplain();
  void OnClickFinalTrain();

  Ui<TrainingScene> scene{this, "scene"};
  Ui<InheritLevel> inheritLevel{this, "inheritLevel"};
  Ui<RoleTrainInfoPage> _RoleTrainInfo{this, "_RoleTrainInfo"};
  Ui<Button> closeSchedule{this, "closeSchedule", &RoleTrainingPage::OnClickCloseTrainSchedule};
  Ui<Node> heroPanel{this, "heroPanel"};
  UiList<Toggle> Tab{this, "Tab", 2};  // the formation, and everybody else
  Ui<MultiSelectToggleGroup> multiSelectToggleGroup{this, "multiSelectToggleGroup"};
  // Shown() gives the heroes of the tab and filter last shown, not the whole formation.
  Cell<RoleTrainingHeroCell> heroCell{this, "heroCell"};
  Ui<Button> overviewBtn{this, "overviewBtn", &RoleTrainingPage::OnClickOverview};
  Ui<Button> masterBtn{this, "masterBtn", &RoleTrainingPage::OnClickOverviewMaster};
  Ui<Button> explainBtn{this, "explainBtn", &RoleTrainingPage::OnClickExplain};
  Ui<Button> _PerfectTrainingBtn{this, "_PerfectTrainingBtn", &RoleTrainingPage::OnClickFinalTrain};
  Ui<PerfectTrainingSetting> perfectTrainPanel{this, "perfectTrainPanel"};
  Ui<TrainResultCards> heroTrainResult{this, "heroTrainResult"};
  // Set by ShowList for the second tab. The filter reads it without narrowing it, so no kind is
  // lost between clicks.
  Heroes _DontOnFormationHeros;
};
