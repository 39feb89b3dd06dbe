/*
 * Holds the state of the battle guide: the kind of battle, the current step and handles to the
 * panel, hand and mask. GetGuideType reads the beginning battle, Init starts the guide with a
 * type, and OnNextStep moves it on. IsTeaching follows from the current step, so no separate flag
 * has to be kept in line with it.
 */
#pragma once
#include "engine/templates/Ui.h"

class BattleHero;
class BattleHeroSkill;
class BattleHeroSkillRelease;
class GuideMaskQx;

enum class BattleGuideType { None, FirstBattle, SecondBattle };
// Over must stay last, because OnNextStep treats values from it upwards as the end. The order of
// the lessons comes from their table.
enum class BattleGuideStep {
  NONE,
  GUIDE_START,
  GUIDE_INTRODUCE_QTE_TIMEOUT,
  GUIDE_INTRODUCE_SKILL_COST_SOUL,
  GUIDE_INTRODUCE_SOUL_NUM,
  GUIDE_INTRODUCE_SKILL_CAST_1,
  GUIDE_BEFORE_SKILL_CAST_2,
  GUIDE_INTRODUCE_SKILL_CAST_2,
  GUIDE_BEFORE_SEQUENTIAL,
  GUIDE_INTRODUCE_SEQUENTIAL,
  GUIDE_WAIT,
  GUIDE_SECOND_START,
  GUIDE_INTRODUCE_ANGER,
  GUIDE_INTRODUCE_ULTIMATE_SKILL_CAST,
  Over
};

// Teaches a new player's first two battles: freezes them at fixed moments and explains one part of the panel.
class BattleGuideCtrl : public Component {
 public:
  Setting<int> firstGuideEnemyGroupId{this, "firstGuideEnemyGroupId", 100001};
  Setting<int> secondGuideEnemyGroupId{this, "secondGuideEnemyGroupId", 100002};
  BattleGuideType GetGuideType() const;  // that the enemies of the beginning battle call for

  void Init(BattleGuideType guideType);  // once the panel is there
  BattleGuideType GetBattleGuideType() const { return curGuideType; }
  bool IsFirstBattle() const { return curGuideType == BattleGuideType::FirstBattle; }
  BattleGuideStep CurrentStep() const { return curGuideStep; }
  bool IsTeaching() const { return LessonOf(curGuideStep); }  // the battle stands still meanwhile
  void OnNextStep(BattleGuideStep step);
  // Can be called at any step; it also brings back the normal game speed.
  void GuideOver();
  void BattleEnd();

  Scope& Lasting() { return listening; }

 private:
  struct Lesson;
  static const Lesson* LessonOf(BattleGuideStep step);
  void Teach(const Lesson& lesson);
  void FreezeAt(BattleGuideStep step);
  Node* PartOf(BattleGuideStep step) const;
  Node* Part(std::string_view name) const;
  void HideMaskAndHand();

  void OnRoundBegin(int round);
  void OnHeroActionLastRelease(const BattleHeroSkillRelease& release);
  void OnHeroSubActionBegin(const BattleHero& hero, const BattleHeroSkill& skill);

  BattleGuideType curGuideType = BattleGuideType::None;
  BattleGuideStep curGuideStep = BattleGuideStep::NONE;
  Handle<GuideMaskQx> guideMask;
  Handle<Node> panel, handCtrl;
  // Holds the event subscriptions; Init and GuideOver end it.
  Scope listening;
};
