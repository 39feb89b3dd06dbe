/*
 * Fills one cell of the defending formations, either locked with its condition or open with power
 * and heroes, and leads to the page that edits it. SetFormationData keeps the index for the later
 * click.
 */
#include "features/home_land/plunder/HomeLandWarRoomCell.h"

#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/home_land/HomeLandFormationData.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<HomeLandWarRoomCell> homeLandWarRoomCellEntry{"HomeLandWarRoomCell"};

void HomeLandWarRoomCell::SetFormationData(const msg::Ref<msg::HomeLandFormationInfo>& info, int heroNum, int index,
                                           int level) {
  const std::string name = T(fmt::format("HomeLandFormationName{}", index));
  // A locked cell keeps -1, which makes OnClickSetFormation return at once, even if the cell was
  // open before.
  curIndex = info ? index : -1;
  lockMask.SetActive(!info);
  openContent.SetActive(static_cast<bool>(info));
  if (!info) {
    lockText = T("HomeLandFormationOpenCondition", level, name);
    return;
  }
  formaitonName = name;
  fightPower = info->fightPower;
  // At a power of 0 the number is hidden.
  fightNum.SetActive(info->fightPower > 0);
  const auto& placed = info->formation->formationItems;
  // heroNum alone sets the number of icons: with 5 and 3 heroes placed, icons 3 and 4 are empty,
  // and heroes placed beyond heroNum are not shown.
  heroIcon.Show(std::views::iota(0, heroNum), [&](StartWorkHeroIcon& icon, int place) {
    if (place < std::ssize(placed)) {
      icon.SetHeroData(placed[place]);
    } else {
      icon.SetHeroData();
    }
  });
}

void HomeLandWarRoomCell::OnClickSetFormation() {
  auto& formations = HomeLandFormationData::Instance();
  // InitCurrentFormation has to succeed first, as the page opened below gets whatever
  // CurrentFormation then returns.
  if (curIndex < 0 || !formations.InitCurrentFormation(curIndex)) return;
  OpenPage("FormationHomeLandPage", FormationOperatePageParams{.formationData = formations.CurrentFormation()});
}
