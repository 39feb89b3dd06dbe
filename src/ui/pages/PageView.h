#pragma once
#include "base/maths/Vectors.h"
#include "engine/routines/Routine.h"

class Page;

// What the player had chosen on a page, and how far its lists were scrolled.
class PageView {
 public:
  explicit PageView(const Page& page);  // as it is now

  // Chooses the same again on the page that has come back. Each tab and each list is dealt with once, as soon as it is
  // there and no request holds the player back. What does not come, or cannot be chosen any more, is let be.
  static Routine GiveBack(Page& page, PageView left);

 private:
  bool ChooseNext(const Page& page);  // false: nothing that is there is left to choose
  void ScrollLists(const Page& page);

  std::vector<std::string> chosen;
  std::map<std::string, Vec2> places;
};
