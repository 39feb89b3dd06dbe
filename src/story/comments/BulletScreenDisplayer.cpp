/*
 * Moves comments across the screen in lanes and reuses their elements. AddBullet takes an element
 * from idle or copies the prefab, lets Launch fill and measure it, picks a lane and sets start,
 * end and speed. OnFrame moves what is in shown and returns finished elements to idle. Each
 * scrolling comment crosses in the same ScrollDuration whatever its length, so longer ones are
 * faster, and the choice of lanes has to allow for that.
 */
#include "story/comments/BulletScreenDisplayer.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "engine/templates/Class.h"
#include "features/chat/emojis/EmojiManager.h"

static Class<BulletScreenDisplayer> bulletScreenDisplayerEntry{"BulletScreenDisplayer"};
static Class<BulletScreenTextElement> bulletScreenTextElementEntry{"BulletScreenTextElement"};

void BulletScreenTextElement::Launch(const std::string& content, const Color& color, bool showBox,
                                     ScrollDirection way) {
  constexpr Alignment alignments[] = {Alignment::MiddleLeft, Alignment::MiddleRight, Alignment::MiddleCenter};
  // The text has to be in place before TextWidth is asked below, or the size would be that of the
  // comment shown before.
  EmojiManager::Show(*text, content);
  text->SetAlignment(alignments[std::to_underlying(way)]);
  text->SetColor(color);
  boxNode->SetColor(color);
  boxNode->node.SetActive(showBox);
  const Vec2 size{TextWidth(), node.rect->Size().y};
  text->Rect().SetSize(size);
  boxNode->Rect().SetSize(size + Vec2{28, 0});
}

// Gives the seconds a lane must wait after one comment before it takes the next. For a screen of
// 1000, a duration of 10 and an interval of 50, a text of 100 after one of 200 waits 250 / 120,
// about 2.1 seconds. A text of 200 after one of 100 waits 1150 / 110 - 1000 / 120, also about 2.1.
float BulletScreenDisplayer::AheadTime(float earlier, float later) const {
  const float width = BulletScreenWidth();
  const float before = (width + earlier) / ScrollDuration, behind = (width + later) / ScrollDuration;
  // The slower one only has to wait for the tail, a faster one must not catch up before the far edge.
  if (earlier > later) return (MinInterval + earlier) / before;
  return (width + earlier + MinInterval) / before - width / behind;
}

int BulletScreenDisplayer::TakeRandomLane() {
  // The list must not be empty, and the upper bound must be exclusive, as place is used as an
  // index.
  const int place = Random::Int(0, static_cast<int>(freeLanes.size())), lane = freeLanes[place];
  freeLanes.erase(freeLanes.begin() + place);
  return lane;
}

int BulletScreenDisplayer::ChooseLane(float width) {
  const int lanes = std::max(*TotalRowCount, 1);
  // Runs at the first comment and whenever the number of rows changes; what was known of the old
  // lanes is forgotten.
  if (std::ssize(lastInLane) != lanes) {
    lastInLane.assign(lanes, {});
    freeLanes.resize(lanes);
    std::iota(freeLanes.begin(), freeLanes.end(), 0);
  }
  const double now = TheClock().unscaledTime;
  // Refilled only when used up, so at the start each lane is taken once before one comes again.
  if (freeLanes.empty()) {
    for (int lane = 0; lane < lanes; ++lane) {
      const auto& last = lastInLane[lane];
      if (!last || AheadTime(last->textWidth, width) <= now - last->sendTime) freeLanes.push_back(lane);
    }
  }
  // When no lane is ready the comment is not held back: it gets a random one and may overlap
  // another.
  const int lane = freeLanes.empty() ? Random::Int(0, lanes) : TakeRandomLane();
  lastInLane[lane] = {width, now};
  return lane;
}

BulletScreenTextElement& BulletScreenDisplayer::Take() {
  // Elements can be destroyed while they wait here; dropping their empty handles first makes the
  // dereference below valid.
  std::erase_if(idle, [](const auto& element) { return !element; });
  if (idle.empty()) return textPrefab.Copy(&node);
  BulletScreenTextElement& element = *idle.back();
  idle.pop_back();
  element.node.SetActive(true);
  return element;
}

void BulletScreenDisplayer::AddBullet(const std::string& text, const Color& color, bool showBox) {
  BulletScreenTextElement& element = Take();
  element.Launch(text, color.WithAlpha(alpha), showBox, defaultScrollDirection);
  // From the centre to where the text is just out of sight: a screen of 1000 and a text of 200
  // give 600. It then travels 1200 in ScrollDuration, the same speed that AheadTime reckons with.
  const float width = element.TextWidth(), away = (BulletScreenWidth() + width) / 2;
  // Lanes count down from the top, each text in the middle of its row: with a height of 400 and
  // rows of 40, lane 0 lies at 180 and lane 1 at 140.
  const float height = node.rect->Size().y / 2 - (static_cast<float>(ChooseLane(width)) + 0.5f) * RowHeight;
  const float start = defaultScrollDirection == ScrollDirection::RightToLeft   ? away
                      : defaultScrollDirection == ScrollDirection::LeftToRight ? -away
                                                                               : 0;
  element.node.rect->SetAnchored({start, height});
  element.end = -start;
  element.speed = 2 * away / ScrollDuration;
  element.leavesAt = TheClock().time + TitleBulletDuration;
  shown.emplace_back(element);
}

void BulletScreenDisplayer::OnFrame() {
  const float seconds = TheClock().unscaledDelta;
  // The condition also hides the element and hands it to idle, so it does more than test.
  std::erase_if(shown, [&](const Handle<BulletScreenTextElement>& element) {
    if (!element) return true;
    Rect& rect = *element->node.rect;
    const Vec2 now = rect.Anchored(), goal{element->end, now.y};
    // An end of 0 marks a comment that stands in the centre and leaves by the clock. For the
    // others the exact comparison works because MoveTowards stops on the goal and does not pass
    // it.
    const bool isOver = element->end == 0 ? TheClock().time >= element->leavesAt : now == goal;
    if (!isOver) {
      rect.SetAnchored(MoveTowards(now, goal, element->speed * seconds));
      return false;
    }
    element->node.SetActive(false);
    idle.push_back(element);
    return true;
  });
}

void BulletScreenDisplayer::ResetScrollDirection(ScrollDirection direction) {
  // Comments under way keep the end they were given, so a real change takes them off the screen;
  // choosing the same direction leaves them.
  if (std::exchange(defaultScrollDirection, direction) != direction) StopAllBullets();
}

void BulletScreenDisplayer::ResetTextAlpha(float value) {
  // Kept for the comments to come, since AddBullet applies it to each new colour.
  alpha = value;
  for (const auto& element : shown) {
    if (element) element->ResetTextAlpha(value);
  }
}

void BulletScreenDisplayer::StopAllBullets() {
  for (const auto& element : std::exchange(shown, {})) {
    if (!element) continue;
    element->node.SetActive(false);
    idle.push_back(element);
  }
}

void BulletScreenDisplayer::ClearAllBullets() {
  // Brings the shown elements into idle first, so the loop below destroys both kinds.
  StopAllBullets();
  for (const auto& element : std::exchange(idle, {})) {
    if (element) Destroy(&element->node);
  }
}
