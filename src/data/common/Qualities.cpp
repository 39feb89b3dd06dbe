/*
 * Maps quality numbers to sprite names and colours for items, ships, equipment, heroes,
 * formations, teams and skills. Much of it rests on arrays ordered by quality and read through
 * ByQuality, which takes the caller's fallback for numbers outside the array. Equipment has its
 * own scale and is decided by direct comparison. GetItemBaseQualityColor joins the two, looking up
 * the quality by id before it picks a colour.
 */
#include "data/common/Qualities.h"

#include "base/Log.h"
#include "protocol/Enumerations.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableItemBlo.h"

namespace {
struct Frames {
  std::string_view square, circle;
  // Square and round sprites of one quality stay together in a pair, so a new quality needs both.
  std::string_view Of(bool round) const { return round ? circle : square; }
};
struct HeroLook {
  Frames frames;
  std::string_view letters, label;
};

// All by quality, from 1 on.
constexpr Frames itemFrames[] = {
    {"UI_kuang_hui", "yunying_di_hui"}, {"UI_kuang_lv", "yunying_di_lv"},       {"UI_kuang_lan", "yunying_di_lan"},
    {"UI_kuang_zi", "yunying_di_zi"},   {"UI_kuang_huang", "yunying_di_cheng"}, {"UI_kuang_red", "yunying_di_hong"},
};
constexpr std::string_view cards[] = {"UI_zhuangbei_9g_yin", "UI_zhuangbei_9g_lv",  "UI_zhuangbei_9g_lan",
                                      "UI_zhuangbei_9g_zi",  "UI_zhuangbei_9g_jin", "UI_zhuangbei_9g_red"};
constexpr std::string_view itemColours[] = {"c8c8c8", "96b260", "6aa5dd", "a962b3", "d6a455"};
constexpr HeroLook heroLooks[] = {
    {{"UI_kuang_hui", "yunying_di_hui"}, "R", "UI_xinxi_-item_R"},
    {{"UI_kuang_zi", "yunying_di_zi"}, "SR", "UI_xinxi_-item_SR"},
    {{"UI_kuang_huang", "yunying_di_cheng"}, "SSR", "UI_xinxi_-item_SSR"},
    {{"UI_kuang_cheng", "yunying_di_hong"}, "UR", "UI_xinxi_-item_UR"},
};
// Stands in for an unknown hero quality: a grey frame without letters. Its empty label is what
// GetHeroQualitySprName recognises the case by.
constexpr HeroLook plainHero = {{"UI_kuang_hui", "yunying_di_hui"}, "", ""};
constexpr std::string_view formationIcons[] = {"UI_zhuzhan_bai", "UI_zhuzhan_lv",    "UI_zhuzhan_lan",
                                               "UI_zhuzhan_zi",  "UI_zhuzhan_cheng", "UI_zhuzhan_hong"};
constexpr std::string_view teamFrames[] = {"UI_zhenrong_hero_kuang_bai", "UI_zhenrong_hero_kuang_zi",
                                           "UI_zhenrong_hero_kuang_ju", "UI_zhenrong_hero_kuang_shengxing",
                                           "UI_spxitong_icon_yingxiongkuang"};

// The type of `other` is kept out of the deduction, so that a plain "" can be passed and converts
// to the array's type. The result may then refer to a temporary, so callers must copy it within
// the same expression, as returning a string_view by value does.
template <class Look, size_t N>
const Look& ByQuality(const Look (&looks)[N], int quality, const std::type_identity_t<Look>& other) {
  // Quality 1 is the first entry. Zero, negative numbers and those past the end give `other`.
  return quality >= 1 && quality <= static_cast<int>(N) ? looks[quality - 1] : other;
}
const HeroLook& HeroLookOf(int quality) { return ByQuality(heroLooks, quality, plainHero); }
}

