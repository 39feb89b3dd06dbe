#pragma once
#include "framework/ui_helpers/TextEffects.h"

class UGUIGradient : public Gradient {};
extern template ClassInfo& ClassInfo::Of<UGUIGradient>();
