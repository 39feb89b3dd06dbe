#include "battle/replays/FightReplayManager.h"
#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/FieldOperationHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "network/Talk.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

void AutoChessManager::SendCSAutoChessInfo() { Ask(msg::CSAutoChessInfo{}); }
void AutoChessManager::SendCSAutoChessMatch() { Ask(msg::CSAutoChessMatch{}); }
void AutoChessManager::SendCSCancelAutoChessMatch() { Ask(msg::CSCancelAutoChessMatch{}); }
void AutoChessManager::SendCSAutoChessPlayerEnter() { Tell(msg::CSAutoChessPlayerEnter{}); }

void AutoChessManager::SendCSAutoChessLoadingProgress(double progress, bool isOver) {
  Tell(msg::CSAutoChessLoadingProgress{
      msg::AutoChessLoadingProgress{.playerId = Me().playerId, .progress = progress, .isOver = isOver}});
}

// A dragged piece stays where it was dropped until the server has said yes or no.
static Routine EndDragAfter(auto reply) {
  co_await reply;
  FieldRootRenderer::Ins()->InputCtr()->ResetPreviewControlData();
}

static void AskWithDrag(auto request) {
  auto reply = Ask(std::move(request));
  if (auto* field = FieldRootRenderer::Ins()) field->Run(EndDragAfter(std::move(reply)));
}

void AutoChessManager::SendBuyChess(int serverPos, int tarPos) {
  AskWithDrag(msg::CSAutoChessBugChess{.pos = serverPos, .tarPos = tarPos});
}
void AutoChessManager::SendCSAutoChessMoveChess(int srcPos, int tarPos) {
  AskWithDrag(msg::CSAutoChessMoveChess{.srcPos = srcPos, .tarPos = tarPos});
}

void AutoChessManager::SendUpgradeShipBlock() {
  const auto& watched = cacheData.curPlayerData;
  if (!watched || !watched->IsSeeSelf()) return;
  if (watched->shipLevel >= AutoChessBlo::GetMaxChessLevel()) return Tip(T("alreadyMaxLevel"));
  Ask(msg::CSAutoChessUpgradeShip{});
}

void AutoChessManager::SendUpgradeStar(int serverPos) { Ask(msg::CSAutoChessGrowthChessStar{.pos = serverPos}); }
void AutoChessManager::SendSellChess(int serverPos) { Ask(msg::CSAutoChessSellChess{.pos = serverPos}); }
void AutoChessManager::SendRefreshChess() { Ask(msg::CSAutoChessRefreshBuyChesses{}); }
void AutoChessManager::SendCSAutoChessPlayerQuit() { Ask(msg::CSAutoChessPlayerQuit{}); }
void AutoChessManager::SendCSLockShop() { Ask(msg::CSAutoChessLockShop{}); }
void AutoChessManager::SendCSAutoChessFightFinish() { Tell(msg::CSAutoChessFightFinish{}); }
void AutoChessManager::SendCSAutoChessGetFightRecords() { Ask(msg::CSAutoChessGetFightRecords{}); }
void AutoChessManager::SendCSAutoChessGetFightReplay(int64_t fightId) {
  FightReplayManager::Instance().RequestAutoChessFightReplay(fightId, 0);  // from its beginning
}
