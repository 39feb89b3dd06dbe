/*
 * Scrolls content that is longer than its node, without keeping a state: OnFrame reads from the
 * content's position whether it waits at the start, moves, waits at the end or starts over. Both
 * waits count in waited, so it is cleared while moving and on a reset.
 */
#include "features/auto_chess/pages/explain/AutoScrollContent.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Image.h"

static Class<AutoScrollContent> autoScrollContentEntry{"AutoScrollContent"};

void AutoScrollContent::OnCreate() {
  node.GetOrAdd<Mask>();
  if (!contentRectTransform) return;
  Rect& content = *contentRectTransform;
  if (content.node.Parent() != &node) content.node.SetParent(&node, Keep::Local);
  // Read before the anchors change, since the size depends on them.
  const Vec2 size = content.Size();
  content.SetAnchors({0, 1}, isVerticleScroll ? Vec2{1, 1} : Vec2{0, 1});  // as wide as the frame, or as the words
  content.SetPivot({0, 1});
  content.SetSizeDelta(isVerticleScroll ? Vec2{0, size.y} : size);
  ResetToBeginning();
}

void AutoScrollContent::ResetToBeginning() {
  waited = 0;
  if (contentRectTransform) MoveTo(-startPositionPadding);
}

// Upwards, or to the left.
float AutoScrollContent::Travelled() const {
  const Vec2 at = contentRectTransform->Anchored();
  return isVerticleScroll ? at.y : -at.x;
}

void AutoScrollContent::MoveTo(float travelled) {
  contentRectTransform->SetAnchored(isVerticleScroll ? Vec2{0, travelled} : Vec2{-travelled, 0});
}

void AutoScrollContent::OnFrame() {
  if (!contentRectTransform || !node.rect) return;
  const int along = isVerticleScroll ? 1 : 0;
  const float beyond = contentRectTransform->Size()[along] - node.rect->Size()[along];
  if (beyond <= 0) return;
  const float passed = ignoreTimeScale ? TheClock().unscaledDelta : TheClock().delta;
  const float at = Travelled();
  // With a padding of 20 the start lies at -20. Content 300 long in a frame of 200 ends at 100,
  // where its last edge meets the frame's.
  const bool isAtStart = at <= -startPositionPadding, isAtEnd = at >= beyond;
  if (isAtEnd && !isLoop) return;
  if ((isAtStart && waited < startDelay) || (isAtEnd && waited < endDelay)) {
    waited += passed;
  } else if (isAtEnd) {
    ResetToBeginning();
  } else {
    waited = 0;
    MoveTo(std::min(at + passed * scrollVelocity, beyond));
  }
}

template ClassInfo& ClassInfo::Of<AutoScrollContent>();
