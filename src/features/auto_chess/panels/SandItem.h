/*
 * Keeps a map and the callback for its choice, so that an owner can ask which map is in use and
 * select one by its toggle.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "queries/ChessMapInfo.h"
#include "ui/pictures/TextureKit.h"

// A map in the map shop.
class SandItem : public Component {
 public:
  using OnClickMap = Callback<void(const ChessMapInfo&)>;

  void InitSand(const ChessMapInfo& chessMapInfo, bool openEffect, OnClickMap onClick);
  bool IsUsed() const { return mapInfo.isUsed; }
  void SelectedToggle() { toggle->SetOn(true); }

 private:
  void OnToggle(bool isOn);

  Ui<Node> cardOpenTip{this, "cardOpenTip"}, mapUsingTip{this, "mapUsingTip"}, effectroot{this, "effectroot"};
  Ui<Text> mapName{this, "mapName"};
  Ui<TextureKit> mapIconKit{this, "mapIconKit"};
  Ui<Toggle> toggle{this, "toggle", &SandItem::OnToggle};
  // A copy, so the item needs nothing of the caller's object later; IsUsed tells the state as of
  // the last InitSand.
  ChessMapInfo mapInfo;
  OnClickMap onClickCall;
};
