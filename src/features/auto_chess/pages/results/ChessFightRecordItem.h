/*
 * Declares the row of one fight, with a panel for the attacker and one for the defender.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/auto_chess/pages/results/ChessFightRecordPlayerInfo.h"

namespace msg {
struct AutoChessFightRecordInfo;
}

// A fight of the match, which can be seen again.
class ChessFightRecordItem : public Component {
 public:
  void Init(const msg::AutoChessFightRecordInfo& recordInfo);

 private:
  void OnClickBtn();

  Ui<Button> mLookBtn{this, "mLookBtn", &ChessFightRecordItem::OnClickBtn};
  Ui<ChessFightRecordPlayerInfo> mAttPlayerInfo{this, "mAttPlayerInfo"}, mDefPlayerInfo{this, "mDefPlayerInfo"};
  // Kept from Init for the button, as the record itself isn't stored.
  int64_t mFightId = 0;
};
