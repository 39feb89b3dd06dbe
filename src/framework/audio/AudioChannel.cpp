/*
 * Plays clips on one player, either looping one at a time or as overlapping single shots up to a
 * limit. The looping path replaces what plays and keeps one end timer that Stop can cancel. The
 * other path books an end time in endLines and starts a timer of its own for each sound that has
 * an onEnd.
 */
#include "framework/audio/AudioChannel.h"

#include "base/Clock.h"
#include "framework/time/TimerManager.h"

void AudioChannel::Initialize(int id, int limit) {
  channelId = id;
  maxPlaying = limit;
  audioPlayer->SetPlayOnCreate(false);
}

void AudioChannel::SetIsOpen(bool value) {
  if (isOpen == value) return;
  isOpen = value;
  if (!isOpen) Stop();
}

void AudioChannel::Play(std::shared_ptr<AudioClip> clip, std::optional<Vec3> position, SoundEnd onEnd) {
  if (!isOpen) return;
  const float length = clip->Length();
  if (audioPlayer->Loop()) {
    CancelPendingEnd();
    audioPlayer->SetClip(std::move(clip));
    audioPlayer->Play();
    pendingEnd = CallAfter(length, std::move(onEnd));
    return;
  }
  if (!CanPlayAudio(length)) return;
  if (position) {
    PlayAt(std::move(clip), *position);
  } else {
    audioPlayer->PlayOnce(std::move(clip));
  }
  // The timer's number is not kept, so Stop leaves this onEnd to come at its time.
  CallAfter(length, std::move(onEnd));
}

bool AudioChannel::CanPlayAudio(float length) {
  const double now = TheClock().unscaledTime;
  if (CurPlayingCount() >= maxPlaying) {
    // Ends up to now make room: at 10 with ends 9, 10 and 12, the first two go. If even the
    // earliest is still ahead, the channel is full.
    const auto playing = std::ranges::upper_bound(endLines, now);
    if (playing == endLines.begin() && !endLines.empty()) return false;
    endLines.erase(endLines.begin(), playing);
  }
  const double end = now + length;
  endLines.insert(std::ranges::upper_bound(endLines, end), end);
  return true;
}

int AudioChannel::CallAfter(float seconds, SoundEnd call) {
  if (!call) return 0;
  return TimerManager::Instance().CreateAndStart(static_cast<int>(seconds * 1000), [call] { call(); },
                                                 {.autoDestruct = true});
}

void AudioChannel::CancelPendingEnd() {
  if (pendingEnd > 0) TimerManager::Instance().Remove(std::exchange(pendingEnd, 0));
}

void AudioChannel::Pause(bool pause) {
  if (pause) {
    audioPlayer->Pause();
  } else {
    audioPlayer->Resume();
  }
}

void AudioChannel::Stop() {
  audioPlayer->SetClip(nullptr);
  audioPlayer->Stop();
  endLines.clear();
  CancelPendingEnd();
}

void AudioChannel::Stop(const AudioClip& clip) {
  if (audioPlayer->Clip().get() != &clip) return;
  audioPlayer->Stop();
  if (audioPlayer->Loop()) CancelPendingEnd();
}
