/*
 * Paints the small pictures of the sea fight in code. A table of shapes, colours and glyphs fills
 * an icon atlas when that is constructed, while pictures of fortresses are made one at a time from
 * the words in their path. The two entries at the end register both under the names they are asked
 * for.
 */
#include "engine/bundles/StandInFor.h"
#include "engine/templates/DataAsset.h"
#include "engine/widgets/Theme.h"
#include "ui/pictures/PaintedIcons.h"

using enum PaintedIcon::Shape;

namespace {
constexpr Color blue = theme::Rgb(0x2F7FD6), red = theme::Bad, grey = theme::Rgb(0x8A8F98);

// Badges, ships and the words of buffs: those of a loss are grey.
constexpr PaintedIcon fightIcons[] = {
    {"UI_gonghui_war_blueship", Plate, theme::Rgb(0x8FC4F0)},
    {"UI_gonghui_war_redship", Plate, theme::Rgb(0xF0A498)},
    {"UI_gonghui_war_bluetouxiang", Plate, theme::Rgb(0x8FC4F0)},
    {"UI_gonghui_war_redtouxiang", Plate, theme::Rgb(0xF0A498)},
    {"UI_gonghui_war_lanfang", Medal, blue, "sail"},
    {"UI_gonghui_war_hongfan", Medal, red, "sail"},
    {"UI_gonghui_war_sanliansha", Medal, theme::Amber, "swords"},
    {"UI_gonghui_war_wuliansha", Medal, red, "fire"},
    {"UI_gonghui_war_shiliansha", Medal, blue, "crown"},
    {"zizouqi_texiao1", Medal, theme::Amber, "swords"},
    {"zizouqi_texiao2", Medal, red, "fire"},
    {"zizouqi_texiao3", Medal, blue, "crown"},
    {"UI_gonghui_war_item_lanfang", Spot, blue},
    {"UI_gonghui_war_item_hongfang", Spot, red},
    {"UI_gonghui_war_item_zhankuang", Bare, grey, "horn"},
    {"UI_map_icon_ziji", Arrow, theme::Rgb(0x1FA84F)},
    {"UI_map_icon_blue", Arrow, blue},
    {"UI_map_icon_red", Arrow, red},
    {"UI_gonghui_war_shanghai", Medal, theme::Amber, "swords"},
    {"UI_gonghui_war_fangyu", Medal, theme::Amber, "shield"},
    {"UI_gonghui_war_sudu", Medal, theme::Amber, "sail"},
    {"UI_gonghui_war_baoji", Medal, theme::Amber, "baoji"},
    {"UI_gonghui_war_shengming", Medal, theme::Amber, "heart"},
    {"UI_gonghui_war_shanghai_hui", Medal, grey, "swords"},
    {"UI_gonghui_war_fangyu_hui", Medal, grey, "shield"},
    {"UI_gonghui_war_sudu_hui", Medal, grey, "sail"},
    {"UI_gonghui_war_baoji_hui", Medal, grey, "baoji"},
    {"UI_gonghui_war_shengming_hui", Medal, grey, "heart"},
};

struct UnionFightIcons : UGUIAtlas {
  UnionFightIcons() { PaintedIcon::Fill(*this, fightIcons); }
  using Fields = FieldList<>;
};

// "blue_castle": a medal in the colours of the camp, and what it is.
std::shared_ptr<Asset> FortressPicture(const std::string& path) {
  constexpr int scale = 2, side = PaintedIcon::Side * scale;
  // Without a slash rfind gives npos, and npos + 1 is 0, so the whole path is the name.
  const std::string name = path.substr(path.rfind('/') + 1);
  const size_t campEnd = name.find('_');
  // A name without an underscore has no camp part and gets no picture.
  if (campEnd == std::string::npos) return nullptr;
  const std::string_view camp = std::string_view(name).substr(0, campEnd);
  // For "uipicture/uffortress/blue_castle" the underscore is at 4, so the camp is "blue" and the
  // glyph "castle". Camps other than blue and red are cream.
  const Color color = camp == "blue" ? blue : camp == "red" ? red : theme::Cream;
  auto picture = std::make_shared<Texture>(Surface(side, side));
  // The painting is put off, and name is gone by then, so the closure holds its own copy of the
  // glyph. Only the first underscore splits: "red_big_tower" would ask for the glyph "big_tower".
  picture->paintLater = [color, glyph = name.substr(campEnd + 1)](Surface& surface) {
    PaintedIcon{"", Medal, color, glyph}.Paint(surface, 0, scale);
  };
  return picture;
}

DataAsset<UnionFightIcons> unionFightIconsEntry{"UnionFightIcons"};
StandInFor fortressPictures{AssetType::Texture, "uipicture/uffortress/", &FortressPicture};
}
