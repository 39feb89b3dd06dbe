#include "features/challenges/BestClearanceTools.h"

#include "network/Talk.h"
#include "protocol/challenges.h"
#include "ui/pages/PageManager.h"

void BestClearanceTools::OpenPage(int gamePlayId) {
  ::OpenPage("BestClearance/BestClearancePage", gamePlayId);  // yet to come
}
void BestClearanceTools::SendGetEntranceState(int playId) { Ask(msg::CSReqFormationAdvisor{.playId = playId}); }
