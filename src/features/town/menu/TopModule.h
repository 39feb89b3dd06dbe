#pragma once
#include "base/Handle.h"
#include "ui/pages/IUIModule.h"

class Node;

// Some of the town's buttons, for pages that list the module among those that they show.
class TownModule : public IUIModule {
 public:
  explicit TownModule(const char* path) : path(path) {}

  void Initialize() override;
  void Uninitialize() override;
  void Show() override;
  void Hide() override;

 private:
  const char* const path;
  Handle<Node> instance;
};

struct TopModule : TownModule {
  TopModule() : TownModule("restobundle/UIModules/TopModule") {}
};
struct ExtractGroupModule : TownModule {
  ExtractGroupModule() : TownModule("restobundle/UIModules/ExtractGroup") {}
};
