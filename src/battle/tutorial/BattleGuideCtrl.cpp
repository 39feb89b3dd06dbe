/*
 * Walks the player through lessons in two battles, as a state machine driven by battle events and
 * by taps on the guide mask. Init picks the opening step and subscribes; the event handlers wait
 * for a fitting moment and call FreezeAt, which stops the battle and enters OnNextStep. A step
 * with a lesson goes to Teach, whose tap callback moves on to the lesson's next step; a step
 * without one waits for the next battle event. GuideOver ends the listening, restores the speed
 * and clears mask and hand.
 */
#include "battle/tutorial/BattleGuideCtrl.h"

#include "battle/attacks/BattleHeroAttackState.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/panels/BattleUIBaseModule.h"
#include "battle/panels/skill_buttons/NormalSkillButton.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillContainer.h"
#include "battle/skills/BattleHeroSkillRelease.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "data/player/StaticData.h"
#include "engine/templates/Class.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideMaskQx.h"
#include "framework/events/EventManager.h"
#include "protocol/system.h"
#include "ui/pages/PageManager.h"

static Class<BattleGuideCtrl> battleGuideCtrlEntry{"BattleGuideCtrl"};

using enum BattleGuideStep;

static constexpr int taughtHeroId = 112001;  // whose ultimate skill the second battle is about

// Teach's tap callback keeps a reference to its lesson, so lessons must outlive the call; they do,
// as they lie in the static table of LessonOf.
struct BattleGuideCtrl::Lesson {
  BattleGuideStep step, next;
  const char *element, *text;  // a part of the battle panel, and the key of what is said of it
  Vec2 dialogPos;
  bool isPressed = false;    // the player must press the part, and it acts
  const char* instead = "";  // the part for a hero who cannot use that one
};

// Null for a step that has no lesson, such as GUIDE_WAIT; OnNextStep and IsTeaching tell the two
// kinds of step apart by this.
const BattleGuideCtrl::Lesson* BattleGuideCtrl::LessonOf(BattleGuideStep step) {
  constexpr Vec2 beside{-400, 0};
  // The second column sets the order of teaching, not the enum: the soul number comes before the
  // skill cost here, though their enum values run the other way.
  static constexpr Lesson lessons[] = {
      {GUIDE_INTRODUCE_QTE_TIMEOUT, GUIDE_INTRODUCE_SOUL_NUM, "guideQte", "battle_guide_text_1", {0, 100}},
      {GUIDE_INTRODUCE_SOUL_NUM, GUIDE_INTRODUCE_SKILL_COST_SOUL, "guideSoul", "battle_guide_text_2", {0, 100}},
      {GUIDE_INTRODUCE_SKILL_COST_SOUL, GUIDE_INTRODUCE_SKILL_CAST_1, "guideCost", "battle_guide_text_3", beside},
      {GUIDE_INTRODUCE_SKILL_CAST_1, GUIDE_BEFORE_SKILL_CAST_2, "guideSkill1", "battle_guide_text_4", beside, true},
      {GUIDE_INTRODUCE_SKILL_CAST_2, GUIDE_BEFORE_SEQUENTIAL, "guideSkill2", "battle_guide_text_5", beside, true,
       "guideSkill1"},
      {GUIDE_INTRODUCE_SEQUENTIAL, Over, "guideOrder", "battle_guide_text_6", {-100, 150}},
      {GUIDE_INTRODUCE_ANGER, GUIDE_INTRODUCE_ULTIMATE_SKILL_CAST, "guideAnger", "battle_guide_text_7", {0, 230}},
      {GUIDE_INTRODUCE_ULTIMATE_SKILL_CAST, Over, "guideUltimate", "battle_guide_text_8", beside, true}};
  const Lesson* found = std::ranges::find(lessons, step, &Lesson::step);
  return found == std::end(lessons) ? nullptr : found;
}

BattleGuideType BattleGuideCtrl::GetGuideType() const {
  const int enemies = Root().fight.mainRaidEnemyGroupIdCache;
  if (enemies <= 0) return BattleGuideType::None;
  // With the default settings, group 100001 gives FirstBattle, 100002 gives SecondBattle and
  // 100003 gives None.
  return enemies == firstGuideEnemyGroupId    ? BattleGuideType::FirstBattle
         : enemies == secondGuideEnemyGroupId ? BattleGuideType::SecondBattle
                                              : BattleGuideType::None;
}

