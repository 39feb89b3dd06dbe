#include "ui/scrolling/ScrollHelpers.h"

#include "ui/pages/Page.h"

static Class<ScrollRect0> scrollRect{"ScrollRect0"};
static Class<ScrollDeal> deal{"ScrollDeal"};
static Class<EasyScrollIndicator> indicator{"EasyScrollIndicator"};

void ScrollRect0::OnBeginDrag(PointerEvent& event) {
  ScrollView::OnBeginDrag(event);
  beginDrag();
}

void ScrollRect0::OnEndDrag(PointerEvent& event) {
  ScrollView::OnEndDrag(event);
  endDrag();
}

void ScrollDeal::OnCreate() {
  if (!Scroll) Scroll = node.GetAbove<ScrollView>();
  if (!page) page = node.GetAbove<Page>();
}

void ScrollDeal::OnBeginDrag(PointerEvent& event) {
  isDrag = true;
  if (Scroll) Scroll->OnBeginDrag(event);
}

void ScrollDeal::OnDrag(PointerEvent& event) {
  if (Scroll) Scroll->OnDrag(event);
}

void ScrollDeal::OnEndDrag(PointerEvent& event) {
  if (Scroll) Scroll->OnEndDrag(event);
  isDrag = false;
}

void ScrollDeal::OnClick(PointerEvent&) {
  if (!std::exchange(isDrag, false)) NamedCall{page, "OnTabClick", *type}.Make({});
}

void EasyScrollIndicator::OnCreate() {
  if (!curScroll) curScroll = node.GetAbove<ScrollView>();
  if (curScroll) curScroll->onChange.Add({this, &EasyScrollIndicator::Follow});
}

void EasyScrollIndicator::Follow(Vec2 position) {
  const float y = Clamp01(position.y);
  node.SetActive(type == ScrollIndicatorType::Up ? y + Threshold <= 1 : y - Threshold >= 0);
}

template ClassInfo& ClassInfo::Of<EasyScrollIndicator>();
template ClassInfo& ClassInfo::Of<ScrollDeal>();
template ClassInfo& ClassInfo::Of<ScrollRect0>();
