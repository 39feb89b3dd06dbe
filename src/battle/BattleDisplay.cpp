/*
 * Translates what the server records about a battle into what the screen shows. Camps are mirrored
 * so that the player's team stands on the left. The text that comes with a change of hit points is
 * parsed once into marks, from which the hit kind and the number's style are read separately. Rank
 * icons are looked up by place.
 */
#include "battle/BattleDisplay.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "battle/BattleViewManager.h"
#include "data/player/StaticData.h"
#include "protocol/Enumerations.h"

using enum HpExportSpecialType;

BattleSelfCampSingal CommonMethod::GetBattleCampSingal() { return BattleViewManager::SelfCampSingal(); }

FightCampEnum CommonMethod::GetSingaledCamp(FightCampEnum camp, BattleSelfCampSingal singal) {
  const int fight = Root().fight.curFightType;
  const bool isChess = fight == msg::RoomType::AutoChess || fight == msg::RoomType::WarChess;
  // Both camps swap when the player's team is recorded on the right; the two chess modes keep the
  // recorded sides.
  return singal == BattleSelfCampSingal::Right && !isChess ? GetOppoCamp(camp) : camp;
}

CommonMethod::HpMarks CommonMethod::ParseHpExportSpecialType(std::string_view info) {
  HpMarks marks;
  const size_t first = info.find('&');
  // Without a separator there are no marks, even if the text is a number: "7" gives an empty list.
  if (first == std::string_view::npos) return marks;
  for (const int mark : Numbers(info.substr(first + 1), "&")) {
    // The range is checked before the cast, so unknown numbers are dropped and the rest keep their
    // order.
    if (mark >= 0 && mark <= static_cast<int>(Whole)) marks.push_back(static_cast<HpExportSpecialType>(mark));
  }
  return marks;
}

int CommonMethod::ParseCriAndBlock(const HpMarks& marks) {
  // "7&3&2" yields Block, then Cri, so the result is 2.
  const auto first = std::ranges::find_if(marks, [](auto mark) { return mark == Cri || mark == Block; });
  return first == marks.end() ? 0 : *first == Cri ? 1 : 2;
}

PopupTextStyle CommonMethod::ParseHpExportStyle(const HpMarks& marks) {
  using Style = PopupTextStyle;
  static constexpr std::pair<HpExportSpecialType, Style> styles[] = {
      {Normal, Style::DAMAGE}, {Blood, Style::BLOOD}, {Position, Style::POSION}, {Elec, Style::ELECTRIC},
      {Fire, Style::FIRE},     {Ice, Style::ICE},     {Water, Style::WATER},     {Light, Style::LIGHT},
      {Dark, Style::DARK},     {Wind, Style::WIND}};
  for (const auto mark : marks) {
    // The order of the marks decides, not that of the table. Marks without an entry are passed
    // over: Cri followed by Elec gives ELECTRIC.
    const auto* style = Find(styles, [mark](const auto& entry) { return entry.first == mark; });
    if (style) return style->second;
  }
  return Style::DAMAGE;
}

std::string_view CommonMethod::GetRankImageNameByRankIndex(int rankIndex, int type) {
  constexpr std::string_view total[] = {"UI_paihang_icon_01", "UI_paihang_icon_02", "UI_paihang_icon_03"},
                             level[] = {"UI_paihang_icon_1", "UI_paihang_icon_2", "UI_paihang_icon_3"};
  // Ranks count from 1, and this check keeps the index below within the three names.
  if (rankIndex < 1 || rankIndex > 3) return "";
  if (type == msg::SecretPlaceRankType::TOTAL_RANK) return total[rankIndex - 1];
  return type == msg::SecretPlaceRankType::RANK_LEVEL_RANK ? level[rankIndex - 1] : "";
}
