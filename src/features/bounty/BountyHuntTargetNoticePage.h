#pragma once
#include "features/bounty/BountyHuntTargetNoticePageArgs.h"
#include "features/bounty/lists/BountyTargetCard.h"
#include "ui/pages/QXPage.h"

// Somebody whom the player hunts, and where they are now.
class BountyHuntTargetNoticeItem : public BountyTargetCard {
 public:
  void SetData(const Target& shown);
  Callback<void(const Target&)> onGoHunt;

 private:
  void OnClickGoHunt() { onGoHunt(PlayerTarget()); }

  Ui<Text> targetLocaltionText{this, "targetLocaltionText"};
  Ui<Button> goHuntButton{this, "goHuntButton", &BountyHuntTargetNoticeItem::OnClickGoHunt};
};

// Who of the hunted can be found right now.
class BountyHuntTargetNoticePage : public QXPage {
 public:
  using Parameter = BountyHuntTargetNoticePageArgs;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ShowOnline();
  void GoHunt(const BountyTargetCard::Target& target);

  Cell<BountyHuntTargetNoticeItem> target{this, "target"};
};
