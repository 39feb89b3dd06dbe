/*
 * Shows one hero in detail and lets the player take them along, leave them behind or heal them.
 * The buttons act on the `heroId` that `SetContent` stored last. A change of the team is passed on
 * through `OnTeamChanged`, while a finished healing comes back from the page through
 * `OnHeroHealed`.
 */
#include "features/war_chess/pages/team/WCHeroSelectionInfoPanel.h"

#include "data/player/PlayerRoleData.h"
#include "engine/templates/Class.h"
#include "features/war_chess/pages/heroes/WCHeroHeal.h"
#include "features/war_chess/pages/heroes/WCHeroIcon.h"
#include "features/war_chess/pages/level_up/WCExpBar.h"
#include "features/war_chess/pages/team/WCTeam.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableTextBlo.h"

static Class<WCHeroSelectionInfoPanel> wcHeroSelectionInfoPanelEntry{"WCHeroSelectionInfoPanel"};

void WCHeroSelectionInfoPanel::SetContent(int chosenHeroId) {
  const auto hero = Role().GetHeroData(chosenHeroId);
  // A hero the player does not have hides the panel, and the id shown before stays stored.
  node.SetActive(bool(hero));
  if (!hero) return;
  heroId = chosenHeroId;
  war_chess::ShowHero(*avatar, *hero);
  typeSprite = FieldOr(TableWarChessBlo::GetHeroTypeByHeroId(heroId), &TableWarChessActorType::typeIcon, "");
  nameText = hero->GetHeroName();
  levelText = T("lv", hero->warChessLevel);
  hpSlider = war_chess::HpPercentOf(heroId);
  xpSlider = Ratio(hero->warChessExp, WCExpBar::GetMaxExp(hero->warChessLevel));
  worth->Show(heroId, hero->star, hero->warChessLevel);
  ShowSkills();
  ShowButtons();
}

void WCHeroSelectionInfoPanel::ShowSkills() {
  constexpr int most = 4;
  // Skills after the fourth are not shown; a hero with fewer gets fewer icons.
  skillPrefab.Show(
      TableWarChessBlo::GetHerosAllSkills(heroId) | std::views::take(most), [](TextureKit& icon, const auto& skill) {
        icon.SetMain(FieldOr(TableHeroSkillBlo::GetTableSkill(skill->skillId), &TableSkill::skillIcon, ""));
      });
}

void WCHeroSelectionInfoPanel::ShowButtons() {
  const bool isInTeam = war_chess::IsInTeam(heroId);
  // Exactly one of these two buttons is on show.
  joinBattleBtn.SetActive(!isInTeam);
  leaveBattleBtn.SetActive(isInTeam);
  // Health is a share, with 1 for full, so the fallen at 0 can be healed as well.
  healBtn.SetActive(war_chess::HpPercentOf(heroId) < 1);
}

void WCHeroSelectionInfoPanel::OnClickJoinBattle() {
  // `JoinTeam` has told the player why it refused, and as the team is unchanged nothing needs a
  // redraw.
  if (!war_chess::JoinTeam(heroId)) return;
  ShowButtons();
  OnTeamChanged();
}

void WCHeroSelectionInfoPanel::OnClickLeaveBattle() {
  war_chess::LeaveTeam(heroId);
  ShowButtons();
  OnTeamChanged();
}

// This starts a routine, so the bar and the buttons are not redrawn here but in `OnHeroHealed`.
void WCHeroSelectionInfoPanel::HealHero() { Run(war_chess::HealHero(heroId)); }

void WCHeroSelectionInfoPanel::OnHeroHealed() {
  hpSlider = war_chess::HpPercentOf(heroId);
  ShowButtons();
}
