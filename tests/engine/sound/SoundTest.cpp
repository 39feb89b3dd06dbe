/*
 * Covers sound from the bytes of a WAV file to a playing device. Clips are read from files put
 * together in memory, sources are timed by advancing the test clock, and the mixer is called
 * directly with a buffer of its own. One test opens SDL's dummy device and has to wait in real
 * time, because there the device uses up the samples.
 */
#include <SDL.h>

#include "base/Clock.h"
#include "engine/device/Files.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/VideoPlayer.h"
#include "kit/Play.h"

namespace {
template <class... T>
std::string Bytes(T... values) {
  // Each value takes as many bytes as its type has, which is why the callers spell out the types
  // of their numbers.
  std::string bytes;
  (bytes.append(reinterpret_cast<const char*>(&values), sizeof values), ...);
  return bytes;
}

std::string Wav(uint16_t kind, uint16_t channels, uint16_t bits, std::string_view data) {
  // Bytes for one moment over all channels: two channels of 16 bits make 4.
  const uint16_t width = channels * bits / 8;
  const std::string format = Bytes(kind, channels, uint32_t{1000}, uint32_t{1000u * width}, width, bits);
  // A chunk of an unknown kind stands before the data, and its odd length of 3 is filled up by one
  // byte; a reader must skip both to find the samples.
  const std::string body = "WAVEfmt " + Bytes(uint32_t(format.size())) + format + "junk" + Bytes(uint32_t{3}) + "abc_" +
                           "data" + Bytes(uint32_t(data.size())) + std::string(data);
  return "RIFF" + Bytes(uint32_t(body.size())) + body;
}

std::shared_ptr<AudioClip> Clip(float seconds, const std::string& name = "clip") {
  // A thousand samples a second, each at half of full loudness, so 0.2 seconds are 200 samples.
  auto clip = std::make_shared<AudioClip>(1000, 1, std::vector<int16_t>(static_cast<size_t>(seconds * 1000), 16384));
  clip->name = name;
  return clip;
}

struct SoundTest : Play {
  AudioSource& source = MakeNode("Source").Add<AudioSource>();
};
}

TEST(AudioClip, ReadsEveryKindOfSample) {
  // The same three samples in five forms: silence, half up and half down. Eight bits have no sign
  // and rest at 128, so 192 is half up. The 24 bit text needs its length given, as it contains
  // zeros.
  const std::array<std::string, 5> files = {
      Wav(1, 1, 16, Bytes(int16_t{0}, int16_t{16384}, int16_t{-16384})),
      Wav(1, 1, 8, Bytes(uint8_t{128}, uint8_t{192}, uint8_t{64})),
      Wav(1, 1, 24, std::string("\0\0\0\0\0\x40\0\0\xc0", 9)),
      Wav(1, 1, 32, Bytes(int32_t{0}, int32_t{1 << 30}, int32_t{-(1 << 30)})),
      Wav(3, 1, 32, Bytes(0.f, 0.5f, -0.5f)),
  };
  for (const std::string& file : files) {
    const auto read = AudioClip::Read(file, "x");
    ASSERT_TRUE(read) << read.error();
    const auto& clip = static_cast<const AudioClip&>(**read);
    EXPECT_FLOAT_EQ(clip.Length(), 0.003f);
    EXPECT_EQ(clip.samples[0], 0);
    EXPECT_NEAR(clip.samples[1], 16384, 1);
    EXPECT_NEAR(clip.samples[2], -16384, 1);
  }
  // Two channels of 2 bytes take 4 bytes a moment, so 4000 bytes are 1000 moments or one second.
  EXPECT_FLOAT_EQ(static_cast<const AudioClip&>(**AudioClip::Read(Wav(1, 2, 16, std::string(4000, 'x')), "x")).Length(),
                  1);
}

TEST(AudioClip, RefusesOtherFilesWithAReason) {
  const std::string file = Wav(1, 1, 16, "abcdefgh");
  // Cuts the file after every byte in turn, so each header and each chunk is met half finished.
  for (size_t size = 0; size < file.size(); ++size) EXPECT_FALSE(AudioClip::Read(file.substr(0, size), "x")) << size;
  EXPECT_EQ(AudioClip::Read(Wav(2, 1, 4, "ab"), "x").error(), "x: samples of kind 2 with 4 bits are not supported");
  EXPECT_EQ(AudioClip::Read(Wav(1, 0, 16, "ab"), "x").error(), "x: 0 channels");
}

TEST_F(SoundTest, AClipEndsByTheClock) {
  source.SetClip(Clip(1));
  source.SetPitch(2);
  // Sound goes on though the scaled clock stands still.
  TheClock().scale = 0;
  source.Play();
  Advance(0.4);
  EXPECT_TRUE(source.IsPlaying());
  source.Pause();
  Advance(5);
  EXPECT_FALSE(source.IsPlaying());
  source.Resume();
  EXPECT_TRUE(source.IsPlaying());
  // 0.4 seconds at double pitch are 0.8 of the clip; the five seconds of the pause do not count.
  // Another 0.1 reaches the end at 1.
  EXPECT_NEAR(source.Time(), 0.8f, 0.001f);
  Advance(0.1);
  EXPECT_FALSE(source.IsPlaying());

  source.SetLoop(true);
  source.Play();
  // Makes 14.4 rounds at double pitch. The 0.6 left of the round takes 0.3 seconds, which the 0.5
  // below covers.
  Advance(7.2);
  EXPECT_TRUE(source.IsPlaying());
  source.SetLoop(false);
  Advance(0.5);
  EXPECT_FALSE(source.IsPlaying()) << "the round that ran ends, and no other begins";
}

