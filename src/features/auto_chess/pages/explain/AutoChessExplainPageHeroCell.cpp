/*
 * Fills one row of the list of pieces with picture, price, groups and skills. The row holds no
 * piece itself: on each reload it takes the one at its index from the list that the sub page
 * currently shows. Groups and skills become small icons, whose presses go on to the sub page.
 */
#include "features/auto_chess/pages/explain/AutoChessExplainPageHeroCell.h"

#include <set>

#include "features/auto_chess/pages/explain/AutoChessHerosSubPage.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableHero.h"
#include "tables/TableSkill.h"

static Class<AutoChessExplainPageHeroCell> autoChessExplainPageHeroCellEntry{"AutoChessExplainPageHeroCell"};

void AutoChessExplainPageHeroCell::Reload(InfinityScrollView& view, int index) {
  InfinityBaseItem::Reload(view, index);
  const auto* list = node.GetAbove<AutoChessHerosSubPage>();
  // An index outside the current list leaves the row's content as it was.
  if (list && index >= 0 && index < std::ssize(list->HerosNeedToShow())) SetContent(list->HerosNeedToShow()[index]);
}

void AutoChessExplainPageHeroCell::SetContent(const AutoChessHeroQueryData& heroData) {
  const auto* hero = tableHeroDao.GetById(heroData.heroId);
  heroIcon = FieldOr(hero, &TableHero::heroPaint, "");
  heroName = std::string(FieldOr(hero, &TableHero::heroName, ""));
  heroIconFrame = FrameOf(heroData.rare);
  cost = FieldOr(AutoChessBlo::GetChessTable(heroData.chessId), &TableAutoChessHeroChess::buyPrice, 0);
  // GetGroup's result is dereferenced unchecked; AllPieces has put in only ids for which it finds
  // a group.
  buffIcon.Show(heroData.groupId,
                [](AutoChessExplainPageHeroBuff& icon, int group) { icon.SetContent(*AutoChessBlo::GetGroup(group)); });
  skillIcon.Show(SkillsOf(heroData.chessId), [](AutoChessExplainPageHeroSkill& icon, const SkillOfStar& known) {
    icon.SetContent(*known.skill, known.star);
  });
}

// Each with the first star that has it. The last star brings nothing new.
std::vector<AutoChessExplainPageHeroCell::SkillOfStar> AutoChessExplainPageHeroCell::SkillsOf(int chessId) const {
  std::vector<SkillOfStar> skills;
  // Holds places 0 to 3, not skill ids, so a different skill in the same place at a higher star
  // isn't listed again.
  std::set<size_t> filled;
  for (int star = 1; star < heroMaxStarLevel; ++star) {
    // The stars of a piece have consecutive ids: with chessId 101 and a maximum of 3, the loop
    // reads 101 for star 1 and 102 for star 2.
    const auto* chess = AutoChessBlo::GetChessTable(chessId + star - 1);
    if (!chess) continue;
    const std::array places{chess->skill1, chess->skill2, chess->skill3, chess->ultimateSkill};
    for (size_t i = 0; i < places.size(); ++i) {
      if (places[i] == 0 || !filled.insert(i).second) continue;
      if (const auto* skill = tableSkillDao.GetById(places[i])) skills.push_back({skill, star});
    }
  }
  return skills;
}

std::string_view AutoChessExplainPageHeroCell::FrameOf(int rare) {
  static constexpr std::string_view frames[] = {"yunying_di_lv", "yunying_di_lan", "yunying_di_zi", "yunying_di_cheng"};
  // Rarity 2 takes the first frame and 5 the last; anything outside that range gets the one named
  // here.
  return rare >= 2 && rare <= 5 ? frames[rare - 2] : "yunying_di_hui";
}
