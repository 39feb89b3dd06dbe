/*
 * Titles a wave with its number and fills a row for each fight in it.
 */
#include "features/auto_chess/pages/results/ChessFightRecordWave.h"

#include "protocol/auto_chess.h"
#include "tables/TableTextBlo.h"

static Class<ChessFightRecordWave> chessFightRecordWaveEntry{"ChessFightRecordWave"};

void ChessFightRecordWave::Init(const msg::AutoChessFightRecordWaveInfo& data) {
  mWaveNum = T("ACFightRecordWave", data.wave);
  mFightRecordItemObj.Show(data.autoChessFightRecordInfos, [](ChessFightRecordItem& item, const auto& fight) {
    // A null fight is passed over, and Init isn't called on its row.
    if (fight) item.Init(*fight);
  });
}
