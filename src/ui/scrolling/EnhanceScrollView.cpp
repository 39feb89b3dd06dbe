#include "ui/scrolling/EnhanceScrollView.h"

#include "base/Clock.h"
#include "engine/lists/BlankRow.h"
#include "framework/events/EventManager.h"
#include "ui/Events.h"

static Class<EnhanceScrollView> enhanceScrollViewEntry{
    "EnhanceScrollView",
    {{"OnBtnRightClick", &EnhanceScrollView::OnBtnRightClick},
     {"OnBtnLeftClick", &EnhanceScrollView::OnBtnLeftClick},
     {"InitEllipseModelData", &EnhanceScrollView::InitEllipseModelData},
     {"SetStartIndex", &EnhanceScrollView::SetStartIndex},
     {"SetRValue", &EnhanceScrollView::SetRValue},
     {"Close", &EnhanceScrollView::Close}}};

Curve EnhanceScrollView::Hump(float ends) {
  return {{{0, ends}, {0.5f, 1}, {1, ends}}, Curve::Wrap::Loop, Curve::Wrap::Loop};
}

Curve EnhanceScrollView::Ramp(float from, float to) {
  const float slope = to - from;
  return {{{0, from, slope, slope}, {1, to, slope, slope}}, Curve::Wrap::Loop, Curve::Wrap::Loop};
}

void EnhanceScrollView::Blank(Node& node) {
  node.GetOrAdd<Rect>().SetSize({640, 400});
  MakeNode("Ellipse_centerPoint", &node).SetLocalPosition({0, 20, 0});
}

Node& EnhanceScrollView::CardTemplate() {
  if (!item) item = &MakeNode("item", &node);
  item->SetActive(false);
  if (cardClass || !item->Get<EnhanceItem>()) {
    BlankRow::Become(*item, cardClass ? *cardClass : ClassInfo::Of<EnhanceItem>(), 200);
  }
  return *item;
}

void EnhanceScrollView::Show(RowFilling cards, int startIndex) {
  cardClass = &cards.rowClass;
  stacksCards = true;
  allItemCount = cards.count;
  CreateAction = [fill = std::move(cards.fill)](EnhanceItem& card, int index) {
    card.SetLogicIndex(index);
    card.ComeWhenClicked();
    fill(card.node, index);
  };
  InitEllipseModelData();
  SetStartIndex(startIndex);
}

void EnhanceScrollView::InitEllipseModelData() {
  Close();
  canChangeItem = true;
  const int count = allItemCount;
  const auto cards = static_cast<float>(count);
  totalHorizontalWidth = arrangeType == ArrangeType::Average ? node.GetOrAdd<Rect>().Size().x : cellWidth * cards;
  if (count < 1) return;
  dEllipseFactor = Round(10000 / cards) / 10000;
  const int middle = (count - 1) / 2;
  for (int i = 0; i < count; ++i) {
    Node& copy = Copy(CardTemplate(), &node);
    auto& card = copy.GetOrAdd<EnhanceItem>();
    card.SetCurveOffSetIndex(i);
    card.SetCenterAngleOffset(dEllipseFactor * static_cast<float>(middle - i));
    card.SetSelectState(false);
    copy.SetActive(true);
    if (auto* drag = copy.Get<UDragEnhanceView>()) drag->SetScrollView(*this);
    listEnhanceItems.emplace_back(card);
    CreateAction(card, i);
  }
  listSortedItems = listEnhanceItems;
}

void EnhanceScrollView::Close() {
  for (const auto& card : std::exchange(listEnhanceItems, {})) {
    if (!card) continue;
    // Out of the way at once: cards count their depth among the view's children.
    card->node.SetActive(false);
    card->node.SetParent(nullptr);
    Destroy(&card->node);
  }
  listSortedItems.clear();
  curCenterItem = preCenterItem = nullptr;
  isDragged = false;  // it was one of these
}

