#include "engine/sound/VideoPlayer.h"

#include "base/Clock.h"
#include "engine/device/Files.h"
#include "engine/device/Picture.h"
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
  if (preparing || !std::filesystem::is_regular_file(file, error)) return;
  preparing = TheClock().frame;
  const auto bytes = ReadFile(file, size_t{8} << 20);
  const auto picture = bytes ? ReadPicture(*bytes) : std::unexpected(bytes.error());
  still =
      picture ? std::make_shared<const Surface>(*picture) : std::make_shared<const Surface>(16, 9, Color32{24, 28, 36});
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

std::shared_ptr<const Surface> VideoPlayer::Texture() const { return IsPrepared() ? still : nullptr; }

void VideoPlayer::OnEnable() {
  if (playOnCreate) Play();
}

template ClassInfo& ClassInfo::Of<VideoPlayer>();
