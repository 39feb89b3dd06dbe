/*
 * Plays a skill's sounds by the clock: the constructor sorts the cues by time, Play rewinds, and
 * each Tick moves on to the next one due.
 */
#include "battle/skills/BattleHeroSkillAudioCtrl.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "framework/audio/AudioTool.h"

BattleHeroSkillAudioCtrl::BattleHeroSkillAudioCtrl(std::string_view script, int sailorSkillId) {
  for (std::string_view cue : text::Split(script, "#", text::Empty::Drop)) {
    const auto parts = text::Split(cue, "=", text::Empty::Drop);
    // A cue without exactly two parts is skipped silently.
    if (parts.size() != 2) continue;
    const auto time = text::Parse<float>(parts[1]);
    // The sound is kept and falls due at 0.
    if (!time) Log::Warning("[Audio Info Error] SkillId:{}", sailorSkillId);
    allTasks.push_back({std::string(parts[0]), time.value_or(0)});
  }
  std::ranges::stable_sort(allTasks, {}, &PlayAudioTask::timePoint);
  // Keeps Tick idle until Play is called.
  Stop();
}

void BattleHeroSkillAudioCtrl::Play() {
  next = 0;
  curTime = 0;
}

void BattleHeroSkillAudioCtrl::Tick() {
  if (next == allTasks.size()) return;
  curTime += TheClock().delta;
  if (allTasks[next].timePoint <= curTime) AudioTool::Instance().PlayAudioEffect(allTasks[next++].audioName);
}
