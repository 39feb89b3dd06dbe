/*
 * Declares the block for one wave, a title above a repeated fight row, which ChessFightRecordPage
 * copies per wave.
 */
#pragma once
#include "features/auto_chess/pages/results/ChessFightRecordItem.h"

namespace msg {
struct AutoChessFightRecordWaveInfo;
}

// All fights of a wave.
class ChessFightRecordWave : public Component {
 public:
  void Init(const msg::AutoChessFightRecordWaveInfo& data);

 private:
  Ui<Text> mWaveNum{this, "mWaveNum"};
  Cell<ChessFightRecordItem> mFightRecordItemObj{this, "mFightRecordItemObj"};
};
