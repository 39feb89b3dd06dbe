/*
 * Draws the hero list from the public vector heroes. A change to that vector is seen only after
 * the next Refresh.
 */
#include "features/formations/trees/HeroLeftTabTree.h"

#include "base/Find.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

static Class<HeroCell> heroCellEntry{"HeroCell"};
static Class<HeroLeftTabTree> heroLeftTabTreeEntry{"HeroLeftTabTree"};

void HeroCell::UpdateData(const HeroCellData& hero) {
  const auto* row = TableHeroBlo::GetTableHero(hero.heroId);
  heroIcon = TableHeroBlo::GetHeroIcon(hero.heroId, hero.fashionId);
  heroIconFrame = CommonMethod::GetFrameSpriteName(FieldOr(row, &TableHero::quality, 0));
  const auto known = Role().GetHeroData(hero.heroId);
  // The name comes from the player's own hero data; without it the name is empty, though the icon
  // and level still show.
  nameLabel = known ? std::string(known->GetHeroName()) : "";
  levelLabel = T("lv", hero.level);
  starLabel = fmt::format("UI_touxiang_0{}", hero.starNum);
  // hpPercent is a share, 1 being full health, at which the bar is hidden.
  hpBar = hero.hpPercent;
  hpBar.SetActive(hero.hpPercent < 1);
  // A hero who can't be used gets the gray mask and not the sign, even when standing in the
  // formation.
  isOnSingal.SetActive(hero.isOn && !hero.isUnUsebale);
  grayMask.SetActive(hero.isUnUsebale);
}

// The leading colons reach the free function; the bare name would mean this method.
HeroCellData* HeroLeftTabTree::Find(int heroId) { return ::Find(heroes, &HeroCellData::heroId, heroId); }

void HeroLeftTabTree::Refresh() {
  leftTabPrefab.Show(heroes, [this](HeroCell& cell, const HeroCellData& hero) {
    Prepare(cell, hero.heroId);
    cell.UpdateData(hero);
  });
}
