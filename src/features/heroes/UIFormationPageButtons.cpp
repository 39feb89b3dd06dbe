/*
 * Answers the hero page's buttons and the server's replies to them. Where a hero is needed, the
 * current one is looked up at the click, and without one nothing happens. A new effect type is
 * sent to the server first and reaches the hero's data only with the reply.
 */
#include "data/player/PlayerRoleData.h"
#include "engine/device/Preferences.h"
#include "features/heroes/awake/AwakePageParams.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "features/heroes/FormationEffectChangeArgs.h"
#include "features/heroes/UIFormationPage.h"
#include "features/heroes/views/PokedexFormationSub.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/kit/Dress.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/tweens/UGUITweens.h"

void UIFormationPage::OnClickFormation() {
  if (formationSubPage && !HeroPicker::IsBarred()) formationSubPage->OnClickFormation();
}

// The cast gives null without a sub page as well as for one of another kind, so leafing works in
// the collection only.
void UIFormationPage::Leaf(void (PokedexFormationSub::*turn)()) {
  auto* collection = dynamic_cast<PokedexFormationSub*>(formationSubPage.get());
  if (collection) (collection->*turn)();
}
void UIFormationPage::NextHeroInfo() { Leaf(&PokedexFormationSub::NextHeroInfo); }
void UIFormationPage::PreviousBtn() { Leaf(&PokedexFormationSub::PreviousBtn); }

// The slots make room for the hero.
void UIFormationPage::Spread(bool isAway) {
  constexpr float seconds = 0.25f, width = 300;
  // Must be active to be seen sliding. On the way out it is therefore hidden only when the tween
  // has finished.
  group.SetActive(true);
  auto& way = UGUITweenPosition::Begin(*group, seconds, {isAway ? -width : 0, 0, 0});
  way.SetOnFinished([this, isAway] { group.SetActive(!isAway); });
  // The model moves a quarter as far: 75 to the left while the slots go 300.
  UGUITweenPosition::Begin(uiModelKit->node, seconds, {isAway ? -width / 4 : 0, 0, 0});
  retractBtn.SetActive(!isAway);
  developBtn.SetActive(isAway);
}

void UIFormationPage::OnClickAwakeUnlockBtn() {
  if (const auto hero = CurHero()) OpenPage("AwakeUnlockPage", AwakeUnlockPageParam{.heroId = hero->heroId});
}

void UIFormationPage::OnClickAwakeBeforeBtn() { Tip(T("AwakeIsNotInEnough")); }

void UIFormationPage::OnClickEffectChangeBtn() {
  const auto hero = CurHero();
  if (!hero) return;
  OpenPageFor(*this, "FormationEffectChangePage",
              FormationEffectChangeArgs{.heroData = hero,
                                        .HeroEffectType = hero->heroEffectType,
                                        .onClickSaveBtn = {this, &UIFormationPage::SendChangeHeroEffectType}});
}

// Called back from the effect page, so the hero is looked up anew and not taken from the arguments
// the page was opened with.
void UIFormationPage::SendChangeHeroEffectType(int type) {
  if (const auto hero = CurHero()) Tell(msg::CSSwitchHeroEffect{.heroGuid = hero->heroGuid, .effectType = type});
}

void UIFormationPage::OnChangeHeroEffectType(const msg::SCSwitchHeroEffect& reply) {
  const auto hero = Role().GetHeroDataByGuid(reply.heroGuid);
  if (!hero) return;
  hero->heroEffectType = reply.effectType;
  Tip(dress::Caption("切换成功"));
}

// The server has made an awakened hero anew. The first time it is celebrated.
void UIFormationPage::SCHeroAwakeSwitch(const msg::SCHeroAwakeSwitch& reply) {
  const auto hero = reply.hero ? Role().GetHeroData(reply.hero->heroId) : nullptr;
  if (!hero) return;
  hero->UpdateHero(*reply.hero);
  DoOpen();
  // One mark for each hero. It is set to False before the effects start, so a later switch of the
  // same hero updates the data but is not celebrated.
  const std::string mark = fmt::format("FirstAwake {}", hero->heroId);
  if (ThePreferences().Text(mark) != "True") return;
  ThePreferences().Set(mark, "False");
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Jinsheng_chenggong, effectParent);
  // Without an unlock entry or its action the celebration ends after the first effect, and the
  // awake tab is not opened.
  const auto* unlock = HeroAwakeBlo::GetAllHeroAwakeUnlockByHeroId(hero->heroId);
  const auto* action = unlock ? TableHeroSceneActionBlo::GetActionById(unlock->actionId) : nullptr;
  if (!action) return;
  uiModelKit->PlayAction(action->animName);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_renwu_tupo_01, effectParent);
  ClickFormationType(FormationType::Awake);
}
