#include "engine/sound/AudioClip.h"

#include <bit>

static_assert(std::endian::native == std::endian::little);

namespace {
AssetMaker maker{AssetType::Audio, &AudioClip::Read, &AudioClip::StandIn, AssetMaker::Thread::Any};

constexpr uint16_t plainNumbers = 1, floats = 3, extended = 0xFFFE;

template <class T>
T At(std::string_view bytes, size_t place) {
  T value;
  std::memcpy(&value, bytes.data() + place, sizeof value);
  return value;
}

struct Format {
  uint16_t kind = 0, channels = 0, bits = 0;
  uint32_t rate = 0;
};

Result<Format> ReadFormat(std::string_view chunk) {
  if (chunk.size() < 16) return Failure("its format is cut short");
  Format format{At<uint16_t>(chunk, 0), At<uint16_t>(chunk, 2), At<uint16_t>(chunk, 14), At<uint32_t>(chunk, 4)};
  if (format.kind == extended && chunk.size() >= 26) format.kind = At<uint16_t>(chunk, 24);
  const bool isKnown = (format.kind == plainNumbers &&
                        (format.bits == 8 || format.bits == 16 || format.bits == 24 || format.bits == 32)) ||
                       (format.kind == floats && format.bits == 32);
  if (!isKnown) return Failure("samples of kind {} with {} bits are not supported", format.kind, format.bits);
  if (format.channels == 0 || format.channels > AudioClip::maxChannels) return Failure("{} channels", format.channels);
  if (format.rate < 1000 || format.rate > 384'000) return Failure("{} samples a second", format.rate);
  return format;
}

int16_t Sample(std::string_view data, size_t place, const Format& format) {
  switch (format.bits) {
    case 8: return static_cast<int16_t>((At<uint8_t>(data, place) - 128) * 256);
    case 16: return At<int16_t>(data, place);
    case 24: return At<int16_t>(data, place + 1);
  }
  if (format.kind == plainNumbers) return At<int16_t>(data, place + 2);
  const float value = At<float>(data, place);
  return static_cast<int16_t>(value >= -1 ? std::min(value, 1.f) * 32767 : -32767);  // what is no number, too
}
}

Result<std::shared_ptr<Asset>> AudioClip::Read(std::string_view file, const std::string& name) {
  if (file.size() < 12 || !file.starts_with("RIFF") || file.substr(8, 4) != "WAVE") {
    return Failure("{}: no WAV file", name);
  }
  std::optional<Format> format;
  for (size_t place = 12; place + 8 <= file.size();) {
    const std::string_view kind = file.substr(place, 4);
    const size_t size = At<uint32_t>(file, place + 4);
    place += 8;
    if (size > file.size() - place) return Failure("{}: cut short", name);
    const std::string_view chunk = file.substr(place, size);
    place += size + size % 2;
    if (kind == "fmt ") {
      const auto read = ReadFormat(chunk);
      if (!read) return Failure("{}: {}", name, read.error());
      format = *read;
    } else if (kind == "data" && format) {
      const size_t width = format->bits / 8;
      std::vector<int16_t> samples(chunk.size() / (width * format->channels) * format->channels);
      for (size_t i = 0; i < samples.size(); ++i) samples[i] = Sample(chunk, i * width, *format);
      auto clip = std::make_shared<AudioClip>(format->rate, format->channels, std::move(samples));
      clip->name = name;
      return clip;
    }
  }
  return Failure("{}: it holds no sound", name);
}

std::shared_ptr<Asset> AudioClip::StandIn(const std::string&) {
  constexpr int rate = 22'050;
  return std::make_shared<AudioClip>(rate, 1, std::vector<int16_t>(rate));
}
