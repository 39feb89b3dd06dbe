/*
 * Passes a battle's outcome to the waiting action and brings the background music back to full
 * volume.
 */
#include "battle/results/BattleResultBase.h"

#include "battle/BattleManager.h"
#include "framework/audio/AudioTool.h"

void BattleResultBase::HandBack(NextAction& action, bool isWin, const Any& param) {
  // The action is emptied before it runs, so a second click, or a call from inside the action,
  // finds nothing to repeat.
  const NextAction taken = std::exchange(action, {});
  if (!taken) return;
  taken(isWin, param);
  SetMusicVolume(1);
}

void BattleResultBase::SetMusicVolume(float volume) {
  AudioTool::Instance().SetAudioValue(CHANNEL_TYPE_BACKGROUND, volume);
}

IBattleTypeResolve* BattleResultBase::Resolve() { return BattleManager::Instance().GetCurResolve(); }
