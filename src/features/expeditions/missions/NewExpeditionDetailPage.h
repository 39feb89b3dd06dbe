#pragma once
#include "features/expeditions/missions/MissionPage.h"
#include "features/expeditions/missions/TaskDemandCell.h"

// A mission of the newer expedition. Some conditions must be met; others add to how well the heroes suit it.
class NewExpeditionDetailPage : public MissionPage {
 public:
  NewExpeditionDetailPage() : MissionPage(Expedition::newer) {}
  static Parameter Sample();
  void DoOpen() override;

 private:
  using Conditions = std::vector<msg::Ref<msg::NewExpeditionCondition>>;

  void ShowConditions() override;
  void AskHeroes() override;
  void AskConditions(const std::vector<int64_t>& heroGuids) override;
  void AskStart(const std::vector<int64_t>& heroGuids) override;

  void SCGetExpeditionHerosFunc(const msg::SCGetNewExpeditionHeros& reply) { allHeros = reply.heros; }
  void SCGetMissionConditionsFunc(const msg::SCGetNewMissionConditions& reply);
  void SCStartExpeditionMissionFunc(const msg::SCStartNewExpeditionMission&) { ShowStarted(); }
  void ShowSuitability(std::optional<int> percent);
  void OnClickTip();

  Ui<Text> suitabilityNum{this, "suitabilityNum"};
  Cell<TaskDemandCell> taskRequirementsItem{this, "taskRequirementsItem"}, taskAdditionItem{this, "taskAdditionItem"};
  Ui<Button> tipBtn{this, "tipBtn", &NewExpeditionDetailPage::OnClickTip};
};
