#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/widgets/TurningCard.h"

// A card of the summer's board. Its face shows what it has given.
class SummerActivityFlipCard : public Component {
 public:
  using Reward = msg::Ref<msg::ItemBase>;  // none: the face is empty

  void SetUnflippedState() { card->Show(false); }
  void SetFlippedState(const Reward& reward);
  void PlayFlipAnimation(const Reward& reward);
  void PlayFlipBackAnimation() { card->TurnBack(); }

  bool IsFlipped() const { return card->IsFaceUp(); }
  bool IsTurning() const { return card->IsTurning(); }
  Callback<void()> onClick;

 private:
  void OnClickCard() { onClick(); }
  void ShowReward(const Reward& reward);

  Ui<TurningCard> card{this, "card", &SummerActivityFlipCard::OnClickCard};
  Ui<CommonIcon> rewardIcon{this, "rewardIcon"};
};
