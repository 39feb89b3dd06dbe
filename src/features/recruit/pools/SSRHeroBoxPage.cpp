/*
 * Offers a list of heroes and sends the one the player settles on. A cell looks its offer up in
 * the hero table and, when its toggle goes on, hands the offer to the page's GetHero callback. The
 * confirm button reads that stored choice, so nothing is sent until a toggle has reported one.
 */
#include "features/recruit/pools/SSRHeroBoxPage.h"

#include "features/recruit/RecruitManager.h"
#include "protocol/common.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<SSRHeroBoxPage> ssrHeroBoxPageEntry{"SSRHeroBoxPage", PopUp};

void SSRHeroCell::SetHero(const msg::Ref<msg::ItemBase>& offered, Callback<void(msg::Ref<msg::ItemBase>)> action) {
  const auto* row = TableHeroBlo::GetTableHero(offered->id);
  // An offer without a table row leaves this null, and OnToggle then neither shows the icon nor
  // reports a choice.
  hero = row ? offered : nullptr;
  mAction = std::move(action);
  toggle->SetQuiet(false);
  chooseIcon->SetActive(false);
  if (!row) return;
  ShowPicture(*heroIcon, TextureType::RECRUIT, row->recruitPoint);
  heroName = TableTextBlo::TransferText(row->heroName);
}

void SSRHeroCell::OnToggle(bool isOn) {
  chooseIcon->SetActive(isOn && hero);
  if (isOn && hero) mAction(hero);
}

SSRHeroBoxPageParam SSRHeroBoxPage::Sample() {
  SSRHeroBoxPageParam param{.recruitCount = 3};
  for (const int hero : {112003, 112005, 114004}) param.ssrHeros.push_back(msg::ItemBase{.id = hero});
  return param;
}

void SSRHeroBoxPage::DoOpen() {
  QXPage::DoOpen();
  hero = nullptr;
  const auto heroes = Param<SSRHeroBoxPageParam>().ssrHeros;
  if (heroes.empty()) return Close();
  heroItem.Show(heroes, [this](SSRHeroCell& cell, const auto& offered) {
    cell.SetHero(offered, {this, &SSRHeroBoxPage::GetHero});
  });
}

void SSRHeroBoxPage::OnClickBtn() {
  // The count is checked before the choice: 2 still gives the tip, 3 goes on.
  if (Param<SSRHeroBoxPageParam>().recruitCount <= 2) return Tip(T("Recruit_SSRbox"));
  if (!hero) return Tip(T("SelectSSRHero"));
  RecruitManager::SendGetRewardBoxMsg(hero);
}
