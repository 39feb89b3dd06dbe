/*
 * Draws one slot of a formation and answers clicks on it. A cell holds either a fighter's slot or
 * an assistant's; the refresh methods clear the other one, and a click is passed on by which of
 * them is set. Both go through Show, which derives the state from the hero and switches the
 * pictures accordingly. Filled slots are reported through chosen, while empty ones lead to the
 * picker or to a tip. A hero on loan is also watched near the end of the trial.
 */
#include "features/heroes/UIFormationScrollCell.h"

#include "common/Formations.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "engine/input/PointerEvent.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/switches/SwitchManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHeroBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<UIFormationScrollCell> uiFormationScrollCellEntry{"UIFormationScrollCell"};

static void GlobalTip(std::string key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(std::move(key)); }

void UIFormationScrollCell::RefreshCell(BattleSlot slot, bool isFuncOpen, bool ofOther) {
  battleHero = std::move(slot);
  subBattleHero = nullptr;
  isOther = ofOther;
  Show(battleHero ? battleHero->GetBattleHeroWithDemo() : nullptr, isFuncOpen ? State::Free : State::Locked);
  // Needs the state that Show has just set, as does the watch on the trial below.
  captonImage.SetActive(IsFilled() && battleHero->IsCaptain());
  WatchTrial();
}

void UIFormationScrollCell::RefreshSubCell(SubBattleSlot slot, bool isUnLock, bool isCanUse, bool ofOther) {
  subBattleHero = std::move(slot);
  battleHero = nullptr;
  isOther = ofOther;
  // A slot that is not unlocked shows no hero, even if it holds one. Empty ones are free when
  // unlocked, locked when they could be, and unusable otherwise.
  Show(isUnLock && subBattleHero ? subBattleHero->battleHero : nullptr, isUnLock   ? State::Free
                                                                        : isCanUse ? State::Locked
                                                                                   : State::Unusable);
  captonImage.SetActive(false);
}

void UIFormationScrollCell::SetHeroData(const BattleSlot& slot) {
  // Without a slot the cell keeps what it shows. Otherwise it is drawn as another player's, with
  // no sign for adding and no red point.
  if (slot) RefreshCell(slot, true, true);
}
void UIFormationScrollCell::SetHeroData(const SubBattleSlot& slot) {
  if (slot) RefreshSubCell(slot, true, true, true);
}

void UIFormationScrollCell::Show(std::shared_ptr<HeroData> hero, State ifEmpty) {
  herodata = std::move(hero);
  // A hero outweighs everything else; the state passed in counts only for an empty slot.
  state = herodata ? State::Filled : ifEmpty;
  filled.SetActive(state == State::Filled);
  addImage.SetActive(state == State::Free && !isOther);
  lockImage.SetActive(state == State::Locked);
  nonuseImage.SetActive(state == State::Unusable);
  ShowPromoteIcon();
  ShowHelpPower(herodata && herodata->isUnLockHelpPower());
  const bool isLent = herodata && herodata->IsValidDemoHero();
  demoItem.SetActive(isLent);
  if (redPoint) {
    redPoint.SetActive(!isLent && !isOther);
    constexpr int placesOfCrew = 9011;  // in the tree of red points
    // Every place has a type of its own, counted from the first: place 2 gets 9013.
    redPoint->SetExcelRedType(placesOfCrew + place);
  }
  if (!herodata) return;

  frameSprite = CommonMethod::GetFrameSpriteName(herodata->heroQuality);
  heroHead = herodata->GetHeroIcon();
  heroLevel = T("lv", herodata->level);
  heroName = herodata->GetHeroName();
  starSpriteGroup.SetActive(herodata->star > 0);
  // One sprite for each number of stars, so three stars give UI_touxiang_03. It is hidden at 0.
  starSpriteGroup = fmt::format("UI_touxiang_0{}", herodata->star);
}

void UIFormationScrollCell::ShowPromoteIcon() {
  constexpr std::array<std::string_view, 4> marks{"UI_jinsheng_cao", "UI_jinsheng_tong", "UI_jinsheng_yin",
                                                  "UI_jinsheng_jin"};
  const bool isShown = herodata && herodata->star >= herodata->GetMaxStarLevel() &&
                       SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_HeroPromote) &&
                       TableHeroBlo::IsOpenPromotion(herodata->heroId);
  promoteIcon.SetActive(isShown);
  // The promotion level is the index: 0 gives UI_jinsheng_cao and 2 gives UI_jinsheng_yin. A level
  // without a mark leaves the former sprite.
  const auto* mark = isShown ? At(marks, herodata->promotionLevel) : nullptr;
  if (mark) promoteIcon = *mark;
}

void UIFormationScrollCell::ShowPromoteEffect(int heroId, int promotionLevel) {
  if (!herodata || herodata->heroId != heroId || promotionLevel < 1 || promotionLevel > 3) return;
  // The three effects must have consecutive ids: level 1 plays EffectId_Promote_Tong itself, level
  // 3 the one two further on. Level 0 has no effect and is turned away above.
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Tong + promotionLevel - 1, &promoteIcon->node);
}

