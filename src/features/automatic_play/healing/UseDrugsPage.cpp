/*
 * Lists the potions and meals now at work, one cell for each buff. The page redraws on
 * SCENCE_BUFF_LIST from the buffs in DrugsData, and closes itself as soon as there are none, even
 * while opening.
 */
#include "features/automatic_play/healing/UseDrugsPage.h"

#include "data/common/Times.h"
#include "data/Events.h"
#include "data/heroes/HeroData.h"
#include "data/player/DrugsData.h"
#include "data/player/PlayerRoleData.h"
#include "tables/TableItem.h"
#include "ui/pictures/ShowPicture.h"

static Class<DrugsCell> drugsCellEntry{"DrugsCell"};
static PageClass<UseDrugsPage> useDrugsPageEntry{"UseDrugsPage", PopUp};

void DrugsCell::Init(const msg::SceneBuffInfo& buff) {
  const TableItem* row = tableItemDao.GetById(buff.itemId);
  // Without an item row there is no name or picture to show, so the cell is hidden.
  if (!row) return node.SetActive(false);
  ShowPicture(*icon, TextureType::ITEM, row->icon);
  drugsName = std::string(row->name);
  // The text goes blank once the time is up, so no zero or negative clock is shown.
  effectiveTime->CountTo(buff.endTime,
                         [](TimeSpan left) { return left > TimeSpan() ? CommonMethod::HourClock(left) : ""; });
  effectDesc = T("EffectDesc", TableTextBlo::TransferText(row->intro));
  effectiveCount = fmt::format("{}/{}", buff.leftTimes, buff.maxUseTimes);
  // A maximum of 0 hides the count, so "0/0" is not seen.
  counts.SetActive(buff.maxUseTimes > 0);
  // Type 0 names the single hero it works on, or nobody if the guid is not found. Another type
  // takes a fixed text: 2 uses the key "DrugHeroEffect_2".
  const auto hero = buff.showType == 0 ? Role().GetHeroDataByGuid(buff.heroGuid) : nullptr;
  heroName = std::string(hero ? hero->heroName : "");
  if (buff.showType != 0) heroName = T(fmt::format("DrugHeroEffect_{}", buff.showType));
}

void UseDrugsPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::SCENCE_BUFF_LIST, &UseDrugsPage::UpdateList);
  UpdateList();
}

void UseDrugsPage::UpdateList() {
  const auto& buffs = Data<DrugsData>().buffs;
  if (buffs.empty()) return Close();
  item.Show(buffs, [](DrugsCell& cell, const auto& buff) { cell.Init(*buff); });
}