void EnhanceScrollView::SetRValue(float r, float R) {
  Ellipse_r = r;
  Ellipse_R = R;
}

void EnhanceScrollView::SetStartIndex(int targetIndex) {
  if (listEnhanceItems.empty()) return;
  EnhanceItem& card = *listEnhanceItems[targetIndex >= 0 && targetIndex < Count() ? targetIndex : 0];
  if (curCenterItem != &card) Choose(card);
  const float target =
      trackShape == TrackType::ParaCurve ? GetTargetValue(card, Centre()) : 0.5f - card.CenterAngleOffset();
  LerpTweenToTarget(0, target, trackShape == TrackType::Line);
  for (const auto& each : std::vector(listEnhanceItems)) ScaleTweenCallback(*each);
  if (stacksCards) return;
  for (const auto& each : listSortedItems) each->node.SetIndex(0);
}

Vec2 EnhanceScrollView::PlaceAt(float t) const {
  switch (trackShape) {
    case TrackType::Line: return {positionCurve->At(t) * lineFixedTotalHorizonnalWidth, yFixedPositionValue};
    case TrackType::ParaCurve: {
      const float x = positionCurve->At(t) * totalHorizontalWidth, fromApex = x + ParaCurve_x_offset;
      return {x, fromApex * fromApex * 0.5f / ParaCurve_p};
    }
    case TrackType::Ellipse: break;
  }
  const Vec2 centre = Ellipse_centerPoint ? Ellipse_centerPoint->LocalPosition().XY() : Vec2::zero;
  const float angle = ToRadians(angleCurve->At(t) * 360);
  return centre + Vec2{std::cos(angle) * Ellipse_R, std::sin(angle) * Ellipse_r};
}

void EnhanceScrollView::UpdateShapeScrollView(float value) {
  for (const auto& card : listEnhanceItems) {
    const float t = card->CenterAngleOffset() + value;
    const Vec2 place = PlaceAt(t);
    if (trackShape == TrackType::Line) card->UpdateScrollViewItemsAngleZ(itemAngleCure->At(t) * itemAngleFactor);
    card->UpdateScrollViewItems(place.x, depthCurve->At(t), depthFactor, Count(), place.y, scaleCurve->At(t));
  }
  if (stacksCards) StackByDepth(value);
}

void EnhanceScrollView::StackByDepth(float value) {
  auto cards = listEnhanceItems;
  SortBy(cards, [&](const Handle<EnhanceItem>& card) { return depthCurve->At(card->CenterAngleOffset() + value); });
  for (const auto& card : cards) card->node.SetIndex(-1);
}

void EnhanceScrollView::SortEnhanceItem() {
  SortBy(listSortedItems, [](const Handle<EnhanceItem>& card) { return card->node.LocalPosition().x; });
  int index = 0;
  for (const auto& card : listSortedItems) card->SetRealIndex(index++);
}

void EnhanceScrollView::UpdateToTargetDirect(float origin, float target) {
  originHorizontalValue = origin;
  curHorizontalValue = target;
  SortEnhanceItem();
  UpdateShapeScrollView(target);
}

void EnhanceScrollView::Choose(EnhanceItem& card) {
  preCenterItem = curCenterItem;
  curCenterItem = card;
}

// The short way round, counted in cards; of two ways that are as long, forwards.
int EnhanceScrollView::StepsTo(const EnhanceItem& card) const {
  const int ahead =
      curCenterItem ? card.CurveOffSetIndex() - curCenterItem->CurveOffSetIndex()
                    : ToInt(Round(Repeat(0.5f - card.CenterAngleOffset() - curHorizontalValue, 1) / dEllipseFactor));
  const int forwards = (ahead + Count()) % Count();
  return forwards > Count() / 2 ? forwards - Count() : forwards;
}

