/*
 * Holds what the styles of the hero screen have in common. DoOpen stores the parameters, sets the
 * controls and lets the subclass choose a formation, which ShowFormation puts on the page;
 * DoRefresh then fills the slots and picks a hero. RefreshTab fits buttons and tabs to that hero.
 * The state lies in the page, and subclasses bend the result through HasTab, CanGrow and
 * GetCurHeroData.
 */
#include "features/heroes/views/FormationSubBase.h"

#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/switches/SwitchManager.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableFormationInfoBlo.h"
#include "queries/TableHeroBlo.h"
#include "ui/red_points/RedPointCheckMethod.h"

using enum FormationStyle;

static bool IsOpen(ModuleSwitchType type) { return SwitchManager::Instance().GetSwitchStatesBySwitchType(type); }

FormationType FormationSubBase::DoOpen(const UIFormationPageParam& value) {
  // Stored first, because ShowControls and the subclass's DoOpen both read it.
  param = value;
  ShowControls();
  return DoOpen();
}

void FormationSubBase::ShowControls() {
  const bool isOwn = formationStyle == SELF, isCollection = formationStyle == Pokedex;
  const bool isRogue = formationStyle == Rogue || formationStyle == RoguePokedx;
  page.titleText = T(isCollection                    ? "HeroScreen_Collection"
                     : formationStyle == RoguePokedx ? "HeroScreen_RogueCollection"
                                                     : "HeroScreen_Crew");
  const bool hasCrew = !isCollection && formationStyle != RoguePokedx;
  page.leftTabs.SetActive(hasCrew);
  page.retractBtn.SetActive(hasCrew);
  page.replaceHeroBtn.SetActive(isOwn);
  page.formationLetter->node.SetActive(isOwn);
  page.demoHeroBtn.SetActive(false);
  page.oneKeyBtn.SetActive(isOwn && Account().isClassicServer);
  page.changeArrayBtn.SetActive(!isCollection && formationStyle != Fixed);
  page.RogueModeHeroBG.SetActive(isRogue);
  page.dontHaveImg.SetActive(param.IsPokedexDontHaveHero);
  page.nextBtn.SetActive(false);
  page.previousBtn.SetActive(false);
}

void FormationSubBase::ShowFormation(std::shared_ptr<FormationData> formation) {
  // Has to be set before DoRefresh, which passes it on to ClickDefaultHero.
  page.lastSelectHeroId = param.lastSelectHeroId;
  page.curFormation = std::move(formation);
  page.SlideIn();
  DoRefresh();
}

void FormationSubBase::DoRefresh() {
  RefreshSelfPanelSlot();
  page.ClickDefaultHero(page.lastSelectHeroId);
}

void FormationSubBase::RefreshSelfPanelSlot() {
  if (formationStyle == SELF) {
    // The player's own formation is fetched at each refresh, which replaces the one given to
    // ShowFormation.
    page.curFormation = Role().GetCurFormationData();
    const int number = page.curFormation ? page.curFormation->formationId : 0;
    // formationId 0 gives "A" and 2 gives "C"; without a formation the letter is "A" as well.
    page.formationLetter = std::string(1, static_cast<char>('A' + number));
    RedPointCheckMethod::CheckFormationRedPoint();
  }
  // Without a formation the slots are left as they are.
  if (!page.curFormation) return;
  if (page.memberType == BattleORSubMember::SubMember) {
    RefreshSubSlot();
    // Both kinds of members are drawn into the same cells, so returning here keeps RefreshSlot
    // from drawing over the assistants.
    if (std::ranges::any_of(page.soltArrays, &UIFormationScrollCell::IsFilled)) return;
    page.SetMemberType(BattleORSubMember::BattleMem);  // another formation has come, in which nobody assists
  }
  RefreshSlot();
}

void FormationSubBase::RefreshSlot() {
  page.battleHeros = FilledFirst(page.curFormation->battleHeros);
  // Orders by slot number; equal numbers keep the order that FilledFirst gave. For another
  // player's formation that order stands as it is.
  if (formationStyle != OTHER) std::ranges::stable_sort(page.battleHeros, {}, &BattleHeroData::soltIndex);
  page.soltArrays.Show(page.battleHeros, [&](UIFormationScrollCell& cell, const BattleSlot& slot, int index) {
    cell.place = index;
    cell.RefreshCell(slot, UIFormationPage::GetSlotFunctionOpenStatus(index), formationStyle != SELF);
    const bool isRogue = formationStyle == Rogue || formationStyle == RoguePokedx;
    // The rogue styles show no empty slots, while the others keep them in view.
    if (isRogue && !cell.IsFilled()) cell.node.SetActive(false);
  });
}

