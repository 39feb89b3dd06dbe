/*
 * Maps picture names used by the home land's pages to painted icons, and offers them as one atlas.
 * Each row gives a name, a shape, a colour and, for some, a symbol. UIHomeLand picks its plates
 * and camp icons by these names, so a name changed here must change there too.
 */
#include "engine/templates/DataAsset.h"
#include "engine/widgets/Theme.h"
#include "ui/pictures/PaintedIcons.h"

using enum PaintedIcon::Shape;

namespace {
// The grey of the second series of fight counts, which otherwise mirrors the amber one from 0 to
// 3.
constexpr Color lostFight = theme::Rgb(0x8A8F98);

// Whose home it is, and how many fights of a raid each side has won.
constexpr PaintedIcon homeLandPictures[] = {
    {"Ui_touxiang", Bare, theme::Cream, "home"},
    {"JY_ui_duifangjiayuan_touxiang", Bare, theme::Cream, "island"},
    {"JY_ui_tips_haoyou", Medal, theme::Good},
    {"JY_ui_tips", Medal, theme::Bad},
    {"JY_ui_tips_moshengren", Medal, theme::Amber},
    {"JY_ui_tmoshengtrn", Bare, theme::Cream, "deal"},
    {"JY_ui_duifangjiayuan_tops_diren2", Bare, theme::Cream, "swords"},
    {"JY_ui_zhandoujilu_0", Medal, theme::Amber},
    {"JY_ui_zhandoujilu_1", Medal, theme::Amber},
    {"JY_ui_zhandoujilu_2", Medal, theme::Amber},
    {"JY_ui_zhandoujilu_3", Medal, theme::Amber},
    {"JY_ui_zhandoujilu_hui_0", Medal, lostFight},
    {"JY_ui_zhandoujilu_hui_1", Medal, lostFight},
    {"JY_ui_zhandoujilu_hui_2", Medal, lostFight},
    {"JY_ui_zhandoujilu_hui_3", Medal, lostFight},
};

struct HomeLandIcons : UGUIAtlas {
  // The table is read once per atlas, when it is constructed.
  HomeLandIcons() { PaintedIcon::Fill(*this, homeLandPictures); }
  using Fields = FieldList<>;
};
DataAsset<HomeLandIcons> homeLandIconsEntry{"HomeLandIcons"};
}