void EnhanceScrollView::SetHorizontalTargetItemIndex(EnhanceItem& card, bool isTween) {
  if (!canChangeItem || curCenterItem == &card || listEnhanceItems.empty()) return;
  const auto steps = static_cast<float>(StepsTo(card));
  canChangeItem = false;
  isClick = true;
  Choose(card);
  lerpDuration = lerpDuration * std::abs(steps);
  LerpTweenToTarget(curHorizontalValue, curHorizontalValue + dEllipseFactor * steps, isTween);
}

void EnhanceScrollView::CenterNeighbour(int side) {
  if (!curCenterItem) return;
  SetHorizontalTargetItemIndex(*listEnhanceItems[(curCenterItem->CurveOffSetIndex() + side + Count()) % Count()], true);
}

void EnhanceScrollView::OnDragEnhanceViewBegin(Vec2) {
  isClick = false;
  isDragged = true;
  lerpDuration = stepSeconds;
  EventManager::TriggerEvent(CommonEvent::ON_DailyActivityDragStart, Identity());
  EventManager::TriggerEvent(CommonEvent::On_DragEnhanceView_Begin, false);
}

void EnhanceScrollView::OnDragEnhanceViewMove(Vec2 delta) {
  const float value = curHorizontalValue + delta.x * factor;
  if (delta.x != 0) UpdateToTargetDirect(value, value);
  EventManager::TriggerEvent(CommonEvent::On_DragEnhanceView);
}

void EnhanceScrollView::OnDragEnhanceViewEnd() {
  isDragged = false;
  if (listEnhanceItems.empty()) return;
  const float part = std::abs(curHorizontalValue - std::trunc(curHorizontalValue)), centre = Centre();
  const auto distance = [&](const Handle<EnhanceItem>& card) {
    return std::abs(part - std::abs(centre - card->CenterAngleOffset()));
  };
  Choose(**std::ranges::min_element(listEnhanceItems, {}, distance));
  canChangeItem = false;
  LerpTweenToTarget(curHorizontalValue, GetTargetValue(*curCenterItem, centre), true);
  EventManager::TriggerEvent(CommonEvent::On_DragEnhanceView_End, true);
}

float EnhanceScrollView::GetTargetValue(const EnhanceItem& card, float centre) const {
  if (Count() == 1) return 0;
  float offset = card.CenterAngleOffset();
  if (centerType == CenterType::DisCenter) {
    const int index = card.CurveOffSetIndex();
    offset = (offset + listEnhanceItems[index == 0 ? 1 : index - 1]->CenterAngleOffset()) / 2;
  }
  return centre - offset + std::trunc(curHorizontalValue);
}

void EnhanceScrollView::LerpTweenToTarget(float origin, float target, bool needTween) {
  originHorizontalValue = needTween ? origin : target;
  curHorizontalValue = target;
  if (needTween) {
    mCurrentDuration = 0;
    enableLerpTween = true;
  } else {
    UpdateShapeScrollView(target);
    OnTweenOver();
  }
}

float EnhanceScrollView::TweenedValue() const {
  return Lerp(originHorizontalValue, curHorizontalValue, Ratio(mCurrentDuration, lerpDuration));
}

void EnhanceScrollView::DisableLerpTween() { enableLerpTween = false; }

void EnhanceScrollView::OnFrame() {
  if (!enableLerpTween) return;
  if (lerpDuration == 0) lerpDuration = stepSeconds;
  mCurrentDuration = std::min(mCurrentDuration + TheClock().delta, *lerpDuration);
  UpdateShapeScrollView(TweenedValue());
  if (mCurrentDuration < lerpDuration) return;
  enableLerpTween = false;
  OnTweenOver();
}

void EnhanceScrollView::OnTweenOver() {
  if (std::exchange(isClick, false)) lerpDuration = stepSeconds;
  canChangeItem = true;
  if (preCenterItem) preCenterItem->SetSelectState(false);
  if (!curCenterItem) return;
  curCenterItem->SetSelectState(true);
  SortEnhanceItem();
}

template ClassInfo& ClassInfo::Of<EnhanceScrollView>();
