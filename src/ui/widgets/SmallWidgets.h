#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Selectable.h"
#include "ui/texts/RichTextLinkEventHandler.h"

// Components that templates put beside a widget, each for one thing.

class PlayUIAudio : public Component {  // when it is clicked, or shown
 public:
  void OnClick(PointerEvent&) override;
  void OnEnable() override;

  Setting<bool> PlayEvenIfInteraction{this, "PlayEvenIfInteraction", true};  // also of a control that is off

 private:
  void Play();
  Setting<bool> PlayWhenEnable{this, "PlayWhenEnable"};
  Setting<std::string> clipName{this, "clipName"};
};
extern template ClassInfo& ClassInfo::Of<PlayUIAudio>();

class PlayUIAudioInBundle : public Component {
 public:
  void OnClick(PointerEvent&) override;

 private:
  Setting<std::string> clipName{this, "clipName"};
};
extern template ClassInfo& ClassInfo::Of<PlayUIAudioInBundle>();

class CopyToClipBoard : public Component {
 public:
  void Copy();
};
extern template ClassInfo& ClassInfo::Of<CopyToClipBoard>();

class TMPWebUrlLink : public Component {  // opens links "url=..." in the browser
 public:
  void OnStart() override;
};
extern template ClassInfo& ClassInfo::Of<TMPWebUrlLink>();

class ImageNativeSize : public Component {
 public:
  void OnCreate() override { Fit(); }
  void OnFrame() override;

 private:
  void Fit();
  Setting<bool> UpdateSet{this, "UpdateSet", true};
};
extern template ClassInfo& ClassInfo::Of<ImageNativeSize>();

class CommonPrefab : public Component {};
extern template ClassInfo& ClassInfo::Of<CommonPrefab>();
