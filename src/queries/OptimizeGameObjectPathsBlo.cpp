/*
 * Gathers the names of model parts from the skill, model, buff and particle tables. The AddOf
 * functions feed one shared Names, which drops repeats and keeps the order of first appearance.
 * The particle names are gathered apart from these, so a name found in both lists stands twice in
 * GetAllPath.
 */
#include "queries/OptimizeGameObjectPathsBlo.h"

#include "base/Text.h"
#include "tables/TableBuffView.h"
#include "tables/TableParticalExtraExposed.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSailorModelAnimation.h"
#include "tables/TableSailorSkill.h"
#include "tables/TableSailorSkillExt.h"
#include "tables/TableSailorSkillRelease.h"

namespace {
struct Names {
  std::vector<std::string> list;
  // Holds views of the strings handed in, so those must outlive this object; list holds copies,
  // which can be moved out.
  std::set<std::string_view> known;

  // Lets an empty name through, once; callers that may not add one use AddIfAny.
  void Add(std::string_view name) {
    if (known.insert(name).second) list.emplace_back(name);
  }
  void AddIfAny(std::string_view name) {
    if (!name.empty()) Add(name);
  }
  void AddAll(const auto& names) {
    for (std::string_view name : names) Add(name);
  }
  void AddFirstOfPairs(const auto& arguments) {
    for (std::string_view argument : arguments) {
      // Only arguments of exactly two parts count: "hand#1" gives "hand", while "hand#1#2" is
      // passed over.
      if (const auto parts = text::Split(argument, "#"); parts.size() == 2) AddIfAny(parts[0]);
    }
  }
};

// Without a '#', find gives npos and substr keeps the whole text: "hand#1" and "hand" both give
// "hand".
std::string_view FirstPart(std::string_view argument) { return argument.substr(0, argument.find('#')); }

void AddOfSkills(Names& names) {
  for (const auto* skill : tableSailorSkillDao) {
    names.AddAll(skill->EffBones);
    names.AddAll(skill->WEffBones);
    // The bone name counts only for grabbing skills whose source type is 0.
    if (skill->IsGrabbingSkill > 0 && skill->GrabBoneSourceType == 0) names.AddIfAny(skill->GrabBoneName);
  }
  for (const auto* release : tableSailorSkillReleaseDao) {
    names.AddIfAny(release->HitParticleBone);
    // True for types 0, 2, 3 and 4, but not for 1 or for 5 and above.
    const bool aimsAtPart = release->ProjType == 0 || (release->ProjType >= 2 && release->ProjType <= 4);
    if (release->ProjParticleId >= 1 && !release->ProjTargetInfo.empty() && aimsAtPart) {
      names.Add(FirstPart(release->ProjTargetInfo));
    }
  }
  for (const auto* ext : tableSailorSkillExtDao) {
    names.AddAll(ext->EffBones);
    names.AddAll(ext->WEffBones);
  }
}

void AddOfModels(Names& names) {
  for (const auto* model : tableSailorModelDao) {
    names.AddIfAny(model->DefaultFoundBone);
    names.AddFirstOfPairs(model->ParticleArgs);
    names.AddFirstOfPairs(model->BeConvoyParticleArgs);
  }
  for (const auto* animation : tableSailorModelAnimationDao) {
    // Unlike the arguments of the models above, one without a '#' is taken whole here.
    for (std::string_view argument : animation->ParticleArgs) names.Add(FirstPart(argument));
  }
}

void AddOfBuffs(Names& names) {
  for (const auto* buff : tableBuffViewDao) {
    names.AddAll(buff->BuffParticleBoneName);
    names.AddIfAny(buff->GroupBuffParticleBoneName);
    names.AddIfAny(buff->ChangeHitParticleBone);
    names.AddIfAny(buff->DiceNumBuffParticleBoneName);
    names.AddAll(buff->TransferParticleBone);
  }
}
}

std::vector<std::string> OptimizeGameObjectPathsBlo::GetGlobalExtraExposedTransformPaths() {
  Names names;
  AddOfSkills(names);
  AddOfModels(names);
  AddOfBuffs(names);
  // A member is not moved on return by itself, so the explicit move spares a copy of the list.
  return std::move(names.list);
}

std::vector<std::string> OptimizeGameObjectPathsBlo::GetParticlePath() {
  Names names;
  for (const auto* row : tableParticalExtraExposedDao) names.Add(row->transformIds);
  return std::move(names.list);
}

std::vector<std::string> OptimizeGameObjectPathsBlo::GetAllPath() {
  auto all = GetGlobalExtraExposedTransformPaths();
  std::ranges::move(GetParticlePath(), std::back_inserter(all));
  return all;
}
