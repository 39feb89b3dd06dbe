#pragma once
#include <map>

#include "framework/core/Singleton_Plano.h"

class SkillOnData;

// While the player is in the world, keeps loaded what the current formation needs in a battle: its heroes' models, and
// what the skills in their slots show and play. Not on devices that are short of memory.
class FormationPreLoader : public Singleton_Plano<FormationPreLoader> {
 public:
  using Paths = std::vector<std::string>;

  void RegistEvent();  // from now on it follows formations and skill slots
  void UnRegistEvent() { Lasting().End(); }
  void LoadFormationCache();  // once the player's data is there; a second call does nothing
  void UnloadFormationCache();

  void AddFormationHero(int heroId);
  void RemoveFormationHero(int heroId);
  void AddFormationHero0(int heroId, int fashionId);  // without its skills
  void RemoveFormationHero0(int heroId, int /*fashionId*/) { RemoveFormationHero(heroId); }
  void AddFormationHeroSkill(int heroId, int skillId);  // of a hero that is held
  void RemoveFormationHeroSkill(int heroId, int skillId);

  static Paths ParseSingleHeroAssetList(int heroId, int fashionId);
  static Paths ParseHeroSkillAssetList(int heroId, int skillId);
  static std::string GetParticlePath(int particleId);  // "" without a row
  static bool IsLowMemory();

 private:
  // What was added is what is removed, whatever fashion or skills the hero has by then.
  struct Held {
    Paths own;
    std::map<int, Paths> skills{};
  };

  void HandlerFormationChange(int formationId, const std::vector<int>& added, const std::vector<int>& removed);
  void HandlerForamtionSelect(int oldFormationId, int newFormationId);
  void HandlerHeroSkillEquipChange(SkillOnData* skillOn, int oSkillId, int nSkillId);
  void Exchange(const std::vector<int>& added, const std::vector<int>& removed);

  bool isFormationCacheLoaded = false;
  std::map<int, Held> cachedFormationInfo;  // by hero id
};
