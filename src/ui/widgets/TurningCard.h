#pragma once
#include "engine/widgets/Button.h"

// A card that lies face down until it is turned. A press on its back is told.
//   Ui<TurningCard> card{this, "card", &Board::Choose};     card->TurnOver();
// Outline: card.cover  back.primary.cover  front.card.cover
class TurningCard : public Component {
 public:
  static constexpr bool Sleeps = true;  // behind a talk it waits in the middle of its turn
  static constexpr float turnTime = 0.3f, popTime = 0.15f;

  void Show(bool isFaceUp);  // at once
  Running TurnOver() { return Run(ToFront()); }
  Running TurnBack() { return Run(ToBack()); }

  bool IsFaceUp() const { return isFaceUp; }
  bool IsTurning() const { return isTurning; }
  Event<> onPress{this, "onPress"};
  Event<>& MainEvent() { return onPress; }

 private:
  void OnDisable() override;
  void Press() { onPress.Fire(); }
  Routine ToFront();
  Routine ToBack();

  Ui<Button> back{this, "back", &TurningCard::Press};
  Ui<Node> front{this, "front"};
  bool isFaceUp = false, isTurning = false;
};
