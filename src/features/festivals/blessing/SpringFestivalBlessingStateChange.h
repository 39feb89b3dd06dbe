#pragma once
#include <string>

#include "base/Callback.h"

// Leads between the home land on foot, the page before the blessing tree, and that of its cards: the camera, the music,
// who is seen, and the pages.
struct SpringFestivalBlessingStateChange {
  static void Homeland2Bless();  // the player walks to the tree; at home its page opens then
  static void Homeland2BlessPages(const std::string& pageName);
  static void Bless2Homeland();
  static void Prize2Homeland() { Bless2Homeland(); }
  static void BlessPages2Homeland();  // the music stays
  static void Bless2Prize();
  static void Prize2Bless();

  static void ChangeBlessCameraView(int cameraParamId, Callback<void()> moveEndCall,
                                    Callback<void()> moveUpdateCall = {});
  static void PlaySceneBgm();
  static void PlayBlessBgm();
};