void BattleGuideCtrl::Init(BattleGuideType guideType) {
  // Ends earlier subscriptions first, so that a second Init does not make the handlers run twice.
  // With None the method stops soon after, which is how OnRoundBegin calls the guide off.
  listening.End();
  curGuideType = guideType;
  curGuideStep = NONE;
  if (guideType == BattleGuideType::None) return;

  if (const auto& shown = BattleViewManager::Instance().battlePanel) panel = shown->node;
  handCtrl = panel ? panel->FindDeep("HandCtrl") : nullptr;
  guideMask = GuideManagerBase::GuideMask();
  On(CommonEvent::ON_ROUND_BEGIN, [this](int round, int, bool) { OnRoundBegin(round); });
  On(CommonEvent::ON_HERO_ACTION_LAST_RELEASE,
     [this](BattleHeroSkillRelease* release) { OnHeroActionLastRelease(*release); });
  On(CommonEvent::ON_HERO_ACTION_BEGIN, [this](BattleHero* hero, BattleHeroSkill* skill, const BattleSequential&) {
    OnHeroSubActionBegin(*hero, *skill);
  });
  // The first battle starts with the player's control blocked, the second one waits with it free.
  OnNextStep(IsFirstBattle() ? GUIDE_START : GUIDE_WAIT);
}

void BattleGuideCtrl::OnNextStep(BattleGuideStep step) {
  curGuideStep = step;
  // Over has the highest value in the enum, so this catches the end of both chains of lessons.
  if (step >= Over) return GuideOver();
  if (const Lesson* lesson = LessonOf(step)) return Teach(*lesson);

  // Releases the player's control first; the steps that need it blocked block it again below.
  HideMaskAndHand();
  if (step == NONE || step == GUIDE_WAIT) return;
  BattleManager::ResetGameSpeed();
  // Before the lesson on the order of actions the player stays free, since that lesson waits for a
  // unit of the right camp to act.
  if (guideMask && step != GUIDE_BEFORE_SEQUENTIAL) guideMask->BlockPlayerControl();
}

static void ClearAwayChats() {
  const Page* page = PageManager::Instance().CurrentPage();
  if (page && page->Name() == "UIChannelPage") ClosePage("UIChannelPage");
  if (const auto& panel = BattleViewManager::Instance().battlePanel) panel->CloseQuickTalk();
}

void BattleGuideCtrl::Teach(const Lesson& lesson) {
  Node* element = PartOf(lesson.step);
  // A lesson that cannot be shown is skipped. Teach and OnNextStep may call each other several
  // times this way, until a lesson can be shown or a step without one, or Over, sets the game
  // speed back.
  if (!guideMask || !element) return OnNextStep(lesson.next);
  if (lesson.step == GUIDE_INTRODUCE_ANGER) ClearAwayChats();

  const auto onTap = [this, &lesson](PointerEvent& tap) {
    // The tap reaches the part before the step changes, because the next step may take the mask
    // away or move it to another part.
    if (lesson.isPressed) guideMask->PassOn(tap);
    OnNextStep(lesson.next);
    // Told when the first skill is really tapped; a skipped lesson sends nothing.
    if (lesson.step == GUIDE_INTRODUCE_SKILL_CAST_1) Tell(msg::CSPointStep{.pointType = "firstSkill"});
  };
  guideMask->ShowGuide({.target = element,
                        .isRaycast = lesson.isPressed,
                        .frameType = GuideMaskQx::FrameType::Center,
                        .dialogType = GuideMaskQx::DialogType::CENTER,
                        .dialogContent = T(lesson.text),
                        .dialogPos = guideMask->MiddleOf(*element) + lesson.dialogPos,
                        .clickCallback = onTap});
  if (!handCtrl) return;
  handCtrl->SetActive(lesson.isPressed);
  handCtrl->SetPosition(element->Position());
}

// The step must have a lesson, as the result of LessonOf is used unchecked. For
// GUIDE_INTRODUCE_SKILL_CAST_2, "guideSkill1" is taken when "guideSkill2" is away or cannot be
// cast.
Node* BattleGuideCtrl::PartOf(BattleGuideStep step) const {
  const Lesson& lesson = *LessonOf(step);
  Node* part = Part(lesson.element);
  return part ? part : Part(lesson.instead);
}

