/*
 * Moves and animates cutscene actors. The walk is worked out afresh from the time alone, so a jump
 * to any moment gives the same place as playing up to it.
 */
#include "story/cutscene/ActorItems.h"

#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"

static Class<PlayActorState> playActorStateEntry{"PlayActorState"};
static Class<MoveActor> moveActorEntry{"MoveActor"};

void PlayActorState::Trigger(Node* actor) {
  if (auto* animator = actor ? actor->GetBelow<Animator>(true) : nullptr)
    animator->CrossFadeSeconds(*state, fadeSeconds);
}

void MoveActor::SetTime(Node* actor, float sinceStart, float) {
  if (!actor || way->empty() || sinceStart < 0 || sinceStart > Duration()) return;
  float length = 0;
  for (size_t i = 1; i < way->size(); ++i) length += Distance((*way)[i - 1], (*way)[i]);
  float left = Duration() > 0 ? length * sinceStart / Duration() : length;
  Vec3 place = way->front(), ahead;
  // The test admits a rest of 0: pieces of 3 and 1 with 3 walked put the actor on the corner,
  // already facing the second piece.
  for (size_t i = 1; i < way->size() && left >= 0; ++i) {
    const Vec3 piece = (*way)[i] - (*way)[i - 1];
    const float size = Length(piece);
    // A repeated point would divide by zero.
    if (size <= 0) continue;
    place = (*way)[i - 1] + piece * std::min(left / size, 1.f);
    ahead = {piece.x, 0, piece.z};
    left -= size;
  }
  actor->SetLocalPosition(place);
  if (turns && ahead != Vec3::zero) actor->SetLocalRotation(LookRotation(ahead, Vec3::up));
}
