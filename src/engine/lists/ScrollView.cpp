#include "engine/lists/ScrollView.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "engine/layout/Groups.h"
#include "engine/layout/Rebuild.h"
#include "engine/templates/Class.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

static Class<ScrollView> scrollViewEntry{"ScrollView"};

static Rect& BlankViewport(Node& node) {  // answers the content
  Node& viewport = MakeNode("viewport", &node);
  viewport.rect->Stretch();
  viewport.Add<Mask>();
  Rect& content = *MakeNode("content", &viewport).rect;
  content.SetSizeDelta({0, 0});
  return content;
}

static void BlankContent(Node& node) {
  Rect& content = BlankViewport(node);
  content.SetAnchors({0, 1}, {1, 1});
  content.SetPivot({0.5f, 1});
  content.node.Add<ColumnLayout>().SetControlsWidth(true);
  content.node.Add<SizeFitter>().SetVertical(SizeFitter::Fit::Preferred);
}

void ScrollView::Blank(Node& node) {
  BlankPanel(node, BlankLook::Field);
  node.rect->SetSize({600, 320});
  BlankContent(node);
}

void ScrollView::BlankAcross(Node& node) {
  BlankPanel(node, BlankLook::Field);
  node.rect->SetSize({600, 200});
  Rect& content = BlankViewport(node);
  content.SetAnchors({0, 0}, {0, 1});
  content.SetPivot({0, 0.5f});
  content.node.Add<RowLayout>().SetAlignment(Alignment::MiddleLeft);
  content.node.Add<SizeFitter>().SetHorizontal(SizeFitter::Fit::Preferred);
}

Rect& ScrollView::Content() {
  if (!content) {
    if (!FindPart(node, "content")) BlankContent(node);
    content = detail::PartOf<Rect>(*this, "content", true);
    if (!viewport) viewport = detail::PartOf<Rect>(*this, "viewport", false);
  }
  return *content;
}

Rect& ScrollView::Viewport() const { return viewport ? *viewport : *node.rect; }

void ScrollView::SetBar(Axis axis, Scrollbar* value) {
  const bool active = IsActive();
  if (active) OnDisable();
  (axis == Axis::Horizontal ? horizontalBar : verticalBar) = value;
  if (active) OnEnable();
}

void ScrollView::OnEnable() {
  if (horizontalBar) horizontalBar->onChange.Add({this, &ScrollView::MoveHorizontally});
  if (verticalBar) verticalBar->onChange.Add({this, &ScrollView::MoveVertically});
}

void ScrollView::OnDisable() {
  if (horizontalBar) horizontalBar->onChange.Remove({this, &ScrollView::MoveHorizontally});
  if (verticalBar) verticalBar->onChange.Remove({this, &ScrollView::MoveVertically});
  dragging = false;
  velocity = {};
}

