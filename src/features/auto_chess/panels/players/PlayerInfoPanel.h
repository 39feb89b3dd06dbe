#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "ui/pictures/TextureKit.h"

class ACPlayerData;

// The ship of the watched player: its level, gold and health, and how many pieces may fight for it.
class PlayerInfoPanel : public Component {
 public:
  void RefreshAllPlayerInfo(const ACPlayerData& player);
  void RefreshFightHeroNumber(const ACPlayerData& player);
  void RefreshPlayerHP(const ACPlayerData& player);

 private:
  void ShowPrice(const ACPlayerData& player);
  void SetLevelDirector(const ACPlayerData& player);  // at once
  void RefreshExp(const ACPlayerData& player);        // before the player's eyes
  Routine Grow(float fill, bool isNewLevel);
  void FlyLevelUpLabel();
  float FillOf(const ACPlayerData& player) const;

  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<Text> playerRunk{this, "playerRunk"}, curLevel{this, "curLevel"}, hpText{this, "hpText"};
  Ui<Text> fightNum{this, "fightNum"}, gold{this, "gold"}, curExp{this, "curExp"};
  Ui<Text> levelUpGold{this, "levelUpGold"}, levelUpGoldNotEnough{this, "levelUpGoldNotEnough"};
  Ui<Text> levelUpExp{this, "levelUpExp"};
  Ui<Slider> hpSlider{this, "hpSlider"};
  Ui<Image> levelSlider{this, "levelSlider"};
  Ui<Button> levelBtn{this, "levelBtn"};
  Ui<Node> levelUpLableRoot{this, "levelUpLableRoot"};
  // The part of the picture that shows an empty level, and that which shows a full one.
  Setting<float> fillAmountStart{this, "fillAmountStart", 0.139f}, fillAmountEnd{this, "fillAmountEnd", 0.88f};

  int lastLevel = -1, lastExp = -1, lastFightNum = 0;
  int64_t lastPlayerGuid = 0;
  Running growth;
};
