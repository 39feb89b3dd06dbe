#include "features/team/page/TeamCovers.h"

#include "ui/pages/PageManager.h"

void CloseWithCovers(Page& page) {
  const auto& pages = PageManager::Instance();
  if (!pages.IsOpen(page.Name())) return page.Close();  // it sleeps, and what is seen lies over another one
  for (Page* current = pages.CurrentPage(); current && current != &page && current->PageType() == PageType::Cover;) {
    current->Close();
    Page* next = pages.CurrentPage();
    if (next == current) break;  // it does not let itself be closed
    current = next;
  }
  if (page.IsOpen()) page.Close();
}
