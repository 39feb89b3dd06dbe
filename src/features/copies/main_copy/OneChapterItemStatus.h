#pragma once
#include "protocol/Enumerations.h"

// What the chapters show, or are on the way to.
struct OneChapterItemStatus {
  using Difficulty = msg::EpisodeDifficulty;

  int initPageNumbe = 0;  // the chapter's place on the wheel, from 0
  Difficulty hardMode = Difficulty::EASY;
  int section = 0;              // the chosen one, from 0
  int sectionBtnCount = 0;      // those that are open
  bool needTween = false;       // the last of their tabs slides in
  bool isTriggerTween = false;  // the book turns a leaf
  bool isClickMove = false;     // the player wants it: the wheel takes its time

  static OneChapterItemStatus Of(int chapterId, Difficulty diff, int section);
};
