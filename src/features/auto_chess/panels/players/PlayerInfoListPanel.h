/*
 * Keeps a column of player rows and whether it is out. InitPanel must come before RefreshRank,
 * which moves only rows that already exist.
 */
#pragma once
#include "features/auto_chess/panels/players/PlayerInfoItemEx.h"
#include "ui/tweens/TweenerCtrl.h"

// All players, the healthiest on top: slides in beside the board.
class PlayerInfoListPanel : public Component {
 public:
  void InitPanel();
  void RefreshRank();
  void OpenPanel();
  void ClosePanel();

 private:
  void Toggle() {
    if (isOpen) return ClosePanel();
    OpenPanel();
  }
  Vec3 PlaceOf(int rank) const;

  Cell<PlayerInfoItemEx> item{this, "item"};
  Ui<TweenerCtrl> tweenCtr{this, "tweenCtr"};
  Ui<Button> openBtn{this, "openBtn", &PlayerInfoListPanel::Toggle};
  Setting<Vec3> startPos{this, "startPos", {93, -53, 0}};
  Setting<float> height{this, "height", -65.f};
  // Changes as the slide starts, so a press in the middle of it turns it round.
  bool isOpen = false;
};
