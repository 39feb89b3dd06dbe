#include "engine/templates/DataAsset.h"
#include "engine/widgets/Theme.h"
#include "ui/pictures/PaintedIcons.h"

using enum PaintedIcon::Shape;

namespace {
// Who sails the ship under the display.
constexpr PaintedIcon flags[] = {
    {"shenmihaiyu_haijun1", Medal, theme::Rgb(0x2F7FD6), "eye"},
    {"shenmihaiyu_jinbi", Medal, theme::Amber, "coin"},
    {"shenmihaiyu_haidao", Medal, theme::Rgb(0x3A3F4A), "skull"},
    {"shenmihaiyu_haijun", Medal, theme::Bad, "crown"},
};

struct SeaTreasureIcons : UGUIAtlas {
  SeaTreasureIcons() { PaintedIcon::Fill(*this, flags); }
  using Fields = FieldList<>;
};
DataAsset<SeaTreasureIcons> seaTreasureIconsEntry{"SeaTreasureIcons"};
}
