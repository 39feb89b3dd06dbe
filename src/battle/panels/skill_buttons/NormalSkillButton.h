/*
 * Keeps the state of one skill button and the hooks by which a subclass changes its class of skill
 * and its looks. The owner sets skillIndex, then calls OnHeroActionReady, and passes on the
 * battle's events after that. Skill class and index together say which slot is meant, both in
 * lookups and in events.
 */
#pragma once
#include "battle/exports/FightExport.h"
#include "battle/panels/skill_buttons/SkillButtonCDMask.h"
#include "battle/panels/skill_buttons/SkillButtonCostSoul.h"
#include "engine/widgets/Button.h"
#include "render/effects/OneShotObject.h"
#include "render/effects/OneShotObjectByPath.h"
#include "ui/pictures/TextureKit.h"

class BattleHero;
class BattleHeroSkill;

// One slot of the acting hero: empty, ready, or not to be cast now. A press only asks; the battle decides.
class NormalSkillButton : public Component {
 public:
  // Used for the slot lookup, for the click event and for matching casts, so one override
  // redirects all three.
  virtual SkillClassType SkillClass() const { return SkillClassType::ActiveSkill; }
  // Both must match, since indexes start at 0 in each class: active skill 0 and ultimate skill 0
  // belong to different buttons.
  bool IsCurrentSkill(SkillClassType skillClass, int index) const {
    return skillClass == SkillClass() && index == skillIndex;
  }
  bool isEmpty() const { return !curSkill; }
  bool MayCast() const;
  bool IsOf(const BattleHero* hero) const;

  virtual void OnHeroActionReady(BattleHero& hero);
  void OnHeroActionCast(SkillClassType skillClass, int index);  // the server has confirmed that one
  void OnHeroActionRealCast(SkillClassType skillClass, int index);
  // Lasts until the next OnHeroActionReady; the redraw follows on the next frame.
  void OnHeroActionQteTimeout() { isQteTimeout = isDirty = true; }
  void OnHeroSlienced(const BattleHero* hero);
  void OnHeroCostActionPointChage();
  void SetSlienced(bool isSlienced) { SetEffect(slienceEffect, isSlienced); }
  void MarkDirty() { isDirty = true; }

  void OnFrame() override;
  void OnDisable() override;

  // SkillRunnerPanel overwrites this with the button's place in its list.
  Setting<int> skillIndex{this, "skillIndex"};
  Ui<Button> skillButton{this, "skillButton", &NormalSkillButton::OnButtonClick};
  Ui<Text> coolDownTip{this, "coolDownTip"};

 protected:
  // RefreshSkillButton calls the ready and invalid looks only with a skill that has its container,
  // so overrides may use both unchecked. The empty look must do without them.
  virtual void ShowEmptySkillButton();
  virtual void ShowReadySkillButton();
  virtual void ShowInvalidSkillButton();
  bool ShowCoolDown(int roundsLeft);  // whether there is one to tell of
  void SetGrey(bool isGrey) const;
  static void SetEffect(OneShotObject* effect, bool isOn);

  // A Maybe part can be absent, so it is tested before use or passed to SetEffect, which accepts
  // null.
  Maybe<OneShotObject> readyEffect{this, "readyEffect"}, queueEffect{this, "queueEffect"};
  Ui<OneShotObjectByPath> activeEffect{this, "activeEffect"};
  // Null means an empty slot. OnHeroActionReady replaces it.
  Handle<BattleHeroSkill> curSkill;

 private:
  void OnButtonClick();
  void RefreshSkillButton();

  Ui<TextureKit> icon{this, "icon"};
  Maybe<Text> nameLabel{this, "nameLabel"};
  Maybe<SkillButtonCostSoul> costSoul{this, "costSoul"};
  Ui<Node> zhongjieImage{this, "zhongjieImage"};  // marks a skill that ends the turn
  Ui<SkillButtonCDMask> cdMask{this, "cdMask"};
  Maybe<OneShotObject> clickEffect{this, "clickEffect"}, slienceEffect{this, "slienceEffect"};
  bool isDirty = false, isQteTimeout = false;
};
