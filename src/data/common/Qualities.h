#pragma once
#include <string_view>

// The sprites and colours by which the player tells better things from worse. Colours are "RRGGBB".
namespace CommonMethod {
// Items and ships, from 1 grey to 6 red. Unknown is grey for items, red for ships.
std::string_view GetFrameNameByItemQuality(int quality, bool circle = false);
std::string_view GetFrameNameByShipQuality(int quality, bool circle = false);
std::string_view GetCircleFrameNameByItemBase(int quality);
std::string_view GetChessHeroFrame(int rare);
std::string_view GetItemInfoFrameByQuality(int quality);  // behind a card of details
std::string_view GetShipInfoFrameByQualityEx(int quality);
std::string_view ParseItemQualityColor(int quality);
std::string_view GetItemFontColor(int quality);

// Equipment.
std::string_view GetFrameHeroQuality(int equipQuality);
std::string_view GetFrameNameByEquipQuality(int equipQuality);
std::string_view ParseEquipQualityColor(int equipQuality);
constexpr std::string_view GetEquipQualityFrame() { return ""; }  // none so far

// Heroes.
std::string_view GetHeroQualityFrameName(int quality, bool circle = false);
std::string_view HeroQualityToString(int quality);
std::string_view GetHeroQualitySprName(int quality);

// Formations and teams.
std::string_view GetFormationQualityIconName(int quality);
std::string_view GetFrameSpriteName(int quality);
std::string_view GetABCD(int curIndex);  // from -1 on: "A"

std::string_view GetFrameBySkillType(int skillType);
std::string_view GetIconBySkillType(int skillType);

std::string_view GetItemBaseQualityColor(int itemId, int itemBaseType);
}
