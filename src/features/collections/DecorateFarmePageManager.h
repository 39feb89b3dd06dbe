#pragma once
#include <string_view>

// Opens the collection of frames at one of its tabs.
class DecorateFarmePageManager {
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

  static void OpenecorateFarmePage(PlayerFrameType pageType = NAME_FRAME);
  static bool CheckSwitch(std::string_view switchName);  // where it is closed, the player is told what opens it
};
