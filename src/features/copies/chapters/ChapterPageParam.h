#pragma once
#include <map>
#include <vector>

#include "base/maths/Vectors.h"

// Where a hero's biography opens.
struct ChapterPageParam {
  using Stars = std::map<int, std::vector<int>>;  // by episode: for each star whether it was lit before

  bool bClickOpen = false;
  int heroId = 0, selectChapterId = 0;
  Vec3 clickPos{};
  Stars starIsPass{};
};
