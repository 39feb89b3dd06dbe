#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/tweens/UGUITweens.h"

class ACPlayerData;

// The gold that the next round will bring, by where it comes from.
class ProfitDescPanel : public Component {
 public:
  void RefreshUI(const ACPlayerData& player);
  void Open();
  void Close() { contentRoot.SetActive(false); }

 private:
  Ui<Text> baseGold{this, "baseGold"}, interest{this, "interest"}, winGold{this, "winGold"};
  Ui<Text> seriseWinGold{this, "seriseWinGold"}, seriseLoseGold{this, "seriseLoseGold"};
  Ui<Node> contentRoot{this, "contentRoot"};
  Ui<UGUITweenScale> tweenScale{this, "tweenScale"};
  Ui<Button> openBtn{this, "openBtn", &ProfitDescPanel::Open};
};