// None while it is away or has no skill to cast. Parts that come and go are still active while they lie beside the
// screen.
Node* BattleGuideCtrl::Part(std::string_view name) const {
  Node* part = panel && !name.empty() ? panel->FindDeep(name) : nullptr;
  if (!part || !part->ActiveInTree()) return nullptr;
  const auto* module = part->GetAbove<BattleUIBaseModule>();
  const auto* button = part->Get<NormalSkillButton>();
  return (module && !module->IsShow()) || (button && !button->MayCast()) ? nullptr : part;
}

void BattleGuideCtrl::FreezeAt(BattleGuideStep step) {
  // The speed goes to 0 before the step changes: if all lessons up to the next pause are skipped,
  // OnNextStep resets the speed, and freezing afterwards would leave the battle standing still.
  BattleManager::SetGameSpeed(0);
  OnNextStep(step);
}

void BattleGuideCtrl::OnRoundBegin(int round) {
  if (IsFirstBattle() && round == 1) return OnNextStep(GUIDE_START);
  if (curGuideStep != GUIDE_WAIT) return;
  const auto taught = CurrentBattle()->GetBattleHeroByCampAndHeroId(taughtHeroId, FightCampEnum::Left);
  // Checked before the round number, so a battle without the taught hero ends the guide in its
  // first round.
  if (taught.empty() || !taught.front()->isAlive) return Init(BattleGuideType::None);  // nobody left to learn from
  if (round < 2) return;
  const auto* ultimate = taught.front()->GetSkillContainer(SkillClassType::UltimateSkill, 0);
  // If the ultimate skill cannot be cast yet, the step stays GUIDE_WAIT and the next round tries
  // again.
  if (ultimate && ultimate->IsSkillCanCast()) OnNextStep(GUIDE_SECOND_START);
}

// Where the player has no skill to cast after a blow, or fights automatically, the lesson waits for another one, and
// does not hold them up.
void BattleGuideCtrl::OnHeroActionLastRelease(const BattleHeroSkillRelease& release) {
  if (CurrentBattle()->IsAuto()) return HideMaskAndHand();
  struct Halt {
    BattleGuideStep during, begin, cast;  // the lessons that follow, and the one in which a skill is cast
  };
  static constexpr Halt halts[] = {
      {GUIDE_START, GUIDE_INTRODUCE_QTE_TIMEOUT, GUIDE_INTRODUCE_SKILL_CAST_1},
      {GUIDE_BEFORE_SKILL_CAST_2, GUIDE_INTRODUCE_SKILL_CAST_2, GUIDE_INTRODUCE_SKILL_CAST_2}};
  if (const Halt* halt = Find(halts, &Halt::during, curGuideStep)) {
    // The castable skill is looked up before freezing, although the first halt begins three
    // lessons earlier. If none is found, the step stays as it is, so the next last release comes
    // here again.
    return PartOf(halt->cast) ? FreezeAt(halt->begin) : HideMaskAndHand();
  }
  const BattleHero& caster = *release.ownSkill->ownHero;
  if (curGuideStep != GUIDE_SECOND_START || caster.heroId != taughtHeroId) return;
  const BattleHero* target = caster.battleHeroCtrl->AttackState().GetCurMainTarget();
  // Without a living main target the step does not change, and a later blow of the same hero gets
  // another chance.
  if (target && target->hp > 0) FreezeAt(GUIDE_INTRODUCE_ANGER);
}

void BattleGuideCtrl::OnHeroSubActionBegin(const BattleHero& hero, const BattleHeroSkill& skill) {
  if (curGuideStep != GUIDE_BEFORE_SEQUENTIAL || hero.camp != FightCampEnum::Right) return;
  const BattleHeroSkillContainer* slot = skill.skillContainer;
  // Stops at the start of a default skill from the right camp; other skills of that camp pass by.
  if (slot && slot->skillClass == SkillClassType::DefaultSkill) FreezeAt(GUIDE_INTRODUCE_SEQUENTIAL);
}

void BattleGuideCtrl::HideMaskAndHand() {
  if (guideMask) guideMask->ReleasePlayerControl();
  if (handCtrl) handCtrl->SetActive(false);
}

void BattleGuideCtrl::GuideOver() {
  listening.End();
  BattleManager::ResetGameSpeed();
  curGuideType = BattleGuideType::None;
  curGuideStep = NONE;
  HideMaskAndHand();
}

void BattleGuideCtrl::BattleEnd() {
  // Comes before the handles are dropped, since GuideOver still needs them to release the control
  // and hide the hand.
  GuideOver();
  guideMask = nullptr;
  panel = handCtrl = nullptr;
}
