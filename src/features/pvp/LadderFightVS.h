#pragma once
#include <string>

#include "base/Handle.h"

class LadderFightPanel;

// Shows the two sides while a ladder's fight is loaded. It is made ahead, hidden, and the battle plays it:
//   LadderFightVS::Load("Prefab/LadderFight");  ...  PlayStart();  ...  PlayEnd();  ...  UnLoad();
struct LadderFightVS {
  static void Load(const std::string& path);  // in place of the one that is there
  static void UnLoad();
  static bool IsLoaded() { return fightPanel; }
  static void PlayStart();  // stays hidden where nobody knows who fights
  static void PlayEnd();
  static float GetPlayTime(std::string_view clipName);  // of the opening "VS_1" and the end "VS_3"; 0 while hidden

 private:
  static inline Handle<LadderFightPanel> fightPanel;
};
