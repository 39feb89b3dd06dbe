/*
 * Reads the condition text of a good and puts what the player still lacks on its card. LoadUI
 * accepts a good without a condition, looks up the shop type in byShop and hands the text to that
 * shop's reader. Except for reputation, a reader compares the need with the player's state before
 * it calls ShowRequirement or ShowNeededLevel; false from a reader means that the text could not
 * be used. The card must already be in its plain state, since the readers never bring the price
 * back.
 */
#include "features/shops/goods/ShopCellExtraUI.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/home_land/HomeLandData.h"
#include "features/pvp/AreanDefensiveData.h"
#include "features/pvp/LadderManager.h"
#include "features/shops/goods/ShopCellItem.h"
#include "features/war_chess/chapters/WCChapterData.h"
#include "protocol/shop.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableTextBlo.h"
#include "tables/TableWarChessChapter.h"
#include "ui/kit/Dress.h"

namespace {
enum Kind {
  ArenaRank = 3,
  ArenaRankLimit = 4,
  LadderPoints = 5,
  LadderPointsExactly = 6,
  ChessGrade = 12,
  Chapter = 17
};

// Of "5,1000;6,1000".
std::optional<int> ValueOf(std::string_view conditions, int kind) {
  for (const auto& [each, value] : Cells<int, int>(conditions)) {
    if (each == kind) return value;
  }
  return std::nullopt;
}

int LadderPointsIn(int zone) {
  const auto* info = LadderManager::Instance().GetLadderZoneInfo(zone);
  return info ? info->playerInfo.integral : 0;
}

using Load = bool (*)(std::string_view condition, const msg::ShopGood& good, ShopCellItem& view);

bool ShowLadderPoints(std::string_view condition, const msg::ShopGood&, ShopCellItem& view) {
  const auto needed = ValueOf(condition, LadderPoints);
  if (!needed || LadderPointsIn(1) > *needed) return true;
  // With "5,1000;6,1000" both kinds give 1000 and the wording is "reach 1000"; with "5,1000" alone
  // the second lookup is empty, which never equals a number, and the plain wording is used.
  const bool isExact = ValueOf(condition, LadderPointsExactly) == needed;
  view.ShowRequirement(dress::Caption("积分要求:"),
                       text::Format(dress::Caption(isExact ? "达到{0}分" : "{0}分"), *needed));
  return true;
}

bool ShowArenaRank(std::string_view condition, const msg::ShopGood&, ShopCellItem& view) {
  const auto needed = ValueOf(condition, ArenaRankLimit);
  // A smaller rank is the better one: with 50 needed, rank 30 leaves the card alone and rank 80
  // shows the requirement.
  if (!needed || AreanDefensiveData::Instance().areanRank <= *needed) return true;
  const bool isExact = ValueOf(condition, ArenaRank) == needed;
  view.ShowRequirement("Rank Requirement:", text::Format(isExact ? "Rank {0}" : "{0} Place", *needed));
  return true;
}

bool ShowChessGrade(std::string_view condition, const msg::ShopGood&, ShopCellItem& view) {
  const auto grade = ValueOf(condition, ChessGrade);
  if (!grade) return false;
  if (AutoChessManager::Ins().cacheData.grade >= *grade) return true;
  const auto name = FieldOr(AutoChessBlo::GetGradeById(*grade), &TableAutoChessGrade::gradeName, "");
  view.ShowRequirement(dress::Caption("段位要求:"), std::string(name));
  return true;
}

bool ShowChapter(std::string_view condition, const msg::ShopGood& good, ShopCellItem& view) {
  const auto chapter = ValueOf(condition, Chapter);
  if (!chapter) return false;
  if (!ShopCellExtraUI::WaitsForChapter(good)) return true;
  const auto name = FieldOr(tableWarChessChapterDao.GetById(*chapter), &TableWarChessChapter::chapterName, "");
  view.ShowRequirement(dress::Caption("关卡要求:"), std::string(name));
  return true;
}

// "3,7&4": the last number is a level of reputation.
bool ShowReputation(std::string_view condition, const msg::ShopGood&, ShopCellItem& view) {
  const auto parts = text::Split(condition, ",");
  // "3,7&4" splits into "3" and "7&4", then into "7" and "4", and the card shows 4. The player's
  // own level plays no part in this.
  const auto needed = parts.size() > 1 ? text::Split(parts[1], "&") : std::vector<std::string_view>();
  if (needed.size() < 2) return false;
  view.ShowRequirement(T("ReputationLimit"), std::string(needed[1]));
  return true;
}

bool ShowNewLadderPoints(std::string_view condition, const msg::ShopGood& good, ShopCellItem& view) {
  enum { Practice = 4, Pinnacle = 5 };
  // The whole text is one number here; the shop type decides which zone's points it is held
  // against, 4 for practice and 5 for the other shop.
  const auto needed = text::Parse<int>(condition);
  if (!needed) return false;
  const bool isPractice = good.shopType == msg::ShopType::NEW_INTEGRAL_PRACTICE_SHOP;
  if (LadderPointsIn(isPractice ? Practice : Pinnacle) >= *needed) return true;
  view.ShowRequirement(T("NewLadderIntegralTips"), T("NewLadderIntegral", *needed));
  return true;
}

bool ShowHomeLevel(std::string_view condition, const msg::ShopGood&, ShopCellItem& view) {
  const auto parts = text::Split(condition, ",");
  const auto needed = parts.size() > 1 ? text::Parse<int>(parts[1]) : std::nullopt;
  if (!needed) return false;
  // With "1,6" a level of 5 shows 6 on the card, while a level of 6 shows nothing; either way the
  // text was readable.
  if (HomeLandData::Instance().HomeLobbyLevel() < *needed) view.ShowNeededLevel(parts[1]);
  return true;
}

constexpr std::pair<int, Load> byShop[] = {{msg::ShopType::INTEGRAL, &ShowLadderPoints},
                                           {msg::ShopType::ARENA, &ShowArenaRank},
                                           {msg::ShopType::AUTO_CHESS_SHOP, &ShowChessGrade},
                                           {msg::ShopType::WAR_CHESS_SHOP, &ShowChapter},
                                           {msg::ShopType::SEA_AREA_SHOP1, &ShowReputation},
                                           {msg::ShopType::SEA_AREA_SHOP2, &ShowReputation},
                                           {msg::ShopType::NEW_INTEGRAL_PRACTICE_SHOP, &ShowNewLadderPoints},
                                           {msg::ShopType::NEW_INTEGRAL_PINNACLE_SHOP, &ShowNewLadderPoints},
                                           {msg::ShopType::HOMELAND_SHOP, &ShowHomeLevel}};
}

bool ShopCellExtraUI::LoadUI(const msg::ShopGood& good, ShopCellItem& view) {
  if (good.preJudge.empty()) return true;
  // A shop type that isn't in the table has nothing to show here, so its condition is passed over
  // without an error.
  const auto* own = Find(byShop, &std::pair<int, Load>::first, int{good.shopType});
  return !own || own->second(good.preJudge, good, view);
}

bool ShopCellExtraUI::WaitsForChapter(const msg::ShopGood& good) {
  const int next = WCChapterData::Instance().GetMainMinUnpassChapterId();
  // With `next` at 30, "17,30" and "17,31" wait and "17,29" doesn't; one waiting pair is enough.
  return std::ranges::any_of(Cells<int, int>(good.preJudge), [=](const auto& condition) {
    const auto [kind, chapter] = condition;
    return kind == Chapter && chapter >= next;
  });
}
