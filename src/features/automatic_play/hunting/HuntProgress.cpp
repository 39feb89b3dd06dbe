/*
 * Asks the server for a hunt's results, keeps the last answer and passes it on. Request returns at
 * once; the page that receives the reply hands it to Take.
 */
#include "features/automatic_play/hunting/HuntProgress.h"

#include "features/automatic_play/Events.h"
#include "features/automatic_play/hunting/SelectTargetExplainPage.h"

void HuntProgress::Request() { Tell(msg::CSSceneGetBotInfo{}); }

void HuntProgress::Take(const msg::SCSceneGetBotInfo& message) {
  // Stored before the event, so a listener that calls Explain gets the same numbers it was just
  // told.
  botInfo = message;
  EventManager::TriggerEvent(CommonEvent::ON_BOT_BotDataAndAwards, message);
}

// Shows the stored answer and sends no request, so the figures are as old as the last Take.
void HuntProgress::Explain() const {
  OpenPage("SelectTargetExplainPage", SelectTargetExplainPram{.killCount = botInfo.killMonsterCount,
                                                              .killCountMax = botInfo.killMonsterCountMax,
                                                              .gainBoxCount = botInfo.gainTreasureCount,
                                                              .gainGold = botInfo.gainGold,
                                                              .gainExp = botInfo.gainExp});
}
