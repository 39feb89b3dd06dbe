#pragma once
#include "features/copies/CopyPageParam.h"

// A section of the main copy: where the chapters open.
struct CopyPlace {
  using Difficulty = msg::EpisodeDifficulty;

  int chapter = 1;
  Difficulty diff = Difficulty::EASY;
  int section = 0;           // from 0
  bool isFirstOpen = false;  // the chapter has just been reached

  static CopyPlace Choose(const CopyPageParam& param);
  static CopyPlace GetTargetIndex0();           // where the player last was, or what a victory there has opened
  static CopyPlace GetNearst(Difficulty diff);  // the last section that is open
  bool IsOpen() const;
};
