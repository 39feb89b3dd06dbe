/*
 * Shows one hero as a card and hands clicks to the page. The card keeps a copy of the hero, while
 * the choice itself lives in the page and is asked for anew at each update.
 */
#include "features/home_land/assignment/HomeLandHero.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerRoleData.h"
#include "features/home_land/assignment/HomeLandRolePage.h"
#include "features/home_land/assignment/HomeSkillBuffs.h"
#include "features/home_land/HomeLandData.h"
#include "queries/TableHomeLandBlo.h"

static Class<HomeLandHero> homeLandHeroEntry{"HomeLandHero"};

void HomeLandHero::SetHeroData(HomeLandRolePage& page, const HomeLandHeroData& hero) {
  rolePage = page;
  curWorker = hero;
  face->Show(hero.heroId, hero.fashionId, hero.energy);
  const bool isOffered = page.IsRentTab();
  friendSign.SetActive(!hero.IsOwn() && !isOffered);
  fromPlayer.SetActive(isOffered);
  fromPlayer = ChatMarkup::OfName(hero.lender);
  betterAdd.SetActive(hero.isBetter && !isOffered);
  // A weight of 0.25 reads "+25%". For a dorm the weight is just a rank for sorting, but isBetter
  // stays false there and hides this.
  betterAdd = fmt::format("+{:.0f}%", hero.weight * 100);
  skillIcon.Show(HomeSkillBuffs::ActiveSkills(hero.heroId, hero.level, hero.star),
                 [](TextureKit& icon, const TableHomeHeroSkill* skill) { icon.SetMain(skill->skillIcon); });
  ShowBadges();
  ShowFightPower();
  UpdateChoseState();
}

void HomeLandHero::ShowBadges() {
  const auto plot = HomeLandData::Instance().GetMyGridInfo(curWorker->gridId);
  const bool rests = plot && plot->buildingType == msg::HomeBuildingType::Dorm;
  working.SetActive(plot && !rests);
  rest.SetActive(rests);
  // Working nowhere and still not to be chosen.
  exhaustion.SetActive(!plot && !curWorker->canChose);
}

void HomeLandHero::ShowFightPower() {
  // A rented hero may share the id of an own one, so IsOwn is tested below as well.
  const auto own = rolePage->IsForWarHouse() ? Role().GetHeroData(curWorker->heroId) : nullptr;
  const bool isShown = own && own->isHave && curWorker->IsOwn();
  fightPower.SetActive(isShown);
  if (isShown) fightPower = fmt::format("{:.0f}", own->GetFightPower());
}

void HomeLandHero::UpdateChoseState() {
  const int place = rolePage->GetChoseNumber(*curWorker);
  pitchOn.SetActive(place > 0);
  // In the rent tab the page answers just 0 or 1, which is no place worth showing.
  showNumber.SetActive(place > 0 && !rolePage->IsRentTab());
  showNumber = place;
}

void HomeLandHero::OnClickHero() {
  // A click turns the choice round. The page gets a copy, so its reference does not depend on
  // curWorker during the call.
  rolePage->OnClickChosenHero(HomeLandHeroData(*curWorker), rolePage->GetChoseNumber(*curWorker) == 0);
}
