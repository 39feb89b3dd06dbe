/*
 * Shows a run's heroes and formation and turns presses into calls on the run. The state lives in
 * BFRun: a press changes the run, the run triggers ON_BF_FORMATION_CHANGE, and OnFormationChange
 * draws the places and refreshes the list. ON_BF_DATA_CHANGE goes through ShowRun, which rebuilds
 * the list as well. Derived pages supply the run, the texts, the layout page and what the fight
 * button does.
 */
#include "features/challenges/bloody_fight/BFFormationPageBase.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/Events.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "ui/pictures/ShowPicture.h"

static Class<UIBFListHero> uiBFListHeroEntry{"UIBFListHero"};
static Class<UIBFFormationSolt> uiBFFormationSoltEntry{"UIBFFormationSolt"};

// ---- Heroes

// Why a hero can't be chosen now; nothing for one who can.
static std::string WhyNot(const BFHeroData& hero, bool levelNotEnough) {
  const auto tell = [](const char* color, const char* key) {
    return fmt::format("<color={}>{}</color>", color, T(key));
  };
  // The first reason that fits wins, so an assistant whose level is too low is still shown as an
  // assistant.
  if (hero.subHero) return tell("#65f27c", "Is_Sub_Unit");
  if (levelNotEnough) return tell("#f26565", "LevelLess");
  if (hero.setFight) return tell("#f2c865", "BFState_Up");
  if (hero.state == BFHeroData::Fallen) return tell("#f26565", "BFState_Dead");
  return hero.state == BFHeroData::Out ? tell("#f2c865", "BFState_Rest") : "";
}

void UIBFListHero::SetData(const BFHeroData& hero, const HeroData& own, bool levelNotEnough) {
  heroId = hero.heroId;
  heroIcon->SetData(std::string(own.GetHeroIcon()), TextureType::HERO2D,
                    std::string(CommonMethod::GetHeroQualityFrameName(own.heroQuality)), "");
  heroLv = fmt::format("Lv.{}", own.level);
  // Only a low level blocks the press. Fallen and resting heroes stay pressable, since
  // SelectDownHeros answers them with a revival or a tip.
  clickArea->SetInteractable(!levelNotEnough);
  const std::string why = WhyNot(hero, levelNotEnough);
  stateMask.SetActive(!why.empty());
  stateText = why;
  // The parts from here on are optional, so each is tested before use.
  if (starLv) starLv->SetMain(own.star);
  if (reviveTip) reviveTip->SetActive(hero.state == BFHeroData::Fallen);
  if (hpBar) hpBar->SetValue(static_cast<float>(hero.hp));
  if (angerBar) angerBar->SetValue(static_cast<float>(hero.anger));
}

// ---- Places

void UIBFFormationSolt::SetData(const HeroData* hero, double hp, bool isNext) {
  // Set before the early return, because an empty place can be the next one.
  arrow.SetActive(isNext);
  heroInfo.SetActive(hero);
  emptyInfo.SetActive(!hero);
  if (!hero) return;
  ShowFace(*heroIcon, hero->GetHeroIcon());
  heroName = hero->GetHeroName();
  heroLv = T("lv", hero->level);
  heroFight = fmt::format("{}", hero->GetFightPower());
  if (starLv) starLv->SetMain(hero->star);
  if (hpBar) hpBar->SetValue(static_cast<float>(hp));
  // Health is a share of 1, so 0.6 turns the effect on and full health turns it off.
  if (hpEffect) hpEffect->SetActive(hp < 1);
}

// ---- The page

void BFFormationPageBase::DoOpen() {
  QXPage::DoOpen();
  // The handlers are registered before ShowRun, because UpdateFormation triggers the event that
  // first fills the places.
  On(CommonEvent::ON_BF_FORMATION_CHANGE, &BFFormationPageBase::OnFormationChange);
  On(CommonEvent::ON_BF_DATA_CHANGE, &BFFormationPageBase::ShowRun);
  ShowRun();
}

// The next news of the run restore what was saved.
void BFFormationPageBase::DoClose(bool immediately) {
  CurRun().SaveFormationDataToLocal();
  QXPage::DoClose(immediately);
}

void BFFormationPageBase::ShowRun() {
  gameInfo = T(RequirementKey(), fmt::format("<color=#FFBE64FF>{}</color>", T("lv", CurRun().RequiredHeroLevel())));
  ShowHeros();
  // Comes last: its event refreshes the cells of the list that ShowHeros has just set up.
  CurRun().UpdateFormation();
}

// Those who have the level that the stage asks for come first. The order stays while the page is open.
void BFFormationPageBase::ShowHeros() {
  std::vector<int> ids;
  for (const BFHeroData* hero : CurRun().GetAllHerosWithOrdered()) {
    std::shared_ptr<HeroData> own;
    // Only heroes that pass this check are listed, and the partition below then reads their level
    // without a test of its own.
    if (Role().CantianHero(hero->heroId, own)) ids.push_back(hero->heroId);
  }
  // Stable, so each half keeps the run's order: with 30 required, levels 50, 20, 40 become 50, 40,
  // 20.
  std::ranges::stable_partition(
      ids, [least = CurRun().RequiredHeroLevel()](int id) { return Role().GetHeroData(id)->level >= least; });
  scrollView->Show(ids, [this](UIBFListHero& cell, int heroId) { FillHero(cell, heroId); });
}

void BFFormationPageBase::FillHero(UIBFListHero& cell, int heroId) {
  const BFHeroData* hero = CurRun().GetHero(heroId);
  const auto own = Role().GetHeroData(heroId);
  // The run or the player's heroes may have changed since the ids were listed; such a cell is left
  // as it is.
  if (!hero || !own) return;
  cell.onClick = {this, &BFFormationPageBase::OnHero};
  cell.SetData(*hero, *own, own->level < CurRun().RequiredHeroLevel());
  // Comes after SetData, so a derived page can override what the cell shows.
  OnHeroShown(cell, heroId);
}

void BFFormationPageBase::OnFormationChange() {
  BFRun& run = CurRun();
  for (int i = 0; i < uiSolts.Count(); ++i) {
    // The list counts from 0, the run's places from 1.
    const int pos = i + 1;
    const auto slot = run.GetSoltHero(pos);
    const HeroData* hero = slot ? slot->battleHero.get() : nullptr;
    // An empty place looks for hero 0. Whoever is not found in the run counts as fully healthy,
    // with 1.
    const auto fighter = run.heros.find(hero ? hero->heroId : 0);
    // The place is captured by value and the run is asked for at the time of the press.
    uiSolts[i].onClick = [this, pos] { CurRun().SelectFormationPos(pos); };
    uiSolts[i].SetData(hero, fighter == run.heros.end() ? 1 : fighter->second.hp, run.arrowPos == pos);
  }
  fightBtn->SetInteractable(run.GetSoltHerosNum() > 0);
  // The heroes' marks depend on who is placed, so the list follows each change.
  RefreshHeros();
}

void BFFormationPageBase::OnClickFormation() {
  if (CurRun().GetSoltHerosNum() < 1) return Tip(T("Please_Up_Hero"));
  CurRun().ChangeFormationPageIsOpen = true;
  OpenPage(LayoutPage(), FormationOperatePageParams{.formationData = CurRun().formation});
}

template ClassInfo& ClassInfo::Of<UIBFListHero>();
template ClassInfo& ClassInfo::Of<UIBFFormationSolt>();
