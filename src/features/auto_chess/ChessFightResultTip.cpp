#include "features/auto_chess/ChessFightResultTip.h"

static Class<ChessFightResultTip> chessFightResultTipEntry{"ChessFightResultTip"};

void ChessFightResultTip::Init(const ACResultTipData& data) {
  round = data.round;
  Text* const amounts[] = {baseGold, interiseGold, winGold, seriseWinGold, seriseLoseGold};
  for (size_t i = 0; i < std::size(amounts); ++i) {
    amounts[i]->SetText(data.result[i]);
    amounts[i]->node.Parent()->SetActive(data.result[i] != "+0");
  }
  CallLater(1.5f, [this] { Destroy(&node); });
}
