/*
 * Keeps two queues of clips, which PlayRecord fills alike. OnFrame takes a clip out of `playQue`
 * when its turn comes, and Finish takes it out of `playTaskQue` once `isTaskFinish` is set.
 */
#include "features/chat/voice/VoicePlay.h"

#include "framework/audio/AudioTool.h"

void VoicePlay::PlayRecord(const std::string& fileID, VoicePlugin::PlayDelegate playDelegate, int timeNap, Any objData,
                           bool stopCurrent) {
  if (stopCurrent) {
    playQue.clear();
    playTaskQue.clear();
  }
  if (playQue.size() > maxNum) {
    playQue.pop_front();
    playTaskQue.pop_front();
  }
  // A clip that waits or is playing isn't queued twice.
  if (PlayTaskQueueContain(fileID)) return;
  const Clip clip{.fileId = fileID, .timeNap = timeNap, .data = std::move(objData), .playDelegate = playDelegate};
  playQue.push_back(clip);
  playTaskQue.push_back(clip);
}

bool VoicePlay::PlayTaskQueueContain(std::string_view fileId) const {
  return std::ranges::find(playTaskQue, fileId, &Clip::fileId) != playTaskQue.end();
}

// The queues are equally long while nothing plays.
void VoicePlay::OnFrame() {
  // Two clips give sizes 2 and 2, then 1 and 2 while the first plays. Finish makes them 1 and 1,
  // and the next frame begins the second.
  if (!isStop && !playQue.empty() && playQue.size() == playTaskQue.size()) playQue.pop_front();
  if (std::exchange(isTaskFinish, false)) Finish();
}

void VoicePlay::Finish() {
  if (playTaskQue.empty()) return;
  playTaskQue.pop_front();
  // Music stays paused between clips and during a recording.
  if (!playTaskQue.empty() || VoicePlugin::GetInstance().IsRecording()) return;
  AudioTool::Instance().PauseBackgroundMusic(false);
  AudioTool::Instance().PauseEffectMusic(false);
}
