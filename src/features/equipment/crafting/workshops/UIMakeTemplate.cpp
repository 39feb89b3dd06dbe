/*
 * Holds what the workshops have in common: asking the server for recipes, showing skill and
 * energy, and looking after the craftsman with his effects. DoOpen subscribes to the replies and
 * events, then loads the model and sends the request; the reply fills itemList and calls the
 * derived page's UpdateList. Events about made or dismantled items go to OnStartMakeItem, from
 * where a derived page can call ShowResult to open the result page after a delay. Effects are kept
 * in spawnDict by their path until they are removed or the page closes.
 */
#include "features/equipment/crafting/workshops/UIMakeTemplate.h"

#include "common/Nodes.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/equipment/crafting/workshops/UIMakeLevelUpPage.h"
#include "features/equipment/Events.h"
#include "queries/TableLifeSystemMakerBlo.h"
#include "render/models/ModelRenderKit.h"
#include "tables/TableConfig.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/widgets/CopyCreated.h"

void UIMakeTemplate::DoOpen() {
  // The handlers are registered before the request goes out, so that its reply finds them.
  On(&UIMakeTemplate::SCGetComposeList);
  On(CommonEvent::ON_LIFESKILL_LEVELUP, &UIMakeTemplate::OnLifeSkillLevelUp);
  On(CommonEvent::On_LifeSkill_MakeItem, [this](const msg::SCComposeItem& made) { OnStartMakeItem(MakeResult(made)); });
  On(CommonEvent::On_LifeSkill_DecomposeItem,
     [this](const msg::SCDecomposeItem& reply) { OnStartMakeItem(MakeResult(reply)); });
  LoadModel();
  Ask(msg::CSGetComposeList{.skillType = skillType});
  SetEnergy();
  // Both start hidden: the effect waits for a level-up event, and the button for SetLevelInfo to
  // find enough experience.
  levelUpEffect.SetActive(false);
  btnLevelUp.SetActive(false);
}

void UIMakeTemplate::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // Routines stop first, so none can spawn an effect or open a result page during the cleanup. The
  // effects hang on the model and therefore go before it.
  StopAll();
  for (const auto& [path, effect] : spawnDict) Destroy(effect.Get());
  spawnDict.clear();
  uiModelKit->ClearModel();
}

// The page that lay on top may have spent energy or items, so both displays are brought up to
// date.
void UIMakeTemplate::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  SetEnergy();
  RefreshList();
}

void UIMakeTemplate::SetEnergy() {
  energyHave = Coins().GetCoinValue(msg::ItemBaseType::ENERGY);
  energyMax = fmt::format("/ {}", TableConfig::maxEnergy);
}

void UIMakeTemplate::SCGetComposeList(const msg::SCGetComposeList& reply) {
  if (reply.lifeSkill && reply.lifeSkill->skillType != skillType) return;  // another workshop has asked
  itemList = reply.itemList;
  // Recipes lacking a product or an energy cost are dropped here, so the derived pages only get
  // complete ones.
  std::erase_if(itemList, [](const auto& recipe) { return !recipe->receivedItem || !recipe->energyCost; });
  UpdateList();
  SetLevelInfo(reply.lifeSkill);
}

// A skill that the player doesn't have counts as level 0.
int UIMakeTemplate::HeldLevel() const {
  const auto skill = Me().GetLifeSkillByType(skillType);
  return skill ? skill->level : 0;
}

