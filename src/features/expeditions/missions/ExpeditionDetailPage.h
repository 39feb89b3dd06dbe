/*
 * Fills in the hooks of MissionPage for the older expedition. The base calls the overrides to ask,
 * and the handlers put the replies into the base's crew lists or into the lines of this page. The
 * server's choice of heroes ends in the same shown crew as the player's own, so both are started
 * in the same way.
 */
#pragma once
#include "features/expeditions/missions/MissionPage.h"
#include "features/expeditions/missions/TaskDemandCell.h"

// A mission of the older expedition. Its server also chooses the heroes, if the player leaves that to it.
class ExpeditionDetailPage : public MissionPage {
 public:
  ExpeditionDetailPage() : MissionPage(Expedition::older) {}
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ShowConditions() override;
  void AskHeroes() override;
  void AskConditions(const std::vector<int64_t>& heroGuids) override;
  void AskStart(const std::vector<int64_t>& heroGuids) override;

  void SCGetExpeditionHerosFunc(const msg::SCGetExpeditionHeros& reply);
  void SCGetMissionConditionsFunc(const msg::SCGetMissionConditions& reply);
  void SCFastSendHero(const msg::SCFastSendHero& reply);
  void SCStartExpeditionMissionFunc(const msg::SCStartExpeditionMission& reply);
  void OnClickAutoChooseHero();

  Ui<Text> taskDesc{this, "taskDesc"};
  // One line for each of the mission's conditionIds, in that order, on which the matching of
  // replies relies.
  Cell<TaskDemandCell> demandItem{this, "demandItem"};
  Ui<Button> autoFightBtn{this, "autoFightBtn", &ExpeditionDetailPage::OnClickAutoChooseHero};
};
