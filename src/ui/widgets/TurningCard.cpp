#include "ui/widgets/TurningCard.h"

#include "ui/tweens/UGUITweens.h"

static Class<TurningCard> turningCardEntry{"TurningCard"};

static constexpr Vec3 cardDown{}, cardUp{0, 180, 0};

// Its face is painted on the other side.
void TurningCard::Show(bool isUp) {
  isFaceUp = isUp;
  back.SetActive(!isUp);
  front.SetActive(isUp);
  front->SetLocalEuler(cardUp);
  node.SetLocalEuler(isUp ? cardUp : cardDown);
}

// Who looks away while it turns finds it turned.
void TurningCard::OnDisable() {
  if (std::exchange(isTurning, false)) Show(isFaceUp);
}

Routine TurningCard::ToFront() {
  isTurning = isFaceUp = true;
  node.SetLocalEuler(cardDown);
  co_await UGUITweenRotation::Begin(node, turnTime, cardUp).Ended();
  Show(true);
  front->SetLocalScale({0.8f, 0.8f, 1});
  co_await UGUITweenScale::Begin(*front, popTime, Vec3::one).Ended();
  isTurning = false;
}

Routine TurningCard::ToBack() {
  isTurning = true;
  Show(false);
  node.SetLocalEuler(cardUp);
  co_await UGUITweenRotation::Begin(node, turnTime, cardDown).Ended();
  isTurning = false;
}