// Stores the skill with the player and shows it. It also serves as the callback of the level-up
// page; a null skill changes nothing.
void UIMakeTemplate::SetLevelInfo(const msg::Ref<msg::LifeSkill>& lifeSkill) {
  if (!lifeSkill) return;
  const msg::LifeSkill& skill = *lifeSkill;
  Me().lifeSkillData.SetLifeSkill(lifeSkill);
  constexpr int levelsOfGrade = 3;
  // Rounds up to groups of three levels: 1 to 3 give 1, and 4 gives (4 + 2) / 3 = 2.
  makelevel = T(fmt::format("lifeSkillLv_{}", (skill.level + levelsOfGrade - 1) / levelsOfGrade));
  const auto expOf = [&](int level) {
    const auto* row = First(tableLifeSkillLevelDao.GetByTwoIndex(skill.skillType, level));
    return row ? std::optional(row->exp) : std::nullopt;
  };
  const auto need = expOf(skill.level);
  // Without a row for this level the bar and the button stay as they were, though the skill is
  // already stored.
  if (!need) return Log::Error("No Dict Data");
  const bool isHighest = skill.level >= TableLifeSystemMakerBlo::GetMaxLevel(skill.skillType);
  // At the highest level the text shows the previous level's requirement on both sides, such as
  // 500/500. A missing row for that level counts as 0.
  const int last = expOf(skill.level - 1).value_or(0);
  experience = isHighest ? fmt::format("{}/{}", last, last) : fmt::format("{}/{}", skill.exp, *need);
  // A requirement of 0 fills the bar and avoids a division by zero. Otherwise 30 of 120 gives
  // 0.25, and surplus experience is cut off at 1.
  slider = *need > 0 ? Clamp01(static_cast<float>(skill.exp) / static_cast<float>(*need)) : 1;
  btnLevelUp.SetActive(!skill.items.empty() && skill.exp >= *need);
}

void UIMakeTemplate::OpenLevelUpPage(const std::string& pageName) {
  // SetLevelInfo is virtual, so the pointer to it reaches a derived page's override too.
  OpenPageFor(*this, pageName, UIMakeLevelUpParam{skillType, {this, &UIMakeTemplate::SetLevelInfo}});
}

void UIMakeTemplate::OnLifeSkillLevelUp(int type) {
  // The event is raised for other skills as well; only the one of this workshop counts.
  if (type == skillType) levelUpEffect.SetActive(true);
}

void UIMakeTemplate::ShowResult(MakeResult result, float delayTime) {
  // The list is refreshed at once, while the result itself waits for delayTime.
  RefreshList();
  if (cdMask) cdMask->StartCD();
  Run(ShowWhenDone(std::move(result), delayTime));
}

// Takes the result by value, since the caller's object may be gone when the routine resumes. If
// the page closes during the wait, StopAll ends the routine and no result page opens.
Routine UIMakeTemplate::ShowWhenDone(MakeResult result, float delayTime) {
  co_await Seconds(delayTime);
  result.func = {this, &UIMakeTemplate::OnMakeEndAction};
  OpenPage("UIMakeGetPage", result);
  SetLevelInfo(result.skill);  // only now, so that the page could tell whether a level was gained
}

Routine UIMakeTemplate::Stand(std::string model, std::string animationSet) {
  uiModelKit->SetModel(model, animationSet, "UI");
  // A failed load ends the wait too, so callers can't take it as proof that there is a model.
  co_await Until([this] { return uiModelKit->LoadComplete() || uiModelKit->LoadErrored(); });
}

void UIMakeTemplate::SpawnEffect(const std::string& resPath, std::string_view bone, float seconds) {
  Node* model = uiModelKit->GetModel();
  const auto source = model ? GetAssetBundleImmediately("Particles/" + resPath) : nullptr;
  if (!source) return;
  // An effect still running under this path is removed first; otherwise its entry would be
  // overwritten and nothing could take it away.
  UnSpawnOne(resPath);
  auto* kit = bone.empty() ? nullptr : model->Get<ModelRenderKit>();
  // Without a bone, or if the model has no ModelRenderKit, the effect is attached to the model
  // itself.
  Node& effect = CopyCreated(*source, kit ? kit->GetBoneByName(bone) : model);
  effect.SetLocalPosition({});
  effect.SetLocalScale(Vec3::one);
  CommonMethod::ChangeLayer(effect, "UI");
  spawnDict[resPath] = effect;
  if (seconds > 0) DestroyAfter(&effect, seconds);
}

// An unknown path is ignored, so callers needn't check whether the effect was ever spawned.
void UIMakeTemplate::UnSpawnOne(const std::string& resPath) {
  const auto known = spawnDict.find(resPath);
  if (known == spawnDict.end()) return;
  Destroy(known->second.Get());
  spawnDict.erase(known);
}
