#pragma once
#include "framework/core/Singleton_Plano.h"

// Opens the collection of frames at one of its tabs.
class DecorateFarmePageManager : public Singleton_Plano<DecorateFarmePageManager> {
 public:
  enum PlayerFrameType {
    None,
    NAME_FRAME,
    PersonalityModel_FRAME,
    Medal,
    MedalChat,
    MedalTitle,
    MedalMarquee,
    MedalSence
  };

  PlayerFrameType pageType = None;

  void OpenecorateFarmePage();
  static bool CheckSwitch(std::string_view switchName);  // where it is closed, the player is told what opens it
};
