#pragma once
#include "base/Log.h"

// How far the player has come in the chapters of war chess.
class WCChapterData {
 public:
  int GetMainMinUnpassChapterId() const {  // the first that is yet to be passed
    NOT_BUILT("the chapters of war chess");
    return 41;  // there is none
  }
};
