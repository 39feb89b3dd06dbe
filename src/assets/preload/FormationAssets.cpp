/*
 * Turns table rows into lists of asset paths, one list for a hero's model and one for a skill with
 * its releases, hit stops and buffs. Nothing is loaded here: FormationPreLoader passes the lists
 * to FormationCache and keeps them for the release. A path may occur twice in a list, which does
 * no harm, since the cache counts each mention and the same list is given back later.
 */
#include "assets/preload/FormationPreLoader.h"
#include "base/Text.h"
#include "data/player/PlayerRoleData.h"
#include "queries/TableBuffBlo.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableParticleBlo.h"
#include "queries/TableSailorBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableSkill.h"

namespace {
// Collects paths; a cell that names nothing adds none.
struct AssetList {
  FormationPreLoader::Paths paths;

  void Add(std::string_view folder, std::string_view name) {
    if (!name.empty()) paths.push_back(fmt::format("{}{}", folder, name));
  }
  void Add(std::string_view folder, std::span<const std::string_view> names) {
    for (const auto name : names) Add(folder, name);
  }
  // The folder is part of the particle path already, and an id without a row gives an empty path,
  // which Add drops.
  void AddParticle(int id) { Add("", FormationPreLoader::GetParticlePath(id)); }
  void AddParticles(std::span<const int> ids) {
    for (const int id : ids) AddParticle(id);
  }

  void AddSkill(const TableSailorSkill& skill) {
    AddParticles(skill.Effects);
    AddParticles(skill.WEffects);
    Add("", skill.SpecialCamUrl);
    // The cell holds pairs split by "#": "a=0.5#b=1" adds audio/a and audio/b, while a piece such
    // as "c", without its "=", is skipped.
    for (const auto sound : text::Split(skill.Audio, "#", text::Empty::Drop)) {
      if (const auto nameAndTime = text::Split(sound, "="); nameAndTime.size() == 2) Add("audio/", nameAndTime[0]);
    }
  }

  void AddRelease(const TableSailorSkillRelease& release) {
    AddParticles(release.HitParticles);
    AddParticle(release.ProjParticleId);
    Add("ProjectileCurve/", release.ProjFlyTrail);
    Add("audio/", release.HitAudio);
  }

  void AddHitStops(int sailorSkillId) {
    // Several hit stops of a skill may share a curve, which is listed once.
    std::set<std::string_view> seen;
    for (const auto* stop : TableSailorBlo::GetTableSailorSkillReleaseHitStopBySkillId(sailorSkillId)) {
      if (seen.insert(stop->HitStopCurve).second) Add("HitStopCurve/", stop->HitStopCurve);
    }
  }

  void AddBuff(const TableBuffView& buff) {
    AddParticles(buff.BuffParticle);
    AddParticles(buff.GroupBuffParticleId);
    Add("MaterialTrans/", buff.MaterialTransInfo);
    if (buff.ChangeHitParticleId > 0) AddParticle(buff.ChangeHitParticleId);
    if (buff.DiceNumBuffParticle > 0) AddParticle(buff.DiceNumBuffParticle);
  }
};
}

std::string FormationPreLoader::GetParticlePath(int particleId) {
  const auto* row = TableParticleBlo::GetTableParticle(particleId);
  return row ? fmt::format("Particles/{}", row->ResourceUrl) : "";
}

FormationPreLoader::Paths FormationPreLoader::ParseSingleHeroAssetList(int heroId, int fashionId) {
  // The row itself is not used; a hero that the table does not know simply has no assets.
  if (!TableHeroBlo::GetTableHero(heroId)) return {};
  const auto* model = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, fashionId);
  if (!model) return {};
  AssetList list;
  if (!model->ModelRes.empty()) {
    // A ModelRes of "abc" gives the stem Models/abc/abc, and the first path is
    // Models/abc/abc_model.
    const std::string stem = fmt::format("Models/{0}/{0}", model->ModelRes);
    for (const char* suffix : {"_model", "_fight01", "_hit_anim", "_skill_anim", "_skill", "_c"})
      list.Add(stem, suffix);
  }
  // Animations are found by ModelId, so they are listed even if ModelRes is empty.
  for (const auto* animation : TableSailorModelBlo::GetTableSailorModelAnimationByModelId(model->ModelId)) {
    list.Add("MaterialTrans/", animation->MaterialTransInfo);
  }
  return list.paths;
}

FormationPreLoader::Paths FormationPreLoader::ParseHeroSkillAssetList(int heroId, int skillId) {
  // Reads the player's own hero, so a hero or skill that the player lacks gives an empty list.
  const auto hero = Role().GetHeroData(heroId);
  const auto skill = hero ? hero->GetSkillById(skillId) : nullptr;
  if (!skill || !skill->dictData) return {};
  // Skill, release and hit stop rows go by this id and not by skillId; the buffs come from
  // dictData.
  const int inBattle = skill->GetSailorSkillId();
  AssetList list;
  if (const auto* row = TableSailorBlo::GetTableSailorSkill(inBattle)) list.AddSkill(*row);
  for (const auto* release : TableSailorBlo::GetTableSailorSkillReleasesBySkillId(inBattle)) list.AddRelease(*release);
  list.AddHitStops(inBattle);
  for (const int buffId : skill->dictData->buffList) {
    if (const auto* buff = TableBuffBlo::GetTableBuffViewByBuffId(buffId)) list.AddBuff(*buff);
  }
  return list.paths;
}