Area ScrollView::ContentBox() {
  const Rect &inner = Content(), &view = Viewport();
  Vec2 min = inner.Area().Min(), max = inner.Area().Max();
  for (const Node* at = &inner.node; at && at != &view.node; at = at->Parent()) {
    min = min * at->LocalScale().XY() + at->LocalPosition().XY();
    max = max * at->LocalScale().XY() + at->LocalPosition().XY();
  }
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

Area ScrollView::ContentArea() {
  const Area box = ContentBox();
  const Vec2 view = Viewport().Size(), lacks{std::max(view.x - box.width, 0.f), std::max(view.y - box.height, 0.f)};
  const Vec2 min = box.Min() - lacks * Content().Pivot();
  return {min.x, min.y, box.width + lacks.x, box.height + lacks.y};
}

Vec2 ScrollView::ToGo(Vec2 delta) {
  if (movement == Movement::Free) return {};
  const Vec2 all = Overshoot(ViewArea(), ContentArea(), delta);
  return {horizontal ? all.x : 0, vertical ? all.y : 0};
}

void ScrollView::MoveTo(Vec2 anchored) {
  Rect& moved = Content();
  if (!horizontal) anchored.x = moved.Anchored().x;
  if (!vertical) anchored.y = moved.Anchored().y;
  if (anchored == moved.Anchored()) return;
  moved.SetAnchored(anchored);
  UpdateItems();
}

void ScrollView::Shift(Vec2 by) {
  Content().SetAnchored(Content().Anchored() + by);
  contentFrom = contentFrom + by;
  reported.at = reported.at + by;
}

Vec2 ScrollView::Position() {
  const Area view = ViewArea(), inner = ContentArea();
  const auto along = [](float viewFrom, float viewSize, float from, float size) {
    if (size <= viewSize) return viewFrom > from ? 1.f : 0.f;
    return (viewFrom - from) / (size - viewSize);
  };
  return {along(view.x, view.width, inner.x, inner.width), along(view.y, view.height, inner.y, inner.height)};
}

void ScrollView::FollowBar(Axis axis, float value) {
  if (!showsBars) SetPosition(axis, value);
}

void ScrollView::SetPosition(Axis axis, float value) {
  UpdateCanvases();  // rows may have been added in this frame
  const int i = static_cast<int>(axis);
  const Area view = ViewArea(), inner = ContentArea();
  const float hidden = inner.Size()[i] - view.Size()[i];
  const float change = view.Min()[i] - value * hidden - inner.Min()[i];
  if (std::abs(change) <= 0.01f) return;
  Vec2 at = Content().Anchored();
  at[i] += change;
  Content().SetAnchored(at);
  velocity[i] = 0;
  UpdateItems();
}

void ScrollView::SetPosition(Vec2 value) {
  SetPosition(Axis::Horizontal, value.x);
  SetPosition(Axis::Vertical, value.y);
}

// The nearest list, from this one outward, that has more than it shows along that way.
static ScrollView* MoverAlong(Vec2 way, const ScrollView& first) {
  constexpr float hair = 0.5f;
  const int i = std::abs(way.x) > std::abs(way.y) ? 0 : 1;
  for (const Node* node = &first.node; node; node = node->Parent()) {
    auto* list = node->Get<ScrollView>();
    if (!list || !list->IsActive() || !(i == 0 ? list->Horizontal() : list->Vertical())) continue;
    if (list->Content().Size()[i] > list->Viewport().Size()[i] + hair) return list;
  }
  return nullptr;
}

void ScrollView::OnPotentialDrag(PointerEvent& event) {
  if (event.button == 0) velocity = {};
  if (auto* around = node.Parent() ? node.Parent()->GetAbove<ScrollView>() : nullptr) around->OnPotentialDrag(event);
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
  if (event.button != 0 || !IsActive()) return;
  UpdateItems();
  if (ScrollView* mover = MoverAlong(event.position - event.pressPosition, *this); mover && mover != this) {
    event.dragTarget = mover->node;
    return;
  }
  dragFrom = ScreenToLocal(Viewport(), event.position, event.pressCamera).value_or(Vec2{});
  contentFrom = Content().Anchored();
  dragging = true;
}

void ScrollView::OnDrag(PointerEvent& event) {
  if (!dragging || event.button != 0) return;
  const auto pointer = ScreenToLocal(Viewport(), event.position, event.pressCamera);
  if (!pointer) return;
  UpdateItems();
  Vec2 at = contentFrom + (*pointer - dragFrom);
  const Vec2 over = ToGo(at - Content().Anchored());
  at = at + over;
  if (movement == Movement::Elastic) {
    const Vec2 size = ViewArea().Size();
    for (int i = 0; i < 2; ++i) {
      if (over[i] != 0) at[i] -= RubberDelta(over[i], size[i]) * rubberScale;
    }
  }
  MoveTo(at);
}

void ScrollView::OnEndDrag(PointerEvent& event) {
  if (event.button == 0) dragging = false;
}

void ScrollView::OnScroll(PointerEvent& event) {
  if (!IsActive()) return;
  UpdateCanvases();
  if (ScrollView* mover = MoverAlong(event.scroll, *this); mover && mover != this) return mover->OnScroll(event);
  UpdateItems();
  Vec2 by{event.scroll.x, -event.scroll.y};
  // A wheel that only turns one way serves a list that only moves the other.
  if (vertical && !horizontal) by = {0, std::abs(by.x) > std::abs(by.y) ? by.x : by.y};
  if (horizontal && !vertical) by = {std::abs(by.y) > std::abs(by.x) ? by.y : by.x, 0};
  Vec2 at = Content().Anchored() + by * wheelStep;
  if (movement == Movement::Clamped) at = at + ToGo(at - Content().Anchored());
  MoveTo(at);
}

void ScrollView::OnLateFrame() {
  UpdateItems();
  const float dt = TheClock().unscaledDelta;
  if (dt > 0) Step(dt);
  Report();
}

void ScrollView::Step(float dt) {
  const Vec2 before = Content().Anchored();
  if (dragging) {
    if (inertia) velocity = Lerp(velocity, (before - reported.at) / dt, dt * 10);
    return;
  }
  const Vec2 over = ToGo(), line = Line();
  if (over == Vec2::zero && velocity == Vec2::zero) return;
  const ScrollPace pace = Pace();
  Vec2 at = before;
  for (int i = 0; i < 2; ++i) at[i] = Glide(at[i], over[i], line[i], velocity[i], pace, dt);
  if (velocity == Vec2::zero) return;
  if (movement == Movement::Clamped) at = at + ToGo(at - before);
  MoveTo(at);
}

void ScrollView::Report() {
  const Place now{ViewArea(), ContentArea(), Content().Anchored()};
  if (now == reported) return;
  reported = now;
  ShowBars();
  onChange.Fire(Position());
}

void ScrollView::ShowBars() {
  showsBars = true;
  for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
    Scrollbar* bar = Bar(axis);
    if (!bar) continue;
    const int i = static_cast<int>(axis);
    const float size = ContentArea().Size()[i], seen = ViewArea().Size()[i] - std::abs(ToGo()[i]);
    bar->SetSize(size > 0 ? seen / size * PartHeld() : 1);
    bar->SetValue(Position()[i]);
  }
  showsBars = false;
}

template ClassInfo& ClassInfo::Of<ScrollView>();
