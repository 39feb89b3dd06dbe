#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Toggle.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

// The base of the feature pages, with what nearly all of them use.
class QXPage : public Page {
 public:
  void DoOpen() override;
};
