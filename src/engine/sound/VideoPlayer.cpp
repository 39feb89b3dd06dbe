#include "engine/sound/VideoPlayer.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<VideoPlayer> videoPlayerEntry{"VideoPlayer"};

void VideoPlayer::SetAddress(std::string value) {
  if (value == *address) return;
  Stop();
  address = std::move(value);
}

void VideoPlayer::Prepare() {
  std::string_view file = *address;
  if (file.starts_with("file://")) file.remove_prefix(7);
  std::error_code error;
  if (!preparing && std::filesystem::is_regular_file(file, error)) preparing = TheClock().frame;
}

void VideoPlayer::Play() {
  Prepare();
  isPlaying = true;
}

void VideoPlayer::Stop() {
  preparing.reset();
  isPlaying = false;
}

bool VideoPlayer::IsPrepared() const { return preparing && TheClock().frame > *preparing; }

std::shared_ptr<const Surface> VideoPlayer::Texture() const {
  static const auto still = std::make_shared<const Surface>(16, 9, Color32{24, 28, 36});
  return IsPrepared() ? still : nullptr;
}

void VideoPlayer::OnEnable() {
  if (playOnCreate) Play();
}

template ClassInfo& ClassInfo::Of<VideoPlayer>();