std::string_view CommonMethod::GetFrameNameByItemQuality(int quality, bool circle) {
  return ByQuality(itemFrames, quality, itemFrames[0]).Of(circle);
}
std::string_view CommonMethod::GetFrameNameByShipQuality(int quality, bool circle) {
  // Falls back to the last frame where items fall back to the first: as a square, quality 7 is
  // "UI_kuang_red" for a ship and "UI_kuang_hui" for an item.
  return circle ? GetCircleFrameNameByItemBase(quality) : ByQuality(itemFrames, quality, itemFrames[5]).square;
}
std::string_view CommonMethod::GetCircleFrameNameByItemBase(int quality) {
  return GetFrameNameByItemQuality(quality, true);
}
std::string_view CommonMethod::GetChessHeroFrame(int rare) { return GetFrameNameByItemQuality(rare); }
std::string_view CommonMethod::GetItemInfoFrameByQuality(int quality) { return ByQuality(cards, quality, cards[0]); }
std::string_view CommonMethod::GetShipInfoFrameByQualityEx(int quality) { return ByQuality(cards, quality, cards[5]); }
std::string_view CommonMethod::ParseItemQualityColor(int quality) {
  return ByQuality(itemColours, quality, itemColours[0]);
}
std::string_view CommonMethod::GetItemFontColor(int quality) { return quality == 1 ? "c10535" : "FF0900"; }

std::string_view CommonMethod::GetFrameHeroQuality(int equipQuality) {
  return equipQuality == 3 ? "UI_zhuangbei_9g_jin" : equipQuality == 2 ? "UI_zhuangbei_9g_zi" : "UI_zhuangbei_9g_lan";
}
std::string_view CommonMethod::GetFrameNameByEquipQuality(int equipQuality) {
  return equipQuality == 2 ? "UI_kuang_zhuangbei_jin" : "UI_kuang_zhuangbei_yin";
}
std::string_view CommonMethod::ParseEquipQualityColor(int equipQuality) {
  return equipQuality == 2 ? "d6a455" : "c8c8c8";
}

std::string_view CommonMethod::GetHeroQualityFrameName(int quality, bool circle) {
  return HeroLookOf(quality).frames.Of(circle);
}
std::string_view CommonMethod::HeroQualityToString(int quality) { return HeroLookOf(quality).letters; }
std::string_view CommonMethod::GetHeroQualitySprName(int quality) {
  const auto label = HeroLookOf(quality).label;
  // Only the label complains about an unknown quality; the frame and the letters fall back
  // silently.
  if (label.empty()) Log::Error("unknown hero quality");
  return label;
}

std::string_view CommonMethod::GetFormationQualityIconName(int quality) {
  return ByQuality(formationIcons, quality, "");
}
std::string_view CommonMethod::GetFrameSpriteName(int quality) { return ByQuality(teamFrames, quality, teamFrames[0]); }
std::string_view CommonMethod::GetABCD(int curIndex) {
  constexpr std::string_view letters = "ABCDE";
  // Index -1 gives "A" and 3 gives "E". The check must stay ahead of substr, which throws for a
  // start past the end, and -2 would become such a start.
  return curIndex >= -1 && curIndex <= 3 ? letters.substr(curIndex + 1, 1) : "";
}

std::string_view CommonMethod::GetFrameBySkillType(int skillType) {
  return skillType == msg::SkillType::passive_skill ? "UI_jineng_item_jinengdi_beidong" : "UI_jineng_item_jinengdi";
}
std::string_view CommonMethod::GetIconBySkillType(int skillType) {
  constexpr std::string_view icons[] = {"UI_jineng_icon_zhudong", "UI_jineng_icon_aoyi", "UI_jineng_icon_beidong"};
  // Skill types count from 1 here like qualities do; others have no icon.
  return ByQuality(icons, skillType, "");
}

std::string_view CommonMethod::GetItemBaseQualityColor(int itemId, int itemBaseType) {
  if (itemBaseType == msg::ItemBaseType::EQUIPMENT) {
    // A missing row counts as quality 0, which both colour functions turn into "c8c8c8".
    return ParseEquipQualityColor(FieldOr(TableEquipmentBlo::GetTableEquip(itemId), &TableEquipment::equipQuality, 0));
  }
  const bool isItem = itemBaseType == msg::ItemBaseType::ITEM;
  // Types that are neither equipment nor items get the same grey without a lookup.
  return ParseItemQualityColor(isItem ? FieldOr(TableItemBlo::GetTableItem(itemId), &TableItem::quality, 0) : 0);
}
