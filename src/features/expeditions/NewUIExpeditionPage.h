/*
 * Gives the shared page the newer expedition's tables and limits, and overrides the requests that
 * the page leaves open.
 */
#pragma once
#include "features/expeditions/ExpeditionPage.h"

// The newer expedition, to which the town leads.
class NewUIExpeditionPage : public ExpeditionPage {
 public:
  NewUIExpeditionPage() : ExpeditionPage(Expedition::newer) {}
  void DoOpen() override;
  void AskOtherMissions() override;
  void AskRewards(const Mission& mission) override;

 private:
  void AskMissions(ExpeditionType type) override;
  void AskToGiveUp(int64_t missionGuid) override;
};
