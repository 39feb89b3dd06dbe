/*
 * Sets up the skill buttons of one hero and passes the battle's events on to them. SetData comes
 * first: it numbers the buttons, binds them to the hero and lays them out in an arc. Events go to
 * all buttons, and each decides whether it is meant, while changes in action points and anger
 * reach just the kind of button that depends on them. OnFrame moves the panel aside during
 * automatic play and watches the hero's anger.
 */
#include "battle/panels/skill_buttons/SkillRunnerPanel.h"

#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "ui/tweens/TweenerCtrl.h"
#include "ui/tweens/UGUITweens.h"

bool SkillRunnerPanel::IsHiddenByAuto() {
  const BattleViewCtrl* battle = CurrentBattle();
  // The buttons go only once the battle has begun, while it plays itself, and if the limit is
  // above 0.
  return battle && battle->fightBeginTime > 0 && battle->IsAuto() && BattleManager::GetAutoHideUILimit() > 0;
}

std::vector<NormalSkillButton*> SkillRunnerPanel::Buttons() const {
  // Normal buttons first, then the ultimate ones: SetSkillBtnTween gives out the places of the arc
  // in this order.
  std::vector<NormalSkillButton*> all(normalSkillButtons.begin(), normalSkillButtons.end());
  for (UltimateSkillButton* button : ultimateSkillButtons) all.push_back(button);
  return all;
}

void SkillRunnerPanel::SetData(BattleHero& unit) {
  curUnit = unit;
  // The indexes must be set before OnHeroActionReady, which finds the slot by them. Each class
  // counts from 0 on its own.
  for (int index = 0; NormalSkillButton * button : normalSkillButtons) button->skillIndex = index++;
  for (int index = 0; UltimateSkillButton * button : ultimateSkillButtons) button->skillIndex = index++;
  const bool hasRealUltimate = unit.IsOpenRealUltimateSkill();
  // The second ultimate button is there only for a hero whose real ultimate skill is open, and the
  // arc then has five places instead of four.
  ultimateSkillButtons[1].node.SetActive(hasRealUltimate);
  for (NormalSkillButton* button : Buttons()) button->OnHeroActionReady(unit);
  SetSkillBtnTween(!hasRealUltimate);
}

void SkillRunnerPanel::SetSkillBtnTween(bool isFour) {
  static constexpr Vec2 four[] = {{-9.9f, 185.3f}, {-47.7f, 76.8f}, {-49.9f, -40.1f}, {-20.2f, -162.7f}};
  static constexpr Vec2 five[] = {{-8.9f, 219.8f}, {-73, 109}, {-88.5f, -6}, {-71, -126}, {-16, -248}};
  constexpr Vec3 besideTheScreen{160, 0, 0};
  const std::span<const Vec2> arc = isFour ? std::span<const Vec2>(four) : five;
  const auto buttons = Buttons();
  std::vector<Handle<Node>> tweened{node};
  // With four places and five buttons the last one, the hidden second ultimate, gets no new slide.
  for (size_t i = 0; i < std::min(arc.size(), buttons.size()); ++i) {
    auto& slide = buttons[i]->node.GetOrAdd<UGUITweenPosition>();
    slide.from = besideTheScreen;
    slide.to = Vec3{arc[i].x, arc[i].y, 0};
    slide.duration = 0.2f;
    slide.method = EaseMethod::EaseOut;
    tweened.emplace_back(buttons[i]->node);
  }
  if (auto* tweens = tweenerCtrl()) tweens->allTweeners = std::move(tweened);
}

void SkillRunnerPanel::Show() {
  if (!IsShow()) return BattleUIBaseModule::Show();
  // The panel is already open, so the slides jump to their end instead of bringing the buttons in
  // again.
  for (NormalSkillButton* button : Buttons()) {
    if (auto* slide = button->node.Get<UGUITweenPosition>()) slide->SetCurrentValueToEnd();
  }
}

void SkillRunnerPanel::OnHeroActionCast(SkillClassType skillClass, int skillIndex) {
  // Not just the button of that skill is told, since the others answer with their shadow.
  for (NormalSkillButton* button : Buttons()) button->OnHeroActionCast(skillClass, skillIndex);
}

void SkillRunnerPanel::OnHeroActionRealCast(SkillClassType skillClass, int skillIndex) {
  for (NormalSkillButton* button : Buttons()) button->OnHeroActionRealCast(skillClass, skillIndex);
}

void SkillRunnerPanel::OnHeroActionQteTimeout() {
  for (NormalSkillButton* button : Buttons()) button->OnHeroActionQteTimeout();
}

void SkillRunnerPanel::OnHeroSlience(const BattleHero* hero) {
  for (NormalSkillButton* button : Buttons()) button->OnHeroSlienced(hero);
}

void SkillRunnerPanel::SetSlotsSlienced(const BattleHero* hero, std::span<const int> classes,
                                        std::span<const int> indexes, bool isOn) {
  for (NormalSkillButton* button : Buttons()) {
    // The lists are read in pairs, class with index, and a surplus in the longer one is ignored:
    // two classes and one index make one pair.
    for (size_t i = 0; i < std::min(classes.size(), indexes.size()); ++i) {
      const bool isMeant = button->IsCurrentSkill(static_cast<SkillClassType>(classes[i]), indexes[i]);
      if (isMeant && button->IsOf(hero)) button->SetSlienced(isOn);
    }
  }
}

void SkillRunnerPanel::OnHeroCostActionPointChage(const BattleHero* hero) {
  if (hero != curUnit.Get()) return;
  for (NormalSkillButton* button : normalSkillButtons) button->OnHeroCostActionPointChage();
}

void SkillRunnerPanel::OnActionPointChange() {
  // What can be cast may have changed, so the buttons check again on their next frame.
  for (NormalSkillButton* button : normalSkillButtons) button->MarkDirty();
}

void SkillRunnerPanel::OnFrame() {
  // Set in each frame while shown, so switching automatic play on or off moves the panel without
  // an event.
  if (IsShow()) trans->rect->SetAnchored(IsHiddenByAuto() ? *hideAnchorPos : Vec2::zero);
  // The exchange stores the new anger and returns the old. A rise from 50 to 60 marks the buttons
  // once, and the next frame finds 60 on both sides.
  if (!curUnit || std::exchange(currAnger, curUnit->anger) == curUnit->anger) return;
  for (UltimateSkillButton* button : ultimateSkillButtons) button->MarkDirty();
}
