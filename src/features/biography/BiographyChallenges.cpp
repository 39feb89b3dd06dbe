/*
 * Writes the day's remaining fights into the role data and announces each new count by an event.
 */
#include "features/biography/BiographyChallenges.h"

#include "data/player/PlayerRoleData.h"
#include "features/biography/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/raid.h"
#include "ui/pages/PageManager.h"

void BiographyChallenges::SetLeft(int count) {
  Role().surplusTimes = count;
  EventManager::TriggerEvent(CommonEvent::CharactorBiography_ChallengeTimes, count);
}

void BiographyChallenges::Add(int count) { SetLeft(Role().surplusTimes + count); }

void BiographyChallenges::ShowSweep(const msg::SCSaillogFastFight& reply) {
  OpenPage("CharactorBiographyRapidFight", msg::SCSweepRaidFastFight{.raidSettleInfo = reply.raidSettleInfo});
  EventManager::TriggerEvent(CommonEvent::CBEpsiode_ReduceTimes, int{reply.episodeId});
  // The reply brings the total that is left, so it replaces the count, while the episode's row
  // takes one off its own.
  SetLeft(reply.surplusTimes);
}
