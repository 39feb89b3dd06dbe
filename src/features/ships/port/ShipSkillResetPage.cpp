/*
 * Sets a ship's current skill beside a newly drawn one and lets the player choose. SetTopIcon
 * fills the current side, remembers the skill tab and clears the choice; SetBottomIcon fills the
 * drawn side and plays it in. Saving with the current skill chosen just closes, while the drawn
 * one goes through the tab as a request, and its reply plays an effect before closing. Close hands
 * control back to the tab.
 */
#include "features/ships/port/ShipSkillResetPage.h"

#include "base/Find.h"
#include "features/ships/port/ShipTabSkill.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"

static Class<ShipSkillResetPage> shipSkillResetPageEntry{"ShipSkillResetPage"};

void ShipSkillResetPage::Show(const Side& side, const ShipSkillAttributes& attributes, int quality) {
  static constexpr std::string_view backgrounds[] = {"matou_icon_di5", "matou_icon_di6", "matou_icon_di3",
                                                     "matou_icon_di4", "matou_icon_di7"};
  // Qualities count from 1: quality 1 takes the first name and 5 the last, while 0 or 6 falls
  // outside the list and takes the fallback.
  const auto* background = At(backgrounds, quality - 1);
  side.background = background ? *background : "";
  side.frame = ShipData::GetSkillQualityFrame(quality);
  ShowShipSkill(attributes, *side.icon, *side.text);
}

void ShipSkillResetPage::SetBottomIcon(const ShipSkillAttributes& attributes, int quality) {
  // SetTopIcon sets IsOpen, so the order of the two calls decides whether the card first plays
  // backwards or starts from its beginning.
  const bool wasOpen = IsOpen;
  node.SetActive(true);
  // Ends an earlier entrance that is still playing, so two routines don't drive the same tween.
  StopAll();
  Run(DelayShowEffect(wasOpen));
  Show({bottomIcon, bottomFrame, bottomBk, bottomDesc}, attributes, quality);
}

void ShipSkillResetPage::SetTopIcon(const ShipData& ship, int skillIndex, const Node& slot, ShipTabSkill& skills) {
  IsOpen = true;
  shipTabSkill = &skills;
  // Keeps its own x and takes the height and depth of the slot, so the arrow lines up with the
  // skill that was clicked.
  arrowRight->SetPosition({arrowRight->Position().x, slot.Position().y, slot.Position().z});
  // A choice made for an earlier skill must not carry over to this one.
  OnClickItem(None);
  const auto skill = Find(ship.skillList, &msg::ShipSkillInfo::index, skillIndex);
  if (skill) Show({topIcon, topFrame, topBk, topDesc}, skill->attributes, skill->quality);
}

Routine ShipSkillResetPage::DelayShowEffect(bool wasOpen) {
  if (wasOpen) {
    tween->PlayReverse();
    // Waits out the way back, so the card has left before it comes in again.
    co_await Seconds(tween->duration);
  } else {
    tween->ResetToBeginning();
  }
  tween->PlayForward();
  co_await Seconds(0.4f);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Ship_Skill_Reset2, &bottomIcon->node);
  if (shipTabSkill) shipTabSkill->SetButtonClickState(true);
}

void ShipSkillResetPage::OnClickItem(Choice choice) {
  selectSkill = choice;
  // Each arrow goes when the other side is chosen. With None both arrows show and neither side is
  // marked.
  arrowTop.SetActive(choice != Candidate);
  arrowBottom.SetActive(choice != Current);
  select_top.SetActive(choice == Current);
  select_bottom.SetActive(choice == Candidate);
}

void ShipSkillResetPage::OnClickSave() {
  if (selectSkill == None) return Tip(T("pleaseSelectSkill"));
  if (selectSkill == Current) {
    Close();
  } else {
    shipTabSkill->RequestSave();
  }
}

void ShipSkillResetPage::SCReplaceShipSkill() {
  // A reply that comes after the page has closed plays nothing.
  if (IsOpen) Run(PlaySaved());
}

Routine ShipSkillResetPage::PlaySaved() {
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Ship_Circle_Right, &bottomIcon->node);
  co_await Seconds(0.8f);
  // The tab is told after 0.8 seconds, and the page closes 0.7 later, 1.5 after the effect began.
  shipTabSkill->OnEffectMoveEnd();
  co_await Seconds(0.7f);
  Close();
}

void ShipSkillResetPage::Close() {
  StopAll();
  IsOpen = false;
  node.SetActive(false);
  if (!shipTabSkill) return;
  // StopAll may have cut off the entrance before it turned the buttons back on, so that is done
  // here too.
  shipTabSkill->SetButtonClickState(true);
  shipTabSkill->OnChosen();
}

template ClassInfo& ClassInfo::Of<ShipSkillResetPage>();
