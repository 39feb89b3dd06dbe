#include "ui/lists/UGUIScrollView.h"

#include "engine/lists/BlankRow.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"
#include "framework/tools/UExtensions.h"

static Class<UGUIScrollView> uGUIScrollViewEntry{"UGUIScrollView"};

void UGUIScrollView::Blank(Node& node) {
  ScrollView::Blank(node);
  node.Add<ScrollView>().SetHorizontal(false);
  for (const bool up : {true, false}) {
    Rect& arrow = BlankPart(node, up ? "indicatorUp" : "indicatorDown", BlankLook::Arrow).Rect();
    const Vec2 corner{1, up ? 1.f : 0.f};
    arrow.SetAnchors(corner, corner);
    arrow.SetAnchored({-18, up ? -16.f : 16.f});
    arrow.node.SetLocalScale({1, up ? -1.f : 1.f, 1});
  }
}

ScrollView& UGUIScrollView::ScrollRect() {
  if (!scrollRect) scrollRect = &node.GetOrAdd<ScrollView>();
  return *scrollRect;
}

void UGUIScrollView::OnStart() {
  ScrollRect().onChange.Add({this, &UGUIScrollView::HandleScrollRectValueChanged});
  HandleScrollRectValueChanged(ScrollRect().Position());
}

void UGUIScrollView::OnDestroy() {
  if (scrollRect) scrollRect->onChange.Remove({this, &UGUIScrollView::HandleScrollRectValueChanged});
}

void UGUIScrollView::HandleScrollRectValueChanged(Vec2 pos) {
  const Vec2 view = Viewport().Size(), all = Content().Size();
  // Content that fits exactly reports a position at one end, but has nothing beyond the other.
  const bool across = ScrollRect().Horizontal() && view.x < all.x, down = ScrollRect().Vertical() && view.y < all.y;
  SetActiveEx(indicatorLeft, across && pos.x > 0);
  SetActiveEx(indicatorRight, across && pos.x < 1);
  SetActiveEx(indicatorUp, down && pos.y < 1);
  SetActiveEx(indicatorDown, down && pos.y > 0);
}

void UGUIScrollView::Show(const RowFilling& rows) {
  ClearItems();
  if (!rowTemplate) rowTemplate = &MakeNode("rowTemplate", &node);
  rowTemplate->SetActive(false);
  const float width = Viewport().Size().x;
  if (const auto height = BlankRow::Become(*rowTemplate, rows.rowClass, width)) {
    BlankRow::SetSize(*rowTemplate, {width, *height});
  }
  for (int index = 0; index < rows.count; ++index) {
    Node& row = Copy(*rowTemplate, &Content().node);
    AddItem(row);
    rows.fill(row, index);
  }
}

void UGUIScrollView::AddItem(Node& go) {
  items.emplace_back(go);
  go.SetParent(&Content().node, Keep::Local);
  go.SetLocalScale(Vec3::one);
  go.SetActive(true);
}

Node* UGUIScrollView::GetItem(int index) const {
  if (index < 0 || index >= ItemCount()) throw OutOfRange(fmt::format("there is no item {} of {}", index, ItemCount()));
  return items[index];
}

void UGUIScrollView::RemoveItem(Node* go, bool destroyItem) {
  const auto found = std::ranges::find(items, go, &Handle<Node>::Get);
  if (found != items.end()) items.erase(found);
  if (destroyItem) Destroy(go);
}

void UGUIScrollView::RemoveItemAt(int i, bool destroyItem) {
  if (i < 0 || i >= ItemCount()) return;
  if (destroyItem) Destroy(items[i].Get());
  items.erase(items.begin() + i);
}

void UGUIScrollView::ClearItems(bool destroyItems) {
  for (const auto& item : std::exchange(items, {})) {
    if (destroyItems) Destroy(item.Get());
  }
}

template ClassInfo& ClassInfo::Of<UGUIScrollView>();
