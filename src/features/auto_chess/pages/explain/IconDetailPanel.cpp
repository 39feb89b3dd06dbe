/*
 * Sizes the panel and places it and its arrow in coordinates that count from the parent's middle.
 * Width comes first, then the layout, then the height, as each depends on the one before.
 */
#include "features/auto_chess/pages/explain/IconDetailPanel.h"

#include "ui/kit/FlowLayout.h"

void IconDetailPanel::ShowBeside(const Rect& icon) {
  constexpr float gap = 14, corner = 30;
  node.SetActive(true);
  node.rect->SetSize({FlowLayout::NaturalSize(*node.rect).x, node.rect->Size().y});
  FlowLayout::LayOut(*node.rect);  // words that wrap are only then as high as they will be
  const Rect& around = *node.Parent()->rect;
  const auto corners = icon.Corners();
  const Vec2 low = around.FromWorld(corners[0]), high = around.FromWorld(corners[2]);
  const Vec2 size = FlowLayout::NaturalSize(*node.rect), most = (around.Size() - size) / 2;
  // In a parent 600 high the bottom is at -300. An icon that ends at -100 and a panel 150 high
  // reach -264, so it fits below.
  const bool isBelow = low.y - gap - size.y > -around.Size().y / 2;
  // A panel wider than its parent is centred.
  const float middle = (low.x + high.x) / 2, x = std::clamp(middle, -std::max(most.x, 0.f), std::max(most.x, 0.f));

  node.rect->SetPivot({0.5f, isBelow ? 1.f : 0.f});
  node.rect->SetAnchored({x, isBelow ? low.y - gap : high.y + gap});
  const float reach = std::max(size.x / 2 - corner, 0.f);
  arrow->rect->SetAnchors({0.5f, isBelow ? 1.f : 0.f}, {0.5f, isBelow ? 1.f : 0.f});
  arrow->rect->SetAnchored({std::clamp(middle - x, -reach, reach), isBelow ? gap / 2 : -gap / 2});
  arrow->SetLocalEuler({0, 0, isBelow ? 0.f : 180.f});
}