void UIFormationScrollCell::ShowHelpPower(bool isUnlocked) {
  constexpr int glow = UIEffectResId::EffectId_Help_Power_HeroCell;
  // Acts on a change only, so that refreshing a cell again and again does not start the glow anew.
  if (std::exchange(showHelpPowerEffect, isUnlocked) == isUnlocked) return;
  if (isUnlocked) {
    UIEffectManager::PlayEffectImmediate(glow, heroPowerEffect);
  } else {
    UIEffectManager::ClearUIEffectByResId(glow, heroPowerEffect);
  }
}

// The last minutes of a hero who is lent.
void UIFormationScrollCell::WatchTrial() {
  constexpr int64_t tenMinutes = 600'000;
  // Cells are refreshed often and for different heroes, so the former watch ends before another
  // may begin.
  CancelCall({this, &UIFormationScrollCell::CheckDemoHero});
  if (!herodata || !herodata->IsValidDemoHero()) return;
  // Both times are in milliseconds. With 540000 left the check starts, with 900000 it does not.
  if (herodata->demoEndTime - ServerTimerTool::CurrentUTCJavaTime() < tenMinutes)
    CallEvery(1, 5, {this, &UIFormationScrollCell::CheckDemoHero});
}

void UIFormationScrollCell::OnDisable() {
  // Also resets the remembered state, so the next refresh can start the glow again.
  ShowHelpPower(false);
  CancelCall({this, &UIFormationScrollCell::CheckDemoHero});
}

void UIFormationScrollCell::CheckDemoHero() {
  if (herodata && herodata->IsValidDemoHero()) return;
  CancelCall({this, &UIFormationScrollCell::CheckDemoHero});
  auto* page = node.GetAbove<UIFormationPage>();
  // A hero whom the player owns by now stays, so there is nothing to announce.
  if (!page || !herodata || herodata->isHave) return;
  // Kept before the refresh, which may put another hero, or none, into this cell.
  const int ended = herodata->heroId;
  page->RefreshSelfPanelSlot();
  GlobalTip("demoHeroInvalid");
  if (page->lastSelectHeroId == ended) {
    // If the slot has a hero again after the refresh, that one is chosen; else the first filled
    // slot. This happens only if the ended hero was the one being looked at.
    if (IsFilled()) {
      ClickBattleHero();
    } else {
      page->ClickDefaultHero(0);
    }
  }
}

void UIFormationScrollCell::SelectFrame() {
  // Taking the old frame away comes first. If the same cell is chosen twice, the other order would
  // leave it without a frame.
  if (lastSelectCell) lastSelectCell->selectIamge.SetActive(false);
  lastSelectCell = this;
  selectIamge.SetActive(true);
}

void UIFormationScrollCell::OnClick(PointerEvent& event) {
  // Letting go after a drag is not a choice.
  if (!event.dragging) ClickBattleHero();
}

void UIFormationScrollCell::ClickBattleHero() { ClickBattleHero(Role().GetCurFormationData()); }

void UIFormationScrollCell::ClickBattleHero(std::shared_ptr<FormationData> formation) {
  if (!formation) return;
  if (battleHero) return ClickBattleSlot(*formation);
  if (subBattleHero) ClickAssistSlot(std::move(formation));
}

// Whether another hero may join; else the player is told what opens the next slot.
static bool HasRoom(const FormationData& formation) {
  return !CommonMethod::AddHeroToFormaiton(formation.GetBattleHeroCount() + 1, true);
}

void UIFormationScrollCell::ClickBattleSlot(const FormationData& formation) {
  // Comes before the test for another player's formation, so their heroes can be looked at too,
  // while empty slots there do nothing.
  if (IsFilled()) return chosen(battleHero, SlotIndex());
  if (isOther || !HasRoom(formation)) return;
  if (Role().GetSwitchBattleHeros(formation, false).empty()) return GlobalTip("no_herotoBattle");
  if (!HeroPicker::IsBarred()) HeroPicker::OpenForBattle(formation, battleHero);
}

void UIFormationScrollCell::ClickAssistSlot(std::shared_ptr<FormationData> formation) {
  // The states without access are settled first; only a free or filled slot gets further.
  if (state == State::Unusable) return GlobalTip("SubCellNotUse");
  if (state == State::Locked) return (void)Run(HeroPicker::OfferAssistSlots());
  if (IsFilled()) return chosen(subBattleHero, SlotIndex());
  if (isOther || !HasRoom(*formation)) return;
  if (Role().GetSwitchBattleHeros(*formation, false).empty()) return GlobalTip("no_herotoAssist");
  if (!HeroPicker::IsBarred()) HeroPicker::OpenForAssist(std::move(formation), subBattleHero);
}
