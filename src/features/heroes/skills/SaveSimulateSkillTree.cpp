/*
 * Keeps a planned skill tree as text in local storage, under a key made from the player and the
 * hero. Saving writes one entry for each skill as id, level and switch; reading splits the text at
 * semicolons and then at commas. GetSimulateData applies the readable entries to a plan, and
 * JudgeSkillDifference compares them with a list of skills.
 */
#include "features/heroes/skills/SaveSimulateSkillTree.h"

#include "base/Parse.h"
#include "data/player/PlayerData.h"
#include "features/heroes/skills/SkillTreeSimulateData.h"
#include "framework/storage/DataSave.h"

namespace {
struct Kept {
  int skillId, level;
  bool isOn;
};

std::string KeyOf(int heroId) { return fmt::format("SkillTreeSimulate{}{}", Me().playerId, heroId); }

std::string KeptOf(int heroId) { return DataSave::Instance().GetValue(KeyOf(heroId), ""); }

// Must hold before Read is called, which takes the parts 0 to 2 without checking.
bool HasThreeParts(std::string_view entry) { return text::Split(entry, ",").size() == 3; }

std::optional<Kept> Read(std::string_view entry) {
  const auto parts = text::Split(entry, ",");
  const auto id = text::Parse<int>(parts[0]), level = text::Parse<int>(parts[1]);
  const auto isOn = text::Parse<bool>(parts[2]);
  // One part that cannot be parsed makes the whole entry unreadable, so no half-read skill gets
  // into a plan.
  return id && level && isOn ? std::optional(Kept{*id, *level, *isOn}) : std::nullopt;
}
}

void SaveSimulateSkillTree::SaveSimulateData(int heroId, const SkillList& skills) {
  std::vector<std::string> entries;
  for (const auto& skill : skills)
    entries.push_back(fmt::format("{},{},{}", skill->skillId, skill->level, skill->isSwitchOn ? "True" : "False"));
  DataSave::Instance().SetValue(KeyOf(heroId), text::Join(entries, ";"));
}

void SaveSimulateSkillTree::ClearLocalData(int heroId) { DataSave::Instance().RemoveKey(KeyOf(heroId)); }

void SaveSimulateSkillTree::GetSimulateData(int heroId, SkillTreeSimulateData& tree) {
  const std::string text = KeptOf(heroId);
  for (const auto entry : text::Split(text, ";")) {
    const auto kept = HasThreeParts(entry) ? Read(entry) : std::nullopt;
    if (kept) tree.SetLocalSkill(kept->skillId, kept->level, kept->isOn);
  }
}

// Compares by position, so `skills` must be in the order in which they were saved. With
// "1001,3,True" kept, a first skill 1001 at level 4 counts as different.
bool SaveSimulateSkillTree::JudgeSkillDifference(int heroId, const SkillList& skills) {
  const std::string text = KeptOf(heroId);
  if (text.empty()) return true;
  const auto entries = text::Split(text, ";");
  for (size_t i = 0; i < entries.size(); ++i) {
    if (!HasThreeParts(entries[i])) continue;
    const auto kept = Read(entries[i]);
    // An entry that cannot be read, or that has no skill at its place, counts as a difference.
    if (!kept || i >= skills.size()) return true;
    const SkillData& skill = *skills[i];
    if (skill.skillId != kept->skillId || skill.level != kept->level || skill.isSwitchOn != kept->isOn) return true;
  }
  return false;
}
