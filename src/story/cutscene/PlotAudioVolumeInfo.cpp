/*
 * Reads a loudness curve of evenly spaced samples, and makes one up from text as ones for letters
 * and zeros for pauses.
 */
#include "story/cutscene/PlotAudioVolumeInfo.h"

#include "base/Text.h"

float PlotAudioVolumeInfo::GetVolume(float time, bool interpolate) const {
  if (duration <= 0 || sampleRate <= 0 || volumeData.empty()) return 0;
  const auto last = volumeData.size() - 1;
  // At 3 samples a second, 0.5 seconds is place 1.5: sample 1, or halfway from it to sample 2 when
  // interpolating.
  const float place =
      std::clamp(std::min(time, duration) * static_cast<float>(sampleRate), 0.f, static_cast<float>(last));
  const auto index = static_cast<size_t>(place);
  if (!interpolate) return volumeData[index];
  return std::lerp(volumeData[index], volumeData[std::min(index + 1, last)], place - static_cast<float>(index));
}

PlotAudioVolumeInfo PlotAudioVolumeInfo::OfText(std::string_view content) {
  constexpr std::u32string_view timeless = U"\n\t/<>《》", silent = U".。,，!！?？-、";
  constexpr float secondsPerLetter = 0.2f;
  constexpr int samplesPerSecond = 3;
  std::vector<float> letters;
  for (const char32_t letter : text::Characters(content)) {
    if (!timeless.contains(letter)) letters.push_back(silent.contains(letter) ? 0 : 1);
  }
  if (letters.empty()) return {};
  PlotAudioVolumeInfo info{static_cast<float>(letters.size()) * secondsPerLetter, samplesPerSecond};
  // Ten letters last 2 seconds and give 7 samples, the extra one letting both the first and the
  // last letter be hit.
  const auto count = static_cast<size_t>(info.duration * samplesPerSecond) + 1;
  for (size_t i = 0; i < count; ++i) {
    // A single sample takes the middle letter, which also avoids dividing by zero.
    info.volumeData.push_back(letters[count == 1 ? letters.size() / 2 : i * (letters.size() - 1) / (count - 1)]);
  }
  return info;
}
