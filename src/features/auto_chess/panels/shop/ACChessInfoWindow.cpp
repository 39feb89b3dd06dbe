/*
 * Fills the short description of a piece and of the groups it belongs to. SetData follows the
 * tables from the piece to its hero and hands each group to an ACChessGroupBrief, which lists that
 * group's first tiers.
 */
#include "features/auto_chess/panels/shop/ACChessInfoWindow.h"

#include "features/auto_chess/panels/ChessProperties.h"
#include "queries/AutoChessBlo.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

static Class<ACChessGroupBrief> acChessGroupBriefEntry{"ACChessGroupBrief"};
static Class<ACChessInfoWindow> acChessInfoWindowEntry{"ACChessInfoWindow"};

void ACChessGroupBrief::Show(int acHeroGroup) {
  // A group with five tiers shows its first three only.
  constexpr int mostTiers = 3;
  GroupSprites = FieldOr(AutoChessBlo::GetGroup(acHeroGroup), &TableAutoChessGroup::altasName, "");
  tiers.Show(GroupTier::Of(acHeroGroup) | std::views::take(mostTiers),
             [](ACGroupTierItem& item, const GroupTier& tier) { item.Show(tier); });
}

void ACChessInfoWindow::SetData(int chessId) {
  constexpr int mostGroups = 2;
  const auto* chess = AutoChessBlo::GetChessTable(chessId);
  // Two hero ids are in play: the piece's heroId leads to the auto chess row, and that row's own
  // heroId leads to the general hero table.
  const auto* row = chess ? AutoChessBlo::GetChessHero(chess->heroId) : nullptr;
  const auto* hero = row ? tableHeroDao.GetById(row->heroId) : nullptr;
  // If a link in this chain is missing, the window keeps what it showed before.
  if (!hero) return;
  heroName = TableTextBlo::TransferText(hero->heroName);
  heroType = TableTextBlo::TransferText(row->heroStyle);
  heroTargetType = TableTextBlo::TransferText(hero->heroAttackTarget);
  skills.Show(ActiveSkillsOf(*chess), [](SkillIntroductionItem& item, int skill) { item.InitSkillDes(skill); });
  ShowProperties(topPropValues, *chess);
  groups.Show(AutoChessBlo::ParseGroups(row->acHeroGroups) | std::views::take(mostGroups),
              [](ACChessGroupBrief& brief, int group) { brief.Show(group); });
}
