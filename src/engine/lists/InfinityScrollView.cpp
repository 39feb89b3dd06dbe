#include "engine/lists/InfinityScrollView.h"

#include "engine/layout/Groups.h"
#include "engine/lists/BlankRow.h"

static Class<InfinityScrollView> infinityScrollViewEntry{"InfinityScrollView"};
static Class<NormalInfinityScrollView> normal{"NormalInfinityScrollView"};

ScrollView& InfinityScrollView::Scroll() {
  Prepare();
  return *scroll;
}

void InfinityScrollView::Prepare() {
  if (scroll) return;
  scroll = node.GetOrAdd<ScrollView>();
  scroll->SetHorizontal(direction == Direction::Horizontal);
  scroll->SetVertical(direction == Direction::Vertical);
  scroll->onMoved.Add({this, &InfinityScrollView::Follow});

  // The list places its rows itself, counted from where the content begins.
  Rect& content = scroll->Content();
  for (auto* group : content.node.GetAll<LayoutGroup>()) group->SetEnabled(false);
  for (auto* fitter : content.node.GetAll<SizeFitter>()) fitter->SetEnabled(false);
  const int along = Along(), across = 1 - along;
  Vec2 min = content.AnchorMin(), max = content.AnchorMax(), pivot = content.Pivot(), size = content.SizeDelta();
  if (content.Size()[across] <= 0) {
    min[across] = size[across] = 0;
    max[across] = 1;
    pivot[across] = 0.5f;
  }
  min[along] = max[along] = pivot[along] = static_cast<float>(along);
  content.SetAnchors(min, max);
  content.SetPivot(pivot);
  content.SetSizeDelta(size);
  SetOffset(0);
}

Node& InfinityScrollView::Item() {
  if (!item) item = detail::PartOf<Node>(*this, "item", false);
  const bool isNew = !item;
  if (isNew) {
    item = &MakeNode("item", &node);
    if (direction == Direction::Vertical) {
      item->rect->SetAnchors({0, 1}, {1, 1});
      item->rect->SetSizeDelta({0, 72});
    } else {
      item->rect->SetAnchors({0, 0}, {0, 1});
      item->rect->SetSizeDelta({160, 0});
    }
  }
  item->SetActive(false);
  const bool vertical = direction == Direction::Vertical;
  const auto height = rowClass ? BlankRow::Become(*item, *rowClass, vertical ? 580.f : 160.f) : std::nullopt;
  if (height && isNew && vertical) item->rect->SetSizeDelta({0, *height});
  return *item;
}

float InfinityScrollView::ItemSize() { return std::max(Item().rect->Size()[Along()] + *spacing, 1.f); }

float InfinityScrollView::Offset() {
  const Vec2& at = Content().Anchored();
  return direction == Direction::Horizontal ? -at.x : at.y;
}

void InfinityScrollView::SetOffset(float value) {
  Vec2 at = Content().Anchored();
  at[Along()] = direction == Direction::Horizontal ? -value : value;
  Content().SetAnchored(at);
}

void InfinityScrollView::Setup(int wanted) {
  count = std::max(wanted, 0);
  Vec2 size = Content().SizeDelta();
  size[Along()] = static_cast<float>(count) * ItemSize();
  Content().SetSizeDelta(size);
  const float furthest = std::max(size[Along()] - Scroll().Viewport().Size()[Along()], 0.f);
  if (Offset() > furthest) SetOffset(furthest);
  Update(true);
  AfterSetup();
}

void InfinityScrollView::InternalReload() { Update(true); }
void InfinityScrollView::RefreshCurrentPanel() { Update(true); }

void InfinityScrollView::ScrollTo(int index) {
  Scroll().StopMovement();
  const float furthest = std::max(Content().Size()[Along()] - Scroll().Viewport().Size()[Along()], 0.f);
  SetOffset(std::clamp(static_cast<float>(index) * ItemSize(), 0.f, furthest));
  Update(false);
}

void InfinityScrollView::OnEnable() {
  if (waits) Update(true);
}

