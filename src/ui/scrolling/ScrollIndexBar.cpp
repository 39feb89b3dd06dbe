#include "ui/scrolling/ScrollIndexBar.h"

#include "engine/layout/Groups.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

static Class<ScrollIndexBar> scrollIndexBarEntry{"ScrollIndexBar"};

void ScrollIndexBar::Blank(Node& node) {
  node.GetOrAdd<Rect>().SetSize({300, 24});
  auto& row = node.Add<RowLayout>();
  row.SetSpacing(8);
  row.SetAlignment(Alignment::MiddleCenter);
  constexpr Vec2 size{16, 16};
  Node& dot = BlankPart(node, "togglePrefeb", {BlankLook::LineColor, size}).node;
  dot.SetActive(false);
  BlankPart(dot, "mark", {BlankLook::AccentColor, size});
  dot.Add<Toggle>();
}

void ScrollIndexBar::BlankBelow(Node& banner, std::string name) {
  Node& bar = MakeNode(std::move(name), &banner);
  Blank(bar);
  bar.rect->SetAnchors({0.5f, 0}, {0.5f, 0});
  bar.rect->SetAnchored({0, 16});
  bar.Add<ScrollIndexBar>();
}

void ScrollIndexBar::InitBar(int shown, int totalCount) {
  if (!group) group = &node.GetOrAdd<ToggleGroup>();
  togglePrefeb->node.SetActive(false);
  while (std::ssize(toggles) < totalCount) {
    toggles.emplace_back(Copy(*togglePrefeb, content ? content.Get() : &node))->SetGroup(group);
  }
  count = totalCount;
  index = shown;
  node.SetActive(totalCount > 1);
  for (int i = 0; i < std::ssize(toggles); ++i) toggles[i]->node.SetActive(i < count);
  Light();
}

void ScrollIndexBar::SetIndex(int shown) {
  if (shown < 0 || shown >= count || shown == index) return;
  index = shown;
  Light();
}

// The group alone would not do: it knows only the dots that can be seen.
void ScrollIndexBar::Light() {
  if (index >= 0 && index < count) toggles[index]->SetOn(true);
  for (int i = 0; i < std::ssize(toggles); ++i) {
    if (i != index || i >= count) toggles[i]->SetOn(false);
  }
}

template ClassInfo& ClassInfo::Of<ScrollIndexBar>();
