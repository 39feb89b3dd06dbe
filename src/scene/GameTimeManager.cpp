/*
 * Sends the client's clock to the server, counting each request, and corrects the local time by
 * the server time that comes back.
 */
#include "scene/GameTimeManager.h"

#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/login.h"

void GameTimeManager::Register() { On(&GameTimeManager::ReceiveSCSyncTime); }

void GameTimeManager::SendSyncTime() {
  ++syncTryTime;
  Tell(msg::CSSyncTime{.clientTime = ServerTimerTool::CurrentUTCJavaTime()});
}

void GameTimeManager::ReceiveSCSyncTime(const msg::SCSyncTime& time) { ServerTimerTool::CorrectTime(time.serverTime); }
