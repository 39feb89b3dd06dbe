#pragma once
#include "engine/drawing/Surface.h"
#include "engine/nodes/Component.h"
#include "engine/templates/Ui.h"

// Shows one still picture in place of a video: the file itself, where it is one. It becomes ready in the frame after
// `Prepare`, if the file exists.
class VideoPlayer : public Component {
 public:
  const std::string& Address() const { return address; }
  void SetAddress(std::string value);
  bool Loop() const { return loop; }
  void SetLoop(bool value) { loop = value; }
  bool Mute() const { return mute; }
  void SetMute(bool value) { mute = value; }
  bool PlayOnCreate() const { return playOnCreate; }
  void SetPlayOnCreate(bool value) { playOnCreate = value; }

  void Prepare();
  void Play();  // prepares first, if need be
  void Pause() { isPlaying = false; }
  void Stop();
  bool IsPrepared() const;
  bool IsPlaying() const { return isPlaying && IsPrepared(); }
  std::shared_ptr<const Surface> Texture() const;  // none until it is prepared

  void OnEnable() override;
  void OnDisable() override { Stop(); }

 private:
  Setting<std::string> address{this, "address"};
  Setting<bool> loop{this, "loop"}, mute{this, "mute"}, playOnCreate{this, "playOnCreate"};
  std::optional<int64_t> preparing;  // since this frame
  std::shared_ptr<const Surface> still;
  bool isPlaying = false;
};
extern template ClassInfo& ClassInfo::Of<VideoPlayer>();