TEST_F(SoundTest, SoundsOverlapAndAreKept) {
  source.SetVolume(0.5f);
  source.PlayOnce(Clip(1, "long"));
  Advance(0.5);
  source.PlayOnce(Clip(0.2f, "short"), 0.5f);
  Advance(0.3);
  // After 0.8 seconds the short one has ended, but the long one still counts.
  EXPECT_TRUE(source.IsPlaying());
  PlayAt(Clip(0.5f, "there"), {1, 2, 3});
  EXPECT_NE(Find("Sound"), nullptr);
  Advance(0.6);
  // The node made for the sound removes itself once it has ended.
  EXPECT_EQ(Find("Sound"), nullptr);
  const auto& recent = TheSounds().Recent();
  ASSERT_EQ(recent.size(), 3u);
  EXPECT_EQ(recent[1].clip, "short");
  // The volume of the source times that of the call, 0.5 * 0.5.
  EXPECT_FLOAT_EQ(recent[1].volume, 0.25f);
  EXPECT_EQ(recent[2].position, Vec3(1, 2, 3));
}

TEST_F(SoundTest, StopsWhenItIsSwitchedOff) {
  source.SetClip(Clip(1));
  source.Play();
  source.node.SetActive(false);
  EXPECT_FALSE(source.IsPlaying());
  source.Play();
  EXPECT_FALSE(source.IsPlaying());
  source.node.SetActive(true);
  EXPECT_TRUE(source.IsPlaying()) << "it plays when it is created, and again when it is switched on";
}

TEST(Mixer, AddsVoicesAtTheirOwnSpeedAndSide) {
  Mixer mixer;
  const auto add = [&](float seconds, float left, float right) {
    auto voice = std::make_shared<Voice>(Clip(seconds));
    voice->left = left;
    voice->right = right;
    mixer.Add(voice);
    return voice;
  };
  add(0.01f, 1, 0);
  const auto loop = add(0.001f, 0, 0.5f);
  loop->loop = true;
  // Left and right take turns, so 40 values are 20 moments; at 2000 a second the clip of 10
  // samples fills them exactly.
  std::vector<float> heard(40);
  mixer.Mix(heard, 2000);  // 20 moments: half of them pass for each of the clip's
  EXPECT_FLOAT_EQ(heard[0], 0.5f);
  EXPECT_FLOAT_EQ(heard[38], 0.5f);
  // The last value on the right: the clip has only one sample, so this is heard only because it
  // loops.
  EXPECT_FLOAT_EQ(heard[39], 0.25f);
  mixer.Mix(heard, 2000);
  // The first voice has ended, and the buffer is written anew rather than added to.
  EXPECT_FLOAT_EQ(heard[0], 0);
  EXPECT_FLOAT_EQ(heard[1], 0.25f);
  EXPECT_EQ(mixer.Count(), 1u);
  // A stopped voice is dropped at the next mix.
  loop->stopped = true;
  mixer.Mix(heard, 2000);
  EXPECT_EQ(mixer.Count(), 0u);
}

TEST_F(SoundTest, ADeviceHearsWhatTheClockSays) {
  // Must be set before the device is opened; the dummy driver needs no sound hardware.
  SDL_setenv("SDL_AUDIODRIVER", "dummy", true);
  ASSERT_TRUE(TheSounds().OpenDevice());
  MakeNode("Ear").Add<AudioListener>();
  source.SetClip(Clip(0.1f));
  source.SetLoop(true);
  source.Play();
  PlayAt(Clip(0.1f), {5, 0, 0});
  EXPECT_EQ(TheSounds().mixer.Count(), 2u);
  // Waits for at most five seconds and ends as soon as the voice that does not loop is gone.
  for (int i = 0; i < 500 && TheSounds().mixer.Count() > 1; ++i) SDL_Delay(10);
  EXPECT_EQ(TheSounds().mixer.Count(), 1u) << "the device has played it to its end";
  source.Stop();
  Frames(10);
}

TEST_F(SoundTest, AVideoIsPreparedInTheNextFrame) {
  const auto file = std::filesystem::temp_directory_path() / fmt::format("video-{}", getpid());
  // Plain words are enough, as the test looks only at the state of the player and not at a
  // picture.
  ASSERT_TRUE(WriteFile(file, "moving pictures"));
  auto& video = MakeNode("Video").Add<VideoPlayer>();
  video.SetAddress(file.string());
  video.Play();
  EXPECT_FALSE(video.IsPrepared());
  EXPECT_EQ(video.Texture(), nullptr);
  Frames(1);
  EXPECT_TRUE(video.IsPlaying());
  EXPECT_NE(video.Texture(), nullptr);
  // From here on no video can be found, neither at the old address nor at the new one.
  std::filesystem::remove(file);
  video.SetAddress("/none.mp4");
  video.Play();
  Frames(3);
  EXPECT_FALSE(video.IsPlaying());
}
