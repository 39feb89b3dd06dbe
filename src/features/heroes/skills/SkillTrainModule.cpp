/*
 * Writes the server's replies about skills into the heroes' data. Each handler finds the hero by
 * its guid, updates the skills and, where the reply carries them, the points. After that come the
 * red points and the events, as far as the handler has any, so that both work from the new state.
 */
#include "data/heroes/HeroData.h"
#include "data/LoginData.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/Events.h"
#include "features/heroes/skills/SaveSimulateSkillTree.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "ui/red_points/RedPointCheckMethod.h"

namespace {
// Keeps the heroes' skills as the server's replies say. It hears them before any page does.
class SkillTrainModule : public LoginData {
 public:
  void Listen() override {
    On(&SkillTrainModule::OnSkillEquiped);
    On(&SkillTrainModule::OnSkillLevelUp);
    On(&SkillTrainModule::OnSkillReset);
    On(&SkillTrainModule::OnSkillActived);
    On(&SkillTrainModule::OnSkillSwitchChange);
    On(&SkillTrainModule::OnHeroSkillBatchLevelUp);
  }

 private:
  // An unknown one is logged: the reply then changes nothing.
  static std::shared_ptr<HeroData> HeroOf(int64_t guid) {
    auto hero = Role().GetHeroDataByGuid(guid);
    if (!hero) Log::Warning("a reply about skills names the hero {}, whom nobody owns", guid);
    return hero;
  }
  // Call it after UpdateSkill: listeners are given the hero's own skill, looked up by id, and not
  // the one in the reply.
  static void Tell(const HeroData& hero, const std::vector<msg::Ref<msg::Skill>>& skills) {
    for (const auto& skill : skills)
      EventManager::TriggerEvent(CommonEvent::ON_SKILL_LEVEL_CHANGE, hero.GetSkillById(skill->id));
  }

  void OnSkillEquiped(const msg::SCHeroSkillPutOnOrOff& reply) {
    // The reply's list replaces the hero's, which makes a drop in SkillDragPanel take effect.
    if (const auto hero = HeroOf(reply.heroGuid)) hero->SetSkillEquipInfo(reply.skillStr);
  }

  void OnSkillLevelUp(const msg::SCHeroSkillLevelUp& reply) {
    const auto hero = HeroOf(reply.heroGuid);
    if (!hero) return;
    hero->UpdateSkill(reply.skill);
    // Points are updated before the red points are checked and listeners are told, so neither sees
    // the new level beside the old points.
    hero->UpdateSkillPoint(reply.skillPoint);
    hero->UpdateSkillPointAdd(reply.skillPointAdd);
    RedPointCheckMethod::CheckHeroSkillRedPoint();
    Tell(*hero, reply.skill);
  }

  void OnSkillReset(const msg::SCHeroSkillReset& reply) {
    // A result other than 0 is dropped without a log entry, before any hero is looked for.
    const auto hero = reply.result == 0 ? HeroOf(reply.heroGuid) : nullptr;
    if (!hero) return;
    // The reset has to come first, or it would wipe the levels that the reply brings.
    hero->ResetAllSkills();
    hero->UpdateSkill(reply.skills);
    RedPointCheckMethod::CheckHeroSkillRedPoint();
  }

  void OnSkillActived(const msg::SCActivateSkill& reply) {
    const auto hero = HeroOf(reply.heroGuid);
    if (!hero) return;
    hero->UpdateSkill(reply.skill);
    Tell(*hero, reply.skill);
    RedPointCheckMethod::CheckHeroSkillRedPoint();
  }

  void OnSkillSwitchChange(const msg::SCChangeSkillSwitch& reply) {
    const auto hero = HeroOf(reply.heroGuid);
    // The reply may come without a skill, and then nothing changes. No event is raised here
    // either.
    if (hero && reply.skill) hero->UpdateSkill(*reply.skill);
  }

  void OnHeroSkillBatchLevelUp(const msg::SCHeroSkillBatchLevelUp& reply) {
    const auto hero = HeroOf(reply.heroGuid);
    if (!hero) return;
    // The reply is laid over skills that have been reset, so levels from before the batch do not
    // linger.
    for (const auto& skill : hero->skillInfo) skill->Reset();  // the slots keep theirs
    hero->UpdateSkill(reply.skill);
    hero->UpdateSkillPoint(reply.skillPoint);
    hero->UpdateSkillPointAdd(reply.skillPointAdd);
    RedPointCheckMethod::CheckHeroSkillRedPoint();
    // One event with the hero stands for the whole batch; ON_SKILL_LEVEL_CHANGE is not raised for
    // its skills.
    EventManager::TriggerEvent(CommonEvent::ON_SKILL_BATCH_EVEL_UP, hero);
    // The levels now come from the server, so the locally saved plan for this hero is dropped.
    SaveSimulateSkillTree::ClearLocalData(hero->heroId);
  }
};
const LoginDataEntry<SkillTrainModule> skillTrainModuleEntry;
}
