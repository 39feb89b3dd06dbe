#pragma once
#include "ui/pages/PageManager.h"

// The pages that sleep while others have taken their place. One that says so (PageSettings) does for as long as the
// history leads back to it; then it wakes as it was left. It closes at once where it is closed or opened by name, or
// nothing leads back to it any more.
class Sleepers {
 public:
  // Takes those out of the active pages that have one of these entries.
  void LetSleep(std::vector<Handle<Page>>& activePages, Handle<Page>& current, std::span<const PageParams> entries);
  void Remove(const Page& page) { std::erase(pages, &page); }
  void WakeUp(Page& page);

  Page* Find(std::string_view pageName) const;
  void CloseForgotten(std::initializer_list<std::span<const PageParams>> histories);
  void CloseAll();  // what comes back then opens anew

 private:
  std::vector<Handle<Page>> pages;
};
