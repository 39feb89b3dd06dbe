/*
 * Presents a chapter before or during play: its name, level, conditions, rewards, recommended
 * heroes and map. DoOpen fills everything from the param and the chapter's table row, and the
 * map's source depends on whether the chapter is being played. The fight button hands control back
 * to the opener through funOnFightBegin.
 */
#include "features/war_chess/pages/missions/WCMissionPage.h"

#include "data/player/PlayerRoleData.h"
#include "features/war_chess/pages/heroes/WCHeroIcon.h"
#include "queries/TableWarChessBlo.h"
#include "tables/ItemStrings.h"

static PageClass<WCMissionPage> wcMissionPageEntry{"WarChessMissionPage", PopUp};
// Two page names share this class, so a change here shows in both.
static PageClass<WCMissionPage> wcMissionHardPageEntry{"WarChessMissionHardPage", PopUp};

WCMissionPageParam WCMissionPage::Sample() {
  return {.chapterId = 3, .funOnFightBegin = [] {}};
}

void WCMissionPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<WCMissionPageParam>();
  const auto* chapter = TableWarChessBlo::GetWarChessChapter(param.chapterId);
  if (!chapter) return Close();
  // OnClickFightBtn calls the callback without checking it, and relies on the button being hidden
  // when there is none.
  fightBtn.SetActive(bool(param.funOnFightBegin));
  title = std::string(chapter->chapterName);
  level = chapter->recommendedLevel;
  ShowConditions(param.chapterId);
  itemPrefab.Show(CommonMethod::ParseItemBase(chapter->reward),
                  [](CommonIcon& icon, const auto& item) { icon.SetMain(*item); });
  std::vector<std::shared_ptr<HeroData>> heroes;
  for (const auto cell : text::Split(chapter->recomandHero, ";")) {
    // Cells that aren't numbers are skipped, and so are heroes the player doesn't have: the list
    // shows only those who could be sent.
    const auto id = text::Parse<int>(cell);
    if (const auto hero = id ? Role().GetHeroData(*id) : nullptr) heroes.push_back(hero);
  }
  // Hides the whole block, not just its icons, when nobody is left to show.
  heroContent.SetActive(!heroes.empty());
  heroPrefab.Show(heroes, [](CommonIcon& icon, const auto& hero) { war_chess::ShowHero(icon, *hero); });
  if (param.inBattle) {
    map->GenerateMapFromBattleField(param.chapterId);
  } else {
    map->GenerateMapFromTable(param.chapterId);
  }
}

void WCMissionPage::ShowConditions(int chapterId) {
  // The values of conditionType that sort the rows into the two lists; a row of another type isn't
  // shown.
  constexpr int win = 1, lose = 2;
  const auto conditions = TableWarChessBlo::GetWarChessChapterCondition(chapterId);
  const auto write = [](Text& line, const auto& condition) { line.SetText(std::string(condition->desc)); };
  winTexts.Show(All(conditions, &TableWarChessChapterCondition::conditionType, win), write);
  loseTexts.Show(All(conditions, &TableWarChessChapterCondition::conditionType, lose), write);
}

void WCMissionPage::OnClickFightBtn() {
  // Copied out before Close, so the call doesn't depend on what the page still holds afterwards.
  const auto begin = Param<WCMissionPageParam>().funOnFightBegin;
  Close();
  begin();
}
