/*
 * Moves one model from a source to a target in time with its jump animation. The table gives each
 * direction a window of seconds in which the model travels; Start begins the clock and the
 * animation, and Update advances whichever move is running. When the move is over the model
 * returns to its fighting stance.
 */
#include "features/formations/models/JumpFunc.h"

#include "base/Clock.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"

JumpFunc::JumpFunc(int modelId, Node& model)
    : model(model), forward{.animation = AniName::RUSH}, backward{.animation = AniName::JUMPB} {
  const auto read = [&](const auto& row) {
    forward.startTime = static_cast<float>(row.RushAniStartTime);
    forward.stopTime = static_cast<float>(row.RushAniStopTime);
    backward.startTime = static_cast<float>(row.JumpbStartTime);
    backward.stopTime = static_cast<float>(row.JumpbStopTime);
  };
  const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!row) return;
  // Type 1 takes its times from the offset table, falling back to the model's own row if there is
  // none. Without any row all times stay 0.
  const auto* own = row->RushJumpbType == 1 ? TableSailorModelBlo::GetTableSailorModelOffset(modelId) : nullptr;
  if (own) {
    read(*own);
  } else {
    read(*row);
  }
}

SailorAnimation* JumpFunc::Animation() const { return model ? model->Get<SailorAnimation>() : nullptr; }

void JumpFunc::Start(Move& move, const Vec3& source, const Vec3& target) {
  move.source = source;
  move.target = target;
  move.passed = 0;
  move.isRunning = true;
  if (auto* animation = Animation()) animation->Play(move.animation);
}

void JumpFunc::Update() {
  Step(forward);
  Step(backward);
}

void JumpFunc::Step(Move& move) {
  if (!move.isRunning || !model) return;
  move.passed += TheClock().delta;
  const float travel = move.stopTime - move.startTime;
  // The share of the way covered, from 0 to 1. With a window from 0.2 to 0.6, 0.3 seconds give
  // 0.25. The end is tested first, so an empty window still arrives.
  const float way = move.passed > move.stopTime                   ? 1
                    : move.passed < move.startTime || travel <= 0 ? 0
                                                                  : (move.passed - move.startTime) / travel;
  model->SetLocalPosition(move.source + (move.target - move.source) * way);

  auto* animation = Animation();
  // The move lasts until both the window and the animation are over: a window ending at 0.6 in an
  // animation of 1.0 leaves the model waiting at the target for 0.4 seconds.
  if (move.passed <= move.stopTime || (animation && move.passed < animation->GetAniLength(move.animation))) return;
  move.isRunning = false;
  if (animation) animation->Play(AniName::STANDFIGHT);
}

float JumpFunc::GetDuration() const {
  const auto* animation = Animation();
  const Move* running = forward.isRunning ? &forward : backward.isRunning ? &backward : nullptr;
  return animation && running ? animation->GetAniLength(running->animation) : 0;
}
