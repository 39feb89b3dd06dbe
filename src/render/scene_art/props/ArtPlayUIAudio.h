#pragma once
#include "engine/templates/Ui.h"

enum class ArtPlayUIAudioType { OnEnable, Once };
enum class ArtPlayUIAudioResType { Resource, Bundle };
enum class ArtAudioChannelDefine { Bakground, UI, AudioEffect, UI2 };

// Plays a sound some time after its node is shown; or, where each of `randomClipNames` has a time, any of those.
class ArtPlayUIAudio : public Component {
 public:
  void Play() { PlayRandom(clipName); }
  void PlayRandom(const std::string& clip);
  void UpdateCheckRandonClip();  // chooses the next one

  Setting<std::string> clipName{this, "clipName"};
  Setting<bool> randomAudioIsLoop{this, "randomAudioIsLoop", true};
  Setting<std::vector<std::string>> randomClipNames{this, "randomClipNames"};
  Setting<std::vector<float>> randomClipTimes{this, "randomClipTimes"};  // until the next choice
  Setting<bool> Loop{this, "Loop"};                                      // its channel stops with it
  Setting<ArtPlayUIAudioType> playType{this, "playType"};
  Setting<ArtPlayUIAudioResType> resType{this, "resType"};
  Setting<ArtAudioChannelDefine> ChannelType{this, "ChannelType", ArtAudioChannelDefine::UI};
  Setting<float> delay{this, "delay"};
  Setting<bool> is3D{this, "is3D"};

  void OnEnable() override;
  void OnFrame() override;
  void OnDisable() override;

 private:
  bool IsRandom() const { return !randomClipNames->empty() && randomClipNames->size() == randomClipTimes->size(); }
  void PlayNextChoice();

  double _time = 0;
  bool _played = false;
  std::string targetClipName;
  float targetClipTime = 0, clipTimePer = 0;
};
