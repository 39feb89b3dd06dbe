#pragma once
#include "protocol/lucky_draws.h"
#include "ui/icons/CommonIcon.h"
#include "ui/widgets/TurningCard.h"

// A card of the board of pairs. It lies face down until it is turned, and turns back if it has found no partner.
class LuckyCardItem : public Component {
 public:
  using Info = msg::Ref<msg::LuckyCardInfo>;

  void SetData(const Info& card);  // dealt: as it lies
  void Refresh(const Info& card);  // after a turn: what is new turns over
  void PlayBack();
  void ResetCardInfo();  // face down, to be dealt anew
  void ShowEffect(bool isSuccess);
  void GlideTo(const LuckyCardItem& place);

  bool IsTurning() const { return root->IsTurning(); }
  Callback<void()> TurnLuckyCard;

 private:
  void OnTurnLuckyCard();
  void SetRewards();

  Ui<TurningCard> root{this, "root", &LuckyCardItem::OnTurnLuckyCard};
  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Text> itemNameText{this, "itemNameText"};

  Info curCardInfo;
  bool isNeedPlay = false;  // its state has changed with the last turn
};
