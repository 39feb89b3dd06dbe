#pragma once
#include "framework/ui_helpers/TextEffects.h"

class UGUIGradient : public Gradient {};
