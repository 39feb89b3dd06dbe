/*
 * Flies cards in from the right and lets them swing to rest. DoMain starts a DoOne for each card
 * without waiting for it, then waits a computed time before hiding them all.
 */
#include "features/partners/tasks/TaskItemEffect.h"

#include "engine/layout/Rect.h"
#include "ui/tweens/UGUITweens.h"

static constexpr float Y = -16, startX = 1100, firstX = 163;
static constexpr float maxR = 24, minR = 2;  // degrees
static constexpr float moveDuration = 0.4f, rotationDuration = 0.3f, beginDuration = 0.2f, overlap = 0.1f;

Routine TaskItemEffect::DoMain(Component& runner, std::vector<Node*> cards) {
  constexpr int swings = 5;  // what the last card may need
  for (Node* card : cards) {
    card->rect->SetAnchored({startX, Y});
    card->SetActive(true);
  }
  for (float endPosX = firstX; Node * card : cards) {
    runner.Run(DoOne(*card, endPosX));
    // Three cards end at 163, 489 and 815.
    endPosX += Width;
    co_await Seconds(beginDuration);
  }
  // 0.4 + 0.3 * 5 - 0.2 - 0.1 is 1.6 seconds; the last card has already had 0.2.
  co_await Seconds(moveDuration + rotationDuration * swings - beginDuration - overlap);
  for (Node* card : cards) card->SetActive(false);
}

Routine TaskItemEffect::DoOne(Node& card, float endPosX) {
  card.SetEuler({0, 0, maxR});
  UGUITweenPosition::Begin(card, moveDuration, {endPosX, Y, 0});
  co_await Seconds(moveDuration - overlap);
  float angle = maxR / 2;
  for (float side = 1; angle > minR; side = -side) {
    // The swings go from 12 to -6, -6 to 3 and 3 to 0, since half of 3 is under minR.
    const float next = angle / 2 > minR ? angle / 2 : 0;
    card.SetLocalEuler({0, 0, side * angle});
    co_await UGUITweenRotation::Begin(card, rotationDuration, Vec3{0, 0, -side * next}).Ended();
    angle /= 2;
  }
}
