#pragma once
#include "ui/pages/Page.h"

// Where the player writes what the whole world is to read.
class BroadcastInputPage : public Page {
 public:
  Callback<void()> OnClosePanel;
};
