#include "features/auto_chess/AutoChessManager.h"

#include "base/Log.h"
#include "network/Talk.h"
#include "protocol/auto_chess.h"
#include "ui/scrolling/DailyActivityEntrance.h"

static const DailyActivityEntrance autoChessManagerCard{msg::DailyActivityModuleType::AUTOCHESS, AutoChessManager::OpenMatchPage};

void AutoChessManager::ClearManager() { NOT_BUILT("auto-chess"); }
void AutoChessManager::OpenMatchPage() { NOT_BUILT("auto-chess"); }
void AutoChessManager::ReconnectFuc() { NOT_BUILT("joining a game again"); }

bool AutoChessManager::IsHaveReconnect() const {
  NOT_BUILT("the game that the server says is still running");
  return false;
}
void AutoChessManager::SendCSCancelAutoChessMatch() { Ask(msg::CSCancelAutoChessMatch{}); }
void AutoChessManager::OnLeaveFightToEnterField() { NOT_BUILT("the way back to the board"); }
