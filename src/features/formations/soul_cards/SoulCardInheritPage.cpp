/*
 * Moves all soul cards from the left hero to the right one after a payment check and a
 * confirmation. SetLeftHero and SetRightHero keep the guids and the price in step with what is
 * shown, and OnClickInherit and AskAndSend use those values for the request. The reply updates the
 * hero data at once, while PlayEffects brings the display up to date in stages. isInHeriting
 * blocks switching and inheriting while the effects run.
 */
#include "features/formations/soul_cards/SoulCardInheritPage.h"

#include "common/PageShortcuts.h"
#include "common/Purchase.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/soul_cards/SoulCards.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<SoulCardInheritPage> soulCardInheritPageEntry{"SoulCardInheritPage"};

void SoulCardInheritPage::DoOpen() {
  QXPage::DoOpen();
  On(&SoulCardInheritPage::SCSoulCardInherit);
  isInHeriting = false;
  SoulCards::RaiseCurtain();
  SetLeftHero(Role().GetHeroDataByGuid(Param<Parameter>()));
  SetRightHero(nullptr);
  SetInheritBtnState(false);
}

void SoulCardInheritPage::DoClose(bool immediately) {
  left->Clear();
  right->Clear();
  QXPage::DoClose(immediately);
}

void SoulCardInheritPage::SetLeftHero(const Hero& hero) {
  left.SetActive(hero != nullptr);
  leftHeroGuid = hero ? hero->heroGuid : 0;
  // The price belongs to the giver's cards, so it is worked out again with each change of the left
  // hero.
  inheritCost = hero ? SoulCards::InheritCost(hero->soulCards) : 0;
  costDiamond = inheritCost;
  if (hero) left->Show(*hero);
}

void SoulCardInheritPage::SetRightHero(const Hero& hero) {
  right.SetActive(hero != nullptr);
  rightNoModel.SetActive(!hero);
  rightHeroGuid = hero ? hero->heroGuid : 0;
  if (hero) right->Show(*hero);
}

void SoulCardInheritPage::SetInheritBtnState(bool isCompleted) {
  btnComplete.SetActive(isCompleted);
  btnInherit.SetActive(!isCompleted);
  switchLeft.SetActive(!isCompleted);
  switchRight.SetActive(!isCompleted);
}

void SoulCardInheritPage::SwitchHero(bool isLeft) {
  if (isInHeriting) return;
  // Leaves out both heroes on show, so nobody can stand on both sides. Only the giver must wear a
  // card.
  const auto isOffered = [&](const HeroData& hero) {
    return hero.heroGuid != leftHeroGuid && hero.heroGuid != rightHeroGuid && (!isLeft || hero.IsHaveSoulCard());
  };
  OpenPageFor(
      *this, "UISwitchHeroPage",
      SoulCards::PickFrom(All(Role().GetSwitchBattleHeros(FormationData(), false), isOffered),
                          {this, isLeft ? &SoulCardInheritPage::SetLeftHero : &SoulCardInheritPage::SetRightHero}));
}

void SoulCardInheritPage::OnClickInherit() {
  if (isInHeriting) return;
  if (rightHeroGuid == 0) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("soulChooseHero");
  CommonMethod::BuySomething(msg::ItemBaseType::COIN1, inheritCost, {this, &SoulCardInheritPage::AskForSure});
}

Routine SoulCardInheritPage::AskAndSend() {
  // The guids are read after the answer, so the request names the heroes set at that moment.
  if (co_await Confirm(T("inheritSoulCard")))
    Ask(msg::CSSoulCardInherit{.sourceHeroGuid = leftHeroGuid, .targetHeroGuid = rightHeroGuid});
}

void SoulCardInheritPage::SCSoulCardInherit(const msg::SCSoulCardInherit& reply) {
  // The data changes before any effect starts, because PlayEffects later reads the heroes from it
  // again.
  for (const auto& info : reply.cardInfos) {
    if (const auto hero = Role().GetHeroDataByGuid(info->heroGuid)) hero->InitSoulCards(info->inlaySoulCards);
  }
  const bool isOfThese = Find(reply.cardInfos, &msg::HeroSoulCardInfo::heroGuid, rightHeroGuid) != nullptr;
  // The exchange sets the flag and tests its old value in one step, so a second reply during the
  // effects updates data without starting them twice.
  if (isOfThese && !std::exchange(isInHeriting, true)) Run(PlayEffects());
}

// The left holes flash at 0 s, the arrow follows at 1 s, the left hero is redrawn at 1.5 s and the
// right one at 2.5 s. The flag falls last, after the buttons have changed.
Routine SoulCardInheritPage::PlayEffects() {
  using namespace UIEffectResId;
  for (auto& hole : left->holes) hole->SetInheritEffect(EffectId_SoulCard_Inherit2);
  co_await Seconds(1);
  UIEffectManager::PlayEffectImmediate(EffectId_SoulCard_Inherit_Arrow, effectRoot);
  co_await Seconds(0.5f);
  SetLeftHero(Role().GetHeroDataByGuid(leftHeroGuid));
  for (auto& hole : right->holes) hole->SetInheritEffect(EffectId_SoulCard_Inherit1);
  co_await Seconds(1);
  SetRightHero(Role().GetHeroDataByGuid(rightHeroGuid));
  SetInheritBtnState(true);
  isInHeriting = false;
}

void SoulCardInheritPage::ClickExplain() { CommonMethod::OpenExplainPage(ExplainType::SoulCard); }

SoulCardInheritPage::Parameter SoulCardInheritPage::Sample() {
  const auto wearer = Find(Role().GetAllHaveHerosDatas(), &HeroData::IsHaveSoulCard);
  return wearer ? wearer->heroGuid : 0;
}
