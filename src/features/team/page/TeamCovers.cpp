#include "features/team/page/TeamCovers.h"

#include "ui/pages/PageManager.h"

void CloseWithCovers(Page& page) {
  const auto& pages = PageManager::Instance();
  for (Page* current = pages.CurrentPage(); current && current != &page && current->PageType() == PageType::Cover;) {
    current->Close();
    Page* next = pages.CurrentPage();
    if (next == current) break;  // it does not let itself be closed
    current = next;
  }
  if (page.IsOpen()) page.Close();
}
