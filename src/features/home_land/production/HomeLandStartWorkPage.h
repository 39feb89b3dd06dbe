/*
 * Holds one production panel's state: its plot, formula, crew and the stage of the shift. The
 * owner opens it with an item, then asks IsShown, IsWorking and IsCollecting to decide whether to
 * go back, wait or close. The private methods redraw from these fields, so a change to one needs
 * the matching redraw after it.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/home_land/production/StartWorkHeroIcon.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/texts/TimeLeftLabel.h"

struct TableHomeBuildingProduceFormula;

// One thing that a building makes. The player chooses three heroes for a shift, sees what it will bring, and collects
// that afterwards.
class HomeLandStartWorkPage : public Component {
 public:
  // The owner sets this before a shift can be collected. It runs last, when isCollecting is false
  // again.
  Callback<void()> onCollected;  // once the player has seen it

  // Copies what it needs from the item and keeps no reference to it.
  void OpenStartWorkPage(int plot, int type, const msg::ProductionItem& item);
  // Only hides the panel. The flags and the crew stay until the next opening, so ask IsShown
  // before relying on IsWorking.
  void ClosePanel() { node.SetActive(false); }
  void UpdateChosenHeroInfo();  // their energy has changed
  void ShowCost();              // beside what the player has by now
  bool IsWorking() const { return isWorking; }
  bool IsCollecting() const { return isCollecting; }
  bool IsShown() const { return node.Active(); }

 private:
  void OnEnable() override;
  void OnFrame() override;

  void PlayBookAnim();
  void SetFormulaData();
  void TakeWorkers();
  void SetChosenHeroIcon();
  void ShowPower();
  void SetRentTime();
  // Two own heroes and a rented one make 3.
  int CrewSize() const { return static_cast<int>(chosenHeros.size()) + (choseRentHero ? 1 : 0); }
  double CalculateRoleAdd() const;  // by the skills of the crew
  double ShiftProgress() const;     // that this crew would make
  // The share of needProcess, from 0 to 1; it needs a formula.
  float PartOf(double progress) const;
  // Moves both bars, and is also called by the opening sweep for each step.
  void ShowProgress(float part);

  void OnClickChoseHero();
  void ChosenWorkHero(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>& rentHero);
  void OnClickStartWork();
  // Waits for the server's answer before it changes the panel.
  Routine StartWork();
  void OnClickStopWorking() { Run(StopWorking()); }
  Routine StopWorking();
  void StoreProduceState(int64_t end) const;
  void OnFinishWork();
  void OnReceivedFinishProduce(const msg::SCFinishProduce& reply);
  Routine ShowCollected(msg::Ref<msg::SCFinishProduce> reply);
  void OnClickItem();

  Ui<Button> productionItemBtn{this, "productionItemBtn", &HomeLandStartWorkPage::OnClickItem};
  Ui<TextureKit> productionItem{this, "productionItem"};
  Ui<Text> productionItemName{this, "productionItemName"}, productionItemNum{this, "productionItemNum"};
  Ui<Text> productionProgress{this, "productionProgress"}, productionAdd{this, "productionAdd"};
  Ui<Slider> preSlider{this, "preSlider"}, productionSlider{this, "productionSlider"};
  // Three places, as many as crewOfShift asks for; the two numbers must change together.
  UiList<StartWorkHeroIcon> workHeros{this, "workHeros", 3};
  Ui<Button> choseBtn{this, "choseBtn", &HomeLandStartWorkPage::OnClickChoseHero};
  Ui<Text> workPower{this, "workPower"}, addWorkPower{this, "addWorkPower"};
  Ui<Node> addArrow{this, "addArrow"};

  Ui<Node> costShow{this, "costShow"}, workingShow{this, "workingShow"};
  Ui<CommonIconCreateTools> costRoot{this, "costRoot"};
  Ui<Text> workTime{this, "workTime"};
  Ui<Button> startBtn{this, "startBtn", &HomeLandStartWorkPage::OnClickStartWork};
  Ui<TimeLeftLabel> remainTime{this, "remainTime"};
  Ui<Slider> boatProgress{this, "boatProgress"};
  Ui<Button> stopBtn{this, "stopBtn", &HomeLandStartWorkPage::OnClickStopWorking};
  Ui<Button> finishBtn{this, "finishBtn", &HomeLandStartWorkPage::OnFinishWork};

  int gridId = 0, buildingType = 0;
  // Null until the panel is opened, or if the item's formula is unknown. The table row is not
  // owned here.
  const TableHomeBuildingProduceFormula* formulaData = nullptr;
  // Progress from before the running shift. Only OpenStartWorkPage sets it, so starting or
  // stopping a shift leaves it alone.
  int lastProgress = 0;
  // In milliseconds, on the same clock as ServerTimerTool::CurrentUTCJavaTime.
  int64_t endTime = 0;  // of the shift
  // The first spans the shift until its finish is confirmed, the second the sweep that follows.
  bool isWorking = false, isCollecting = false;
  // The player's own heroes. Entries are dereferenced unchecked, so lookups that fail must be left
  // out.
  std::vector<msg::Ref<msg::HomeLandHeroInfo>> chosenHeros;
  // Null when nobody is rented.
  msg::Ref<msg::HomeLandRentHeroInfo> choseRentHero;
  Running sweeping;  // the bars, as the panel opens
};
