#pragma once
#include "ui/pages/PageManager.h"

// Makes pages from their templates.
class PageFactory : public IPageFactory {
 public:
  Page* CreatePage(const std::string& pageName) override;
  void RemovePage(Page& page) override;
};
