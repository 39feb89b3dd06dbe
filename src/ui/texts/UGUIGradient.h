#pragma once
#include "ui/texts/TextEffects.h"

class UGUIGradient : public Gradient {};
extern template ClassInfo& ClassInfo::Of<UGUIGradient>();
