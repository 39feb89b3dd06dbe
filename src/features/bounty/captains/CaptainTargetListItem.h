/*
 * Declares the card of one hunted captain and the part of it that tells the opening hours. SetData
 * must come before a press, because OnClickItem reads the stored captain.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/bounty_and_prison.h"
#include "ui/pictures/TextureKit.h"

// Whether a captain can be hunted now, or else when.
class BountyOpenState : public Component {
 public:
  void SetData(bool isOpen, const msg::BountyHuntWantedBoss& bossInfo);

 private:
  Ui<Node> bossIsOpen{this, "bossIsOpen"}, bossNotOpen{this, "bossNotOpen"};
  Ui<Text> bossOpenTime{this, "bossOpenTime"};
};

class CaptainTargetListItem : public Component {
 public:
  // Of nth only odd or even matters: it decides where the page starts its slide.
  void SetData(const msg::Ref<msg::BountyHuntWantedBoss>& target, int nth, bool isOpen);

 private:
  void OnClickItem();

  Ui<Button> body{this, "body", &CaptainTargetListItem::OnClickItem};
  Ui<TextureKit> targetPicture{this, "targetPicture"};
  Ui<Text> targetName{this, "targetName"}, targetPlace{this, "targetPlace"}, targetLevel{this, "targetLevel"};
  Ui<Node> finish{this, "finish"}, doing{this, "doing"}, bountyOver{this, "bountyOver"}, lockMask{this, "lockMask"};
  Ui<BountyOpenState> openState{this, "openState"};

  msg::Ref<msg::BountyHuntWantedBoss> boss;
  int Nth = 0;
  // Passed on to the page, reversed, as isOver.
  bool BossIsOpen = false;
};
