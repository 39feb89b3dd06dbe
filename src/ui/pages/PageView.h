#pragma once
#include "base/maths/Vectors.h"
#include "engine/routines/Routine.h"
#include "ui/pages/KeptChoice.h"

class Page;

// What the player had chosen, counted and typed on a page, and how far its lists were scrolled.
class PageView {
 public:
  explicit PageView(const Page& page);  // as it is now

  // Chooses the same again on the page that has come back. Each thing is dealt with once, as soon as it is there and no
  // request holds the player back. What does not come, or cannot be chosen any more, is let be.
  static Routine GiveBack(Page& page, PageView left);

 private:
  using Value = KeptField::Value;
  struct Widget;
  static std::vector<Widget> WidgetsOn(const Page& page);

  bool IsChosenOn(const Page& page) const;
  bool ChooseNext(const Page& page);  // false: nothing that is there is left to choose
  void ScrollLists(const Page& page);
  static void SetAgain(const Page& page, std::map<std::string, Value>& values);

  std::vector<std::string> chosen;  // tabs and toggles
  std::map<std::string, Value> choices, counts;
  std::map<std::string, Vec2> places;
};
