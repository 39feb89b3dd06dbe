/*
 * Declares a card filled in one call from an ACPlayerData, which is forward declared because a
 * reference needs no more.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

class ACPlayerData;

// A card that tells who plays on.
class AutoChessContinueStateTip : public Component {
 public:
  void OnACServerInitialized(const ACPlayerData& player);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> playerLevel{this, "playerLevel"}, playerName{this, "playerName"}, continueState{this, "continueState"};
};
