#pragma once
#include "features/bounty/lists/BountyTargetCard.h"

// A bounty that can be accepted, or that the player has accepted.
class PlayerTargetItem : public BountyTargetCard {
 public:
  void SetData(const Target& shown, bool isAccept);
  void SetAcceptIcon();  // the player has just taken it
  Callback<void(PlayerTargetItem&)> onClick;

 private:
  void SetState(int state);
  void OnClickItem() {
    if (canBeTaken) onClick(*this);
  }

  Ui<Button> card{this, "card", &PlayerTargetItem::OnClickItem};
  Ui<Node> power{this, "power"};
  Ui<Node> doing{this, "doing"}, finish{this, "finish"}, fail{this, "fail"};
  bool canBeTaken = false;
};
