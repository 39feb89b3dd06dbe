/*
 * Binds a button to the skill in one slot of a hero and draws its state. OnHeroActionReady looks
 * the skill up; later events mostly set isDirty, and OnFrame answers them with a single
 * RefreshSkillButton. That picks the empty, ready or invalid look, each of which a subclass can
 * replace. A press changes nothing here: it triggers an event, and the button reacts once
 * OnHeroActionCast is called.
 */
#include "battle/panels/skill_buttons/NormalSkillButton.h"

#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/BattleHero.h"
#include "engine/layout/Canvas.h"
#include "engine/looks/Material.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<NormalSkillButton> normalSkillButtonEntry{"NormalSkillButton"};

bool NormalSkillButton::IsOf(const BattleHero* hero) const { return curSkill && curSkill->ownHero == hero; }

void NormalSkillButton::OnButtonClick() {
  EventManager::TriggerEvent(CommonEvent::ON_SKILL_BUTTON_CLICK, SkillClass(), *skillIndex);
}

void NormalSkillButton::OnHeroActionReady(BattleHero& hero) {
  const BattleHeroSkillContainer* slot = hero.GetSkillContainer(SkillClass(), skillIndex);
  curSkill = slot ? slot->currentSkill : nullptr;
  isQteTimeout = false;
  // An empty slot is drawn right below and needs no refresh. With a skill, the ready or invalid
  // look follows on the next OnFrame.
  isDirty = bool(curSkill);
  cdMask->Hide();
  node.GetOrAdd<CanvasGroup>().SetAlpha(curSkill ? 1 : 0.25f);
  if (!curSkill) return ShowEmptySkillButton();
  icon.SetActive(true);
  ShowPicture(*icon, TextureType::SKILL, curSkill->GetSkillIcon());
  if (nameLabel) nameLabel->SetText(curSkill->skillName);
  zhongjieImage.SetActive(curSkill->isFinal);
  costSoul.SetActive(true);
  OnHeroCostActionPointChage();
}

void NormalSkillButton::OnHeroActionCast(SkillClassType skillClass, int index) {
  // A negative class or index names no skill, and the button is left as it is.
  if (std::to_underlying(skillClass) < 0 || index < 0) return;
  // Any cast may change what can still be cast, so buttons of other skills are redrawn too.
  isDirty = true;
  if (IsCurrentSkill(skillClass, index)) {
    if (clickEffect) clickEffect->Fire();
    // Stays on until OnHeroActionRealCast. ShowReadySkillButton would also end it, but
    // ShowInvalidSkillButton leaves it alone, so a skill that can't be cast again keeps it through
    // the refresh.
    SetEffect(queueEffect, true);
    cdMask->Hide();
  } else if (skillClass != SkillClassType::DefaultSkill && curSkill && curSkill->skillContainer &&
             curSkill->skillContainer->IsSkillCanCast()) {
    // The other buttons get the short shadow if their skill could be cast now; a default skill
    // doesn't set it off.
    cdMask->Play();
  }
}

void NormalSkillButton::OnHeroActionRealCast(SkillClassType skillClass, int index) {
  if (IsCurrentSkill(skillClass, index)) SetEffect(queueEffect, false);
}

void NormalSkillButton::OnHeroSlienced(const BattleHero* hero) {
  // IsOf is false without a skill, so curSkill can be used here.
  if (IsOf(hero)) SetSlienced(hero->skillManager->slienceSkillManager.IsSkillSlience(curSkill->skillId));
}

void NormalSkillButton::OnHeroCostActionPointChage() {
  if (costSoul && curSkill) costSoul->SetSoulNum(curSkill->GetActionPointCost());
}

void NormalSkillButton::OnFrame() {
  // The flag is cleared before the refresh, so a mark set during it is kept for the next frame.
  if (std::exchange(isDirty, false)) RefreshSkillButton();
}

void NormalSkillButton::OnDisable() {
  // The slienceEffect isn't among these; ShowEmptySkillButton, which calls this method as well,
  // ends it through SetSlienced.
  for (OneShotObject* effect : {clickEffect.Get(), readyEffect.Get(), queueEffect.Get()}) SetEffect(effect, false);
  if (activeEffect) activeEffect->Clear();
}

bool NormalSkillButton::MayCast() const {
  const BattleHeroSkillContainer* slot = curSkill ? curSkill->skillContainer : nullptr;
  // After a QTE timeout the skill stays barred until OnHeroActionReady clears the flag, even if
  // its slot would allow it.
  return slot && slot->IsSkillCanCast() && !isQteTimeout;
}

void NormalSkillButton::RefreshSkillButton() {
  const BattleHeroSkillContainer* slot = curSkill ? curSkill->skillContainer : nullptr;
  if (!slot) return ShowEmptySkillButton();
  SetSlienced(slot->IsSlienced());
  if (MayCast()) {
    ShowReadySkillButton();
  } else {
    ShowInvalidSkillButton();
  }
}

void NormalSkillButton::ShowEmptySkillButton() {
  icon.SetActive(false);
  if (nameLabel) nameLabel->SetText("");
  zhongjieImage.SetActive(false);
  costSoul.SetActive(false);
  coolDownTip.SetActive(false);
  OnDisable();
  SetSlienced(false);
  SetGrey(true);
}

void NormalSkillButton::ShowReadySkillButton() {
  SetGrey(false);
  SetEffect(readyEffect, true);
  SetEffect(queueEffect, false);
  if (!curSkill->GetButtonEffect().empty()) activeEffect->Fire(curSkill->GetButtonEffect());
  coolDownTip.SetActive(false);
}

void NormalSkillButton::ShowInvalidSkillButton() {
  SetGrey(true);
  SetEffect(readyEffect, false);
  activeEffect->Clear();
  ShowCoolDown(curSkill->skillContainer->curCoolDownNum);
}

// More rounds than the skill has are left only in the round in which it was cast.
bool NormalSkillButton::ShowCoolDown(int roundsLeft) {
  constexpr int mostNumerals = 10;
  const int full = curSkill->GetCoolDownNum();
  // For a skill of 3 rounds, 1 to 3 left are counted, 0 hides the tip, and 4 shows the
  // "SkillButtonCD" text while the battle is in a continued action.
  const bool counts = roundsLeft >= 1 && roundsLeft <= full;
  const bool wasJustCast = full > 0 && roundsLeft > full && CurrentBattle() && CurrentBattle()->IsContinueAction();
  coolDownTip.SetActive(counts || wasJustCast);
  if (wasJustCast) coolDownTip = T("SkillButtonCD");
  if (counts) {
    // Above ten the tip is left blank, yet the method still returns true: so with 11 rounds left
    // of 12.
    coolDownTip = roundsLeft > mostNumerals ? "" : T("roundNumTip", TableTextBlo::GetChineseCharacterNum(roundsLeft));
  }
  return counts || wasJustCast;
}

void NormalSkillButton::SetGrey(bool isGrey) const {
  const auto material = isGrey ? std::make_shared<Material>(Shader::Find("UI/Gray")) : nullptr;
  for (Node* part : {&skillButton->node, &icon->node, zhongjieImage.Get()}) {
    // A null material takes the grey off again. Parts without a Graphic are passed over.
    if (auto* picture = part->Get<Graphic>()) picture->SetMaterial(material);
  }
}

void NormalSkillButton::SetEffect(OneShotObject* effect, bool isOn) {
  if (!effect) return;
  if (!isOn) return effect->Clear();
  // Refreshes come often, and an effect already showing must not start afresh with each of them.
  if (!effect->Shown()) effect->Fire();
}
