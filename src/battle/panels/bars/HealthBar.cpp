/*
 * Turns health into shares of one bar and builds the layers that show them. SetPaint finds its
 * layer by the name "fill" that Blank gives it, so both must use the same name.
 */
#include "battle/panels/bars/HealthBar.h"

#include "engine/widgets/Plate.h"

void HealthBar::SetHealth(double hp, double maxHp, double sourceMaxHp, bool immediately) {
  // The larger maximum is the full width. With 60 health, a maximum of 80 and a source maximum of
  // 100, the fill is 0.6 and the cut 0.2. Negative health, or no maximum at all, shows a full bar.
  const double whole = std::max(maxHp, sourceMaxHp);
  SetProgress(whole > 0 && hp >= 0 ? static_cast<float>(hp / whole) : 1, immediately);
  SetCutMaxHpProgress(whole > 0 ? static_cast<float>(1 - maxHp / whole) : 0);
}

void HealthBar::SetPaint(theme::Paint value) {
  paint = value;
  node.FindDeep("fill")->Get<Plate>()->SetPaint(value);
}

void HealthBar::Blank(Node& node) {
  const auto layer = [](const char* name, Node& parent, Color color, bool isRounded) -> Node& {
    Node& part = MakeNode(name, &parent);
    part.rect->Stretch();
    Image& image = isRounded ? part.Add<Plate>() : part.Add<Image>();
    image.SetColor(color);
    image.SetTakesPointer(false);
    return part;
  };
  node.GetOrAdd<Rect>().SetSizeDelta({200, 16});
  layer("rim", node, theme::Night, true);
  Node& inside = MakeNode("inside", &node);
  inside.rect->Stretch();
  inside.rect->SetSizeDelta({-4, -4});
  inside.Add<Mask>();
  layer("fill", inside, Color::white, true);
  layer("processDi", inside, theme::Cream.WithAlpha(0.85f), false);
  layer("di", inside, theme::Night, false);
  layer("cutMaxHpBar", inside, theme::Rgb(0x6A3D8F), false).SetActive(false);
}
