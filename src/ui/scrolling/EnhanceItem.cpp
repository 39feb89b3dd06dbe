#include "ui/scrolling/EnhanceItem.h"

#include "engine/input/PointerEvent.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "ui/scrolling/EnhanceScrollView.h"

static Class<EnhanceItem> enhanceItemEntry{"EnhanceItem", {{"OnClickEnhanceItem", &EnhanceItem::OnClickEnhanceItem}}};
static Class<UDragEnhanceView> drag{"UDragEnhanceView"};

void EnhanceItem::Blank(Node& node) {
  BlankPanel(node, {Color::white, {200, 240}, BlankLook::Shape::Field});
  node.Add<UDragEnhanceView>();
}

void EnhanceItem::SetRealIndex(int value) {
  curRealIndex = value;
  if (realIndex) realIndex->SetMain(value);
}

EnhanceScrollView* EnhanceItem::GetEnhanceScrollView() {
  if (!scrollView) scrollView = node.GetAbove<EnhanceScrollView>();
  return scrollView;
}

void EnhanceItem::UpdateScrollViewItemsAngleZ(float angleZ) {
  Vec3 angles = node.LocalEuler();
  angles.z = angleZ;
  node.SetLocalEuler(angles);
}

void EnhanceItem::UpdateScrollViewItems(float xValue, float depthCurveValue, int depthFactor, int itemCount,
                                        float yValue, float scaleValue) {
  node.SetLocalPosition({xValue, yValue, 1});
  SetItemDepth(depthCurveValue, depthFactor, itemCount);
  node.SetLocalScale({scaleValue, scaleValue, 1});
}

void EnhanceItem::OnClickEnhanceItem(bool isTween) {
  auto* view = GetEnhanceScrollView();
  if (view && !view->IsDragged()) view->SetHorizontalTargetItemIndex(*this, isTween);
}

void EnhanceItem::ComeWhenClicked() {
  node.GetOrAdd<Button>().onClick.Add([card = Handle(*this)] { card->OnClickEnhanceItem(true); });
}

void UDragEnhanceView::SetScrollView(EnhanceScrollView& view) { scrollView = view; }

void UDragEnhanceView::OnBeginDrag(PointerEvent& event) {
  if (scrollView) scrollView->OnDragEnhanceViewBegin(event.delta);
}

void UDragEnhanceView::OnDrag(PointerEvent& event) {
  if (scrollView) scrollView->OnDragEnhanceViewMove(event.delta);
}

void UDragEnhanceView::OnEndDrag(PointerEvent&) {
  if (scrollView) scrollView->OnDragEnhanceViewEnd();
}

template ClassInfo& ClassInfo::Of<EnhanceItem>();
template ClassInfo& ClassInfo::Of<UDragEnhanceView>();