// Filling a row may ask for another update: that one follows when this one is through.
void InfinityScrollView::Update(bool all) {
  waits = !node.ActiveInTree();
  if (waits) return;
  again = true;
  allAgain = allAgain || all;
  if (std::exchange(updating, true)) return;
  for (int round = 0; again && round < 4; ++round) {
    again = false;
    Guarded(Class().name, [&] { UpdateOnce(std::exchange(allAgain, false)); });
  }
  again = allAgain = updating = false;
}

void InfinityScrollView::UpdateOnce(bool all) {
  constexpr float hair = 0.01f;  // less than this of a row does not count as seen
  const float step = ItemSize(), from = Offset(), seen = Scroll().Viewport().Size()[Along()];
  const auto rows = static_cast<float>(count);
  const int first = static_cast<int>(std::clamp(std::floor((from + hair) / step), 0.f, rows));
  const int end = static_cast<int>(std::clamp(std::ceil((from + seen - hair) / step), static_cast<float>(first), rows));
  MakeSlots(std::min(static_cast<int>(std::ceil(seen / step)) + 1, count));
  for (int i = first; i < end; ++i) {
    Slot& slot = slots[static_cast<size_t>(i) % slots.size()];
    if (all || slot.index != i || !slot.cell) Put(slot, i);
    if (again) return;
  }
  for (Slot& slot : slots) {
    if (slot.index >= first && slot.index < end) continue;
    slot.index = -1;
    if (slot.cell) slot.cell->SetActive(false);
  }
}

void InfinityScrollView::MakeSlots(int wanted) {
  const auto size = static_cast<size_t>(std::max(wanted, 0));
  if (size <= slots.size()) return;
  std::vector<Slot> unused;
  for (Slot& slot : std::exchange(slots, std::vector<Slot>(size))) {
    (slot.index < 0 ? unused.emplace_back() : slots[static_cast<size_t>(slot.index) % size]) = slot;
  }
  for (Slot& slot : slots) {
    if (slot.cell || unused.empty()) continue;
    slot = unused.back();
    unused.pop_back();
  }
}

void InfinityScrollView::Put(Slot& slot, int index) {
  const int along = Along();
  const float size = Item().rect->Size()[along];
  if (!slot.cell) {
    slot.cell = Copy(Item(), &Content().node);
    Rect& rect = *slot.cell->rect;
    Vec2 min = rect.AnchorMin(), max = rect.AnchorMax(), delta = rect.SizeDelta();
    min[along] = max[along] = static_cast<float>(along);
    delta[along] = size;
    rect.SetAnchors(min, max);
    rect.SetSizeDelta(delta);
  }
  Rect& rect = *slot.cell->rect;
  const float from = static_cast<float>(index) * ItemSize();
  Vec2 at = rect.Anchored();
  at[along] = direction == Direction::Horizontal ? from + size * rect.Pivot().x : -from - size * (1 - rect.Pivot().y);
  rect.SetAnchored(at);
  slot.index = index;
  slot.cell->SetActive(true);
  Guarded(Class().name, [&] { Fill(*slot.cell, index); });
}

void InfinityScrollView::Fill(Node& cell, int index) {
  if (auto* row = cell.Get<InfinityBaseItem>()) row->Show(*this, index);
}

std::vector<Node*> InfinityScrollView::Cells() const {
  std::vector<Slot> used;
  std::ranges::copy_if(slots, std::back_inserter(used), [](const Slot& slot) { return slot.index >= 0 && slot.cell; });
  std::ranges::sort(used, {}, &Slot::index);
  std::vector<Node*> cells;
  for (const Slot& slot : used) cells.push_back(slot.cell);
  return cells;
}

Node* InfinityScrollView::CellOf(int index) const {
  const auto found = index < 0 ? slots.end() : std::ranges::find(slots, index, &Slot::index);
  return found == slots.end() ? nullptr : found->cell.Get();
}

void NormalInfinityScrollView::AfterSetup() {
  Vec3 at = Content().node.LocalPosition();
  (GetDirection() == Direction::Horizontal ? at.y : at.x) = 0;
  Content().node.SetLocalPosition(at);
}

template ClassInfo& ClassInfo::Of<InfinityScrollView>();
template ClassInfo& ClassInfo::Of<NormalInfinityScrollView>();