void FormationSubBase::RefreshSubSlot() {
  page.subBattleHeros = page.curFormation->subBattleHeros;
  const int arrayId = page.curFormation->curArrayId, most = TableFormationInfoBlo::GetMaxSubHeroNum(arrayId);
  const auto array = Role().GetArrayDataById(arrayId);
  const auto* level = array ? TableFormationInfoBlo::GetFormationLvInfo(arrayId, array->CurLevel) : nullptr;
  // Stays 0 when the player doesn't have this array or its level has no row, so each slot of the
  // player's own formation is then locked.
  const int unlocked = FieldOr(level, &TableFormationLev::assistHeroNum, 0);
  const bool isOther = formationStyle != SELF;
  page.soltArrays.Show(page.subBattleHeros, [&](UIFormationScrollCell& cell, const SubBattleSlot& slot, int index) {
    // With 1 unlocked and at most 3, index 0 is open, while 1 and 2 are locked but still within
    // the maximum. In other styles the player's own array level says nothing, so a slot counts as
    // open when it holds a hero.
    const bool isUnLock = isOther ? slot->battleHero != nullptr : index < unlocked;
    cell.place = index;
    cell.RefreshSubCell(slot, isUnLock, index < most, isOther);
  });
}

std::shared_ptr<HeroData> FormationSubBase::GetCurHeroData() const {
  return page.CurBattleHero ? page.CurBattleHero->GetBattleHeroWithDemo() : nullptr;
}

void FormationSubBase::RefreshTab() {
  const auto hero = GetCurHeroData();
  // Null both for no hero and for one who cannot grow, which hides the awakening and effect
  // buttons alike.
  const HeroData* growing = hero && CanGrow(*hero) ? hero.get() : nullptr;
  ShowAwakeButtons(growing);
  page.effectChangeBtn.SetActive(growing && formationStyle == SELF &&
                                 growing->heroQuality == msg::HeroQuality::superiorrare &&
                                 SwitchManager::Instance().GetSwitchStates("ChangeHeroEffect"));
  for (TabButtonCell* button : page.tabButtonCells) button->node.SetActive(HasTab(button->clickType, hero.get()));
}

void FormationSubBase::ShowAwakeButtons(const HeroData* hero) {
  // Without a row neither button shows. With one, a hero of 4 stars where unlockStar is 5 gets
  // awakeBeforeBtn; once all the conditions are met awakeUnlockBtn takes its place, until
  // awakeLevel rises above 0.
  const auto* row = hero && IsOpen(ModuleSwitchType::Switch_NewPromotion)
                        ? HeroAwakeBlo::GetAllHeroAwakeUnlockByHeroId(hero->heroId)
                        : nullptr;
  const bool isReady = row && row->isUnlock == 1 && hero->level >= row->unlockLev && hero->star >= row->unlockStar &&
                       hero->breachLevel >= row->unlockBreak;
  page.awakeUnlockBtn.SetActive(isReady && hero->awakeLevel == 0);
  page.awakeBeforeBtn.SetActive(row && !isReady);
}

// A hero who is lent cannot grow.
bool FormationSubBase::CanGrow(const HeroData& hero) const { return !hero.IsValidDemoHero(); }

bool FormationSubBase::HasTab(FormationType type, const HeroData* hero) const {
  using enum FormationType;
  // Comes before the switch, whose cases read the hero.
  if (!hero || !CanGrow(*hero)) return type == Info || type == Skill;
  const bool isUltraRare = hero->heroQuality == msg::HeroQuality::ultrarare;
  switch (type) {
    case Train:
    case RoguePVE: return false;
    // Surpass and Promote shut each other out: a hero below ultrarare has Surpass until
    // IsShowPromoteTab holds, then Promote in its place. An ultrarare one has URIntensify instead
    // of both.
    case Surpass: return !isUltraRare && !IsShowPromoteTab();
    case Promote: return !isUltraRare && IsShowPromoteTab();
    case URIntensify: return isUltraRare;
    case ExpReturn: return IsOpen(ModuleSwitchType::Switch_ResetHeroExp);
    case Awake: return hero->awakeLevel > 0 && IsOpen(ModuleSwitchType::Switch_NewPromotion);
    case HelpPower: return formationStyle != Pokedex && SwitchManager::Instance().GetSwitchStates("HEROCHEER");
    default: return true;
  }
}

// Asks for the current hero itself. In HasTab that agrees with the hero passed in, as RefreshTab
// takes it from GetCurHeroData too.
bool FormationSubBase::IsShowPromoteTab() const {
  const auto hero = GetCurHeroData();
  return hero && IsOpen(ModuleSwitchType::Switch_HeroPromote) && TableHeroBlo::IsOpenPromotion(hero->heroId) &&
         hero->star >= hero->GetMaxStarLevel();
}

void FormationSubBase::OnClickFormation() {
  if (!IsOpen(ModuleSwitchType::Switch_Recruit)) {
    // A closed switch ends the click with its tip, and no page opens.
    return SwitchManager::Instance().SwitchConditionLimitPopTip(ModuleSwitchType::Switch_Recruit);
  }
  const bool isAssisting = page.memberType == BattleORSubMember::SubMember;
  OpenPage("FormationSelfOperatePage",
           FormationOperatePageParams{.centerArrayType = isAssisting ? CenterArrayType::Sub : CenterArrayType::Main});
}
