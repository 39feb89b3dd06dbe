#pragma once
#include "engine/nodes/Asset.h"

#include <vector>

// A sound in memory, read from a WAV file.
class AudioClip : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Audio;
  static constexpr int maxChannels = 8;

  AudioClip(int rate, int channels, std::vector<int16_t> samples)
      : rate(rate), channels(channels), samples(std::move(samples)) {}
  static Result<std::shared_ptr<Asset>> Read(std::string_view file, const std::string& name);
  static std::shared_ptr<Asset> StandIn(const std::string& path);  // a second of silence

  int64_t Frames() const { return static_cast<int64_t>(samples.size()) / channels; }
  float Length() const { return static_cast<float>(static_cast<double>(Frames()) / rate); }  // seconds

  const int rate, channels;
  const std::vector<int16_t> samples;  // the channels of one moment side by side
};
