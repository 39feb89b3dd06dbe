/*
 * Collects the files that a model or a skill needs, so that they can be loaded ahead as one group.
 * CreateWebModel picks the kind by the argument's flag and by the type of its args. That kind's
 * constructor calls its static GenerateWebNodes first, and the nodes it returns become partGroup.
 * Models take a fixed list of endings after their path, while a skill's list is read from the
 * player's hero and the skill tables.
 */
#include "assets/preload/WebModel.h"

#include "assets/AssetManager.h"
#include "assets/preload/WebItem.h"
#include "data/heroes/HeroData.h"
#include "data/player/Me.h"
#include "data/player/PlayerRoleData.h"
#include "queries/TableParticleBlo.h"
#include "queries/TableSailorBlo.h"

namespace {
// Puts each ending behind the model's path and keeps the given order: "a/b" with "_anim" becomes
// "a/b_anim". SequentialLoading is set on the parts only, not on the model's own flag.
WebNodes InOrder(const WebArgument& model, std::initializer_list<const char*> endings) {
  WebNodes nodes;
  const uint16_t flag = model.flag | WebFlags::SequentialLoading;
  for (const char* ending : endings) nodes.push_back(WebItem::Create({model.path + ending, flag, model.args}));
  return nodes;
}

struct SkillFiles {
  const WebArgument& model;
  WebNodes nodes = {};

  // The folder is a prefix with its own slash, so "Particles/" and "spark" give "Particles/spark".
  // Empty names are dropped here, and callers may pass a table's column unchecked.
  template <class Item = WebItem>
  void Add(std::string_view name, std::string folder = "") {
    if (!name.empty()) nodes.push_back(WebItem::Create<Item>({folder.append(name), model.flag, model.args}));
  }
  void AddParticle(int particleId) {
    if (const auto* particle = TableParticleBlo::GetTableParticle(particleId)) Add(particle->ResourceUrl, "Particles/");
  }

  void AddOf(const TableSailorSkill& skill) {
    for (int id : skill.Effects) AddParticle(id);
    for (int id : skill.WEffects) AddParticle(id);
    Add(skill.SpecialCamUrl);
    // Sounds are parted by "#", and each needs a name and a time: of "hit=0.3#roar" only "hit" is
    // added.
    for (const auto sound : text::Split(skill.Audio, "#")) {
      if (const auto nameAndTime = text::Split(sound, "="); nameAndTime.size() == 2) Add<WebAudioItem>(nameAndTime[0]);
    }
  }
  void AddOf(const TableSailorSkillRelease& release) {
    for (int id : release.HitParticles) AddParticle(id);
    AddParticle(release.ProjParticleId);
    Add(release.ProjFlyTrail, "ProjectileCurve/");
    for (const auto sound : release.HitAudio) Add<WebAudioItem>(sound);
  }
};
}

void WebModel::Kill() {
  WebNode::Kill();
  partGroup.Kill();
}

bool WebModel::isDone() const { return AssetManager::Instance().IsAssetLoaded(path()); }

void WebModel::OnRelease() {
  for (const auto& node : partGroup.nodes) {
    if (auto* item = dynamic_cast<WebItem*>(node.get())) item->Release();
  }
}

WebNodes FightModelWebModel::GenerateWebNodes(const WebArgument& argument) {
  return InOrder(argument, {"_model", "_fight01", "_hit_anim", "_skill_anim", "_skill"});
}

WebNodes TownWebModel::GenerateWebNodes(const WebArgument& argument) { return InOrder(argument, {"_model", "_anim"}); }

WebNodes FightSkillWebModel::GenerateWebNodes(const WebArgument& argument) {
  const auto [heroId, skillId] = argument.args.Get<FightSkillWebModelArgs>();
  const auto hero = Role().GetHeroData(heroId);
  // A hero that is unknown or not owned gives no skill, hence no row and an empty list rather than
  // a failure.
  const auto skill = hero && hero->isHave ? hero->GetSkillById(skillId) : nullptr;
  const auto* row = skill ? TableSailorBlo::GetTableSailorSkill(skill->GetSailorSkillId()) : nullptr;
  if (!row) return {};

  SkillFiles files{argument};
  files.AddOf(*row);
  for (const auto* release : TableSailorBlo::GetTableSailorSkillReleasesBySkillId(row->SkillId)) files.AddOf(*release);
  // Several hit stops may share one curve, and each curve is to be listed once.
  std::set<std::string_view> curves;
  for (const auto* stop : TableSailorBlo::GetTableSailorSkillReleaseHitStopBySkillId(row->SkillId)) {
    if (curves.insert(stop->HitStopCurve).second) files.Add(stop->HitStopCurve, "HitStopCurve/");
  }
  // A member of a local is not moved by a plain return, so the move is spelled out to spare a
  // copy.
  return std::move(files.nodes);
}

std::shared_ptr<WebModel> WebModelFactory::CreateWebModel(const WebArgument& argument) {
  // The flag is compared whole, not bit by bit, so one with a further bit set gets no model.
  if (argument.flag == WebFlags::Model_Town) return std::make_shared<TownWebModel>(argument);
  if (argument.flag != WebFlags::Model_Fight) return nullptr;
  if (argument.args.Is<FightModelWebModelArgs>()) return std::make_shared<FightModelWebModel>(argument);
  if (argument.args.Is<FightSkillWebModelArgs>()) return std::make_shared<FightSkillWebModel>(argument);
  return nullptr;
}
