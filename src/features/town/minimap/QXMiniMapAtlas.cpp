/*
 * Supplies a map's icons from the atlas its template names, or else from one painted out of the
 * table below. Texture and sprite list are both fetched through Atlas(), so they come from the
 * same atlas. The painted one is built on first use and shared between the maps that name none and
 * the callers of OwnIcons().
 */
#include "features/town/minimap/QXMiniMapAtlas.h"

#include "engine/templates/Class.h"
#include "engine/widgets/Theme.h"
#include "ui/pictures/PaintedIcons.h"

namespace {
Class<QXMiniMapAtlas> miniMapAtlasEntry{"QXMiniMapAtlas"};

using enum PaintedIcon::Shape;
// Each row gives a name, a shape, a colour and, for the Medal rows, a fourth text for the sign on
// it; Arrow and Spot rows leave that out. Names may be painted alike: UI_map_icon_taofa and
// UI_map_icon_tiejiangpu are both a gold medal with "hammer".
constexpr PaintedIcon mapIcons[] = {
    {"UI_map_icon_ziji_s", Arrow, theme::Rgb(0x1FA84F)},
    {"UI_map_icon_ziji", Arrow, theme::Rgb(0x1FA84F)},
    {"UI_map_icon_red", Arrow, theme::Bad},
    {"UI_map_icon_blue", Arrow, theme::Rgb(0x2F7FD6)},
    {"UI_gonghui_war_judian_hui", Medal, theme::Cream, "castle"},
    {"UI_gonghui_war_judian_lan", Medal, theme::Rgb(0x2F7FD6), "castle"},
    {"UI_gonghui_war_judian_hong", Medal, theme::Bad, "castle"},
    {"UI_map_icon_play", Spot, theme::Sky},
    {"UI_map_icon_duiwu", Spot, theme::PaleGood},
    {"UI_wmap_dian", Spot, theme::Rgb(0xB565D8)},
    {"UI_map_icon_hongming", Spot, theme::Bad},
    {"UI_map_icon_npc", Spot, theme::Gold},
    {"UI_map_icon_npc_me_b", Arrow, theme::Rgb(0x1FA84F)},
    {"UI_map_icon_npc_gongneng", Spot, theme::Amber},
    {"UI_map_icon_npc_02", Spot, theme::Rgb(0x3A3F4A)},
    {"UI_map_icon_npc_01", Spot, theme::Bad},
    {"UI_jineng_item_jinengdian", Medal, theme::Cream, "anchor"},
    {"UI_zhujiemian_item_boss", Medal, theme::Bad, "skull"},
    {"UI_zhujiemian_item_baoxiang", Medal, theme::Gold, "chest"},
    {"UI_map_icon_chuansong", Medal, theme::Cream, "portal"},
    {"UI_map_icon_zahuopu", Medal, theme::Gold, "shop"},
    {"UI_map_icon_taofa", Medal, theme::Gold, "hammer"},
    {"UI_map_icon_yisheng", Medal, theme::Gold, "medicine"},
    {"UI_map_icon_shipinpu", Medal, theme::Gold, "tavern"},
    {"UI_map_icon_ricahng", Medal, theme::Gold, "scroll"},
    {"UI_map_icon_caiji_01", Medal, theme::Cream, "tree"},
    {"UI_map_icon_caiji_02", Medal, theme::Cream, "plant"},
    {"UI_map_icon_caiji_03", Medal, theme::Cream, "ore"},
    {"UI_map_icon_caiji_04", Medal, theme::Cream, "fish"},
    {"UI_map_icon_tiejiangpu", Medal, theme::Gold, "hammer"},
    {"UI_map_npc_duihua", Medal, theme::Cream, "talk"},
    {"UI_map_npc_lingjiangli", Medal, theme::Amber, "gift"},
    {"UI_map_npc_jierenwu", Medal, theme::Amber, "quest"},
    {"UI_map_icon_tanhao_red", Medal, theme::Bad, "❕"},
    {"UI_map_icon_wenhao_red", Medal, theme::Bad, "❔"},
    {"UI_map_icon_tanhao_yellow", Medal, theme::Amber, "❕"},
    {"UI_map_icon_wenhao_yellow", Medal, theme::Amber, "❔"},
    {"UI_map_icon_tanhao_blue", Medal, theme::Deep, "❕"},
    {"UI_map_icon_wenhao_blue", Medal, theme::Deep, "❔"},
};
}

// The static runs its initializer once, even with several threads calling, so the painting is not
// repeated.
const std::shared_ptr<UGUIAtlas>& QXMiniMapAtlas::OwnIcons() {
  static const auto icons = [] {
    auto atlas = std::make_shared<UGUIAtlas>();
    PaintedIcon::Fill(*atlas, mapIcons);
    return atlas;
  }();
  return icons;
}

const UGUIAtlas& QXMiniMapAtlas::Atlas() {
  // Fills the empty setting, so later calls find the atlas there and the returned reference stays
  // backed by it.
  if (!*atlasAsset) atlasAsset = OwnIcons();
  return **atlasAsset;
}
