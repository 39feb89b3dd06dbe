#pragma once
#include "engine/sound/VideoPlayer.h"
#include "engine/widgets/Image.h"

// Plays a video over and over into a picture of a page, and keeps the game's own sounds paused meanwhile. Whoever is
// done with it lets them go on.
class VideoManager : public Component {
 public:
  void Init();  // the video is heard if the player's music is on

  void Play(std::optional<std::string> url = {});  // without one, the last
  void RePlay();
  void ChaneUrl(const std::string& url);
  void Stop();
  void PauseMovie() { videoPlayer->Pause(); }
  void ResumeMovie() { videoPlayer->Play(); }
  void StopBGM();

 private:
  Routine PrepareAndPlay();
  static Routine KeepSoundsPaused();

  Ui<RawImage> image{this, "image"};
  Ui<VideoPlayer> videoPlayer{this, "videoPlayer"};
  std::string m_url;
  Running preparing, pausing;
};
extern template ClassInfo& ClassInfo::Of<VideoManager>();
