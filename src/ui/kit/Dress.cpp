#include "ui/kit/Dress.h"

#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"
#include "tables/OwnTexts.h"
#include "tables/TableText.h"
#include "ui/texts/UGUIOutline.h"

namespace dress {
// An anchored node keeps inside of its parent's padding, unless it is told where to stand.
static void Anchor(Node& node, Vec2 anchor, std::optional<Vec2> position) {
  const FlowLayout* above = node.Parent() ? node.Parent()->GetExact<FlowLayout>() : nullptr;
  const Padding pad = above ? above->Padding() : Padding();
  node.rect->SetAnchors(anchor, anchor);
  node.rect->SetPivot(anchor);
  node.rect->SetAnchored(
      position.value_or(Vec2{Lerp(pad.left, -pad.right, anchor.x), Lerp(pad.bottom, -pad.top, anchor.y)}));
}

FlowItem& Size(Node& node, const OutlineLook& look) {
  FlowItem* known = node.GetExact<FlowItem>();
  FlowItem& item = known ? *known : node.Add<FlowItem>();
  const Vec2 least{look.size.x >= 0 ? look.size.x : look.least.x, look.size.y >= 0 ? look.size.y : look.least.y};
  item.SetMin(least);
  item.SetPreferred(look.size);
  item.SetFlexible({look.grow, look.grow});
  item.hugs = look.hugs;
  item.floats = look.anchor.has_value();
  if (look.covers || look.anchor) item.SetIgnored(true);
  if (look.covers) {
    node.rect->Stretch();
    return item;
  }
  node.rect->SetSizeDelta({std::max(least.x, 0.f), std::max(least.y, 0.f)});
  if (look.anchor) {
    Anchor(node, *look.anchor, look.position);
  } else if (look.position) {
    node.rect->SetAnchored(*look.position);
  }
  return item;
}

Plate& Surface(Node& node, theme::Paint paint) {
  using enum theme::Paint;
  static constexpr theme::Paint solid[] = {None, Panel, Card, Tile, Glass, Dim, Window, WindowBar, PageBar};
  Plate& plate = node.GetOrAdd<Plate>();
  plate.SetPaint(paint);
  plate.SetColor(Color::white);
  plate.SetTakesPointer(std::ranges::count(solid, paint) > 0);
  return plate;
}

FlowLayout& Inside(Node& node, const OutlineLook& look) {
  FlowLayout* known = node.GetExact<FlowLayout>();
  FlowLayout& flow = known ? *known : node.Add<FlowLayout>();
  flow.way = look.way.value_or(FlowLayout::Way::Column);
  flow.gap = look.gap;
  flow.columns = look.columns;
  flow.centers = look.centered;
  const float lip = look.paint ? theme::CoatOf(*look.paint).lip : 0;
  flow.SetPadding({look.pad.x, look.pad.x, look.pad.y, look.pad.y + lip});
  flow.SetAlignment(look.toEnd      ? Alignment::LowerRight
                    : look.centered ? Alignment::MiddleCenter
                    : look.middle   ? Alignment::MiddleLeft
                                    : Alignment::UpperLeft);
  return flow;
}

FlowLayout& Box(Node& node, const OutlineLook& look) {
  Size(node, look);
  if (look.paint) Surface(node, *look.paint).SetRound(look.round);
  return Inside(node, look);
}

Text& Label(Node& node, const OutlineLook::Letters& letters) {
  Text& label = node.GetOrAdd<Text>();
  label.SetTakesPointer(label.Class().type != &typeid(Text));  // those that know links
  label.SetColor(letters.Ink());
  label.SetSize(letters.size);
  label.SetFont(std::string(letters.bold || letters.outlined ? Text::BoldFont : ""));  // thin ones drown in their rim
  label.SetWrap(letters.wraps);
  label.SetBestFit(!letters.wraps);
  const int row = letters.wraps && letters.across != 0.5f ? 0 : 1;
  label.SetAlignment(static_cast<Alignment>(3 * row + static_cast<int>(2 * letters.across)));
  if (letters.outlined) node.GetOrAdd<UGUIOutline>().SetEffectColor(theme::Night.WithAlpha(0.7f));
  return label;
}

std::string Caption(const std::string& english) {
  const TableText* translated = english.empty() ? nullptr : OwnTexts::Find("Caption_" + english);
  return translated ? std::string(translated->text) : english;
}

OutlineLook Styled(std::vector<std::string_view> styles, const OutlineLook::Letters& letters) {
  OutlineLook look;
  look.letters = letters;
  look.Apply(std::move(styles));
  return look;
}
}
