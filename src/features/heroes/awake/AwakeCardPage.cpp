/*
 * Lists the heroes of a RecruitInfo and lets the player switch between them. DoOpen fills the
 * cells, and a press comes back through clickEvent to Choose, which asks the server. The reply is
 * passed on as an event before the page closes, so the page itself changes no stored data.
 */
#include "features/heroes/awake/AwakeCardPage.h"

#include "data/player/PlayerRoleData.h"
#include "features/heroes/Events.h"
#include "protocol/recruit.h"
#include "queries/TableHeroBlo.h"

static Class<AwakeCardCell> awakeCardCellEntry{"AwakeCardCell"};
static PageClass<AwakeCardPage> awakeCardPageEntry{"SuperiorRecruitPage/RestrictCardPoolChangePage", PopUp};

void AwakeCardCell::SetData(const msg::PromoteRecruitItem& item) {
  activityId = item.activityId;
  heroId = item.heroId;
  chosen.SetActive(item.isSelectHero == 1);
  const auto hero = Role().GetHeroData(heroId);
  heroName = hero ? hero->GetHeroName() : "";
  // The name needs a hero from Role(), the picture only a table row, so a hero that Role() doesn't
  // find still gets its picture.
  textureKit = FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::recruitPoint, "");
}

AwakeCardPageParam AwakeCardPage::Sample() {
  msg::RecruitInfo info;
  for (const int hero : {112001, 112003, 112004})
    info.newPromoteItem.push_back(
        msg::PromoteRecruitItem{.activityId = 1, .heroId = hero, .isSelectHero = hero == 112001});
  return {.info = info};
}

void AwakeCardPage::DoOpen() {
  QXPage::DoOpen();
  On(&AwakeCardPage::SCSwitchPromoteRecruitHero);
  const auto info = Param<AwakeCardPageParam>().info;
  // If no item is marked as selected this stays 0, and a press on any listed hero with another id
  // asks the server.
  selectHeroId = 0;
  if (!info) return;
  heroCell.Show(info->newPromoteItem, [this](AwakeCardCell& cell, const auto& item) {
    if (item->isSelectHero == 1) selectHeroId = item->heroId;
    cell.clickEvent = {this, &AwakeCardPage::Choose};
    cell.SetData(*item);
  });
}

void AwakeCardPage::Choose(int64_t activityId, int heroId) {
  // The hero is selected already, so the page closes without a request.
  if (heroId == selectHeroId) return Close();
  Ask(msg::CSSwitchPromoteRecruitHero{.activityId = activityId, .switchHeroId = heroId});
}

void AwakeCardPage::SCSwitchPromoteRecruitHero(const msg::SCSwitchPromoteRecruitHero& reply) {
  EventManager::TriggerEvent(CommonEvent::AWAKE_RECRUIT_CARD_SELECT, reply.recruitInfo);
  Close();
}
