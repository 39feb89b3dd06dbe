/*
 * Fills both sides of a recorded fight and asks for its replay by the id that Init stored.
 */
#include "features/auto_chess/pages/results/ChessFightRecordItem.h"

#include "features/auto_chess/AutoChessManager.h"

static Class<ChessFightRecordItem> chessFightRecordItemEntry{"ChessFightRecordItem"};

void ChessFightRecordItem::Init(const msg::AutoChessFightRecordInfo& recordInfo) {
  mFightId = recordInfo.fightId;
  // A side that is absent from the record leaves its panel unchanged.
  if (recordInfo.attPlayer) mAttPlayerInfo->Init(*recordInfo.attPlayer);
  if (recordInfo.defPlayer) mDefPlayerInfo->Init(*recordInfo.defPlayer);
}

void ChessFightRecordItem::OnClickBtn() { AutoChessManager::SendCSAutoChessGetFightReplay(mFightId); }
