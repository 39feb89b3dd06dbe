/*
 * Ties the shared page to the messages of the newer expedition. The Ask methods send requests, and
 * the handlers set up on opening pass the replies on as they are, since the shared page works with
 * these very records.
 */
#include "features/expeditions/NewUIExpeditionPage.h"

#include "data/red_points/RedPointTips.h"
#include "ui/red_points/ModuleOpenStateRecorder.h"

static PageClass<NewUIExpeditionPage> newUIExpeditionPageEntry{"NauticaPage"};

void NewUIExpeditionPage::DoOpen() {
  auto& visits = ModuleOpenStateRecorder::Instance();
  // The state has to be read before it is set below, or the first visit could not be told from
  // later ones.
  if (visits.GetState("NEW_Expedition") == 0) ShowRedPoint(msg::RedPointType::EXPEDITION_FIRST, false);
  visits.SetState("NEW_Expedition");

  On([this](const msg::SCGetNewExpeditionInfo& reply) { ShowMissions(reply); });
  On([this](const msg::SCRefreshNewExpeditionMission& reply) {
    ShowOtherMissions(reply.canAcceptMission, reply.refreshCount);
  });
  On([this](const msg::SCGetNewExpeditionRewards& reply) { ShowRewards(reply.rewards); });
  On([this](const msg::SCDropNewMissionConditions&) { ShowProgress(); });
  // Comes last because it sends the first request, whose reply needs the handlers above.
  ExpeditionPage::DoOpen();
}

void NewUIExpeditionPage::AskMissions(ExpeditionType type) {
  Ask(msg::CSGetNewExpeditionInfo{.infoType = std::to_underlying(type)});
}
void NewUIExpeditionPage::AskOtherMissions() { Ask(msg::CSRefreshNewExpeditionMission{}); }
void NewUIExpeditionPage::AskRewards(const Mission& mission) {
  Ask(msg::CSGetNewExpeditionRewards{.missionGuid = mission->missionGuid, .missionId = mission->missionId});
}
void NewUIExpeditionPage::AskToGiveUp(int64_t missionGuid) {
  Ask(msg::CSDropNewMissionConditions{.missionGuid = missionGuid});
}
