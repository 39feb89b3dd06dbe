#pragma once
#include "base/Callback.h"
#include "base/maths/Vectors.h"

enum class CommonAudioPlayState { NotLoaded, Loading, Loaded, Playing, PlayOver, Unloaded };

// One sound on its way: loaded, begun after a delay, ended, let go. Whoever asked for it may stop it.
class CommonAudioPlayOperation {
 public:
  using Notice = Callback<void(CommonAudioPlayOperation&)>;

  CommonAudioPlayState State() const { return state; }
  bool IsDone() const { return state == CommonAudioPlayState::Unloaded; }
  bool IsStopped() const { return isStopped; }
  float FinalDuration() const { return finalDuration; }
  void Stop();

  const std::string assetPath;
  const int channel;
  const float startDelay;
  const float duration;  // 0 or less: as long as the sound is
  const std::optional<Vec3> position;

 private:
  friend class CommonAudioManager;
  CommonAudioPlayOperation(std::string assetPath, int channel, float startDelay, float duration,
                           std::optional<Vec3> position, Notice onStart, Notice onEnd)
      : assetPath(std::move(assetPath)),
        channel(channel),
        startDelay(startDelay),
        duration(duration),
        position(position),
        onStart(std::move(onStart)),
        onEnd(std::move(onEnd)) {}

  CommonAudioPlayState state = CommonAudioPlayState::NotLoaded;
  bool isStopped = false;
  bool endsChannel = false;  // it is cut off before its own end
  bool holdsAsset = false;
  double loadStart = 0, playStart = 0, playOver = 0;
  float finalDuration = 0;
  Notice onStart, onEnd;  // each once
};
