/*
 * Fills the part of a card that comes from the expedition's tables, taking the expedition from the
 * page above.
 */
#include "features/expeditions/lists/MissionCard.h"

#include "features/expeditions/ExpeditionPage.h"

void MissionCard::ShowMission(const Expedition::Mission& mission) {
  missionInfo = mission;
  const Expedition& expedition = ShownOn().expedition;
  const auto facts = expedition.factsOf(mission->missionId);
  about.SetActive(facts.has_value());
  // Without facts the old texts stay as they were, but missionInfo already holds the new mission.
  if (!facts) return;
  imageIcon = facts->icon;
  grade = std::string(Expedition::GradeName(facts->grade));
  taskName = std::string(facts->name);
  timeText = T("Minute", facts->minutes);
  rewardsContent = expedition.RewardStripOf(*mission);
}

ExpeditionPage& MissionCard::ShownOn() const { return *node.GetAbove<ExpeditionPage>(); }
