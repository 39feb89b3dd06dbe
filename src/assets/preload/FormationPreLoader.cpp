/*
 * Keeps a record for each held hero of the paths that were added to FormationCache for its model
 * and its skills. LoadFormationCache fills the record from the player's formation, and the event
 * handlers then change it as heroes or skills are exchanged. Removal gives back the recorded lists
 * instead of working them out again, so the cache's counts come out even. A hero must be held
 * before its skills can be.
 */
#include "assets/preload/FormationPreLoader.h"

#include "assets/preload/FormationCache.h"
#include "common/Formations.h"
#include "data/common/DeviceMemory.h"
#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"

namespace {
// Returns the list so that the caller can store just what was added and hand it to Release later.
FormationPreLoader::Paths Hold(FormationPreLoader::Paths paths) {
  for (const auto& path : paths) FormationCache::Instance().AddAsset(path);
  return paths;
}

void Release(const FormationPreLoader::Paths& paths) {
  for (const auto& path : paths) FormationCache::Instance().RemoveAsset(path);
}

// An id may come up twice, as default skill and in a slot; AddFormationHeroSkill ignores the
// second.
std::vector<int> SkillsInUse(const HeroData& hero) {
  std::vector<int> ids;
  if (const auto skill = hero.GetDefaultSkillData()) ids.push_back(skill->skillId);
  for (const SkillOnData& slot : hero.onSkills) {
    if (!slot.IsEmpty()) ids.push_back(slot.SkillId());
  }
  return ids;
}

// An unknown formation counts as one without heroes, so the comparison of two formations still
// works.
Heroes HeroesOf(int formationId) {
  const auto formation = Role().GetFormationDataById(formationId);
  return formation ? formation->GetAllBattleHeros() : Heroes();
}
}

bool FormationPreLoader::IsLowMemory() { return CommonMethod::IsLowMemoryDevice(); }

void FormationPreLoader::RegistEvent() {
  // Ends earlier subscriptions first, so that a second call does not have each event handled
  // twice.
  UnRegistEvent();
  if (IsLowMemory()) return;
  On(CommonEvent::On_FormationReplaceHero, &FormationPreLoader::HandlerFormationChange);
  On(CommonEvent::ON_SKILL_EQUIP_CHANGE, &FormationPreLoader::HandlerHeroSkillEquipChange);
  On(CommonEvent::On_FormationSelect, &FormationPreLoader::HandlerForamtionSelect);
}

void FormationPreLoader::LoadFormationCache() {
  if (isFormationCacheLoaded || IsLowMemory()) return;
  for (const auto& hero : Role().GetFormationHeros()) AddFormationHero(hero->heroId);
  isFormationCacheLoaded = true;
}

// Formations are followed before the first preload too, so there may be something to let go without one.
void FormationPreLoader::UnloadFormationCache() {
  // Clear drops the whole cache at once, so the records must go with it: releasing their paths
  // afterwards would log errors.
  if (!cachedFormationInfo.empty()) FormationCache::Instance().Clear();
  cachedFormationInfo.clear();
  isFormationCacheLoaded = false;
}

void FormationPreLoader::AddFormationHero(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  if (!hero) return;
  // Comes before the skills, which are refused for a hero that is not held. For a hero that is
  // held already, only missing skills are added.
  AddFormationHero0(heroId, hero->GetFashionId());
  for (const int skillId : SkillsInUse(*hero)) AddFormationHeroSkill(heroId, skillId);
}

void FormationPreLoader::AddFormationHero0(int heroId, int fashionId) {
  if (cachedFormationInfo.contains(heroId)) return;
  // An empty list is recorded as well, and the hero then counts as held.
  cachedFormationInfo[heroId] = {Hold(ParseSingleHeroAssetList(heroId, fashionId))};
}

void FormationPreLoader::RemoveFormationHero(int heroId) {
  // Takes the record out of the map but keeps its lists alive until they are released.
  const auto held = cachedFormationInfo.extract(heroId);
  if (!held) return;
  for (const auto& [skillId, paths] : held.mapped().skills) Release(paths);
  Release(held.mapped().own);
}

void FormationPreLoader::AddFormationHeroSkill(int heroId, int skillId) {
  const auto held = cachedFormationInfo.find(heroId);
  if (held == cachedFormationInfo.end() || held->second.skills.contains(skillId)) return;
  held->second.skills[skillId] = Hold(ParseHeroSkillAssetList(heroId, skillId));
}

void FormationPreLoader::RemoveFormationHeroSkill(int heroId, int skillId) {
  const auto held = cachedFormationInfo.find(heroId);
  if (held == cachedFormationInfo.end()) return;
  if (const auto skill = held->second.skills.extract(skillId)) Release(skill.mapped());
}

void FormationPreLoader::HandlerFormationChange(int formationId, const std::vector<int>& added,
                                                const std::vector<int>& removed) {
  const auto current = Role().GetCurFormationData();
  // Changes to a formation that is not the current one do not matter here.
  if (current && current->formationId == formationId) Exchange(added, removed);
}

void FormationPreLoader::HandlerForamtionSelect(int oldFormationId, int newFormationId) {
  const auto [added, removed] =
      CommonMethod::CheckHeroChangeDetails(HeroesOf(oldFormationId), HeroesOf(newFormationId));
  Exchange(added, removed);
}

// Adding comes first, so that what both need stays loaded.
void FormationPreLoader::Exchange(const std::vector<int>& added, const std::vector<int>& removed) {
  // A path that a coming and a leaving hero share goes from 1 reference to 2 and back to 1; the
  // other way round it would reach 0 and be unloaded.
  for (const int heroId : added) AddFormationHero(heroId);
  for (const int heroId : removed) RemoveFormationHero(heroId);
}

// Slots also speak when a skill has only moved or was read anew, and so do those of other players' heroes.
void FormationPreLoader::HandlerHeroSkillEquipChange(SkillOnData* skillOn, int oSkillId, int nSkillId) {
  const HeroData* hero = skillOn->GetOwnHero();
  // Compares the objects and not the ids, since another player's hero can have the same heroId.
  if (!isFormationCacheLoaded || !hero || hero != Role().GetHeroData(hero->heroId).get()) return;
  if (nSkillId > 0) AddFormationHeroSkill(hero->heroId, nSkillId);
  // The old skill may still be the default one or sit in another slot, and its files are then
  // kept.
  if (!std::ranges::count(SkillsInUse(*hero), oSkillId)) RemoveFormationHeroSkill(hero->heroId, oSkillId);
}
