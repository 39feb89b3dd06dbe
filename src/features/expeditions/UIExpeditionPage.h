/*
 * Gives the shared page the older expedition's tables and limits. The reply with the missions has
 * a method of its own, as it must be translated first.
 */
#pragma once
#include "features/expeditions/ExpeditionPage.h"

// The older expedition.
class UIExpeditionPage : public ExpeditionPage {
 public:
  UIExpeditionPage() : ExpeditionPage(Expedition::older) {}
  void DoOpen() override;
  void AskOtherMissions() override;
  void AskRewards(const Mission& mission) override;

 private:
  void AskMissions(ExpeditionType type) override;
  void AskToGiveUp(int64_t missionGuid) override;
  void SCGetExpeditionInfoFunc(const msg::SCGetExpeditionInfo& reply);
};
