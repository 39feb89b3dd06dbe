#pragma once
#include "engine/nodes/Component.h"
#include "engine/sound/Sounds.h"
#include "engine/templates/Ui.h"

// Plays sounds. How far they are goes by the unscaled clock, whether anybody hears them or not.
class AudioSource : public Component {
 public:
  const std::shared_ptr<AudioClip>& Clip() const { return clip; }
  void SetClip(std::shared_ptr<AudioClip> value);  // ends what is playing
  void SetMain(std::shared_ptr<AudioClip> value) { SetClip(std::move(value)); }
  bool Loop() const { return loop; }
  void SetLoop(bool value);
  float Volume() const { return volume; }
  void SetVolume(float value);  // 0 to 1
  void SetPitch(float value);
  int Priority() const { return priority; }
  void SetPriority(int value) { priority = value; }
  bool PlayOnCreate() const { return playOnCreate; }
  void SetPlayOnCreate(bool value) { playOnCreate = value; }
  bool InWorld() const { return inWorld; }  // gets quieter with the distance from the listener
  void SetInWorld(bool value) { inWorld = value; }

  void Play();                                                          // from the start
  void PlayOnce(std::shared_ptr<AudioClip> sound, float loudness = 1);  // on top of what is playing
  void Stop();                                                          // all of it
  void Pause();
  void Resume();
  bool IsPlaying() const;
  float Time() const;  // seconds into the clip

  void OnEnable() override;
  void OnDisable() override { Stop(); }
  void OnLateFrame() override;

 private:
  struct Playing {
    std::shared_ptr<AudioClip> clip;
    float loudness = 1;
    bool isMain = false;
    double place = 0, since = 0;   // seconds into the clip at that time
    std::shared_ptr<Voice> voice;  // none when nobody hears
  };
  void Start(std::shared_ptr<AudioClip> sound, float loudness, bool isMain);
  double PlaceOf(const Playing& sound) const;
  bool Ended(const Playing& sound) const;
  void Settle();  // takes the places of now as the new starting point
  void TellVoices();

  Setting<std::shared_ptr<AudioClip>> clip{this, "clip"};
  Setting<bool> loop{this, "loop"}, playOnCreate{this, "playOnCreate", true}, inWorld{this, "inWorld"};
  Setting<float> volume{this, "volume", 1.f}, pitch{this, "pitch", 1.f};
  Setting<int> priority{this, "priority", 128};
  std::vector<Playing> playing;
  bool paused = false;
};
extern template ClassInfo& ClassInfo::Of<AudioSource>();

// On a node of its own, which goes when the sound ends.
void PlayAt(std::shared_ptr<AudioClip> clip, const Vec3& position, float volume = 1);
