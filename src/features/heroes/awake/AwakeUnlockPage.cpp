/*
 * Previews what a hero's first awakening brings and sends the request for it. DoOpen fills the
 * page from the hero and its preview row. The server's reply then updates the stored hero, unlocks
 * a fashion if one came along, and opens the success page. This page follows by closing itself a
 * second later.
 */
#include "features/heroes/awake/AwakeUnlockPage.h"

#include "base/Cells.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/DressingRoomData.h"
#include "features/heroes/awake/AwakePropCell.h"
#include "features/heroes/materials/PriceIcons.h"
#include "features/heroes/skills/NewPromotionSkillShowPageParam.h"
#include "protocol/fashion.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroSkillBlo.h"

static PageClass<AwakeUnlockPage> awakeUnlockPageEntry{"AwakeUnlockPage", PopUp};

static std::vector<const TableSkill*> SkillsOf(std::string_view ids) {
  std::vector<const TableSkill*> skills;
  for (const int id : Numbers(ids)) {
    // Ids without a table row are dropped, so the cards can dereference each pointer they are
    // given.
    if (const auto* skill = TableHeroSkillBlo::GetTableSkill(id)) skills.push_back(skill);
  }
  return skills;
}

void AwakeUnlockPage::DoOpen() {
  QXPage::DoOpen();
  // The reply is listened for before the early return below, and so even when there is nothing to
  // show.
  On(&AwakeUnlockPage::SCHeroAwake);
  const int heroId = Param<AwakeUnlockPageParam>().heroId;
  heroData = Role().GetHeroData(heroId);
  const auto* preview = HeroAwakeBlo::GetHeroAwakeOpenByOneIndex(heroId);
  // OnClickAwakeBtn uses heroData unchecked and relies on the button being dead while it is null.
  awakeBtn->SetInteractable(heroData && preview);
  if (!heroData || !preview) return;
  heroName = heroData->GetHeroName();
  heroIcon = heroData->GetHeroIcon();
  heroStyle = std::string(preview->heroStyle);
  heroAttackTarget = std::string(preview->heroAttackTarget);
  heroAbility = std::string(preview->heroAbility);
  heroGroup = std::string(preview->heroGroupId);
  ShowProperties(*preview);
  RefreshGraph(*preview);
  const auto show = [](SkillCard& card, const TableSkill* skill) { card.Show(*skill); };
  addSkill.Show(SkillsOf(preview->skillAddIntro), show);
  improveSkill.Show(SkillsOf(preview->skillImproveIntro), show);
  PriceIcons::Show(costItem, CommonMethod::ParseItemBase(preview->cost));
}

void AwakeUnlockPage::ShowProperties(const TableHeroAwakeOpen& preview) {
  propCell.Show(AwakePropCell::Raised, [&](HeroPropertyRow& row, int property) {
    row.Show(property, heroData->GetPropertyNum(property), AwakePropCell::GainOf(preview.propInstro, property));
  });
}

void AwakeUnlockPage::RefreshGraph(const TableHeroAwakeOpen& preview) {
  // The right graph is drawn only when the left one reports success.
  if (leftGraph->Show(preview.heroLeftGraph)) rightGraph->Show(preview.heroRightGraph);
}

void AwakeUnlockPage::OnClickAwakeBtn() { Ask(msg::CSHeroAwake{.heroGuid = heroData->heroGuid}); }

void AwakeUnlockPage::OnClickSkillInstroBtn() {
  if (heroData) OpenPage("NewPromotionSkillShowPage", NewPromotionSkillShowPageParam{.heroId = heroData->heroId});
}

void AwakeUnlockPage::SCHeroAwake(const msg::SCHeroAwake& reply) {
  // The hero is looked up by the reply's guid, not taken from heroData, and an unknown guid leaves
  // the page open and unchanged.
  const auto hero = Role().GetHeroDataByGuid(reply.heroGuid);
  if (!hero) return;
  hero->awakeLevel = reply.awakeLevel;
  if (reply.info) DressingRoomData::Instance().FashionUnlock(*reply.info);
  OpenPage("AwakeUnlockSuccessPage", AwakeUnlockSuccessPageParam{.heroGuid = hero->heroGuid});
  Run(CloseSoon());
}

Routine AwakeUnlockPage::CloseSoon() {
  // The success page has been opened by now, and this one stays for a second more before it goes.
  co_await Seconds(1);
  Close();
}
