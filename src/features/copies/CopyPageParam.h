#pragma once
#include "protocol/Enumerations.h"

// Where "CopyPage" opens.
struct CopyPageParam {
  bool isParamOpenPanel = false;  // exactly there; else where the player last was
  int chapterShowIndex = 1;
  msg::EpisodeDifficulty diff = msg::EpisodeDifficulty::EASY;
  int sectionIndex = 1;  // counts from 0
};
