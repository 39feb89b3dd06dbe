#include "ui/video/VideoManager.h"

#include "engine/templates/Class.h"
#include "framework/audio/AudioTool.h"

static Class<VideoManager> videoManagerEntry{"VideoManager"};

void VideoManager::Init() { videoPlayer->SetMute(!AudioTool::Instance().IsBackgroundMusicOpen()); }

void VideoManager::Play(std::optional<std::string> url) {
  if (url) m_url = std::move(*url);
  if (m_url.empty()) return Log::Warning(" play video url is Null!");
  RePlay();
}

void VideoManager::RePlay() {
  if (!m_url.empty() && preparing.Done() && IsActive()) preparing = Run(PrepareAndPlay());
}

void VideoManager::ChaneUrl(const std::string& url) {
  Stop();
  Play(url);
}

void VideoManager::Stop() {
  videoPlayer->Stop();
  StopAll();
  image->SetColor(Color::clear);  // the last picture is none of the next film
}

Routine VideoManager::PrepareAndPlay() {
  StopBGM();
  videoPlayer->SetAddress(m_url);
  videoPlayer->SetPlayOnCreate(false);
  videoPlayer->SetLoop(true);
  videoPlayer->Prepare();
  co_await Until([this] { return videoPlayer->IsPrepared(); });
  videoPlayer->Play();
  image->SetColor(Color::white);
  image = videoPlayer->Texture();
}

void VideoManager::StopBGM() {
  if (pausing.Done()) pausing = Run(KeepSoundsPaused());
}

Routine VideoManager::KeepSoundsPaused() {
  while (true) {
    co_await Seconds(1);
    for (const auto& [type, channel] : AudioManager::Instance().Channels()) {
      if (channel && channel->IsPlaying()) channel->Pause(true);
    }
  }
}

template ClassInfo& ClassInfo::Of<VideoManager>();
